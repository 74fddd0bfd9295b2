/*
 * Checks both ends of an invitation to a joint march: the window that chooses whom to invite, and
 * the list and window of those received. The first sends the march, the invitations or both,
 * depending on the data it was opened with. The second follows the server, whose notices add,
 * replace, change and remove entries in the list that WorldManager holds.
 */
#include "ovri/module/armyModule/InviteData.h"
#include "ovri/module/controls.h"
#include "tests/mapwindows/MapWindowTest.h"

namespace ovri {
namespace {

using namespace testing;

class InvitationWindows : public MapWindowTest {
protected:
    void SetUp() override {
        MapWindowTest::SetUp();
        for (const char* name : {"AddTaskTroopReq", "TeamInviteReq", "TeamInviteLookReq", "TeamInviteInfoReq"})
            silent(name);
        // Bob is in both lists, which lets a test see whether he is invited twice.
        answer("TeamInviteMemReq", "TeamInviteMemRsp",
               R"({"corpsMemList":[{"roleId":1,"roleName":"Ada"},{"roleId":2,"roleName":"Bob"}],
                   "friendMemList":[{"roleId":3,"roleName":"Cid"},{"roleId":2,"roleName":"Bob"}]})");
    }

    /// Inviter and target of each.
    static std::vector<std::pair<Int64, UInt32>> held() {
        std::vector<std::pair<Int64, UInt32>> all;
        for (const auto& each : the<WorldManager>().getInviteList()) all.emplace_back(each.roleId, each.minePos);
        return all;
    }

    // The window is opened before the list arrives, so it has to fill itself from the push.
    void receive(const InvitePlayerInfo& invitation) {
        show("BeInvitedMod");
        push(TeamInviteInfoRsp{{invitation}});
        wait(0.3);
    }
};

TEST_F(InvitationWindows, OneInvitationIsHeldForEachTargetAndGoesOnlyWithItsSender) {
    push(TeamInviteInfoRsp{{{.roleId = 1, .minePos = 10}, {.roleId = 2, .minePos = 20}}});
    push(TeamInviteNotify{{.roleId = 3, .minePos = 20}});
    push(TeamInviteNotify{{.roleId = 4, .minePos = 30}});
    // The one from 3 took the place of the one from 2 for target 20, while 4 brought a new target
    // and went to the front.
    EXPECT_THAT(held(), ElementsAre(Pair(4, 30), Pair(1, 10), Pair(3, 20)));

    // Target 20 is now held from 3, so the withdrawal by 2 and the answer about 2 must not touch
    // it.
    push(TeamInviteDelNotify{.roleId = 2, .minePos = 20});
    push(TeamInviteLookRsp{.minePos = 20, .status = 1, .roleId = 2});
    push(TeamInviteDelNotify{.roleId = 4, .minePos = 30});
    push(TeamInviteLookRsp{.minePos = 10, .num = 2, .roleId = 1});
    EXPECT_THAT(held(), ElementsAre(Pair(1, 10), Pair(3, 20)));
    EXPECT_EQ(the<WorldManager>().getInviteList().front().num, 2);
}

TEST_F(InvitationWindows, EachTabKeepsItsChoiceAndNobodyIsInvitedTwice) {
    show("InviteMod", AddTaskTroopReq{.type = GameDef::TROOP_PIRATE, .targetXY = 100136, .income = 1});
    tap("tick");  // Ada, of the legion that is chosen whole
    tap("tab2");
    // Nobody is chosen on the friends' tab at first, so this takes Cid and Bob. With Ada unticked,
    // 2 and 3 remain, Bob only once.
    tap("all");
    tap("tab1");
    tap("send");
    EXPECT_THAT(sent<AddTaskTroopReq>(), ElementsAre(Field(&AddTaskTroopReq::income, 1)));
    EXPECT_THAT(sent<TeamInviteReq>(), ElementsAre(FieldsAre(ElementsAre(2, 3), 2, 100136)));
    EXPECT_FALSE(isOpen("InviteMod"));
}

TEST_F(InvitationWindows, AMarchGoesOutAloneAndARunningTroopOnlyInvites) {
    show("InviteMod", AddTaskTroopReq{.type = GameDef::TROOP_PLAYER, .targetXY = 5005});
    EXPECT_FALSE(findControl("InviteMod", "help")->visible());
    // The legion starts out chosen whole, so here the same key clears it. The march still goes,
    // with an empty list of guests.
    tap("all");
    tap("send");
    EXPECT_THAT(sent<AddTaskTroopReq>(), SizeIs(1));
    EXPECT_THAT(sent<TeamInviteReq>(), ElementsAre(FieldsAre(IsEmpty(), 3, 5005)));
    EXPECT_FALSE(sees("邀请已发出"));

    show("InviteMod", InviteData{.onlyInvite = true, .targetXY = 1210, .type = GameDef::TROOP_RES});
    tap("send");
    EXPECT_THAT(sent<AddTaskTroopReq>(), IsEmpty());
    EXPECT_THAT(sent<TeamInviteReq>(), ElementsAre(FieldsAre(ElementsAre(1, 2), 1, 1210)));
    EXPECT_TRUE(sees("邀请已发出"));
}

TEST_F(InvitationWindows, AStrongOrFarTargetIsRedAndAStrongOneAsksFirst) {
    // The player has level 20 and lives at 100100. Level 26 is marked and 25 below is not. The way
    // is 75 fields at 2 each, which makes 150 and is marked, while 74 fields make 148 and are not.
    receive({.roleId = 1, .inviteType = 2, .minePos = 100175, .mineName = "Reef", .mineLv = 26});
    EXPECT_EQ(colourOf(rootOf("BeInvitedMod"), "Reef"), COLOR_6);
    EXPECT_EQ(colourOf(rootOf("BeInvitedMod"), "150"), COLOR_6);
    tap("go");
    EXPECT_THAT(sent<TeamInviteLookReq>(), IsEmpty());
    tap("取 消");

    receive({.roleId = 1, .inviteType = 1, .minePos = 100174, .mineName = "Reef", .mineLv = 25});
    EXPECT_EQ(colourOf(rootOf("BeInvitedMod"), "Reef"), COLOR_2);
    EXPECT_EQ(colourOf(rootOf("BeInvitedMod"), "148"), COLOR_2);
    tap("go");
    // A second tap must not send the answer again.
    tap("go");
    EXPECT_THAT(sent<TeamInviteLookReq>(), ElementsAre(FieldsAre(100174, 1, 1)));
}

TEST_F(InvitationWindows, OneThatHoldsNoLongerLeavesTheListAndOneThatHasLeftItStillLeadsOn) {
    receive({.roleId = 1, .minePos = 120130, .mineName = "Reef"});
    const TeamInviteLookRsp full{.minePos = 120130, .status = 2, .roleId = 1};
    push(full);
    wait(0.3);
    EXPECT_TRUE(sees("队伍人数已满"));
    EXPECT_FALSE(sees("Reef"));
    EXPECT_TRUE(isOpen("BeInvitedMod"));

    // The entry has left the list by now. The same answer then closes the window and takes the map
    // to the target instead of giving the notice.
    push(full);
    wait(1);
    EXPECT_FALSE(isOpen("BeInvitedMod"));
    EXPECT_EQ(the<WorldManager>().getLastPos(), 120130);
}

}  // namespace
}  // namespace ovri
