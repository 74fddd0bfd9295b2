/*
 * Gathers the friend, blessing and bookmark messages, 11300 to 11320, into one MessageFamily.
 */
#include "ovri/net/Proto/Friends.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily friendsFamily() {
    // Requests have even numbers and their replies the next odd one; 11319 is unused, so the two
    // notifications at the end are 11318 and 11320.
    return FAMILY_OF<FriendsInfoReq, FriendsInfoRsp, FriendsSearchReq, FriendsSearchRsp, FriendsLookReq, FriendsLookRsp,
                     FriendsAddReq, FriendsAddRsp, FriendsDeleteReq, FriendsDeleteRsp, FriendsCollectReq,
                     FriendsCollectRsp, FriendsWishReq, FriendsWishRsp, FriendsGetWishReq, FriendsGetWishRsp,
                     FriendsDeleteCollectReq, FriendsDeleteCollectRsp, FriendsZeroRefreshNotify, FriendsWishNotify>;
}

}  // namespace ovri
