#pragma once

#include "ovri/module/cityBattleModule/view/OfficeCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The offices of all cities and who has them: the president above the others, and the player's own below.
class OfficePanel : public TabPage {
public:
    explicit OfficePanel(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;
    void showSettings();
    void putPresident(Node& strip);
    void showPresident();

    Ref<OfficeHead> _president;
    Ref<Text> _presidentName, _ownOffices, _ownBonus;
    Ref<UIPushButton> _settings;
    Ref<GridOf<OfficeCell, Int64>> _offices;
};

}  // namespace ovri
