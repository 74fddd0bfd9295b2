#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Troop.h"

namespace ovri {

class ArmyActionInvite;
class Bar;
struct TroopProgress;

/// For lists.
inline Int64 keyOf(const TaskTroopInfo& troop) {
    return troop.id;
}

/// A troop that is away on a task, with its live progress. Below one that legion members can join hangs a band with
/// those who have.
class ArmyActionCell : public Node {
public:
    static constexpr double GAP = ListRow::GAP;

    ArmyActionCell();

    void show(const TaskTroopInfo& troop);

private:
    void showBand();
    void tick();
    void showProgress(const TroopProgress& progress);
    void offerCompleteHint();

    TaskTroopInfo _troop;
    double _left = 0;  // as shown
    Ref<ListRow> _row;
    Ref<Bar> _bar;
    Ref<UIPushButton> _order;
    Ref<Node> _hint, _band;
    Ref<Text> _rate;
    std::array<Ref<ArmyActionInvite>, 2> _seats;
};

}  // namespace ovri
