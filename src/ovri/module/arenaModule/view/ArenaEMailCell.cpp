/*
 * Shows one report as an envelope with a line on who fought whom. The tap handler reads _reportId
 * when it runs, so it opens the report last given to show.
 */
#include "ovri/module/arenaModule/view/ArenaEMailCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/module/language.h"

namespace ovri {

ArenaEMailCell::ArenaEMailCell(int openType)
    : EnvelopeRow([this] { the<ArenaManager>().openReport(_reportId, _openType); }),
      _openType(openType),
      _description(put<Text>(*this, {.size = 20, .x = detail().x(), .y = 38, .width = detail().width()})) {}

void ArenaEMailCell::show(const ArenaReportBrief& report) {
    _reportId = report.id;
    showEnvelope(report.readStatus == 1 ? Envelope::Open : Envelope::Sealed, report.challengeTime);
    setTitle(getLang("mail_fight_titleText"));

    String attacker = verbatim(report.atkerName), defender = verbatim(report.defName);
    // In the personal list an empty attacker name means that the player attacked. With no attacker
    // name and the defender "A", "你" stands for the attacker and "A" stays; otherwise "你" replaces
    // the defender.
    if (_openType == GameDef::ARENA_REPORT_TYPE_1) (report.atkerName.empty() ? attacker : defender) = "你";
    _description->setText(
        getLang("arena_1026", attacker, defender, getLang(report.result == 1 ? "mail_1036" : "mail_1037")));
}

}  // namespace ovri
