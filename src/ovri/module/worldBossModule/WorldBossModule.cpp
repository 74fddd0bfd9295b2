/*
 * Shows the damage done to the world boss by the player and the best three, and sends the orders
 * to attack, to end the wait or to fight automatically. The constructor builds the parts once,
 * registerAll() ties the server's messages to the show methods, and doLoad() asks for news while
 * drawing what is known. WorldBossManager holds the state, and the methods here read it afresh
 * each time they draw or act. The one thing that runs by itself is CLOCK, started and ended by
 * updateLeftTime() and cancelled in doUnLoad().
 */
#include "ovri/module/worldBossModule/WorldBossModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// Counted from 1 in the order in which WorldBossRankModule adds its tabs; a tab moved there must
// move here too.
enum Tab { TACTICS = 1, RANKING, FORMATION };

constexpr double CENTRE_ABOVE_BOTTOM = 360, TEXT_SIZE = 16;
constexpr double RANK_X = 69, NAME_X = 200, HURT_X = 340;
constexpr Int64 LAST_SHOWN_RANK = 20;
// Starting and cancelling must use the same name, or cancel() would not find the clock.
constexpr const char* CLOCK = "WorldBossModule:updateLeftTime";

const WorldBossManager& boss() {
    return the<WorldBossManager>();
}

bool isRunning() {
    // The event counts as running for as long as the activity manager has an entry for it.
    return the<ActivityManager>().getActIconInfo(GameDef::ACTIVITY_WORLDBOSS_ID) != nullptr;
}

// The player's own line, the headings and the best three all come from here, which keeps their
// columns in line. The texts are returned so that a caller can keep those that change.
std::array<Ref<Text>, 3> putLine(Node& panel, double y, const std::array<String, 3>& texts, const TextStyle& style) {
    const auto cell = [&](const String& text, double x, double width) {
        return put<Text>(
            panel,
            {.text = text, .style = style, .size = TEXT_SIZE, .align = Align::Centre, .x = x, .y = y, .width = width});
    };
    return {cell(texts[0], RANK_X, 100), cell(texts[1], NAME_X, 160), cell(texts[2], HURT_X, 120)};
}

void showReplay() {
    // Without the id of a fight there is nothing to ask for, so a message is shown instead.
    boss().getWarId() ? the<MailManager>().reqFightReportReq(*boss().getWarId()) : showKey("worldBoss_1012");
}

}  // namespace

WorldBossModule::WorldBossModule() {
    const auto around = put<Node>(_root, {.width = display::width(), .height = display::height()});
    onTap(around, {}, [this] { close(); });
    const auto panel =
        put<Picture>(_root, {.file = "image/worldBoss/bossBg.png", .x = display::cx(), .y = CENTRE_ABOVE_BOTTOM});
    // The panel takes the touches on itself; otherwise a tap on it could reach the node behind,
    // which covers the screen and closes the module.
    panel->setTouchEnabled(true);
    putWindows(*panel);
    putRanks(*panel);
    putOrders(*panel);
}

void WorldBossModule::putWindows(Node& panel) {
    const Size size = panel.size();
    put<Picture>(panel, {.file = "image/worldBoss/bossTitle.png", .x = size.width / 2, .y = size.height + 6});
    put<UIPushButton>(panel, {.name = "close",
                              .skin = "image/worldBoss/btnSmallWindows.png",
                              .audioId = 0,
                              .x = size.width - 10,
                              .y = size.height - 8,
                              .click = [this] { close(); }});
    struct Window {
        const char* name;
        const char* picture;
        Callback opens;
    };
    // The key for tactics passes no tab, so the window chooses the one it opens with.
    const Window windows[] = {{"formation", "btnSetting", [] { open("WorldBossRankMod", TabData{FORMATION}); }},
                              {"tactics", "btnKeJi", [] { open("WorldBossRankMod"); }},
                              {"ranking", "btnRank", [] { open("WorldBossRankMod", TabData{RANKING}); }},
                              {"replay", "btnVideo", showReplay}};
    // x moves on by 86 after each key: 77, 163, 249, 335.
    for (double x = 77; const Window& window : windows) {
        put<UIPushButton>(panel, {.name = window.name,
                                  .skin = join("image/worldBoss/", window.picture, ".png"),
                                  .x = std::exchange(x, x + 86),
                                  .y = size.height - 46,
                                  .click = window.opens});
    }
}

void WorldBossModule::putRanks(Node& panel) {
    const auto own = putLine(panel, 175, {"", "", ""}, Text::GOLD);
    _rank = own[0];
    // The name is written once here, while the texts for rank and damage are kept for showRanks().
    own[1]->setText(verbatim(the<RoleManager>().getRoleName()));
    _hurt = own[2];
    putLine(panel, 151, {getLang("rank_rank"), getLang("team_1055"), getLang("worldBoss_1005")}, Text::MUTED);
    // This gives three lines, at 129, 107 and 85; the next, 63, ends the loop. showRanks() asks
    // for one place for each line made here.
    for (double y = 129; y > 80; y -= 22) _topThree.push_back(putLine(panel, y, {"", "", ""}, Text::BODY));
}

void WorldBossModule::putOrders(Node& panel) {
    constexpr double ORDERS_Y = 38, AUTO_Y = 26;
    _wait = put<Text>(panel, {.size = TEXT_SIZE, .x = 26, .y = 54, .width = 210});
    put<Text>(panel, {.text = getLang("worldBoss_1003"), .size = TEXT_SIZE, .x = 26, .y = AUTO_Y, .width = 80});
    _auto = put<UICheckBoxButton>(panel, {.name = "auto", .x = 128, .y = AUTO_Y, .click = [this] { onAutoClicked(); }});
    _attack = put<UIPushButton>(panel, {.name = "attack",
                                        .text = getLang("worldBoss_1001"),
                                        .skin = "image/common/btn_yellow.png",
                                        .x = 262,
                                        .y = ORDERS_Y,
                                        .width = 132,
                                        .height = 42,
                                        .click = [this] { onAttack(); }});
    put<HelpButton>(panel, {.help = "bosstips", .boxWidth = 520, .x = 372, .y = ORDERS_Y});
}

void WorldBossModule::registerAll() {
    // The answer to the request in doLoad() redraws every part that can change; the messages below
    // redraw just one part each.
    addEvent<WorldBossInfoRsp>([this] {
        showRanks();
        showAuto();
        updateLeftTime();
    });
    addEvent<WorldBossAutoFightRsp>([this] { showAuto(); });
    addEvents<WorldBossAccRsp, WorldBossFightNotify>(*this, [this] { updateLeftTime(); });
    addEvents<WorldBossRankNotity, ActStateNotify>(*this, [this] { showRanks(); });
}

void WorldBossModule::doLoad(const LoadData& /*data*/) {
    the<WorldBossManager>().reqWorldBossInfoReq();
    the<WorldBossManager>().reqWorldBossFormationReq();
    // The answers come later. Until then the panel shows what the manager has from before.
    showRanks();
    showAuto();
    updateLeftTime();
}

void WorldBossModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    // Otherwise the clock could go on drawing on a screen that has been left.
    cancel(CLOCK);
    the<WorldBossManager>().reqWorldBossCloseModReq();
}

void WorldBossModule::showRanks() {
    const Int64 rank = boss().getMyRank();
    // Rank 0 stands for no place yet. Rank 20 is written as it is, rank 21 and beyond as "20+".
    const String place = rank == 0                ? getLang("rank_none")
                         : rank > LAST_SHOWN_RANK ? join(LAST_SHOWN_RANK, "+")
                                                  : join(rank);
    _rank->setText(join(getLang("rank_rank"), "：", place));
    _hurt->setText(join(getLang("worldBoss_1005"), "：", shortNumber(static_cast<double>(boss().getMyHurt()))));
    // This `rank` hides the one above and counts the places from 1. A line without a player is
    // emptied, so that no earlier name stays in it.
    for (UInt32 rank = 1; const auto& [place, name, hurt] : _topThree) {
        const RankData* best = boss().getTopThreeInfo(rank++);
        place->setText(best ? join(best->rank) : "");
        name->setText(best ? verbatim(best->name) : "");
        hurt->setText(best ? shortNumber(static_cast<double>(best->value1)) : "");
    }
}

void WorldBossModule::showAuto() {
    _auto->setButtonSelected(boss().getAutoStatus());
}

void WorldBossModule::updateLeftTime() {
    const TimeLeft& left = boss().getLeftTime();
    const bool waits = !left.over();
    _wait->setText(getLang("worldBoss_1004", waits ? formatColonTime(left.wholeSeconds()) : "--:--"));
    _attack->setButtonImageAll(waits ? "image/common/btn_red.png" : "image/common/btn_yellow.png");
    _attack->setButtonLabelString(getLang(waits ? "worldBoss_1002" : "worldBoss_1001"));
    if (!waits) return cancel(CLOCK);
    // Each tick comes back through this method and sets the clock again under the same name, until
    // one finds the wait over and cancels it.
    every(CLOCK, 1, [this] { updateLeftTime(); });
}

void WorldBossModule::onAttack() {
    // One key has two meanings: during the wait it offers to pay for its end, afterwards it
    // attacks. The time is read at the press, not taken from the label, which may be up to a tick
    // old.
    if (!boss().getLeftTime().over()) {
        if (!isRunning()) return showKey("common_10054");  // there is nothing to pay for
        const auto price = static_cast<Int64>(commonSetting("boss_price"));
        const auto box = showAlert(
            {.type = "WorldBossModule.SpeedUpCost", .text = getLang("world_troop_speed_tips", price), .today = true},
            [] {
                // The wait may run out while the box is open. It is checked again, so that nobody
                // pays for a wait that is already over.
                if (!boss().getLeftTime().over()) the<WorldBossManager>().reqWorldBossAccReq();
            });
        // showAlert() may give no box, hence the test. The listener hangs on the box itself, so it
        // takes a plain pointer: a Ref in it would let the box keep itself alive.
        if (box) box->addEvent(EventName::WORLD_BOSS_OVER, [box = box.get()] { box->dispose(); });
        return;
    }
    // A fight needs units in the formation; without them the player is sent to the tab where they
    // are set.
    if (boss().getFormationInfo().weaponUnits().empty()) {
        showKey("worldBoss_1013");
        return open("WorldBossRankMod", TabData{FORMATION});
    }
    the<WorldBossManager>().reqWorldBossFightReq();
}

/// The answer ticks the box.
void WorldBossModule::onAutoClicked() {
    // The click has already changed the box, so the wish must be read before showAuto() puts the
    // known state back. With the mode off, a click gives `wanted` = true, the box goes back to
    // empty, and WorldBossAutoFightRsp brings the new state.
    const bool wanted = _auto->isButtonSelected();
    showAuto();
    isRunning() ? the<WorldBossManager>().reqWorldBossAutoFightReq(wanted) : showKey("common_10054");
}

SCREEN(WorldBossModule)

}  // namespace ovri
