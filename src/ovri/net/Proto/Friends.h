#pragma once

// Friends, blessings and bookmarks of the map.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// Asks for friends, blessings and bookmarks.
struct FriendsInfoReq {
    MESSAGE(11300)
};

struct FriendsInfoRsp {
    std::vector<FriendsInfo> friendList;
    std::vector<FriendsInfo> wishList;     // friends who have blessed the player today
    std::vector<FriendsInfo> collectList;  // bookmarks of map positions
    MESSAGE(11301, friendList, wishList, collectList)
};

/// Looks for a player by name.
struct FriendsSearchReq {
    String name;
    MESSAGE(11302, name)
};

struct FriendsSearchRsp {
    FriendsInfo info;
    MESSAGE(11303, info)
};

/// Asks for a player's card.
struct FriendsLookReq {
    Int64 playerId = 0;
    MESSAGE(11304, playerId)
};

struct FriendsLookRsp {
    MapViewData info;
    MESSAGE(11305, info)
};

/// Adds a friend.
struct FriendsAddReq {
    Int64 id = 0;  // role id
    MESSAGE(11306, id)
};

struct FriendsAddRsp {
    FriendsInfo info;
    MESSAGE(11307, info)
};

/// Removes a friend.
struct FriendsDeleteReq {
    Int64 id = 0;  // role id
    MESSAGE(11308, id)
};

struct FriendsDeleteRsp {
    Int64 id = 0;
    MESSAGE(11309, id)
};

/// Bookmarks a tile, or changes the marks of a bookmark.
struct FriendsCollectReq {
    UInt32 pos = 0;
    UInt16 status = 0;      // three decimal digits, each 0 or 1: enemy, resource, friend
    Int16 collectType = 0;  // 0 new bookmark, 1 changed marks
    MESSAGE(11310, pos, status, collectType)
};

struct FriendsCollectRsp {
    FriendsInfo info;  // the bookmark, with its marks in `wishStatus`
    Int16 collectType = 0;
    MESSAGE(11311, info, collectType)
};

/// Blesses friends.
struct FriendsWishReq {
    UInt16 wishType = 0;  // 0 the friend `id`, 1 all
    Int64 id = 0;
    MESSAGE(11312, wishType, id)
};

struct FriendsWishRsp {
    std::vector<Int64> idList;  // the friends blessed
    UInt16 wishType = 0;
    MESSAGE(11313, idList, wishType)
};

/// Takes blessings.
struct FriendsGetWishReq {
    UInt16 getType = 0;  // 0 that of the friend `id`, 1 all
    Int64 id = 0;
    MESSAGE(11314, getType, id)
};

struct FriendsGetWishRsp {
    std::vector<Int64> idList;  // the friends whose blessings were taken
    UInt16 getType = 0;
    MESSAGE(11315, idList, getType)
};

/// Deletes a bookmark.
struct FriendsDeleteCollectReq {
    UInt32 pos = 0;
    MESSAGE(11316, pos)
};

struct FriendsDeleteCollectRsp {
    UInt32 pos = 0;
    MESSAGE(11317, pos)
};

/// A new day: nobody has blessed or been blessed yet.
struct FriendsZeroRefreshNotify {
    MESSAGE(11318)
};

/// A friend has blessed the player.
struct FriendsWishNotify {
    FriendsInfo info;
    MESSAGE(11320, info)
};

}  // namespace ovri
