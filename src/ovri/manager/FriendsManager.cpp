/*
 * Keeps one copy of the server's lists of friends, blessings and map bookmarks, and changes it
 * only when a reply or a push arrives. The request methods merely send; the handlers set up by
 * registerAll write the outcome into the state. Friends and blessings are matched by player id,
 * bookmarks by map position. Every handler that touches the blessings ends with updateWishNum, so
 * that the tab shows the number that is still open.
 */
#include "ovri/manager/FriendsManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/WorldTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr int BLESSINGS_TAB = 2;

// Matches by id: a player who is listed already keeps his old entry, and the new record is dropped
// with all its fields. The list is sorted again in either case.
void addOnce(std::vector<FriendsInfo>& list, const FriendsInfo& player) {
    if (!findBy(list, &FriendsInfo::id, player.id)) list.push_back(player);
    sortBy(list, &FriendsInfo::time);
}

// Ids that are not in the list are passed over.
void markDone(std::vector<FriendsInfo>& list, const std::vector<Int64>& ids) {
    for (FriendsInfo& each : list) {
        if (std::ranges::count(ids, each.id) > 0) each.wishStatus = FriendsManager::DONE;
    }
}

}  // namespace

void FriendsManager::registerAll() {
    addEvent<FriendsInfoRsp>([this](FriendsInfoRsp& reply) {
        // The assignment comes first and yields the stored contacts, so the three names refer to
        // the state and not to the reply. Sorting them therefore orders what the getters return.
        auto& [friends, blessings, bookmarks] = _state.contacts = reply;
        for (auto* list : {&friends, &blessings, &bookmarks}) sortBy(*list, &FriendsInfo::time);
        updateWishNum();
    });
    addEvent<FriendsAddRsp>([this](FriendsAddRsp& reply) {
        addOnce(_state.contacts.friendList, reply.info);
        showKey("friend_1028");
    });
    addEvent<FriendsDeleteRsp>([this](FriendsDeleteRsp& reply) {
        // An id that is no longer listed removes nothing; the tip appears all the same.
        std::erase_if(_state.contacts.friendList, [&](const FriendsInfo& each) { return each.id == reply.id; });
        showKey("friend_1029");
    });
    // The player looked at is handed straight to the window and leaves no trace in the state.
    addEvent<FriendsLookRsp>([](FriendsLookRsp& reply) { open("FriendsInfoMod", reply.info); });
    listenToBlessings();
    listenToBookmarks();
}

void FriendsManager::listenToBlessings() {
    addEvent<FriendsWishRsp>([this](FriendsWishRsp& reply) {
        // In the list of friends DONE says that the player has blessed this friend. In the list of
        // blessings the same value says that the blessing was taken, and only that list feeds the
        // tab's number.
        markDone(_state.contacts.friendList, reply.idList);
        showKey(Whom(reply.wishType) == Whom::One ? "friend_1031" : "friend_1032");
    });
    addEvent<FriendsGetWishRsp>([this](FriendsGetWishRsp& reply) {
        markDone(_state.contacts.wishList, reply.idList);
        updateWishNum();
        showKey(Whom(reply.getType) == Whom::One ? "common_10009" : "friend_1033");
    });
    addEvent<FriendsWishNotify>([this](FriendsWishNotify& push) {
        addOnce(_state.contacts.wishList, push.info);
        updateWishNum();
    });
    // Opens every friend for a new blessing and drops all blessings, taken or not, which brings
    // the tab's number to 0.
    addEvent<FriendsZeroRefreshNotify>([this] {
        for (FriendsInfo& contact : _state.contacts.friendList) contact.wishStatus = OPEN;
        _state.contacts.wishList.clear();
        updateWishNum();
    });
}

void FriendsManager::listenToBookmarks() {
    addEvent<FriendsCollectRsp>([this](FriendsCollectRsp& reply) {
        std::vector<FriendsInfo>& bookmarks = _state.contacts.collectList;
        // A position that is already bookmarked takes over nothing but the new wishStatus; its
        // other fields stay. An unknown position is added with the whole record.
        FriendsInfo* known = findBy(bookmarks, &FriendsInfo::pos, reply.info.pos);
        (known ? *known : bookmarks.emplace_back(reply.info)).wishStatus = reply.info.wishStatus;
        // Sorting moves the entries, so it has to come after the last use of the pointer found
        // above.
        sortBy(bookmarks, &FriendsInfo::time);
    });
    addEvent<FriendsDeleteCollectRsp>([this](FriendsDeleteCollectRsp& reply) {
        std::erase_if(_state.contacts.collectList, [&](const FriendsInfo& each) { return each.pos == reply.pos; });
    });
}

void FriendsManager::reqGetFriendsInfo() {
    request(FriendsInfoReq{});
}

void FriendsManager::reqFriendsSearch(const String& name) {
    requestOnce<FriendsSearchRsp>(FriendsSearchReq{name});
}

void FriendsManager::reqFriendsLookReq(Int64 playerId) {
    // His own card would let him write and talk to himself.
    if (playerId == the<RoleManager>().getRoleId()) return showWord("不能查看自己");
    requestOnce<FriendsLookRsp>(FriendsLookReq{playerId});
}

void FriendsManager::reqFriendsAddReq(Int64 id) {
    requestOnce<FriendsAddRsp>(FriendsAddReq{id});
}

// True says only that the request went out: the list grows when FriendsAddRsp arrives. With 19
// friends the request is sent, with 20 the player gets a tip instead.
bool FriendsManager::tryToAdd(Int64 id) {
    if (id == the<RoleManager>().getRoleId()) {
        showKey("friend_1034");
    } else if (getFriendsNum() >= MOST_FRIENDS) {
        showKey("friend_1035");
    } else {
        reqFriendsAddReq(id);
        return true;
    }
    return false;
}

void FriendsManager::reqFriendsDeleteReq(Int64 id) {
    requestOnce<FriendsDeleteRsp>(FriendsDeleteReq{id});
}

void FriendsManager::reqFriendsWishReq(Whom type, Int64 id) {
    requestOnce<FriendsWishRsp>(FriendsWishReq{static_cast<UInt16>(type), id});
}

void FriendsManager::reqFriendsGetWishReq(Whom type, Int64 id) {
    requestOnce<FriendsGetWishRsp>(FriendsGetWishReq{static_cast<UInt16>(type), id});
}

// The marks go out as one number: ENEMY and FRIEND without RESOURCE make 101. Both kinds of saving
// are answered by the same reply, whose handler tells new from known by the position.
void FriendsManager::reqFriendsCollectReq(UInt32 pos, BookmarkMarks marks, Saving type) {
    requestOnce<FriendsCollectRsp>(FriendsCollectReq{pos, marks.number(), static_cast<Int16>(type)});
}

void FriendsManager::reqFriendsDeleteCollectReq(UInt32 pos) {
    requestOnce<FriendsDeleteCollectRsp>(FriendsDeleteCollectReq{pos});
}

// Filters a copy, so the stored bookmarks stay whole and the result keeps their order by time.
std::vector<FriendsInfo> FriendsManager::getCollectMemberList() const {
    std::vector<FriendsInfo> bases = getCollectInfo();
    std::erase_if(bases, [](const FriendsInfo& bookmark) { return bookmark.type != MAP_PLAYER; });
    return bases;
}

// The result points into the stored list. Do not keep it across a reply or push, since adding,
// deleting and sorting move the entries.
const FriendsInfo* FriendsManager::isMyFriends(Int64 id) const {
    return findBy(getFriendsInfo(), &FriendsInfo::id, id);
}

Int64 FriendsManager::getHasWishNum() const {
    return std::ranges::count(getWishInfo(), OPEN, &FriendsInfo::wishStatus);
}

// Sends the full count and not a difference, so an extra call does no harm, and 0 is sent too.
void FriendsManager::updateWishNum() const {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD,
                  {.modName = "FriendsMod", .index = BLESSINGS_TAB, .value = getHasWishNum()});
}

MANAGER(FriendsManager)

}  // namespace ovri
