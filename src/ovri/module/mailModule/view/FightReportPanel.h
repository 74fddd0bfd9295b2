#pragma once

#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/report/BattleStory.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// Writes the body of a battle report: what changed hands, and how each side fared. It borrows both records.
class FightReportPanel {
public:
    FightReportPanel(const ReportFightInfo& report, const BattleStory& battle) : _report(report), _battle(battle) {}

    void updatePanels(Column& column) const;

private:
    void putSummary(Column& column) const;
    /// An amount that went from the defender to the attacker, as the reader's gain or loss.
    String plunderText(double amount) const;

    const ReportFightInfo& _report;
    const BattleStory& _battle;
};

}  // namespace ovri
