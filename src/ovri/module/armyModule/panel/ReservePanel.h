#pragma once

#include "engine/node.h"
#include "ovri/manager/TroopManager.h"
#include "widgets/Handler.h"

namespace ovri {

class AmountPicker;
class ArmyWeaponCell;
class Text;
class UIScrollView;

/// What slides in while a slot is selected: the count of that slot, and the reserve in two rows that scroll sideways.
class ReservePanel : public Node {
public:
    static constexpr double HEIGHT = 262, SLIDE_TIME = 0.2;

    struct Options {
        ArmyPage page = ArmyPage::Attack;
        PLACE
        Handler<const Ref<ArmyWeaponCell>&> cellMade;
        Handler<UInt32> weaponTapped;
        Handler<Int64> countChosen;
        Callback closed;
    };

    explicit ReservePanel(const Options& options);

    /// Slides in, unless it is there, and lays the reserve out anew.
    void slideIn();
    void hidePanel();
    /// Draws the count of the selected slot, and makes room for the types that have come into the reserve.
    void refresh();

private:
    TroopManager& troop() const { return the<TroopMgrList>().of(_options.page); }
    /// Also closes the gaps of the types that have none left.
    void layOut();
    bool lacksAType() const;
    Ref<ArmyWeaponCell> makeCell(UInt32 weaponId);
    void scrollToSelected();

    Options _options;
    Ref<AmountPicker> _picker;
    Ref<Text> _count, _hint, _empty;
    Ref<Node> _close, _strip;
    Ref<UIScrollView> _view;
    std::map<UInt32, Ref<ArmyWeaponCell>> _cells;
};

}  // namespace ovri
