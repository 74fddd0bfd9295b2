#include "ovri/manager/FriendsManager.h"

#include "ovri/core/request.h"

namespace ovri {

void FriendsManager::registerAll() {
    addEvent<FriendsInfoRsp>([this](FriendsInfoRsp& reply) { _state.contacts = reply; });
    addEvent<FriendsWishNotify>([this](FriendsWishNotify& push) { _state.contacts.wishList.push_back(push.info); });
}

void FriendsManager::reqGetFriendsInfo() {
    request(FriendsInfoReq{});
}

Int64 FriendsManager::getHasWishNum() const {
    return std::ranges::count(_state.contacts.wishList, 0, &FriendsInfo::wishStatus);
}

MANAGER(FriendsManager)

}  // namespace ovri
