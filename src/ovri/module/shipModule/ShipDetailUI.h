#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/shipModule/ShipPicture.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

/// The portrait of a carrier: name, picture, skill, level and power.
class ShipDetailUI : public Node {
public:
    struct Options {
        bool isMain = false;  // one of the player's own, which he can share and exchange; else an offer of the shop
        PLACE
    };

    explicit ShipDetailUI(const Options& options);

    /// A carrier of an unknown type draws nothing new.
    void updateData(const ShipData& ship);

private:
    String skillCaption(const HangMuCfg& type) const;
    void share();
    void onExit() override;

    bool _isMain;
    ShipData _ship;
    Ref<Node> _content, _shareMenu;
    Ref<ShipPicture> _picture;
    Ref<SkillCell> _skill;
    Ref<Text> _none, _name, _skillCaption, _level, _power;
    Ref<ButtonRow> _buttons;
};

}  // namespace ovri
