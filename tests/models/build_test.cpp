/*
 * Checks BuildManager's building levels, upgrade queues and mines, and the requirement check that
 * compares a cost with everything the player has. The role's record gives the number of queues and
 * the VIP level, and setBuildDatas gives the buildings, each with id, type, level and seconds
 * left. Free queues are those owned less those with an upgrade that the server has not yet ended.
 * Upgrade requests go through that count and are either sent, turned into an offer to buy a queue,
 * or refused.
 */
#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/Requirement.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt16 CENTRE = 101, FACTORY = 102, INSTITUTE = 105;

class Build : public RoleTest {
protected:
    static BuildManager& builds() { return the<BuildManager>(); }

    void withBothQueuesBusy(UInt16 vip) {
        role().setRoleData({.dengJi = 9, .jianZaoDL = 2, .vip = vip});
        builds().setBuildDatas({{{CENTRE, 1, 5, 90}, {FACTORY, 2, 3, 40}}});
    }
};

TEST_F(Build, AQueueIsTakenUntilTheServerEndsTheUpgrade) {
    role().setRoleData({.jianZaoDL = 2});
    builds().setBuildDatas({{{CENTRE, 1, 5}, {FACTORY, 2, 3, 2}, {999, 2, 1, 60}}});
    EXPECT_EQ(builds().getBuildDataById(999), nullptr);
    // Cut to 16 bits this id would be CENTRE again, so the lookup must not narrow it.
    EXPECT_EQ(builds().getBuildDataById(CENTRE + 65536), nullptr);

    wait(3);
    // The upgrade of 2 seconds is one second overdue, yet its queue stays taken until the server
    // reports the end.
    EXPECT_NEAR(builds().secondsLeft(FACTORY), -1, 0.05);
    EXPECT_EQ(builds().getFreeListNum(), 1);

    push(BuildUpgrateRes{.result = 1, .buildData = {CENTRE, 1, 5, 100}});
    // The refused answer carries level 0, which must not overwrite the stored 5.
    push(BuildUpgrateRes{.result = 0, .buildData = {.id = CENTRE}});  // refused, and otherwise empty
    EXPECT_EQ(builds().getFreeListNum(), 0);
    EXPECT_EQ(builds().levelOf(CENTRE), 5);

    ear().addEvent(EventName::BUILD_CONTROL_LEVEL_UP, [this](const BuildData& centre) {
        // Reads the manager during the event: two free queues show that the factory, listed after
        // the centre, was already stored.
        heard.push_back(join(centre.lv, " ", builds().getControlCenterLv(), " ", builds().getFreeListNum()));
    });
    push(BuildUpgrateNotify{.buildDatas = {{CENTRE, 1, 6}, {FACTORY, 2, 4}}, .reason = 1});
    push(BuildUpgrateNotify{.buildDatas = {{CENTRE, 1, 6}}, .reason = 2});
    EXPECT_THAT(heard, ElementsAre("6 6 2", "6 6 2"));
}

TEST_F(Build, AQueueCountsFromItsFirstNewsAndOnce) {
    const auto owned = [this](Int64 count) { push(PlayerAttrNotify{.attrList = {{Attribute::BUILD_QUEUES, count}}}); };
    withBothQueuesBusy(2);
    owned(3);
    EXPECT_EQ(builds().getFreeListNum(), 1);
    // The attribute sets the number of queues, while this answer adds one. With no order pending
    // it counts as a further queue: 4 owned, 2 busy.
    push(BuildAddQueueRsp{1});
    EXPECT_EQ(builds().getFreeListNum(), 2) << "an order of an earlier connection";

    silent("BuildAddQueueReq");
    // One purchase is reported twice, by answer and by attribute, in either order. Whichever comes
    // first frees the third queue, and the other must not count it again.
    for (const bool answerFirst : {true, false}) {
        withBothQueuesBusy(2);
        builds().reqBuildAddQueue();
        if (!answerFirst) owned(3);
        push(BuildAddQueueRsp{1});
        EXPECT_EQ(builds().getFreeListNum(), 1);
        owned(3);
        EXPECT_EQ(builds().getFreeListNum(), 1);
    }
}

TEST_F(Build, WithoutAFreeQueueAVipMayBuyOne) {
    withBothQueuesBusy(2);
    answer("BuildAddQueueReq", "BuildAddQueueRsp", R"({"result": 1})");
    // Both queues are busy, so nothing is sent and the player is offered a third queue for 248
    // gold. Only after that purchase does the second call go out, as the single upgrade request.
    EXPECT_FALSE(builds().reqBuildUpgrade(INSTITUTE, 4));
    wait(0.5);
    EXPECT_TRUE(sees("248"));
    tap("确 定");
    wait(0.5);

    EXPECT_TRUE(builds().reqBuildUpgrade(INSTITUTE, 4, BuildManager::Pay::GoldForWhatIsMissing));
    settle();
    EXPECT_THAT(server().sent<BuildUpgrateReq>(), ElementsAre(FieldsAre(INSTITUTE, 4, 1)));
}

TEST_F(Build, ADoubleTapBuysOneQueue) {
    silent("BuildAddQueueReq");
    builds().reqBuildAddQueue();
    // The first order is still unanswered, so this one must not be sent.
    builds().reqBuildAddQueue();
    settle();
    EXPECT_THAT(server().sent<BuildAddQueueReq>(), SizeIs(1));
}

TEST_F(Build, OthersAreToldThatThereIsNoneToBuy) {
    withBothQueuesBusy(1);
    EXPECT_FALSE(builds().reqBuildUpgrade(INSTITUTE, 4));
    wait(0.5);
    EXPECT_TRUE(sees("提升VIP等级"));
    EXPECT_THAT(server().sent<BuildUpgrateReq>(), IsEmpty());
}

TEST_F(Build, AYoungBaseHasTwoMinesOfAType) {
    // A mine at level 0 counts too, so type 7 already has its two and type 8 has only one. Centre
    // level 4 lifts the limit.
    builds().setBuildDatas({{{CENTRE, 1, 3}, {201, 7, 1}, {202, 7, 0}, {203, 8, 1}}});
    EXPECT_FALSE(builds().canBuildMineByType(7));
    EXPECT_TRUE(builds().canBuildMineByType(8));
    push(BuildUpgrateNotify{.buildDatas = {{CENTRE, 1, 4}}});
    EXPECT_TRUE(builds().canBuildMineByType(7));
}

TEST_F(Build, EachTypeHasItsOwnUpgradeTable) {
    EXPECT_EQ(builds().getBuildCostCfg(1, 3)->iron, 268);
    EXPECT_EQ(builds().getBuildCostCfg(2, 7)->petroleum, 5800);
    EXPECT_EQ(builds().getBuildCostCfg(13, 2), nullptr) << "the legion's hall is built once";
    EXPECT_EQ(builds().getBuildCostCfg(18, 1), nullptr) << "the airport has no table";
}

TEST_F(Build, ACostIsCheckedAgainstAllThatThePlayerHas) {
    using enum Requirement::Type;
    role().setRoleData({.dengJi = 10, .shengWangLv = 2, .tie = 200, .you = 50});
    builds().setBuildDatas({{{CENTRE, 1, 5}}});
    the<ArmoryManager>().setWeaponDatas({{{11010001, 4}}});
    push(BagInfoRsp{.baseBagList = {{24000001, 1, 3}}});
    push(ChipSkillInfoRsp{.skillInfoList = {{62000001, 3}, {62000005, 9, 1, 1, 1, 0}, {62000006, 9, 1, 1, 1, 1}}});

    // Level 10 is met exactly, while the centre's 5 leaves 2 of 7 missing. Amounts give 10 - 4 = 6
    // units and 500 - 200 = 300 iron. Of the two skills with 9 pieces, the one whose last field is
    // 0 counts as not owned, so all 2 are missing. What is met exactly, like the oil, does not
    // appear in the result.
    const Cost cost{.lv_zhihuiguan = 10,
                    .lv_shiyanshi = 3,
                    .lv_zhihui = 7,
                    .lv_yjs = 1,
                    .weapon_cost = {{11010001, 10}},
                    .skill_cost = {{62000001, 3}, {62000005, 2}, {62000006, 9}},
                    .item_cost = {{20000003, 500}, {24000001, 3}, {999, 1}},
                    .petroleum = 50,
                    .gold = 8};
    const NotEnough expected{{"lv_shiyanshi", {Named, 1}}, {"lv_zhihui", {Named, 2}}, {"lv_yjs", {Named, 1}},
                             {"11010001", {Unit, 6}},      {"62000005", {Skill, 2}},  {"20000003", {Item, 300}},
                             {"999", {Item, 1}},           {"gold", {Named, 8}}};
    EXPECT_EQ(missing(cost), expected);
    EXPECT_THAT(requirementsOf({}), IsEmpty());

    // 50 less the smallest number does not fit 64 bits, so the shortfall has to stop at the
    // largest one.
    role().setRoleData({.you = INT64_MIN});
    EXPECT_EQ(missing({.petroleum = 50}), (NotEnough{{"petroleum", {Named, INT64_MAX}}})) << "no debt is enough";
}

}  // namespace
}  // namespace ovri
