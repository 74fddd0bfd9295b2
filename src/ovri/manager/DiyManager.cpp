/*
 * Mirrors the server's production queue and sends the requests that change it. The full list
 * replaces the queue; notifications then add, replace or remove single orders, which are matched
 * by their index. The requests leave the queue as it is, so a new order counts towards the limit
 * once the server has reported it.
 */
#include "ovri/manager/DiyManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/util/findBy.h"

namespace ovri {

void DiyManager::registerAll() {
    addEvent<DiyProductionInfoRsp>([this](DiyProductionInfoRsp& reply) { _state.queue = reply.infoList; });
    addEvent<DiyProductionNotify>([this](DiyProductionNotify& push) { onChanged(push); });
}

void DiyManager::DiyProductionInfoList() {
    request(DiyProductionInfoReq{});
}

bool DiyManager::diyGoods(UInt32 itemId, UInt32 count) {
    return requestOnce<DiyProductionMakeRsp>(DiyProductionMakeReq{itemId, count});
}

// An order may end while the player is still asked whether to hurry or to cancel it.

void DiyManager::reqSpeedUpRepack(UInt32 index) {
    if (findBy(_state.queue, &DiyProduction::index, index))
        requestOnce<DiyProductionSpeedRsp>(DiyProductionSpeedReq{index});
}

void DiyManager::reqCancelDiyList(UInt32 index) {
    if (findBy(_state.queue, &DiyProduction::index, index))
        requestOnce<DiyProductionCancelRsp>(DiyProductionCancelReq{index});
}

void DiyManager::onChanged(const DiyProductionNotify& push) {
    // Must come before the search, as a new order isn't in the queue yet.
    if (push.reason == DIY_ADDED) return _state.queue.push_back(push.info);
    const auto order = std::ranges::find(_state.queue, push.info.index, &DiyProduction::index);
    if (order == _state.queue.end()) return;
    if (push.reason == DIY_UPDATED) {
        *order = push.info;
    } else {
        // Each reason other than added or updated ends up here and takes the order out.
        _state.queue.erase(order);
    }
}

int DiyManager::getListMax() const {
    auto* level = the<RoleManager>().getRoleUpLevelCfg();
    // Without a level row the VIP privilege alone sets the size.
    return (level ? level->zhizaoDL : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_1);
}

TimeLeft timeLeftOf(const DiyProduction& order) {
    // A time of 1000 with a ttlTime of 60 ends at 1060. The first operand is widened so that the
    // sum is made in double and can't wrap round as an integer.
    return TimeLeft::until(static_cast<double>(order.time) + order.ttlTime, serverTime);
}

MANAGER(DiyManager)

}  // namespace ovri
