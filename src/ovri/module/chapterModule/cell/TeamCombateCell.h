#pragma once

#include "ovri/module/common/layout/TableRow.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// A battle of the legion war, with keys to share and to replay it, or the place that a legion has won.
class TeamCombateCell : public TableRow {
public:
    /// Gets the link to a battle and the place on the screen where its key was pressed.
    using Share = std::function<void(const String& link, Point at)>;

    explicit TeamCombateCell(Share share);

    static TableColumns columns();
    /// Among those of all legions a battle also tells the players' legions, and the own one's is marked.
    void show(const CorpsWarBattlePair& report, bool amongAll);

private:
    void showBattle(bool amongAll);
    void showPlacing();

    CorpsWarBattlePair _report;
    Ref<Node> _battle;  // what a placing does not have
    Ref<Text> _attackers, _defenders, _placing;
    Ref<Picture> _medal;
    Ref<UIPushButton> _share, _replay;
};

}  // namespace ovri
