#pragma once

#include "engine/node.h"
#include "ovri/manager/TroopManager.h"

namespace ovri {

class GeneralSeat;

/// One of the six small heads beside a formation, with the number of its slot. A touch on an own one takes the general
/// out or offers the list of generals. Its anchor is the centre.
class ArmyJiangLingIcon : public Node {
public:
    static constexpr double SIDE = 52;

    struct Options {
        ArmyPage page = ArmyPage::Attack;
        int slot = 1;  // an own one is named "generalIcon1" ...
        bool isEnemy = false;
        Int64 generalId = 0;
        int quality = 0;
        PLACE
    };

    explicit ArmyJiangLingIcon(const Options& options);

    /// Shows one of the player's generals; 0 for none.
    void updateData(Int64 generalId);
    void setCanClick(bool canClick);

private:
    void onPressed();

    ArmyPage _page;
    int _slot;
    Ref<GeneralSeat> _seat;
};

/// Whether the officer academy stands; if not, the player is told that he needs it.
bool requireOfficerAcademy();

}  // namespace ovri
