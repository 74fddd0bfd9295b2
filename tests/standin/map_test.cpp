/*
 * Sends troops over the world map and checks the server's side against what the client is told. A
 * test marches with a request, lets the troop arrive by waiting or by a cue, and then reads the
 * troop, its loot, the player's stock or the client's WorldManager. The fixture collects refusals
 * and battle reports as they come in. Some tests skip the march and change a World or call
 * skirmish directly. Bases, mines and strongholds are found by position, a number made of both
 * coordinates.
 */
#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/legionFounding.h"
#include "ovri/data/worldMap.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/march.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/util/TimeFormat.h"
#include "standin/StandIn.h"
#include "standin/features/cities.h"
#include "standin/features/sea.h"
#include "standin/features/troopTasks.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

// A position is x * 1000 + y, so HOME is x 210, y 240.
constexpr UInt32 TANK = 11040001, HOME = 210240;

class ServedMap : public GameTest {
protected:
    // 600 tanks allow two marches of the usual size. The two listeners note each refusal's code
    // and the first report of each notice, for the tests to count.
    void SetUp() override {
        login("anna");
        cue("items", join("[[", TANK, ",600]]"));
        ear().addEvent<ErrCodeNotify>([this](ErrCodeNotify& refusal) { refusals.push_back(refusal.code); });
        ear().addEvent<ReportBriefNotify>(
            [this](ReportBriefNotify& news) { reports.push_back(news.reportBriefList[0]); });
    }

    World& world() { return standIn().worlds.of("anna"); }
    // Call this anew after each step: it gives the first troop that is away now, and there must be
    // one.
    Troop& troop() { return troopsAway(world()).at(0); }

    void ask(const auto& message) {
        request(message);
        wait(0.3);
    }
    // Three stacks of 100 take 300 tanks unless a test asks otherwise. Each march uses carrier 1
    // and general 1, so a second one can't leave before the first is home.
    void march(UInt16 type, UInt32 target, UInt32 each = 100, UInt16 income = 0) {
        ask(AddTaskTroopReq{.type = type,
                            .targetXY = target,
                            .fightUnit = {{1, TANK, each}, {2, TANK, each}, {3, TANK, each}},
                            .income = income,
                            .shipIndex = 1,
                            .generalUnitList = {{.location = 1, .id = 1}}});
    }
    // Ends the leg that the troop is on. After a raid, the first call brings it to the target and
    // the second one home.
    void arrive() {
        cue("arrive");
        settle();
    }

    // The tests call this again and again and count on getting the same mine each time. Without
    // one in range, value() throws.
    static UInt32 mine() { return findMine(HOME, 1, 10, 30).value(); }
    // Searches the square of 30 by 30 tiles around HOME column by column and takes the first
    // pirates of level 25 or lower. It gives 0 if there are none.
    static UInt32 pirate() {
        for (int x = 195; x < 225; ++x) {
            for (int y = 225; y < 255; ++y) {
                if (const auto* crew = objectAt(x * 1000 + y).pirate; crew && crew->lvl <= 25) return x * 1000 + y;
            }
        }
        return 0;
    }
    // The tests count on neighbours sorted downwards from level 48, so level 47 is at index 1 and
    // level 10 at index 38.
    const Neighbour& neighbourOfLevel(int level) { return standIn().worlds.neighbours.at(48 - level); }

    std::vector<UInt32> refusals;
    std::vector<ReportBrief> reports;
};

TEST_F(ServedMap, ATroopTakesAMineAndBringsHomeWhatItHasGathered) {
    const KuangDianCfg& kind = *objectAt(mine()).mine;
    march(TROOP_RES, mine());
    EXPECT_EQ(world().owned(TANK), 300);
    EXPECT_EQ(world().carriers[0].status, 1);
    // Waits out the real march instead of cueing the arrival, so the troop's own timing is tested
    // as well.
    wait(troop().progress().left + 1);
    ASSERT_EQ(troop().type, TROOP_GATHER);
    EXPECT_THAT(gatherersAt(standIn().worlds, mine()), ElementsAre(world().roleId));
    EXPECT_THAT(reports, ElementsAre(Field(&ReportBrief::result, 1)));

    wait(60);
    ask(TaskTroopReturnReq{troop().id});
    EXPECT_THAT(gatherersAt(standIn().worlds, mine()), IsEmpty());
    // The kind of mine decides which item comes home. The stock is noted before the arrival,
    // because the goods are added when the troop is back.
    const Int64 resource = ITEM_GOLD + kind.leixing, before = world().owned(resource);
    arrive();
    // One minute of gathering must bring about one chanchusudu: at 600 that is 540 to 660.
    EXPECT_NEAR(world().owned(resource) - before, kind.chanchusudu, kind.chanchusudu / 10);
    // Taking the mine may cost up to ten of the 600 tanks.
    EXPECT_GE(world().owned(TANK), 590);
    EXPECT_EQ(world().carriers[0].status, 0);
    EXPECT_EQ(the<WorldManager>().getTaskTroopSize(), 0);
}

TEST_F(ServedMap, AMarchTakesAsLongAsTheArmyPageSaysAndUsesUpTheRushForIt) {
    constexpr Int32 RUSH = 61000001;
    cue("generals", R"([{"id":1,"lv":6,"qual":2,"skill":[{"key":4,"value":10}]}])");
    const int usual = the<RoleManager>().record().xingJunRate;
    // The first pass marches with the rush, the second without. That the rate is back to usual in
    // the second shows that one march used the rush up.
    for (const int rate : {20'000, 0}) {
        if (rate > 0) ask(PlayerSkillUseReq{RUSH});
        EXPECT_EQ(the<RoleManager>().record().xingJunRate, usual + rate);
        // Asked before the march, as the player would see it. The troop's way and the time of the
        // fight must add up to it within a second.
        const double told = marchSeconds(static_cast<Int32>(mine()), 3000, false);
        march(TROOP_RES, mine());
        EXPECT_NEAR(troop().way + SEA_WAR_TIME, told, 1) << rate;
        arrive();
        // The troop is recalled and brought home so that its carrier and general are free for the
        // next pass.
        ask(TaskTroopReturnReq{troop().id});
        arrive();
    }
}

TEST_F(ServedMap, GuestsSpeedAGatheringUpWhetherTheyJoinOnTheWayOrLater) {
    const Int64 alone = objectAt(mine()).mine->chanchusudu;
    march(TROOP_RES, mine());
    ask(TeamInviteReq{{neighbourOfLevel(30).roleId}, 1, mine()});
    wait(9);
    arrive();
    // The guest of level 30 adds 40 in a hundred and the one of level 31, who comes later, 50
    // more: a speed of 1000 becomes 1400 and then 1900.
    EXPECT_EQ(troop().valueSpeed, alone * 140 / 100);

    ask(TeamInviteReq{{neighbourOfLevel(31).roleId}, 1, mine()});
    wait(9);
    EXPECT_EQ(troop().valueSpeed, alone * 190 / 100);
    // What was gathered before the second guest came must not be lost when the speed changes.
    EXPECT_GT(troop().valueCur, 0);
    EXPECT_EQ(troop().corpsMemberTtl, 3);
    EXPECT_THAT(gatherersAt(standIn().worlds, mine()), SizeIs(3));
    ask(TaskTroopReturnReq{troop().id});
    // Recalling the host's troop takes the guests off the mine too.
    EXPECT_THAT(gatherersAt(standIn().worlds, mine()), IsEmpty());
}

TEST_F(ServedMap, ARaidBringsLootAndRevengeAndADefeatOnlyLosses) {
    // Three tanks against a base of level 47 are all lost. The troop still has to come home, with
    // loot entries of 0, and 600 - 3 = 597 tanks remain.
    march(TROOP_PLAYER, neighbourOfLevel(47).position, 1);
    arrive();
    EXPECT_THAT(troop().loot, Each(ElementsAre(_, 0)));
    arrive();
    EXPECT_EQ(world().owned(TANK), 597);

    march(TROOP_PLAYER, neighbourOfLevel(10).position);
    arrive();
    EXPECT_THAT(troop().loot, AllOf(SizeIs(5), Each(ElementsAre(_, Gt(0)))));
    // The raided neighbour's fleet shows up in the alarms after five minutes and is gone four
    // minutes later. Its attack makes the third report, after those of the two raids.
    wait(301);
    EXPECT_THAT(the<WorldManager>().getAlarmList(), SizeIs(1));
    wait(240);
    EXPECT_THAT(the<WorldManager>().getAlarmList(), IsEmpty());
    EXPECT_THAT(reports, SizeIs(3));
}

TEST_F(ServedMap, WhoLivesOnTheMapIsRaidedAFewTimesADay) {
    // 144 looks at the map, ten minutes apart, make one day.
    for (int look = 0; look < 24 * 6; ++look) {
        ask(MapViewPlayerReq{HOME});
        background(600);
    }
    EXPECT_THAT(reports, AllOf(SizeIs(Ge(2)), SizeIs(Le(5))));
    EXPECT_GT(world().role.fanRong, world().role.fanRongMax / 2);
}

TEST_F(ServedMap, AnAccountIsWarnedOfAnothersFleetUntilThatIsThere) {
    constexpr UInt32 ELSEWHERE = 212243;
    World& victim = standIn().worlds.of("bert");
    // Bert's base is moved directly, so that he isn't on the tile where anna lives.
    victim.role.zuoBiao = ELSEWHERE;
    march(TROOP_PLAYER, ELSEWHERE);
    ASSERT_EQ(troop().targetName, victim.role.jueSeMing);
    the<LoginManager>().backToLogin();
    wait(2);

    login("bert");
    EXPECT_THAT(the<WorldManager>().getAlarmList(), ElementsAre(Field(&Alarm::atkerId, world().roleId)));
    // The client stays logged in as bert, but the cue to arrive must reach anna's troop.
    account = "anna";
    arrive();
    EXPECT_THAT(the<WorldManager>().getAlarmList(), IsEmpty());
}

TEST_F(ServedMap, ARaiderLeavesWhatTheStorehouseProtects) {
    world().units.clear();
    PlayerData& role = world().role;
    // One resource lies exactly at the protected amount and the other 100,000 above it. The first
    // must stay untouched, and the second loses 5 % of the excess, which leaves 95,000.
    role.tie = role.chanChuSafe;
    role.you = role.chanChuSafe + 100'000;
    cue("attack", R"({"from":0,"seconds":1})");
    wait(3);
    EXPECT_EQ(role.tie, role.chanChuSafe);
    EXPECT_EQ(role.you, role.chanChuSafe + 95'000);

    // Nor does a weak one pass a friend who has been told to defend the base.
    cue("garrison", R"({"from":0,"seconds":0})");
    ask(SetGarrisonStateReq{.id = 2, .state = 1});
    cue("attack", R"({"from":35,"seconds":1})");
    wait(3);
    EXPECT_EQ(role.you, role.chanChuSafe + 95'000);
}

TEST_F(ServedMap, AVipTakesMoreProsperityOutOfAFallenBase) {
    const Neighbour& victim = neighbourOfLevel(10);
    std::vector<Int32> taken;
    for (const UInt16 vip : {0, 1, 5}) {
        // The rank is set before the party is built, because partyOf works on how others see the
        // player at that moment.
        world().role.vip = vip;
        Party own = partyOf(standIn().worlds, world().asOthersSeeIt());
        own.army.stacks = {{1, TANK, 200}, {2, TANK, 200}};
        // The report gives the loss as a negative number. Fractions are dropped: 29 * 1.2 = 34.8
        // gives 34, and 29 * 2 gives 58.
        taken.push_back(-skirmish(world(), own, *targetAt(world(), victim.position)).report.defAddFanrong);
    }
    EXPECT_THAT(taken, ElementsAre(29, 34, 58));  // 5 % of 580, and a fifth more for each level
}

TEST_F(ServedMap, MarchesThatCannotBeAreRefusedAndCostNothing) {
    const Int64 energy = world().owned(ITEM_ENERGY);
    march(TROOP_PLAYER, HOME);
    march(TROOP_PLAYER, neighbourOfLevel(18).position);  // he is protected
    march(TROOP_GUARD, neighbourOfLevel(10).position);
    march(TROOP_PIRATE, mine());
    // Three stacks of 201 need 603 tanks, three more than there are.
    march(TROOP_RES, mine(), 201);
    march(TROOP_RES, 999999);
    EXPECT_THAT(refusals, SizeIs(6));
    EXPECT_EQ(world().owned(ITEM_ENERGY), energy);

    march(TROOP_RES, mine(), 10);
    march(TROOP_PLAYER, neighbourOfLevel(10).position, 10);  // the carrier is away
    EXPECT_THAT(troopsAway(world()), SizeIs(1));
}

TEST_F(ServedMap, AGuestHalvesTheSiegeOfAStrongholdAndAFlagBringsItsIncome) {
    const Int64 flags = world().owned(ITEM_PIRATE);
    march(TROOP_PIRATE, pirate(), 200, 1);
    ask(TeamInviteReq{{neighbourOfLevel(30).roleId}, 2, pirate()});
    wait(10);
    arrive();
    ASSERT_EQ(troop().type, TROOP_FIGHT);
    // Half the time of a siege without guests, for which the next test waits 121 seconds.
    EXPECT_NEAR(troop().progress().secondsLeft(), 60, 1);
    wait(61);
    EXPECT_EQ(troop().type, TROOP_RETURN);
    EXPECT_THAT(troop().loot, Not(IsEmpty()));
    EXPECT_EQ(world().owned(ITEM_PIRATE), flags - 1);
}

TEST_F(ServedMap, AStrongholdHoldsTwiceAsMuchInTheHoursThatTheWarCentreNames) {
    std::vector<Int64> silicon;
    for (const int hour : {9, 10, 11}) {
        // Goes to the given hour of the next day: from 12:00 to 9:00 it is 21 hours. Each pass
        // therefore plays on a later day.
        background(getZeroTime(now()) + DAY + hour * HOUR - now());
        world().role.nengLiang = 5;
        march(TROOP_PIRATE, pirate(), 200, 1);
        arrive();
        wait(121);
        ASSERT_EQ(troop().type, TROOP_RETURN);
        silicon.push_back(troop().loot.back()[1]);
        arrive();
    }
    // Only the pass at 10 o'clock falls into the named hours.
    EXPECT_THAT(silicon, ElementsAre(silicon[0], 2 * silicon[0], silicon[0]));
}

TEST_F(ServedMap, ALegionThatWasJustFoundedHasNoCity) {
    ask(CorpsCreateReq{.joinType = 1, .costType = PAY_GOLD, .name = "新军团"});
    ASSERT_NE(world().role.junTuanId, 0);
    // The new legion's id must not be one under which a city is already held.
    EXPECT_THAT(citiesOf(world()).heldBy(world().role.junTuanId), IsEmpty());
}

TEST_F(ServedMap, TheViewHasBasesAndTrafficAndABaseMovesOnlyToFreeSea) {
    ask(MapViewPlayerReq{HOME});
    EXPECT_GT(the<WorldManager>().getViewPlayers().size(), 15u);
    EXPECT_THAT(the<WorldManager>().getWorldXingJun(), Not(IsEmpty()));

    // A mine, a neighbour's base and a position far off are refused. These attempts may not use up
    // the item for moving, which the real move below needs.
    for (const UInt32 taken : {mine(), neighbourOfLevel(10).position, 700000u}) ask(BaseRelocateReq{taken, 1});
    EXPECT_THAT(refusals, SizeIs(3));
    UInt32 free = 100100;
    while (objectIdAt(free) != 0 || isUnderIsland(free)) ++free;
    ask(BaseRelocateReq{free, 1});
    EXPECT_EQ(the<WorldManager>().getSelfPos(), static_cast<int>(free));
    EXPECT_EQ(world().owned(ITEM_MIGRATE), 0);
}

TEST_F(ServedMap, WhoLeavesTheTileOnWhichAllBeginLeavesTheOthersThere) {
    constexpr UInt32 ELSEWHERE = 212243;
    // Gives 0 when the client sees no base on the tile.
    const auto livesAt = [](UInt32 position) {
        const MapViewData* base = the<WorldManager>().getViewPlayer(position);
        return base ? base->playerId : 0;
    };
    Worlds& worlds = standIn().worlds;
    for (const char* name : {"bert", "carl"}) {
        account = name;
        cue("legion");
    }
    ask(MapViewPlayerReq{HOME});
    // Several accounts share HOME as their tile. When bert leaves it, anna's base must stay in the
    // view.
    moveToChief(worlds.of("bert"));
    settle();
    EXPECT_EQ(livesAt(HOME), world().roleId);
    EXPECT_EQ(livesAt(worlds.of("bert").role.zuoBiao), worlds.of("bert").roleId);

    // Now bert is back on HOME and anna is elsewhere, so when carl leaves, bert is the one who
    // must still be shown.
    worlds.of("bert").role.zuoBiao = HOME;
    world().role.zuoBiao = ELSEWHERE;
    ask(MapViewPlayerReq{HOME});
    moveToChief(worlds.of("carl"));
    settle();
    EXPECT_EQ(livesAt(HOME), worlds.of("bert").roleId);
}

}  // namespace
}  // namespace ovri
