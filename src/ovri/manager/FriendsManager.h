#pragma once

#include <map>

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Friends.h"

namespace ovri {

/// What a bookmark is marked as. The marks travel as the digits of one decimal number.
struct BookmarkMarks {
    enum Mark { ENEMY, RESOURCE, FRIEND, COUNT };

    std::array<bool, COUNT> isOn{};

    static BookmarkMarks of(int number) { return {{number / 100 == 1, number / 10 % 10 == 1, number % 10 == 1}}; }
    UInt16 number() const { return static_cast<UInt16>(100 * isOn[ENEMY] + 10 * isOn[RESOURCE] + isOn[FRIEND]); }
};

struct FriendsState {
    FriendsInfoRsp contacts;  // each list by time
};

/// Friends, their blessings, and bookmarks on the map.
class FriendsManager : public Manager<FriendsState> {
public:
    static constexpr int MOST_FRIENDS = 20;
    static constexpr UInt16 OPEN = 0, DONE = 1;  // the `wishStatus` of a friend or of a blessing
    enum class Whom : UInt16 { One, All };
    enum class Saving : Int16 { New, Changed };

    void reqGetFriendsInfo();
    void reqFriendsSearch(const String& name);
    /// The answer opens the player's card.
    void reqFriendsLookReq(Int64 playerId);
    void reqFriendsAddReq(Int64 id);
    /// Asks for the friendship, or tells the player why he can't: false.
    bool tryToAdd(Int64 id);
    void reqFriendsDeleteReq(Int64 id);
    void reqFriendsWishReq(Whom type, Int64 id = 0);
    void reqFriendsGetWishReq(Whom type, Int64 id = 0);
    void reqFriendsCollectReq(UInt32 pos, BookmarkMarks marks, Saving type);
    void reqFriendsDeleteCollectReq(UInt32 pos);

    const std::vector<FriendsInfo>& getFriendsInfo() const { return _state.contacts.friendList; }
    /// The friends who have blessed the player today.
    const std::vector<FriendsInfo>& getWishInfo() const { return _state.contacts.wishList; }
    const std::vector<FriendsInfo>& getCollectInfo() const { return _state.contacts.collectList; }
    /// The bookmarks of players' bases.
    std::vector<FriendsInfo> getCollectMemberList() const;
    /// That player's entry in the list of friends, if he has one.
    const FriendsInfo* isMyFriends(Int64 id) const;
    Int64 getFriendsNum() const { return std::ssize(getFriendsInfo()); }
    Int64 getTotalWishNum() const { return std::ssize(getWishInfo()); }
    /// The blessings that are not taken yet.
    Int64 getHasWishNum() const;
    /// Tells that number to the friends window's tab.
    void updateWishNum() const;

private:
    void registerAll() override;
    void listenToBlessings();
    void listenToBookmarks();
};

}  // namespace ovri
