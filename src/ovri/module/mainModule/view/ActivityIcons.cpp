/*
 * Shows the home base's activity icons: a block built from the config table, the gift for joining
 * a legion, and two fixed icons for sign-in and treasure. ConditionIcons decides from the
 * activities' state which conditional icons exist, so a lookup by name can give null and has to be
 * tested. None of these stand before the first refresh(), which lets icons come and go, then sets
 * the counts, then starts a clock. That clock redraws the two timed gifts each second and stops
 * once neither has time left.
 */
#include "ovri/module/mainModule/view/ActivityIcons.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"
#include "ovri/data/MainTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/module/mainModule/view/ConditionIcons.h"
#include "ovri/module/screens.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using namespace GameDef;
using namespace IconConst;

constexpr Int64 GIFT_SOUND = 3030;
constexpr const char* GIFT_CLOCK = "giftClock";

const ActivityManager& activities() {
    return the<ActivityManager>();
}

// An activity counts as running while the manager has icon info for it.
bool runs(Int64 id) {
    return activities().getActIconInfo(id) != nullptr;
}

// The span only views the manager's own list, so use it at once and don't keep it across a change
// of the activity data. Absent details give an empty span.
std::span<const ActDetail> stepsOf(Int64 id) {
    const ActInfoRsp* details = activities().getActivityDetailInfo(id);
    return details ? std::span(details->detailList) : std::span<const ActDetail>();
}

/// For today, of the online gifts or of the supplies.
bool hasAllGifts(Int64 id) {
    const ActInfoRsp* details = activities().getActivityDetailInfo(id);
    if (!details) return false;
    // The supplies are judged by a counter, the online gifts by their last step alone. The test
    // for an empty list has to come before back().
    if (id == ACTIVITY_SENTGOODS_ID) return details->param1 >= SUPPLY_BOXES;
    return !details->detailList.empty() && details->detailList.back().status == ActivityManager::STEP_TAKEN;
}

// ConditionIcons calls this after packing, so the icon already stands in its place when it is
// registered under its button name.
void enlist(MainIconCell& icon) {
    the<MainIconsManager>().addIcon(icon.getIconName(), icon).setTouchSwallow(true);
}

std::vector<ConditionIcons::Slot> tableSlots() {
    std::vector<ConditionIcons::Slot> slots;
    for (const ActivityIconsCfg& icon : rows<ActivityIconsCfg>()) {
        // A table row without activity ids shows at all times; one with several ids shows as soon
        // as one of them runs.
        slots.push_back({.shown = [ids = icon.actId] { return ids.empty() || std::ranges::any_of(ids, runs); },
                         .icon = {.btnName = icon.btnName,
                                  .iconUrl = icon.iconUrl,
                                  .modId = icon.modId,
                                  .effect = true,
                                  .offset = {-12, -5}},  // clear of the next icon
                         .made = enlist});
    }
    return slots;
}

void showJoinGift(MainIconCell& icon) {
    const Int64 gifts = activities().rewardsWaiting(ACTIVITY_JOINTEAM_ID);
    icon.setStackValue(gifts);
    // This runs at each refresh, so the effect also ends when the last gift has been claimed.
    gifts > 0 ? icon.playActiveEffect() : icon.cleanEffect();
}

void openSignIn() {
    const ActState* state = activities().getActIconInfo(ACTIVITY_SIGNIN_ID);
    // The sign-in icon stands whether or not its activity runs, so a tap without state has to end
    // here.
    if (!state) return;
    if (state->status == 0) return showKey("common_10028");
    open(state->status == 1 ? "SignInActivityMod" : "SlotMachineMod");
}

}  // namespace

ActivityIcons::ActivityIcons(const Options& options) : Node(options) {
    const double column = display::width() - 45;
    _running = put<ConditionIcons>(*this, {.slots = tableSlots(),
                                           .layout = {.step = {-85, 0}, .perRow = 5, .rowStep = {0, -92}},
                                           .x = column,
                                           .fromTop = 140});
    // The condition reads _joinGiftTaken afresh at each refresh, so setJoinGiftTaken() only has to
    // change the flag and refresh.
    const ConditionIcons::Slot joinGift{.shown = [this] { return !_joinGiftTaken && runs(ACTIVITY_JOINTEAM_ID); },
                                        .icon = {.btnName = String(JOINTEAM_ICON),
                                                 .iconUrl = "#main/btn_notice.png",
                                                 .offset = {-15, -15},
                                                 .click = [] { open("JoinTeamMod"); }},
                                        .made = enlist,
                                        .updated = showJoinGift};
    _joinGift = put<ConditionIcons>(*this, {.slots = {joinGift}, .x = column, .y = 475});

    // Lower than the row above needs for a countdown under its captions.
    _signIn = put<MainIconCell>(*this, {.btnName = "signIn",
                                        .iconUrl = "#main/icon_signDaily.png",
                                        .effect = true,
                                        .x = column,
                                        .fromTop = 254,
                                        .click = openSignIn});
    _treasure = put<MainIconCell>(*this, {.btnName = "treasure",
                                          .iconUrl = "#main/btn_tanBao.png",
                                          .effect = true,
                                          .x = column,
                                          .fromTop = 350,
                                          .click = [] { open("TreasureMod"); }});
    for (const auto& icon : {_signIn, _treasure}) icon->setTouchMusic(GIFT_SOUND).setTouchSwallow(true);
}

void ActivityIcons::refresh() {
    // This comes before the counts, because an icon made now can be found by name only afterwards.
    _running->refresh();
    _joinGift->refresh();

    const auto setCount = [this](std::string_view name, Int64 count) {
        if (MainIconCell* icon = _running->icon(name)) icon->setStackValue(count);
    };
    const auto morrow = stepsOf(ACTIVITY_MORROW_ID);
    // Only the first step matters, and the whole condition belongs to the choice: 1 if a step
    // exists and is ready, otherwise 0.
    setCount(MORROW_ICON, !morrow.empty() && morrow.front().status == ActivityManager::STEP_READY ? 1 : 0);
    setCount(FIRSTCHARGE_ICON, activities().rewardsWaiting(YYHD_FIRST_CHARGE_ID));
    setCount(OPERATE_ICON, activities().getOperateRewardsNum());

    const bool hasCoin = the<BagManager>().getBaseItemAmount(ITEM_TREASURE) > 0;
    // A coin in the bag outranks the rewards: with 3 coins and 2 rewards waiting the count is 1,
    // without coins it is 2.
    _treasure->setStackValue(hasCoin ? 1 : activities().rewardsWaiting(ACTIVITY_TRES_ID));
    _signIn->setStackValue(activities().rewardsWaiting(ACTIVITY_SIGNIN_ID));

    // Started at each refresh, since showGifts() stops it when nothing counts down. The direct
    // call has to follow: made first, its cancel would come too early and the clock would tick
    // once for nothing.
    every(GIFT_CLOCK, 1, [this] { showGifts(); });
    showGifts();
}

void ActivityIcons::showGifts() {
    bool counting = false;
    for (const auto& [name, id] :
         {std::pair{ONLINE_ICON, ACTIVITY_ONLINE_ID}, {SENT_GOODS_ICON, ACTIVITY_SENTGOODS_ID}}) {
        MainIconCell* icon = _running->icon(name);
        // An icon that does not show adds nothing to the decision whether the clock goes on.
        if (!icon) continue;
        const bool allTaken = hasAllGifts(id);
        const Int64 begun = id == ACTIVITY_ONLINE_ID ? 1 : 0;  // its clock takes off the second that is running
        // With 60 whole seconds to go, the online gift shows 59 and the supplies 60; the lower
        // bound keeps an overdue gift at 0. Once all are taken the time is 0 as well, so the count
        // below must also test allTaken to tell a ready gift from a finished series.
        const Int64 left = allTaken ? 0 : std::max<Int64>(activities().timeToGift(id).wholeSeconds() - begun, 0);
        icon->updateTime(left);
        icon->setStackValue(left == 0 && !allTaken ? 1 : 0);
        // One gift still counting is enough to keep the clock for both.
        counting = counting || left > 0;
    }
    if (!counting) cancel(GIFT_CLOCK);
}

void ActivityIcons::setJoinGiftTaken(bool taken) {
    _joinGiftTaken = taken;
    _joinGift->refresh();
}

}  // namespace ovri
