/*
 * Drives the legion's membership model by server messages alone: each test sets up the player's
 * record, pushes answers or notices, and reads the result from the team and role managers. Those
 * two share the player's legion id and post, so a message about the legion has to leave both in
 * agreement. Requests matter only where a test counts them, and they have to settle before they
 * are read. No window is opened here.
 */
#include "ovri/manager/TeamManager.h"
#include "ovri/net/Proto/Player.h"
#include "standin/GameServer.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

class Membership : public RoleTest {
protected:
    static TeamManager& team() { return the<TeamManager>(); }

    /// The legions from `first` on.
    static CorpsListRsp page(UInt16 number, Int64 first, int count, std::vector<Int64> appliedTo = {}) {
        // Ids rise by one from `first`: page(2, 21, 7) holds legions 21 to 27.
        CorpsListRsp reply{.applyList = std::move(appliedTo), .page = number};
        while (count-- > 0) reply.corpsList.push_back({.corpsId = first++});
        return reply;
    }

    static std::vector<Int64> idsOf(const auto& players) {
        std::vector<Int64> ids;
        for (const auto& player : players) ids.push_back(player.roleId);
        return ids;
    }
};

TEST_F(Membership, PagesAreAskedForOnceAndTakenInOrder) {
    silent("CorpsListReq");
    const auto& list = team().getTeamListArray();
    push(page(2, 21, 7));
    EXPECT_THAT(list.entries(), IsEmpty()) << "a late page";

    // Page 1 opens the list, so page 2 is taken only from here on. Of the two requests that
    // follow, the second finds page 2 already under way and sends nothing.
    push(page(1, 1, 20, {3}));
    team().reqCorpsListReq();
    team().reqCorpsListReq();
    settle();
    EXPECT_THAT(server().sent<CorpsListReq>(), ElementsAre(Field(&CorpsListReq::page, 2)));

    push(page(2, 21, 7));
    push(page(2, 21, 7));
    // 20 + 7: the repeated page 2 adds no rows, and after its 7 entries the list expects no
    // further page.
    EXPECT_THAT(list.entries(), SizeIs(27));
    EXPECT_FALSE(list.hasMore());
    EXPECT_TRUE(team().hasAppliedTo(3));

    // A new first page replaces the applications too, and this one names none.
    push(page(1, 1, 20));
    EXPECT_FALSE(team().hasAppliedTo(3)) << "the application has been refused meanwhile";
}

TEST_F(Membership, ANewLeaderAsksWhoAppliesAlsoIfHisRecordIsSetUpLast) {
    Service& record = role();
    // Starting the record anew puts its set-up behind that of the other managers, which is the
    // order the test is about.
    record.dispose();
    record.start();
    role().setRoleData({.junTuanId = 7, .junTuanPos = 3});
    push(PlayerAttrNotify{.attrList = {{Attribute::LEGION_POST, 1}}});
    settle();
    EXPECT_THAT(server().sent<CorpsApplyListReq>(), SizeIs(1));
}

TEST_F(Membership, EnteringKeepsTheTrueLegionId) {
    struct Case {
        Int64 held, answered, expected;
    };
    // An answered 0 does not overwrite a held id, so {77, 0, 77} keeps 77.
    for (const Case each : {Case{0, 77, 77}, {77, 77, 77}, {77, 0, 77}, {0, 0, 10}}) {
        role().setRoleData({.junTuanId = each.held});
        push(CorpsApplyJoinRsp{.result = 2, .corpsId = each.answered});
        EXPECT_EQ(role().getGroupId(), each.expected);

        // Sets the held id again, since the answer to the application may have changed it.
        role().setRoleData({.junTuanId = each.held});
        push(CorpsCreateRsp{each.answered});
        EXPECT_EQ(role().getGroupId(), each.expected);
        EXPECT_EQ(team().post(), 1);
    }
}

TEST_F(Membership, AnswersEditTheMembers) {
    role().setRoleId(1);
    push(CorpsMemberListRsp{{{.roleId = 1, .corpsPost = 1, .power = 5, .gongXian = 10},
                             {.roleId = 2, .corpsPost = 2, .power = 9, .gongXian = 10},
                             {.roleId = 3, .corpsPost = 3, .power = 1, .gongXian = 30},
                             {.roleId = 4, .corpsPost = 2}}});
    // Sorted by gongXian, highest first; members 2 and 1 tie at 10, and power 9 goes before 5.
    EXPECT_THAT(idsOf(team().getWeekGongXianList()), ElementsAre(3, 2, 1, 4));

    push(CorpsKickoutRsp{4});
    push(CorpsAppointRsp{.roleId = 3, .corpsPost = 2});
    EXPECT_THAT(idsOf(team().getMemberList()), ElementsAre(1, 2, 3));
    // Members 2 and 3 now hold post 2; member 4, who also held it, is gone.
    EXPECT_EQ(team().getFuTuanNum(), 2);

    // The player is member 1 and hands his post 1 to member 2. He drops to post 3, and the order
    // of the list stays.
    push(CorpsDemiseChiefRsp{2});
    const auto post = [](int value) { return Field(&CorpsMember::corpsPost, value); };
    EXPECT_THAT(team().getMemberList(), ElementsAre(post(3), post(1), post(2)));
}

TEST_F(Membership, LeavingForgetsTheLegionAndEndsTheRecruitingPause) {
    role().setRoleData({.junTuan = "乙", .junTuanId = 7, .junTuanPos = 2});
    push(CorpsInfoRsp{.corpsId = 7, .corpsLv = 5});
    push(CorpsApplyNotify{{.roleId = 9}});
    team().checkCdTime();
    wait(20);
    // The second call does not restart a running pause: 20 of about 120 seconds are over, so 100
    // remain.
    team().checkCdTime();
    EXPECT_NEAR(team().getCdTime(), 100, 1);

    push(CorpsKickoutNotify{});
    wait(2);
    EXPECT_EQ(team().getCdTime(), 0);
    EXPECT_EQ(team().getTeamLevel(), 0);
    EXPECT_EQ(team().getApplyNum(), 0);
    EXPECT_EQ(team().post(), 0);
    EXPECT_FALSE(role().isInGroup());
    EXPECT_EQ(role().getGroupName(), "");
}

}  // namespace
}  // namespace ovri
