#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Friends.h"

namespace ovri {

struct FriendsState {
    FriendsInfoRsp contacts;
};

/// Friends, their blessings, and bookmarks on the map.
class FriendsManager : public Manager<FriendsState> {
public:
    void reqGetFriendsInfo();
    /// The answer opens the player's card.
    void reqFriendsLookReq(Int64 playerId);
    void reqFriendsAddReq(Int64 id);
    void reqFriendsDeleteReq(Int64 id);

    const std::vector<FriendsInfo>& getFriendsInfo() const { return _state.contacts.friendList; }
    const FriendsInfoRsp& contacts() const { return _state.contacts; }
    /// That player's entry in the list of friends, if he has one.
    const FriendsInfo* isMyFriends(Int64 id) const;
    /// The blessings that wait for an answer.
    Int64 getHasWishNum() const;
    /// The bookmarks that are players' bases.
    std::vector<FriendsInfo> getCollectMemberList() const;
    Int64 getFriendsNum() const { return std::ssize(_state.contacts.friendList); }

private:
    void registerAll() override;
};

}  // namespace ovri
