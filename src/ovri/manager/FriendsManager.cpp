#include "ovri/manager/FriendsManager.h"

#include "ovri/core/request.h"

namespace ovri {

void FriendsManager::registerAll() {
    addEvent<FriendsInfoRsp>([this](FriendsInfoRsp& reply) { _state.contacts = reply; });
}

void FriendsManager::reqGetFriendsInfo() {
    request(FriendsInfoReq{});
}

MANAGER(FriendsManager)

}  // namespace ovri
