#include "ovri/manager/ActivityManager.h"

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/util/findBy.h"

namespace ovri {

void ActivityManager::registerAll() {
    addEvent<ActStateListRsp>([this](ActStateListRsp& reply) {
        _state.states.replace({});
        for (const ActState& state : reply.infoList) setState(state);
    });
    addEvent<ActStateNotify>([this](ActStateNotify& push) {
        push.info.status == 0 ? _state.states.remove(push.info.id) : setState(push.info);
    });
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) { _state.details.put(reply); });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) { onClaimed(reply); });
    addEvent<ActTresWeaponDrawRsp>([this](ActTresWeaponDrawRsp& reply) {
        ActState* hunt = _state.states.find(UInt32{GameDef::ACTIVITY_TRES_ID});
        if (hunt && reply.drawType == 0) hunt->num = reply.freeTimes;
    });
}

void ActivityManager::reqActStateListReq() {
    request(ActStateListReq{});
}

void ActivityManager::reqActInfoReq(UInt32 id) {
    request(ActInfoReq{id});
}

void ActivityManager::setState(const ActState& state) {
    _state.states.put(state);
    _state.waitingSince[state.id] = serverTime();
}

void ActivityManager::onClaimed(const ActRewardDrawRsp& reply) {
    if (ActInfoRsp* details = _state.details.find(reply.id)) {
        if (ActDetail* step = findBy(details->detailList, &ActDetail::index, reply.info.index)) *step = reply.info;
    }
    ActState* state = _state.states.find(reply.id);
    if (!state) return;
    if (state->num > 0) --state->num;
    if (reply.id == GameDef::ACTIVITY_SENTGOODS_ID) {
        state->param = static_cast<Int32>(reply.info.value);
        _state.waitingSince[reply.id] = serverTime();
    }
}

Int64 ActivityManager::rewardsWaiting(Int64 id) const {
    const ActState* state = getActIconInfo(id);
    return state ? state->num : 0;
}

Int64 ActivityManager::getOperateRewardsNum() const {
    Int64 rewards = 0;
    for (const ActState& state : states()) {
        if (state.id > GameDef::YYHD_FIRST_CHARGE_ID) rewards += state.num;
    }
    return rewards;
}

TimeLeft ActivityManager::timeToGift(Int64 id) const {
    const ActState* state = getActIconInfo(id);
    return state ? TimeLeft::until(_state.waitingSince.at(id) + state->param, serverTime) : TimeLeft();
}

MANAGER(ActivityManager)

}  // namespace ovri
