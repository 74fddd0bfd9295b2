/*
 * Checks the friends and ranking windows together with the managers behind them. Tests decide what
 * the server says, by preparing an answer before a window opens, by pushing messages, or by
 * silencing a request so that it stays pending. They then look at the text on screen, the
 * manager's lists and the requests sent. Much of it concerns repetition: double taps, answers that
 * come twice and answers that come too late.
 */
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RankManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "standin/GameServer.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Friends : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static FriendsManager& friends() { return the<FriendsManager>(); }

    void show(const char* screen, const LoadData& data = {}) {
        open(screen, data);
        wait(2);
    }
};

// Nineteen friends leave room for one. The answer for id 20 comes twice but counts once, which
// makes 20, and 21 is refused. Both refusals happen before anything is sent, so the server sees a
// single request.
TEST_F(Friends, NobodyAddsHimselfOrATwentyFirstFriend) {
    EXPECT_FALSE(friends().tryToAdd(the<RoleManager>().getRoleId().value()));
    FriendsInfoRsp nineteen;
    for (Int64 id = 1; id <= 19; ++id) nineteen.friendList.push_back({.id = id});
    push(nineteen);
    silent("FriendsAddReq");
    EXPECT_TRUE(friends().tryToAdd(20));
    for (int twice = 0; twice < 2; ++twice) push(FriendsAddRsp{{.id = 20}});
    EXPECT_EQ(friends().getFriendsNum(), 20);
    EXPECT_FALSE(friends().tryToAdd(21));
    settle();
    EXPECT_THAT(server().sent<FriendsAddReq>(), ElementsAre(Field(&FriendsAddReq::id, 20)));
}

// The answer has to be prepared first because the window asks as it opens. Midnight empties the
// list of blessings and also lets friend 5 be blessed again.
TEST_F(Friends, TheWindowOpensOnWaitingBlessingsAndMidnightClearsThem) {
    answer("FriendsInfoReq", "FriendsInfoRsp", R"({"friendList":[{"id":5,"wishStatus":1}],"wishList":[{"id":5}]})");
    show("FriendsMod");
    EXPECT_TRUE(sees("今日收到祝福：1次"));
    push(FriendsZeroRefreshNotify{});
    EXPECT_TRUE(sees("今天还没有收到祝福"));
    EXPECT_EQ(friends().isMyFriends(5)->wishStatus, FriendsManager::OPEN);
}

TEST_F(Friends, ABlessingDoesNotWipeOutASearch) {
    show("FriendsMod");
    push(FriendsSearchRsp{{.id = 7, .name = "甲"}});
    push(FriendsWishNotify{{.id = 5}});
    EXPECT_TRUE(sees("甲"));
    tap("clear");
    EXPECT_FALSE(sees("甲")) << "which leads back to the friends";
    tap("tab2");
    push(FriendsWishNotify{{.id = 6}});
    // The count of two includes the blessing that arrived while the search was on show.
    EXPECT_TRUE(sees("今日收到祝福：2次"));
}

// With no answer coming, the second tap must be stopped by what the first one did, not by a reply
// from the server.
TEST_F(Friends, ADoubleTapBlessesOnce) {
    silent("FriendsWishReq");
    show("FriendsMod");
    for (int taps = 0; taps < 2; ++taps) tap("serve");
    settle();
    EXPECT_THAT(server().sent<FriendsWishReq>(), SizeIs(1));
}

TEST_F(Friends, ABookmarkKeepsItsPlaceAndEachOfItsMarksIsSentOnce) {
    answer("FriendsInfoReq", "FriendsInfoRsp", R"({"collectList":[{"pos":7,"name":"甲","wishStatus":10,"type":4}]})");
    silent("FriendsCollectReq");
    show("FriendsMod", TabData{3});
    // Three taps lead to only two requests, as the repeated mark adds none.
    for (const char* mark : {"mark2", "mark2", "mark3"}) tap(mark);
    settle();
    EXPECT_THAT(server().sent<FriendsCollectReq>(),
                ElementsAre(Field(&FriendsCollectReq::status, 110), Field(&FriendsCollectReq::status, 100)));
    // The answer is matched by its pos of 7. Its status is taken over, while the stored name
    // stays.
    push(FriendsCollectRsp{{.name = "乙", .wishStatus = 1, .pos = 7}});
    EXPECT_THAT(friends().getCollectMemberList(),
                ElementsAre(AllOf(Field(&FriendsInfo::name, "甲"), Field(&FriendsInfo::wishStatus, 1))));
}

class Ranks : public Friends {
protected:
    // Builds the ranks from first to first + count - 1. The sortTime of 77 is what later requests
    // have to send back.
    static RankInfoRsp page(UInt16 number, UInt32 first, UInt32 count) {
        RankInfoRsp reply{.type = 1, .page = number, .sortTime = 77};
        for (UInt32 rank = first; rank < first + count; ++rank)
            reply.rankList.push_back({.id = 2000 + rank, .rank = rank});
        return reply;
    }
    static const Ranking& ranking() { return *the<RankManager>().getRankInfoByType(RankType::Power); }
};

TEST_F(Ranks, APageIsAskedForAndTakenOnceAndANewSortingReplacesAll) {
    silent("RankInfoReq");
    show("RankMod");
    push(page(1, 1, 20));
    // Clears what opening the window sent, so that the next check sees only the two calls below.
    server().sent();
    for (int taps = 0; taps < 2; ++taps) the<RankManager>().reqRankInfo(RankType::Power);
    settle();
    EXPECT_THAT(server().sent<RankInfoReq>(), ElementsAre(FieldsAre(1, 2, 77)));
    // The second page is taken once, giving 27 rows and not 34. With 7 rows instead of 20 it is
    // also the last.
    for (int answers = 0; answers < 2; ++answers) push(page(2, 21, 7));
    EXPECT_THAT(ranking().rows(), SizeIs(27));
    EXPECT_FALSE(ranking().hasMore());

    const struct {
        UInt32 resorted;
        std::vector<UInt16> asked;
    } CASES[] = {{0, {1}}, {7, {2}}, {120, {}}, {80, {5}}};
    for (const auto& [resorted, asked] : CASES) {
        push(page(0, 1, resorted));
        EXPECT_THAT(ranking().rows(), SizeIs(resorted));
        the<RankManager>().reqRankInfo(RankType::Power);
        settle();
        std::vector<UInt16> pages;
        for (const RankInfoReq& each : server().sent<RankInfoReq>()) pages.push_back(each.page);
        EXPECT_EQ(pages, asked) << resorted;
    }
    push(page(5, 81, 20));
    EXPECT_THAT(ranking().rows(), SizeIs(100));
    EXPECT_FALSE(ranking().hasMore());

    close("RankMod");
    wait(1);
    // The window is closed, so this late page must not bring the ranking back.
    push(page(3, 41, 20));
    EXPECT_FALSE(the<RankManager>().getRankInfoByType(RankType::Power));
}

// Of the three rows tapped, id 1000 and the player's own get no card and only 1001 is looked up.
TEST_F(Ranks, OnlyOtherRealPlayersHaveACard) {
    const Int64 self = the<RoleManager>().getRoleId().value();
    silent("RankInfoReq");
    silent("FriendsLookReq");
    show("RankMod");
    push(RankInfoRsp{
        .type = 1, .page = 1, .rankList = {{1000, "甲", 1, -1500, 1}, {self, "乙", 1, 1, 2}, {1001, "丙", 1, 1, 3}}});
    wait(1);
    EXPECT_TRUE(sees("-1.5K"));
    for (const char* name : {"甲", "乙", "丙"}) tap(name);
    settle();
    EXPECT_THAT(server().sent<FriendsLookReq>(), ElementsAre(FieldsAre(1001)));
}

}  // namespace
}  // namespace ovri
