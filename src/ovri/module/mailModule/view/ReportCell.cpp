/*
 * Draws a battle or scout report as a row, with a sentence on what happened and a star for the
 * collection. show stores the report's id and fills the parts; the row's action and the star read
 * that id when they run. describe chooses the sentence by the type of report first, then by the
 * kind of target.
 */
#include "ovri/module/mailModule/view/ReportCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/mailModule/reportDeeds.h"

namespace ovri {
namespace {

String placeName(UInt32 position) {
    const auto& world = the<WorldManager>();
    // Position 0 isn't looked up; like a position for which no mine is found, it gets the
    // mail_1023 text.
    const auto* mine =
        position == 0 ? nullptr : world.getKuangDianById(world.getKuangIdByPos(static_cast<int>(position)));
    return mine ? mine->name : getLang("mail_1023");
}

String describe(const ReportBrief& report) {
    const String name = verbatim(report.targetName);
    const UInt32 level = report.targetLv;
    // The result is told from the attacker's side: 1 is his win. For a defender the same 1 means a
    // failed defence, so the texts for defence below are paired the other way round.
    const bool attackerWon = report.result == 1;
    if (report.type == MailCodes::SCOUTING) return getLang("mail_1022", name, level);
    if (report.type == MailCodes::ATTACK)
        return getLang("mail_1020", name, level, getLang(attackerWon ? "mail_1036" : "mail_1037"));

    const String outcome = getLang(attackerWon ? "common_defens_fail" : "common_defens_success");
    // The special targets return first; only what is left over names a place from loc.
    if (isPirateKind(report.targetType)) return getLang("mail_1057", name, level, outcome);
    if (report.targetType == GameDef::TROOP_FIGHT_CITY) return getLang("mail_1065", name, level, outcome);
    return getLang("mail_1021", placeName(report.loc), name, level, outcome);
}

}  // namespace

ReportCell::ReportCell() : EnvelopeRow([this] { the<MailManager>().openReport(_reportId); }) {
    _description = put<Text>(*this, {.wrap = true, .x = detail().x(), .fromTop = 50, .width = 420, .height = 52});
    // A press doesn't touch the star's picture, which changes when show runs with a new brief.
    const auto toggle = [this] {
        toggleCollected(_reportId, "ReportCell.toCollectedReport", "ReportCell.cancelCollected");
    };
    _star = put<UIPushButton>(*this, {.name = "star",
                                      .skin = "#common/star_off_big.png",
                                      .scale = 0.8,
                                      .x = width() - 42,
                                      .y = 38,
                                      .click = toggle});
}

void ReportCell::show(const ReportBrief& report) {
    _reportId = report.id;
    showEnvelope(report.read == 1 ? Envelope::Open : Envelope::Sealed, report.sendTime);
    setTitle(getLang(report.type == MailCodes::SCOUTING ? "mail_1018" : "mail_fight_titleText"), COLOR_7);
    _description->setText(describe(report));
    _star->setButtonImageAll(report.collected == 1 ? "#common/star_on_big.png" : "#common/star_off_big.png");
}

}  // namespace ovri
