#pragma once

#include "ovri/manager/TroopManager.h"
#include "widgets/UIPushButton.h"

namespace ovri {

class ArmyJiangLingIcon;

/// The row below a formation: the heads of its six generals, and the buttons for the carrier and the view of generals.
class GeneralBar : public Node {
public:
    static constexpr double HEIGHT = 68;

    struct Options {
        ArmyPage page = ArmyPage::Attack;
        PLACE
        Callback generalsTapped, shipTapped;
    };

    explicit GeneralBar(const Options& options);

    void refresh(bool showsGenerals, bool locked);
    const Ref<UIPushButton>& generalButton() const { return _generals; }

private:
    ArmyPage _page;
    std::vector<Ref<ArmyJiangLingIcon>> _icons;
    Ref<UIPushButton> _generals, _ship;
};

}  // namespace ovri
