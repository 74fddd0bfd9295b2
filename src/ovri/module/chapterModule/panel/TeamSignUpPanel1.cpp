/*
 * Shows the state of the sign-up, a countdown, the rewards and the legions that have signed up,
 * with keys to join or to withdraw. What it shows comes from TeamBattleManager: the keys call the
 * manager, the answers arrive as events, and refresh derives texts and keys from the state anew.
 * The countdown also runs on a timer, since time passes without any event.
 */
#include "ovri/module/chapterModule/panel/TeamSignUpPanel1.h"

#include "ovri/core/addEvents.h"
#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/WarTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double HEADER_HEIGHT = 112, REWARDS_HEIGHT = 200, GAP = 4, HELP_WIDTH = 600;
// The tab that the technology key opens in TeamBattleMod; it must follow the order of the tabs
// there.
constexpr int WAR_TECHNOLOGIES = 3;

// Texts of the sign-up that are not those of its states
constexpr int NOT_OPEN_TEXT = 3, CLOSED_TEXT = 4;

void askToCancel() {
    // The sign-up is withdrawn in the callback, so pressing the key does nothing by itself until
    // the question is answered.
    askAsMember({.type = "TeamSignUpPanel1.DoCancel", .text = getLang("teamBattle_1070"), .today = true},
                [] { the<TeamBattleManager>().cancelSignUp(); });
}

}  // namespace

TeamSignUpPanel1::TeamSignUpPanel1(Borrowed<Node> window) : TabPage(window) {
    // The keys to sign up and to cancel are both built here; refresh shows one of them at a time
    // and finds them by these names.
    _footer = body().footer(
        {.buttons = {goldKey("signUp", getLang("teamBattle_1014"), [] { the<TeamBattleManager>().signUp(); }),
                     redKey("cancel", getLang("teamBattle_1063"), askToCancel),
                     blueKey("technology", getLang("teamBattle_1074"),
                             [] { open("TeamBattleMod", TabData{WAR_TECHNOLOGIES}); }),
                     blueKey("battle", getLang("teamBattle_1015"), [] { open("TeamBattleMod"); })}});
    putHeader(*body().top(HEADER_HEIGHT + 2 * GAP));
    // Header, rewards and table head take their strips of the body before the list is put into it,
    // so the order of these calls shapes the page.
    putRewards(*body().bottom(REWARDS_HEIGHT + GAP));

    // Head and rows share these columns so that they line up. makeCell copies them because it
    // outlives the constructor.
    const TableColumns columns = TeamSignUpCell::legionColumns();
    const auto head = body().top(TableHead::HEIGHT + GAP);
    put<TableHead>(head, {.columns = columns, .x = head->width() / 2, .fromTop = TableHead::HEIGHT / 2});
    _legions =
        put<ListOf<TeamSignUpCell, SignUpCorpsInfo>>(body(), {.name = "legions", .empty = getLang("teamBattle_1042")});
    _legions->source = [] { return the<TeamBattleManager>().getSignUpCropsInfo().signUpCorpsList; };
    _legions->makeCell = [columns] { return make<TeamSignUpCell>(columns); };
    every("countdown", 1, [this] { showCountdown(); });
}

void TeamSignUpPanel1::registerAll() {
    addEvents<CorpsWarSignUpInfoRsp, CorpsWarStateNotify, CropsWarSignUpRsp, CorpsWarSignUpCancelRsp>(
        *this, [this] { refresh(); });
    // Another war has begun, this one has ended, or the player has left his legion: who has signed up is forgotten.
    addEvent<ActStateNotify>([this](const ActStateNotify& push) {
        // Redraws for whichever activity has changed, but asks the server again just for the
        // legion war.
        refresh();
        if (push.info.id == GameDef::ACTIVITY_TEAMWAR_ID) request(CorpsWarSignUpInfoReq{});
    });
    // The list is not redrawn here; the answer does that through the events above.
    addEvent(EventName::TEAM_CHANGE, [] { request(CorpsWarSignUpInfoReq{}); });
}

void TeamSignUpPanel1::putHeader(Node& strip) {
    const auto plate = put<Section>(strip, {.x = strip.width() / 2, .fromTop = GAP, .height = HEADER_HEIGHT});
    constexpr double LEFT = Section::PADDING, HALF = 260, HELP_ROOM = 56;
    const double right = plate->width() - Section::PADDING;
    // Takes the options by value so that it can set z for the texts of the plate in one place.
    const auto own = [&](Text::Options options) {
        options.z = 1;
        return put<Text>(plate, options);
    };
    put<HelpButton>(plate, {.help = "teamBattle_tips", .boxWidth = HELP_WIDTH, .x = right - 16, .fromTop = 30, .z = 1});
    _state = own({.style = Text::NAME, .x = LEFT, .fromTop = 28, .width = HALF});
    _count = own({.style = Text::BODY, .x = LEFT, .fromTop = 58, .width = HALF});
    // Aligned to the right, the text ends 56 before the padding, clear of the help key, whose
    // centre lies 16 before it.
    _countdown =
        own({.style = Text::GOLD, .align = Align::Right, .x = right - HELP_ROOM, .fromTop = 28, .width = HALF});
    own({.text = getLang("teamBattle_1004"), .style = Text::MUTED, .x = LEFT, .fromTop = 88, .width = right - LEFT});
}

void TeamSignUpPanel1::putRewards(Node& strip) {
    const auto plate = put<Section>(
        strip,
        {.title = getLang("teamBattle_firstReward"), .x = strip.width() / 2, .fromTop = 0, .height = REWARDS_HEIGHT});
    const auto* first = row<JunTuanPaiMingJiangLiCfg>(1);
    // If the table lacks row 1, the plate stays with its title alone.
    if (first) put<NamedRewards>(plate, {.rewards = first->allRewards(), .pitch = 150, .width = plate->innerWidth()});
}

void TeamSignUpPanel1::refresh() {
    const auto& war = the<TeamBattleManager>();
    // The names are bound by position, so they depend on the order of the fields in the sign-up
    // info.
    const auto& [state, legions, lineUp] = war.getSignUpCropsInfo();
    const bool takesPart = state == LegionSignUp::SIGNED_UP || state == LegionSignUp::DEPLOYING;
    const bool mayCancel = war.isOpen() && takesPart, isClosed = !war.isOpen() || state == LegionSignUp::CLOSED;
    // The order of the tests matters, since isClosed also covers a war that is not open. Not open
    // gives text 3, open but CLOSED gives 4, a legion that takes part gives its own state, and one
    // that does not gives 0.
    const int text = !war.isOpen() ? NOT_OPEN_TEXT : isClosed ? CLOSED_TEXT : takesPart ? state : 0;
    _state->setText(getLang("teamBattle_1002") +
                    coloured(getLang(join("teamBattle_state", text)), mayCancel ? COLOR_2 : COLOR_6));
    _count->setText(getLang("teamBattle_1003", std::ssize(legions)));
    // Keeps the place, because a refresh may come while the player is scrolling.
    _legions->reload(Keep::Place);
    _footer->button("cancel").setVisible(mayCancel);
    // The two keys exclude each other. When the sign-up is closed, the key to sign up is the one
    // that stays, in grey.
    _footer->button("signUp").setVisible(!mayCancel);
    setGray(_footer->button("signUp"), isClosed);
    // Called at once, so that a new state does not wait up to a second for the timer.
    showCountdown();
}

void TeamSignUpPanel1::showCountdown() {
    const auto& war = the<TeamBattleManager>();
    const auto left = war.timeToNextStage();
    const bool isClosed = war.getSignUpCropsInfo().state == LegionSignUp::CLOSED;
    // Without a next stage the text is emptied, which also removes the last countdown. CLOSED has
    // a wording of its own.
    _countdown->setText(left ? getLang(isClosed ? "teamBattle_1088" : "teamBattle_1086", formatTime(*left)) : "");
}

}  // namespace ovri
