/*
 * Opens a popup with the reward bands above a foot that holds the player's state and the claim
 * key. showPage builds the parts and then has setData fill in the foot; the owner calls setData
 * again when the arena's data changes. _box doubles as the sign that the popup is open: showPage
 * sets it, and the popup's closed callback clears it.
 */
#include "ovri/module/arenaModule/panel/RankRewardsAlert.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/arenaModule/view/RankRewardsCell.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double WIDTH = Popup::INNER_WIDTH, LIST_HEIGHT = 580, FOOT_HEIGHT = 70;
constexpr double BAND_INTERVAL = 0.1;

struct ClaimLook {
    const char *colour, *state, *button;
};

// state and button are language keys, for the words in brackets and for the label. A value that is
// neither CLAIMABLE nor CLAIMED looks like a reward that can't be claimed.
ClaimLook lookOf(int rankReward) {
    switch (rankReward) {
        case ArenaManager::CLAIMABLE: return {COLOR_2_STR, "common_10031", "common_10014"};
        case ArenaManager::CLAIMED: return {"#f88722", "common_10002", "common_10002"};
        default: return {COLOR_6_STR, "common_10032", "common_10032"};
    }
}

}  // namespace

void RankRewardsAlert::showPage() {
    if (_box) return;
    // If the callback did not clear _box, the check above would keep the popup from being opened a
    // second time.
    _box = showPopup("ArenaMod", {.title = getLang("arena_1002"), .closed = bind([this] { _box = nullptr; })},
                     LAYER::ALERT_LAYER);
    Column& column = _box->column();
    put<Text>(column, {.text = getLang("arena_1019"), .align = Align::Centre, .width = WIDTH});
    putBands(column);
    putFoot(column);
    setData();
}

/// The bands come one by one, but only the first time.
void RankRewardsAlert::putBands(Column& column) {
    // The time of the first showing outlives the popup, so that later showings count from it too.
    if (!_firstShown) _firstShown = now();
    const auto list =
        put<ListOf<RankRewardsCell, JJCJiangLiCfg>>(column, {.name = "bands", .width = WIDTH, .height = LIST_HEIGHT});
    list->source = [] {
        const auto bands = the<ArenaManager>().getRankRewardsCfg();
        return std::vector(bands.begin(), bands.end());
    };
    list->makeCell = [] { return make<RankRewardsCell>(WIDTH); };
    list->fill = [&list = *list, first = *_firstShown](RankRewardsCell& cell, const JJCJiangLiCfg& band) {
        // A cell with index 3 is due 0.2 seconds after the first showing. If the box is opened
        // again a minute later, its delay is about -59.8, which the cell takes as 0 and so appears
        // at once.
        cell.show(band, first + BAND_INTERVAL * (list.indexOf(cell) - 1) - now());
    };
    list->reload();
}

void RankRewardsAlert::putFoot(Column& column) {
    const auto foot = put<Node>(column, {.width = WIDTH, .height = FOOT_HEIGHT});
    _claim = put<UIPushButton>(
        foot, goldKey("claim", getLang("common_10014"), [] { the<ArenaManager>().reqArenaRankRewardReq(); }));
    _claim->setPosition({WIDTH - BUTTON_SIZE_3.width / 2, FOOT_HEIGHT / 2});
    // The key stays grey until setData finds a reward to claim, which also covers the time before
    // the info is there.
    setGray(_claim, true);
    _state = put<Text>(foot, {.size = 24, .y = 52, .width = WIDTH - BUTTON_SIZE_3.width - 12});
    put<Picture>(foot, {.file = "#common/icon_clock.png", .x = 14, .y = 16});
    _time = put<Text>(foot, {.style = {20, COLOR_6}, .x = 36, .y = 16});
}

void RankRewardsAlert::setData() {
    const auto* info = the<ArenaManager>().getArenaInfo();
    // The texts and the key belong to the popup, so nothing is drawn while it is closed.
    if (!_box || !info) return;
    const ClaimLook look = lookOf(info->rankReward);
    _state->setText(join("#f88722", getLang("arena_1018", the<ArenaManager>().lastRankText()), look.colour, "(",
                         getLang(look.state), ")"));
    _claim->setButtonLabelString(getLang(look.button));
    setGray(_claim, info->rankReward != ArenaManager::CLAIMABLE);
    _time->setText(formatTime(getZeroTime(now()) + DAY - serverTime()));
}

void RankRewardsAlert::unload() {
    // The local reference keeps the popup alive during close, as the closed callback sets _box to
    // null.
    if (const Ref<Popup> box = _box) box->close();
}

}  // namespace ovri
