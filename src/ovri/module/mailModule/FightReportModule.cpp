/*
 * Turns a battle report into the page of its window. The report is first rewritten as a
 * BattleStory, from which the header and the panels are drawn. A battle of the player's own gets
 * the enemy's place and the taps that lead to the map added to that story, a shared one does not.
 * The keys are chosen from the same report, and their actions carry copies, since they run after
 * doLoad has returned.
 */
#include "ovri/module/mailModule/FightReportModule.h"

#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/common/report/battleViews.h"
#include "ovri/module/mailModule/reportDeeds.h"
#include "ovri/module/mailModule/view/FightReportPanel.h"
#include "ovri/module/mailModule/view/OperatBtnAlert.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

using enum BattleStory::Role;

// Ids from here up count as players. A defender with a smaller id has a model for a head and no
// VIP level.
constexpr Int64 FIRST_PLAYER_ID = 1'000'000'000'000;

// Tells the battle without regard to who is looking: playedBy, the places and the taps are left
// for ownStoryOf to add.
BattleStory storyOf(const ReportFightInfo& report) {
    const bool againstPlayer = report.defId >= FIRST_PLAYER_ID;
    return {.sides = {{{.id = report.atkId,
                        .name = report.atkName,
                        .head = report.atkAvatar,
                        .level = report.atkLv,
                        .vip = report.atkVipLv,
                        .legion = report.atkJTName,
                        .hasArmy = !report.atkList.empty(),
                        .losses = report.atkLoseList,
                        .generals = report.atkGeneral},
                       {.id = report.defId,
                        .name = report.defName,
                        .head = report.defAvatar,
                        .headIsModel = !againstPlayer,
                        .level = report.defLv,
                        .vip = againstPlayer ? std::optional<int>(report.defVipLv) : std::nullopt,
                        .legion = report.defJTName,
                        .hasArmy = !report.defList.empty(),
                        .losses = report.defLoseList,
                        .generals = report.defGeneral}}},
            .attackerWon = report.result == 1,
            .toldBy = report.reportType == 0 ? ATTACKER : DEFENDER,
            .time = static_cast<double>(report.sendTime)};
}

/// Only who fought the battle learns where his enemy is.
BattleStory ownStoryOf(const ReportFightInfo& report) {
    BattleStory battle = storyOf(report);
    // Whoever isn't the attacker is taken for the defender, so this expects a report of the
    // player's own battle.
    const bool attacked = report.atkId == the<RoleManager>().getRoleId();
    battle.playedBy = attacked ? ATTACKER : DEFENDER;
    battle.sides[attacked ? DEFENDER : ATTACKER].place = placeText(attacked ? report.defLoc : report.atkLoc);
    battle.sides[ATTACKER].headTapped = [position = report.atkLoc] { showOnMap(position); };
    battle.sides[DEFENDER].headTapped = [position = report.defLoc] { showOnMap(position); };
    return battle;
}

/// A player whose base was attacked strikes back at the attacker's; any other battle is fought again where it was.
void attackAgain(const ReportFightInfo& report) {
    if (report.type == GameDef::TROOP_PLAYER && report.defId == the<RoleManager>().getRoleId())
        return attackFromReport(report.type, report.atkLoc, report.atkName, report.atkPower);
    // All pirate kinds go out as the one kind TROOP_PIRATE, the others as they are.
    const int kind = isPirateKind(report.type) ? int{GameDef::TROOP_PIRATE} : report.type;
    attackFromReport(kind, report.defLoc, report.defName, report.defPower);
}

}  // namespace

void FightReportModule::registerAll() {
    ReportWindow::registerAll();
    // The Remove key only sends a request; the window stays until the answer arrives.
    addEvent<ReportDeleteRsp>([this] { close(); });
}

void FightReportModule::doLoad(const LoadData& data) {
    const auto* given = data.as<FightReportData>();
    if (!given || !given->info) return close();
    const ReportFightInfo& report = *given->info;
    const BattleStory battle = given->isShared() ? storyOf(report) : ownStoryOf(report);

    // The opponent's name comes from the story, so the story has to be built before the keys.
    Body& page = newPage(getLang("mail_fight_titleText"), keysFor(report, !given->isShared(), battle.opponent().name));
    putBattleHeader(page, battle);
    FightReportPanel(report, battle).updatePanels(scrollingRest(page));
}

// Every key but the replay needs isOwn, so a shared report offers the replay at most, and that
// only if the defender had an army. Writing also needs a player on the other side.
std::vector<ReportWindow::Key> FightReportModule::keysFor(const ReportFightInfo& report, bool isOwn,
                                                          const String& opponent) {
    const auto remove = [id = report.id] { the<MailManager>().reqDeleteReport(id); };
    return {keyIf(isOwn, removeKey("FightReportModule.Remove", remove)),
            keyIf(isOwn, actionsKey([report] { return make<OperatBtnAlert>(report); })),
            keyIf(isOwn && report.type == GameDef::TROOP_PLAYER, writeKey(opponent)),
            keyIf(isOwn, blueKey("Fight", getLang("property_gongji"), [report] { attackAgain(report); })),
            keyIf(!report.defList.empty(), replayKey(report.btlId))};
}

SCREEN(FightReportModule)

}  // namespace ovri
