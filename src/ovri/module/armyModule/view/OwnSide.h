#pragma once

#include "engine/picture.h"
#include "ovri/manager/TroopManager.h"
#include "widgets/Handler.h"

namespace ovri {

class ArmyCell;
class ArmyGuangHuanIcon;
class Fact;

/// The player's part of a formation page: the six slots on the shore, their auras, the carrier at its berth, and the
/// box with troop command and load. It brings the ground of the whole page.
class OwnSide : public Node {
public:
    /// The height of the first slot.
    static constexpr double FRONT_Y = 542;

    struct Options {
        ArmyPage page = ArmyPage::Attack;
        PLACE
        Handler<int> slotTapped;
        Callback berthTapped;
    };

    explicit OwnSide(const Options& options);

    /// Draws what the slots do not draw by themselves.
    void refresh(double load);
    void showJiangLing(bool on, bool canClick);
    std::span<const Ref<ArmyCell>> slots() const { return _slots; }

private:
    void putBerth(const Callback& tapped);
    void putTipsBox();
    void showAuras(const TroopManager& troop);
    void showShip(int berth);

    ArmyPage _page;
    std::vector<Ref<ArmyCell>> _slots;
    std::vector<Ref<ArmyGuangHuanIcon>> _auras;
    Ref<Picture> _ship;
    Ref<Fact> _command, _load;
};

}  // namespace ovri
