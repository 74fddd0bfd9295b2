/*
 * Builds the arena's first tab from strips of the body and keeps references to the parts that
 * change. The show methods bring those parts up to date from ArenaManager: refresh runs them all,
 * while a narrower reply from the server runs just the one it concerns. The panel keeps no copy of
 * the arena's state. The rewards box belongs to the panel, is opened from the footer, and is
 * closed when the panel unloads.
 */
#include "ovri/module/arenaModule/panel/ChallengePanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double RIM = 5, ATTEMPTS_HEIGHT = 84, STANDING_HEIGHT = 58;
// Seven lines of 75, the pitch of a ChallengeCell, make 525, so the two have to change together.
constexpr double LADDER_HEIGHT = 525;  // with the usual seven lines

/// A plate that fills a strip of the body, but for its rim.
Node& plateIn(Node& strip) {
    // The full rim is left at either side but half of it above and below: a strip 84 high gets a
    // plate 79 high.
    const auto plate =
        put<Node>(strip, {.x = RIM, .y = RIM / 2, .width = strip.width() - 2 * RIM, .height = strip.height() - RIM});
    putPlate(plate, plate->size());
    return *plate;
}

}  // namespace

// The order of these calls is the layout, since each strip is taken from what the earlier ones
// left of the body. The footer comes first and the standing goes above it; the attempts lie at the
// top with the heads below them. The list comes last and gets the rest.
ChallengePanel::ChallengePanel(Borrowed<Node> window) : TabPage(window) {
    putWays();
    putStanding(plateIn(*body().bottom(STANDING_HEIGHT)));
    // The height adds up what lies before the picture: the ladder, the attempts, and the heads
    // with their rim.
    Vista::putOver(body(), LADDER_HEIGHT + ATTEMPTS_HEIGHT + TableHead::HEIGHT + RIM, "arena");
    putAttempts(plateIn(*body().top(ATTEMPTS_HEIGHT)));
    const auto heads = body().top(TableHead::HEIGHT + RIM);
    put<TableHead>(heads, {.columns = ChallengeCell::columns(), .x = heads->width() / 2, .y = heads->height() / 2});
    _list = put<ListOf<ChallengeCell, ArenaRank>>(body(), {.name = "opponents"});
    _list->source = [] {
        const auto* info = the<ArenaManager>().getArenaInfo();
        // Until the arena's info has come the list is empty.
        return info ? info->arenaRank : std::vector<ArenaRank>{};
    };
}

void ChallengePanel::putAttempts(Node& strip) {
    const double middle = strip.height() / 2, right = strip.width() - 84;
    put<HelpButton>(strip, {.help = "arena_1017", .boxWidth = 540, .x = 44, .y = middle});
    put<Text>(strip, {.text = getLang("arena_motto"), .style = Text::MUTED, .x = 84, .y = middle, .width = 260});
    _attempts = put<Text>(strip, {.style = Text::NAME, .align = Align::Right, .x = right, .width = 190});
    // When the time runs out, showCooldown runs again, hides the countdown and moves the attempts
    // back to the middle.
    _cooldown = put<Countdown>(
        strip,
        {.colour = COLOR_6, .x = right, .y = middle - 15, .anchor = CENTER_RIGHT, .done = [this] { showCooldown(); }});
    put<UIPushButton>(
        strip, {.name = "buyTimes", .skin = "#common/btn_add.png", .x = strip.width() - 44, .y = middle, .click = [] {
                    the<ArenaManager>().offerAttempt("arena_1027");
                }});
}

void ChallengePanel::putStanding(Node& strip) {
    const double third = strip.width() / 3;
    // x starts half a third left of the strip and is advanced before each use. In a strip 600 wide
    // it goes from -100 to 100, 300 and 500, the centres of the three thirds.
    for (double x = -third / 2; Ref<Text> * label : {&_streak, &_score, &_rank}) {
        *label = put<Text>(strip, {.style = Text::NAME,
                                   .align = Align::Centre,
                                   .x = x += third,
                                   .y = strip.height() / 2,
                                   .width = third - 16});
    }
}

void ChallengePanel::putWays() {
    const auto footer = body().footer(
        {.buttons = {blueKey("reports", getLang("arena_1013"), [] { open("ArenaEMailMod"); }),
                     blueKey("ranking", getLang("rank_title"), [] { open("RankMod", TabData{GameDef::RANK_ARENA}); }),
                     blueKey("exchange", getLang("arena_1003"), [] { open("ArenaExchangeMod"); }),
                     goldKey("rewards", getLang("common_10014"), [this] { _rewards.showPage(); })}});
    // The badge hangs on the reports key, so the footer has to exist first.
    _unread = put<Badge>(footer->button("reports"), {.autoHide = true, .x = 60, .y = 24, .z = 1});
}

void ChallengePanel::registerAll() {
    addEvent<ArenaInfoRsp>([this] { refresh(); });
    // An exchange alters the score and a purchase the attempts; showNumbers draws both, and the
    // list is left alone.
    addEvents<ArenaExchangeRsp, ArenaBuyTimesRsp>(*this, [this] { showNumbers(); });
    addEvents<ArenaReportRsp, ArenaReadReportRsp, ArenaDelReportRsp>(*this, [this] { showUnread(); });
    addEvent<ArenaCleanCdTimeRsp>([this] { showCooldown(); });
    addEvent<ArenaRankRewardRsp>([this] { _rewards.setData(); });
}

void ChallengePanel::refresh() {
    _list->reload();
    showNumbers();
    showCooldown();
    showUnread();
    _rewards.setData();
}

// Without info the texts stay as they are. The attempts change colour when none are left.
void ChallengePanel::showNumbers() {
    const auto* info = the<ArenaManager>().getArenaInfo();
    if (!info) return;
    _attempts->setText(
        getLang("arena_1021", join(info->times == 0 ? COLOR_6_STR : COLOR_2_STR, info->times), info->ttlTimes));
    _streak->setText(getLang("arena_1014", info->streak));
    _score->setText(getLang("arena_1015", info->score));
    _rank->setText(getLang("arena_1016", the<ArenaManager>().lastRankText()));
}

// While time is left, the attempts move up to make room for the countdown below them. In the plate
// of 79 the middle is 39.5, so the attempts stand at 52.5 and the countdown at 24.5. This is also
// where the attempts first get their height, as putAttempts sets none.
void ChallengePanel::showCooldown() {
    const TimeLeft left = the<ArenaManager>().getCdTime();
    left.over() ? _cooldown->stop() : _cooldown->start(left, 0);
    _cooldown->setVisible(!left.over());
    _attempts->setY(_attempts->parent()->height() / 2 + (left.over() ? 0 : 13));
}

void ChallengePanel::showUnread() {
    _unread->updateNum(the<ArenaManager>().getPersonalReportNum().unread);
}

}  // namespace ovri
