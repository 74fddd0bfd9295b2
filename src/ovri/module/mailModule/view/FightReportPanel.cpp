/*
 * Writes a battle report section by section into a column, in the order of the calls in
 * updatePanels. Most numbers come straight from the report, while the battle story supplies the
 * losses, the generals and the side the reader was on. That side decides whether plunder appears
 * as a gain, a loss or a plain amount, and whether spoils appear at all. Sections with two sides
 * use a callback that fills the board of the role it is given.
 */
#include "ovri/module/mailModule/view/FightReportPanel.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/report/battleViews.h"
#include "ovri/module/mailModule/view/FightResourceCell.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

using Role = BattleStory::Role;
using enum BattleStory::Role;

String gainText(double amount) {
    return join(COLOR_1_STR, "+", shortNumber(amount));
}

// Takes the size of the loss as a positive number, since the minus is written here.
String lossText(double amount) {
    return join(COLOR_6_STR, "-", shortNumber(amount));
}

void putProsperity(Column& board, Int32 now, Int32 most, Int32 change) {
    put<Bar>(board, {.labelSize = 16, .width = 250, .height = 22})->show(now, most);
    // A negative number brings its own minus, so only the others get a sign: 5 becomes +5, -5
    // stays, and 0 becomes +0.
    put<Text>(board, {.text = join(change < 0 ? "" : "+", change), .style = {20, change < 0 ? COLOR_6 : COLOR_2}});
}

void putCarrier(Column& board, Int32 shipId, Int32 level) {
    const auto* ship = the<ShipManager>().getShipCfgById(shipId);
    // Id 0 means there was no carrier, while another id that isn't found gets the mail_1040 text.
    // No model is drawn in either case.
    if (!ship) return putLines(board, {}, shipId == 0 ? "无出战航母" : getLang("mail_1040"));
    putLines(board, {join(the<ShipManager>().getShipName(*ship), " ", getLang("common_role_level", level))}, "");
    put<ModelView>(board, {.model = ship->model_1, .width = 240, .height = 110});
}

void putPrisoners(Column& board, std::span<const FightLoseUnit> prisoners) {
    std::vector<String> lines;
    for (const auto [id, number] : prisoners) {
        const auto* unit = row<WuQiCfg>(id);
        lines.push_back(join(unit ? getQualityRGB(unit->pinzhi) + unit->name : getLang("mail_1040"), " *", number));
    }
    putLines(board, lines, "无战俘");
}

}  // namespace

void FightReportPanel::updatePanels(Column& column) const {
    const ReportFightInfo& report = _report;
    putSummary(column);
    putLosses(column, _battle);
    if (report.type == GameDef::TROOP_PLAYER) {
        putSideBoards(column, getLang("commander_10052"), [&](Column& board, Role role) {
            if (role == ATTACKER)
                return putProsperity(board, report.atkCurFanrong, report.atkFanrongMax, report.atkAddFanrong);
            putProsperity(board, report.defCurFanrong, report.defFanrongMax, report.defAddFanrong);
        });
    }
    putGenerals(column, _battle);
    putSideBoards(column, getLang("ship_tab1"), [&](Column& board, Role role) {
        if (role == ATTACKER) return putCarrier(board, report.atkShipId, report.atkShipLv);
        putCarrier(board, report.defShipId, report.defShipLv);
    });
    putSideBoards(column, getLang("mail_1063"), [&](Column& board, Role role) {
        putPrisoners(board, role == ATTACKER ? report.atkPrisonerList : report.defPrisonerList);
    });
}

void FightReportPanel::putSummary(Column& column) const {
    const auto section = put<Section>(column, {.title = getLang("mail_1007")});
    const double honour = _report.honor, third = section->innerWidth() / 3;
    const auto totals = put<Node>(section, {.width = section->innerWidth(), .height = 24});
    // The three totals share the width: with 300 inside they start at 4, 104 and 204 and are 92
    // wide, as std::exchange hands out the present x and moves it on by a third.
    double x = 4;
    // An honour of -50 goes to lossText as 50, or it would carry two minus signs.
    for (const String& total : {getLang("mail_1006", plunderText(resourceSum(_report))),
                                getLang("mail_1067", honour < 0 ? lossText(-honour) : gainText(honour)),
                                getLang("mail_1005", "+" + shortNumber(_report.exploit))})
        put<Text>(totals, {.text = total, .size = 20, .x = std::exchange(x, x + third), .y = 12, .width = third - 8});
    putResources(*section, resourcesOf(_report), [this](double amount) { return plunderText(amount); });
    // A reader who was on neither side has no gain or loss, so the spoils are left out. The sign
    // makes the attacker's gain the defender's loss.
    if (_battle.playedBy) putSpoils(*section, _report.itemList, _battle.playedBy == ATTACKER ? 1 : -1);
}

String FightReportPanel::plunderText(double amount) const {
    if (!_battle.playedBy) return join(COLOR_1_STR, shortNumber(amount));
    return _battle.playedBy == ATTACKER ? gainText(amount) : lossText(amount);
}

}  // namespace ovri
