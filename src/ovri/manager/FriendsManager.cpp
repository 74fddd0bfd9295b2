#include "ovri/manager/FriendsManager.h"

#include "ovri/core/request.h"

namespace ovri {

void FriendsManager::registerAll() {
    addEvent<FriendsInfoRsp>([this](FriendsInfoRsp& reply) { _state.contacts = reply; });
    addEvent<FriendsAddRsp>([this](FriendsAddRsp& reply) {
        if (!isMyFriends(reply.info.id)) _state.contacts.friendList.push_back(reply.info);
    });
    addEvent<FriendsDeleteRsp>([this](FriendsDeleteRsp& reply) {
        std::erase_if(_state.contacts.friendList, [&](const FriendsInfo& each) { return each.id == reply.id; });
    });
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

void FriendsManager::reqFriendsAddReq(Int64 id) {
    request(FriendsAddReq{id});
}

void FriendsManager::reqFriendsDeleteReq(Int64 id) {
    request(FriendsDeleteReq{id});
}

const FriendsInfo* FriendsManager::isMyFriends(Int64 id) const {
    const auto found = std::ranges::find(_state.contacts.friendList, id, &FriendsInfo::id);
    return found == _state.contacts.friendList.end() ? nullptr : &*found;
}

Int64 FriendsManager::getHasWishNum() const {
    return std::ranges::count(_state.contacts.wishList, 0, &FriendsInfo::wishStatus);
}

std::vector<FriendsInfo> FriendsManager::getCollectMemberList() const {
    constexpr UInt16 PLAYER_BASE = 4;
    std::vector<FriendsInfo> bases = _state.contacts.collectList;
    std::erase_if(bases, [](const FriendsInfo& bookmark) { return bookmark.type != PLAYER_BASE; });
    return bases;
}

MANAGER(FriendsManager)

}  // namespace ovri
