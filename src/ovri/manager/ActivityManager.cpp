/*
 * Keeps the state of the running activities and answers questions about them. Requests go out
 * through the req methods, and the handlers set up by registerAll write the replies into _state: a
 * state for each activity, its details, the ids in the menu and the time each state arrived. The
 * getters read only from there, so they show what the server last sent, with the small corrections
 * that claims and draws make at once. The treasure hunt is an activity like the others, but has
 * its own replies and price table.
 */
#include "ovri/manager/ActivityManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/ActivityTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"
#include "ovri/data/StoreTables.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr UInt16 OVER = 0, RUNNING = 1;
constexpr Int16 TREASURE_LEVEL_READY = 2;
constexpr UInt16 ORDINARY_DRAW = 0;

constexpr Int64 COIN_PRICE = 15;  // unless the shop has another

// The hunt's param chooses the tier within the board, so without a running hunt there is none.
const TreasureTier* tierOf(int board, const ActState* hunt) {
    return hunt ? treasureTier(board, hunt->param) : nullptr;
}

/// The first charge has a window of its own.
bool standsInMenu(UInt32 id) {
    return id > YYHD_FIRST_CHARGE_ID;
}

}  // namespace

void ActivityManager::registerAll() {
    // The push is only a signal; the states come with the reply to this request.
    addEvent<ActStateListNotify>([this] { reqActStateListReq(); });
    addEvent<ActStateListRsp>([this](ActStateListRsp& reply) { setStates(reply); });
    addEvent<ActStateNotify>([this](ActStateNotify& push) { onStatePushed(push.info); });
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) { _state.details.put(reply); });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) { onClaimed(reply); });
    addEvent<ActPmtpBuyRsp>([this] { onPlanBought(); });
    addEvent<ActLotteryRsp>([this](ActLotteryRsp& reply) { onDrawn(reply); });
    listenForTreasure();
}

void ActivityManager::listenForTreasure() {
    addEvent<ActTresWeaponDrawRsp>([this](ActTresWeaponDrawRsp& reply) {
        _state.treasure = reply;
        ActState* hunt = _state.states.find(Int64{ACTIVITY_TRES_ID});
        // Only an ordinary draw updates the free draws left, which updataCount reads from num.
        if (hunt && reply.drawType == ORDINARY_DRAW) hunt->num = reply.freeTimes;
    });
    addEvent<ActTresWeaponStatusRsp>([this](ActTresWeaponStatusRsp& reply) {
        if (ActState* hunt = _state.states.find(Int64{ACTIVITY_TRES_ID}))
            hunt->status = static_cast<UInt16>(reply.status);
    });
}

void ActivityManager::reqActStateListReq() {
    request(ActStateListReq{});
}

void ActivityManager::reqActInfoReq(UInt32 id) {
    request(ActInfoReq{id});
}

bool ActivityManager::reqActRewardDrawReq(UInt32 id, UInt32 index, UInt16 subIndex, RewardType type) {
    return requestOnce<ActRewardDrawRsp>(
        ActRewardDrawReq{.id = id, .index = index, .subIndex = subIndex, .type = type});
}

bool ActivityManager::reqActLotteryReq(UInt32 id, UInt32 count) {
    return requestOnce<ActLotteryRsp>(ActLotteryReq{.id = id, .num = count});
}

void ActivityManager::reqActTopRankReq(UInt32 id, UInt16 index) {
    request(ActTopRankReq{.id = id, .index = index});
}

void ActivityManager::reqActCorpLvRankReq() {
    request(ActCorpLvRankReq{});
}

void ActivityManager::reqActPmtpBuyReq() {
    requestOnce<ActPmtpBuyRsp>(ActPmtpBuyReq{});
}

void ActivityManager::reqActBlessRewardInfoReq() {
    request(ActBlessRewardInfoReq{});
}

void ActivityManager::reqActBlessRewardDrawReq(std::vector<UInt32> indexes) {
    requestOnce<ActBlessRewardDrawRsp>(ActBlessRewardDrawReq{std::move(indexes)});
}

void ActivityManager::reqActDayLoginLoteryReq() {
    requestOnce<ActDayLoginLoteryRsp>(ActDayLoginLoteryReq{});
}

bool ActivityManager::reqActTresWeaponDrawReq(UInt16 drawType, UInt16 box) {
    // Who opens several chests at once has paid for one.
    return requestOnce<ActTresWeaponDrawRsp>(ActTresWeaponDrawReq{.drawType = drawType, .index = box}, drawType);
}

void ActivityManager::reqActTresWeaponStatusReq() {
    requestOnce<ActTresWeaponStatusRsp>(ActTresWeaponStatusReq{});
}

/// An activity that the list leaves out goes on until a push ends it; only the menu no longer offers it.
void ActivityManager::setStates(const ActStateListRsp& reply) {
    // Only the menu is rebuilt. Known states and details stay, so handlers and getters by id keep
    // working.
    _state.menu.clear();
    for (const ActState& state : reply.infoList) {
        setState(state);
        // An activity without a row in ActivityCommonCfg is still stored but not offered in the
        // menu.
        if (standsInMenu(state.id) && row<ActivityCommonCfg>(state.id)) _state.menu.insert(state.id);
    }
}

void ActivityManager::onStatePushed(const ActState& state) {
    if (state.status == OVER) {
        // State and menu entry go together, so that getOperateRewardsNum does not count an ended
        // activity. The time in waitingSince may stay, as it is read only after a state has been
        // found.
        _state.states.remove(state.id);
        _state.menu.erase(state.id);
        return;
    }
    setState(state);
    // A state that is neither over nor running is stored, but does not enter the menu; an id
    // already there remains.
    if (state.status == RUNNING && standsInMenu(state.id)) _state.menu.insert(state.id);
}

void ActivityManager::setState(const ActState& state) {
    _state.states.put(state);
    // Must be set with every stored state: timeToGift reads it with at(), which throws for an id
    // that has no time.
    _state.waitingSince[state.id] = serverTime();
}

void ActivityManager::onClaimed(const ActRewardDrawRsp& reply) {
    ActState* state = _state.states.find(reply.id);
    // Counts the claimed reward off at once; the check keeps the count from falling below 0.
    if (state && state->num > 0) --state->num;

    if (ActInfoRsp* details = _state.details.find(reply.id)) {
        // Step rewards and rank rewards are kept in separate lists and may share an index, so the
        // type of the reply decides where to search.
        const bool isRank = reply.type != STEP_REWARD;
        ActDetail* claimed =
            findBy(isRank ? details->rankDetailList : details->detailList, &ActDetail::index, reply.info.index);
        // A rank entry takes over only the status and keeps its other fields, while a step entry
        // is replaced as a whole.
        if (claimed && isRank) claimed->status = reply.info.status;
        if (claimed && !isRank) *claimed = reply.info;
        if (reply.id == ACTIVITY_SENTGOODS_ID) details->param1 = reply.info.status;
    }
    if (state && reply.id == ACTIVITY_SENTGOODS_ID) {
        // The reply brings the wait for the next gift, and the time of arrival starts anew with
        // it. Changing only one of the two would make timeToGift count from the wrong moment.
        state->param = static_cast<Int32>(reply.info.value);
        _state.waitingSince[reply.id] = serverTime();
    }
}

void ActivityManager::onPlanBought() {
    // Marks the plan as bought right away if its details are loaded; the request after it fetches
    // the server's own figures.
    if (ActInfoRsp* plan = _state.details.find(Int64{YYHD_GROWUP_ID})) plan->param1 = 1;
    reqActInfoReq(YYHD_GROWUP_ID);
    showKey("activity_1022");
}

void ActivityManager::onDrawn(const ActLotteryRsp& reply) {
    ActInfoRsp* details = _state.details.find(reply.id);
    // Without loaded details there is nothing to correct, and the draw's counters are dropped.
    if (!details) return;
    if (reply.id == YYHD_DAILY_DRAW_ID) {
        // The two counters of the reply land in different params for each kind of draw; the
        // military and parts draws use only the second.
        details->param3 = reply.param1;
        details->param4 = reply.param2;
    } else if (reply.id == YYHD_MILITARY_DRAW_ID || reply.id == YYHD_PARTS_EXPLORE_ID) {
        details->param2 = reply.param2;
    }
}

std::vector<ActState> ActivityManager::getOpeningActInfo() const {
    std::vector<ActState> opening;
    for (const UInt32 id : _state.menu) {
        if (const ActState* state = getActIconInfo(id)) opening.push_back(*state);
    }
    return opening;
}

Int64 ActivityManager::rewardsWaiting(Int64 id) const {
    // An activity without a state counts as having no rewards.
    const ActState* state = getActIconInfo(id);
    return state ? state->num : 0;
}

Int64 ActivityManager::getOperateRewardsNum() const {
    Int64 rewards = 0;
    // Counts only what the menu offers, so rewards of the first charge or of unlisted activities
    // are left out.
    for (const UInt32 id : _state.menu) rewards += rewardsWaiting(id);
    return rewards;
}

TimeLeft ActivityManager::timeToGift(Int64 id) const {
    const ActState* state = getActIconInfo(id);
    // param is a span counted from the arrival of the state: one that came at 1000 with a param of
    // 300 is due at 1300.
    return state ? TimeLeft::until(_state.waitingSince.at(id) + state->param, serverTime) : TimeLeft();
}

bool ActivityManager::getLevelUpBool() const {
    const ActState* hunt = getActIconInfo(ACTIVITY_TRES_ID);
    return hunt && hunt->status == TREASURE_LEVEL_READY;
}

Int64 ActivityManager::updataCount() const {
    return rewardsWaiting(ACTIVITY_TRES_ID);
}

std::vector<Int64> ActivityManager::getRewardByDayAndIndex(int board) const {
    const TreasureTier* tier = tierOf(board, getActIconInfo(ACTIVITY_TRES_ID));
    return tier ? tier->show : std::vector<Int64>();
}

std::vector<Int64> ActivityManager::getShowEffectByIndex(int board) const {
    const TreasureTier* tier = tierOf(board, getActIconInfo(ACTIVITY_TRES_ID));
    return tier ? tier->award_chuanwen : std::vector<Int64>();
}

HuntPrice ActivityManager::getMycostByPT(int board) const {
    // The price is always that of the board's tier 0, whatever tier the hunt has reached, so it is
    // known even when no hunt runs.
    const TreasureTier* first = treasureTier(board, 0);
    if (!first) return {};
    const auto* coin = row<ShopCfg>(ITEM_TREASURE);
    // The price in gold is the number of coins times what a coin costs in the shop: 10 coins at
    // the fallback price make 150 gold.
    return {.gold = first->xingyungbi * (coin ? coin->price : COIN_PRICE), .coins = first->xingyungbi};
}

Int64 ActivityManager::priceOfTenHunts(int board) const {
    // The setting already contains the factor of ten: with a single hunt at 150 gold, 10000 would
    // give the full 1500, and 9000 gives 1350.
    return getMycostByPT(board).gold * commonSettings().tbsaleoff / 1000;
}

MANAGER(ActivityManager)

}  // namespace ovri
