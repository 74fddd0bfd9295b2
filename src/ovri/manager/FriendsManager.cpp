#include "ovri/manager/FriendsManager.h"

#include "ovri/core/request.h"

namespace ovri {

void FriendsManager::registerAll() {
    addEvent<FriendsInfoRsp>([this](FriendsInfoRsp& reply) { _state.contacts = reply; });
    addEvent<FriendsWishNotify>([this](FriendsWishNotify& push) { _state.contacts.wishList.push_back(push.info); });
    addEvent<FriendsGetWishRsp>([this](FriendsGetWishRsp& reply) {
        for (FriendsInfo& wish : _state.contacts.wishList) {
            if (std::ranges::count(reply.idList, wish.id) > 0) wish.wishStatus = 1;
        }
    });
    addEvent<FriendsZeroRefreshNotify>([this] {
        for (FriendsInfo& contact : _state.contacts.friendList) contact.wishStatus = 0;
        _state.contacts.wishList.clear();
    });
}

void FriendsManager::reqGetFriendsInfo() {
    request(FriendsInfoReq{});
}

void FriendsManager::reqFriendsLookReq(Int64 playerId) {
    request(FriendsLookReq{playerId});
}

Int64 FriendsManager::getHasWishNum() const {
    return std::ranges::count(_state.contacts.wishList, 0, &FriendsInfo::wishStatus);
}

MANAGER(FriendsManager)

}  // namespace ovri
