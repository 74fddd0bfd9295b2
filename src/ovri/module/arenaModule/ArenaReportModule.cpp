/*
 * Recasts one arena report as a BattleStory and draws it on a page of the report window. doLoad
 * takes the report from the load data, storyOf sorts its fields into two sides, and the header,
 * losses and generals are then all drawn from that story. Whether the report is the player's own
 * decides which keys appear and whether spoils are listed. The reply to a deletion closes the
 * window.
 */
#include "ovri/module/arenaModule/ArenaReportModule.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/arenaModule/ArenaReportData.h"
#include "ovri/module/common/report/battleViews.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

using enum BattleStory::Role;

// Robots hold the ids up to and including LAST_ROBOT. Just the defender is tested.
bool isAgainstRobot(const ArenaReportDetail& report) {
    return report.defId <= ArenaManager::LAST_ROBOT;
}

bool hasChallenged(const ArenaReportDetail& report) {
    return report.atkerId == the<RoleManager>().getRoleId();
}

// The attacker is the first side and the defender the second. playedBy stays empty for a report
// that is not the player's own; for an own one it is ATTACKER if the player's role id equals
// atkerId, else DEFENDER. A robot gets no VIP level at all, rather than a level of 0.
BattleStory storyOf(const ArenaReportDetail& report, bool isOwn) {
    return {.sides = {{{.id = report.atkerId,
                        .name = report.atkerName,
                        .head = report.atkerHeadId,
                        .level = report.atkerLv,
                        .vip = report.atkVipLv,
                        .legion = report.atkerJTName,
                        .hasArmy = !report.atkList.empty(),
                        .losses = report.atkerLoseList,
                        .generals = report.atkGeneral},
                       {.id = report.defId,
                        .name = report.defName,
                        .head = report.defHeadId,
                        .level = report.defLv,
                        .vip = isAgainstRobot(report) ? std::nullopt : std::optional<int>(report.defVipLv),
                        .legion = report.defJTName,
                        .hasArmy = !report.defList.empty(),
                        .losses = report.defLoseList,
                        .generals = report.defGeneral}}},
            .attackerWon = report.result == 1,
            .toldBy = report.reportType == 0 ? ATTACKER : DEFENDER,
            .playedBy = isOwn ? std::optional(hasChallenged(report) ? ATTACKER : DEFENDER) : std::nullopt,
            .time = static_cast<double>(report.challengeTime)};
}

// The deed is worded from the player's side: as challenger the text names the defender, otherwise
// it names the attacker. A missing role id goes into the link as 0.
ChatTag linkTo(const ArenaReportDetail& report) {
    const String deed =
        hasChallenged(report) ? join("挑战 ", report.defName, " ") : join("被", report.atkerName, " 挑战");
    return {'z',
            {"3", join(the<RoleManager>().getRoleId().value_or(0)), join(report.id),
             join("竞技场战报：", deed, "(", shortNumber(static_cast<double>(report.powerTtl)), "战力报告)"), ""}};
}

}  // namespace

void ArenaReportModule::registerAll() {
    ReportWindow::registerAll();
    addEvent<ArenaDelReportRsp>([this] { close(); });
}

void ArenaReportModule::doLoad(const LoadData& data) {
    const auto* given = data.as<ArenaReportData>();
    if (!given || !given->info) return close();
    const ArenaReportDetail& report = *given->info;
    const bool isOwn = given->isOwn();
    const BattleStory battle = storyOf(report, isOwn);

    // The id is copied, because the key is pressed long after this call has returned and its
    // reference to the report is gone. An id equal to ALL_REPORTS sends no request.
    const auto remove = [id = report.id] {
        if (id != ArenaManager::ALL_REPORTS) the<ArenaManager>().reqArenaDelReportReq(id);
    };
    Body& page = newPage(
        getLang("mail_fight_titleText"),
        {keyIf(isOwn, removeKey("ArenaReportModule.Remove", remove)),
         keyIf(isOwn, actionsKey([link = linkTo(report)] { return make<ReportActions>(link); })),
         keyIf(isOwn, writeKey(battle.opponent().name)), keyIf(!report.defList.empty(), replayKey(report.battleId))});
    // The write key is added for own reports alone, so isOwn has to be tested before the key is
    // looked up.
    if (isOwn && isAgainstRobot(report)) setGray(key("Write"), true);

    putBattleHeader(page, battle);
    Column& column = scrollingRest(page);
    // Without items the whole section is left out, so no title stands over nothing.
    if (isOwn && !report.itemList.empty())
        putSpoils(*put<Section>(column, {.title = getLang("mail_1007")}), report.itemList);
    putLosses(column, battle);
    putGenerals(column, battle);
}

SCREEN(ArenaReportModule)

}  // namespace ovri
