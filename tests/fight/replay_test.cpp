#include "ovri/manager/FightManager.h"
#include "ovri/module/common/view/ShipSkillItem.h"
#include "ovri/module/fightModule/FightObj.h"
#include "tests/fight/FightTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 CARPET_BOMBING = 24400012, BROADSIDE = 24400015;

BeAtk hit(UInt16 slot, UInt32 left) {
    return {.beAtkLoc = slot, .atkType = 2, .hpChanged = -10, .isDead = left == 0, .amount = left};
}

FightRoundV2 volley(UInt32 slot, std::vector<BeAtk> hits) {
    return {.atkerValue = slot, .beAtkArray = std::move(hits)};
}

FightRoundV2 strike(UInt16 side, UInt32 skill, std::vector<BeAtk> hits) {
    return {.atkerValue = skill, .beAtkArray = std::move(hits), .atkerType = side};
}

class Replay : public FightTest {
protected:
    static Node& field() { return *named("field").at(0); }

    static FightObj& unit(int slot) {
        for (const auto& child : field().children()) {
            if (auto* unit = dynamic_cast<FightObj*>(child.get()); unit && unit->getLocation() == slot) return *unit;
        }
        throw std::out_of_range("nobody stands there");
    }

    static int glowingSkills(std::string_view header) {
        return std::ssize(picturesNamed(*named(header).at(0), "skillUpgradeComplete"));
    }

    double secondsToResult() {
        const double start = now();
        EXPECT_TRUE(waitUntil([] { return !named("result").empty(); }, 60));
        return now() - start;
    }
};

TEST_F(Replay, ARequestCarriesOnlyTheFilledSlotsAndHoldsTheGainsBack) {
    Formation army{.shipIndex = 2};
    army.stacks[1] = {TANK, 30};
    army.generals[4] = 7;
    silent("FightReq");
    the<FightManager>().reqFight(101, army, FightType::LegionCopy);
    settle();
    EXPECT_TRUE(server().takeSent("FightReq", R"({"type":4, "id":101, "shipIndex":2,
        "fightUnit":[{"location":2,"id":11010001,"hp":30,"amount":0}],
        "generalUnitList":[{"location":5,"id":7,"qual":0,"lv":0}]})"));
    EXPECT_TRUE(the<FightManager>().isFighting());
}

TEST_F(Replay, FollowsItsTimetableAndShowsEveryHit) {
    const double tankRound = row<WuQiCfg>(TANK)->zhandou_next_round_cd;
    record.fightRound = {volley(1, {hit(7, 33), hit(8, 0)}), strike(2, BROADSIDE, {hit(1, 77)}),
                         strike(1, BROADSIDE, {hit(7, 21)}), strike(1, BROADSIDE, {hit(7, 12)})};
    watch();
    EXPECT_NEAR(secondsToResult(), FIRST_ROUND + (tankRound - 1) + 4 + 4 + 5 + 0.5, 0.25);
    EXPECT_THAT(textsOf(unit(1)), ElementsAre("77"));
    EXPECT_THAT(textsOf(unit(7)), ElementsAre("12"));
    EXPECT_TRUE(unit(8).isDead());
}

TEST_F(Replay, ALongNumberOverTheOutermostStackStaysOnTheScreen) {
    record.fightUnit.push_back({12, TANK, 9'000'000, 90});
    record.fightRound = {volley(1, {{.beAtkLoc = 12, .atkType = 3, .hpChanged = -1'234'567, .amount = 78}})};
    watch();
    ASSERT_TRUE(waitUntil([] { return !picturesNamed(field(), "num2plist/crtical_").empty(); }, 6));
    wait(0.15);
    EXPECT_LE(picturesNamed(field(), "num2plist/crtical_").at(0)->parent()->box().right(), 640.01);
}

TEST_F(Replay, CarpetBombingCratersTheWholeSideButHurtsOnlyThoseHit) {
    record.atkerInfo.skills = {CARPET_BOMBING, BROADSIDE, CARPET_BOMBING};
    record.beatkerInfo.skills = {CARPET_BOMBING};
    record.fightRound = {strike(1, CARPET_BOMBING, {hit(8, 31)})};
    watch();
    wait(FIRST_ROUND + 4.8);
    EXPECT_EQ(glowingSkills("ownHeader"), 2);
    EXPECT_EQ(glowingSkills("enemyHeader"), 0);
    for (const auto& [slot, craters, count] : {std::tuple{1, 0, "100"}, {7, 1, "50"}, {8, 1, "31"}}) {
        EXPECT_THAT(picturesNamed(unit(slot), "fight/fight_keng"), SizeIs(craters)) << slot;
        EXPECT_THAT(textsOf(unit(slot)), ElementsAre(count));
    }
    secondsToResult();
    EXPECT_EQ(glowingSkills("ownHeader"), 0);
}

TEST_F(Replay, WhatCannotBeShownIsPassedOverAndTheResultComesOnce) {
    record.fightUnit.push_back({.location = 2, .id = 999, .hp = 1, .amount = 1});
    const FightRoundV2 last = volley(1, {hit(7, 5)});
    const std::pair<const char*, std::vector<FightRoundV2>> cases[] = {
        {"an unknown shooter", {volley(2, {hit(7, 1)}), volley(99, {hit(7, 1)}), last}},
        {"unknown targets", {volley(1, {hit(2, 0), hit(0, 0), hit(200, 0)}), volley(1, {hit(11, 0), hit(7, 5)})}},
        {"an unknown skill or kind", {strike(1, 5, {hit(7, 1)}), strike(9, BROADSIDE, {hit(7, 1)}), last}},
        {"the dead",
         {volley(1, {hit(8, 0), hit(8, 0)}), volley(8, {hit(7, 1)}), strike(1, BROADSIDE, {hit(8, 3)}), last}},
    };
    for (const auto& [what, rounds] : cases) {
        SCOPED_TRACE(what);
        record.fightRound = rounds;
        watch();
        secondsToResult();
        wait(2);
        EXPECT_THAT(named("result"), SizeIs(1));
        EXPECT_THAT(textsOf(unit(7)), ElementsAre("5"));
        tap("close");
    }

    record.fightRound.assign(10000, volley(3, {hit(7, 1)}));
    watch();
    EXPECT_NEAR(secondsToResult(), FIRST_ROUND + 0.5, 0.15);
}

TEST_F(Replay, AfterASkipTheRoundsGoOnSilentAndStillBehindTheOneResult) {
    record.fightRound = {volley(1, {hit(7, 33)}), strike(2, CARPET_BOMBING, {hit(1, 0)})};
    skipToResult();
    sounds();
    const Node& root = *field().parent();
    EXPECT_FALSE(waitUntil([&] { return root.position() != Point{}; }, 12));
    EXPECT_THAT(sounds(), IsEmpty());
    EXPECT_TRUE(unit(1).isDead());
    EXPECT_THAT(named("result"), SizeIs(1));

    open("FightMod", FightData{.data = record}, IfOpen::Reload);
    EXPECT_THAT(named("result"), IsEmpty());
    EXPECT_TRUE(waitUntil([&] { return field().parent()->position() != Point{}; })) << "the next fight shakes again";
    secondsToResult();
    EXPECT_THAT(named("field"), SizeIs(1));
}

TEST_F(Replay, MayBeClosedAtAnyMoment) {
    record.fightRound = {strike(1, BROADSIDE, {hit(7, 9)}), strike(2, BROADSIDE, {hit(1, 9)}),
                         strike(1, CARPET_BOMBING, {hit(7, 0)})};
    record.fightRound.resize(10000, volley(1, {hit(8, 1)}));
    for (const double moment : {0.0, 0.7, 2.4, 6.5, 11.4, 15.5, 18.0}) {
        SCOPED_TRACE(moment);
        watch();
        wait(moment);
        close("FightMod");
        step();
        sounds();
        wait(3);
        EXPECT_THAT(sounds(), IsEmpty());
        EXPECT_THAT(named("FightMod"), IsEmpty());
        EXPECT_TRUE(layer(LAYER::OBJECT_LAYER).visible());
    }
}

TEST_F(Replay, ALostConnectionEndsItAndUncoversTheBase) {
    watch();
    wait(2);
    server().cut();
    EXPECT_TRUE(waitUntil([] { return named("field").empty(); }, 30));
    EXPECT_TRUE(layer(LAYER::OBJECT_LAYER).visible());
}

TEST_F(Replay, AReportEndsWithOneLineOrAtASkipAndGivesTheMusicBack) {
    const FightData report = FightData::ofReport({.result = 2, .fightUnit = record.fightUnit});
    open("FightMod", report);
    EXPECT_TRUE(waitUntil([&] { return sees("战斗失败"); }));
    EXPECT_THAT(named("result"), IsEmpty());
    sounds();
    wait(0.7);
    EXPECT_FALSE(isOpen("FightMod"));
    EXPECT_THAT(sounds(), Contains(HasSubstr("bgm1")));

    open("FightMod", report);
    wait(1.6);
    tap("jump");
    EXPECT_FALSE(isOpen("FightMod"));
}

}  // namespace
}  // namespace ovri
