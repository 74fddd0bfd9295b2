/*
 * Plays whole battles through fightOut and checks the record it returns against itself and against
 * the armies that went in. The fixture logs anna in and builds armies of five stacks. The replay
 * test walks the rounds over a map of the starting units, while others read the number of rounds,
 * the stacks that remain or the first strike. The last test turns to armyOf, which must refuse a
 * line-up that the player can't field.
 */
#include "standin/features/battle.h"

#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001, SOLDIER = 12010001, HELICOPTER = 13010001, MISSILE = 14010001;

class BattleRule : public GameTest {
protected:
    World& world() { return standIn().worlds.of("anna"); }
    void SetUp() override { login("anna"); }

    // Slot 5 stays free for tests that add a stack there. Five stacks of 100 make the 500 units
    // that the sums below count on.
    static Army mixed(UInt32 each) {
        return {.stacks = {
                    {1, TANK, each}, {2, TANK, each}, {3, SOLDIER, each}, {4, HELICOPTER, each}, {6, MISSILE, each}}};
    }
};

TEST_F(BattleRule, WhatTheReplayShowsAddsUpToTheResult) {
    for (const UInt32 defenders : {1u, 60u, 100u, 200u, 5000u}) {
        Army attacker = mixed(100), defender = mixed(defenders);
        attacker.leader.skills = {24400012, 24402015};
        const FightResV2 record = fightOut(world(), attacker, defender);

        // Both sides share one map: locations up to 6 are the attacker's, higher ones the
        // defender's.
        std::map<int, FightUnit> field;
        for (const FightUnit& unit : record.fightUnit) field[unit.location] = unit;
        for (const FightRoundV2& round : record.fightRound) {
            ASSERT_THAT(round.beAtkArray, Not(IsEmpty()));
            // Where atkerType is 0, atkerValue is the location of the striking unit, which must
            // still be alive. For other types it isn't looked up on the field.
            ASSERT_TRUE(round.atkerType != 0 || field.at(round.atkerValue).hp > 0);
            for (const BeAtk& hit : round.beAtkArray) {
                FightUnit& target = field.at(hit.beAtkLoc);
                ASSERT_GT(target.hp, 0);
                // Damage comes as a negative change, but amount is the new total. The hit points
                // must end at exactly 0 when a unit dies, so a blow may not take more than is
                // left.
                target.hp += hit.hpChanged;
                target.amount = hit.amount;
                EXPECT_EQ(hit.isDead, target.hp == 0);
                EXPECT_EQ(hit.isDead, hit.amount == 0);
            }
        }
        UInt32 attackersLeft = 0, defendersLeft = 0, lost = 0;
        for (const auto& [slot, unit] : field) (slot <= 6 ? attackersLeft : defendersLeft) += unit.amount;
        for (const FightLoseUnit& loss : record.atkerLoseUnit) lost += loss.num;
        EXPECT_EQ(record.result == 1, defendersLeft == 0);
        EXPECT_EQ(attackersLeft + lost, 500u);
        EXPECT_EQ(record.result == 1, defenders <= 100) << defenders;
        // The leader's strike opens the fight. The strike test below relies on this when it reads
        // the first round.
        EXPECT_EQ(record.fightRound.front().atkerType, 1);
    }
}

TEST_F(BattleRule, AnUnevenFightIsStillWorthWatchingAndCostsTheStrongerLittle) {
    for (const UInt32 defenders : {10u, 25u}) {
        Army attacker = mixed(100), defender = mixed(defenders);
        const FightResV2 record = fightOut(world(), attacker, defender);
        EXPECT_THAT(record.fightRound, SizeIs(AllOf(Ge(6u), Le(16u)))) << defenders;
        EXPECT_THAT(attacker.stacks, AllOf(SizeIs(5), Each(Field(&WeaponUnit::amount, Ge(85u))))) << defenders;
    }
}

TEST_F(BattleRule, AStrikeHitsWhomItsSkillNamesAsHardAsItSays) {
    const auto strikeOf = [this](Int32 skill) {
        Army attacker = mixed(100), defender = mixed(500);
        // Slot 5 is filled so that the defender has a target in each of the six slots.
        defender.stacks.push_back({5, MISSILE, 500});
        attacker.leader.skills = {skill};
        return fightOut(world(), attacker, defender).fightRound.front().beAtkArray;
    };
    // Defending slot n is reported as location n + 6, so {8, 11} are slots 2 and 5. The order of
    // the hits counts too.
    const std::pair<Int32, std::vector<int>> cases[] = {
        {24400012, {7, 8, 9, 10, 11, 12}}, {24400013, {7, 8, 9}}, {24400014, {8, 11}}, {24400016, {8}}};
    for (const auto& [skill, expected] : cases) {
        std::vector<int> slots;
        for (const BeAtk& hit : strikeOf(skill)) slots.push_back(hit.beAtkLoc);
        EXPECT_EQ(slots, expected) << skill;
    }
    EXPECT_NEAR(strikeOf(24400016).front().hpChanged, 4 * strikeOf(24400015).front().hpChanged, 4);
}

TEST_F(BattleRule, ALineUpMustBeOwnedAndInItsSlots) {
    // With ten tanks owned, the refused line-ups are an empty one, 6 + 5 = 11 tanks, slot 7, slot
    // 1 used twice, a unit id of 5 and a stack of none. Using exactly 6 + 4 = 10 is allowed.
    world().units = {{TANK, 10}};
    const std::vector<WeaponUnit> refused[] = {
        {}, {{1, TANK, 6}, {2, TANK, 5}}, {{7, TANK, 1}}, {{1, TANK, 1}, {1, TANK, 1}}, {{1, 5, 1}}, {{1, TANK, 0}}};
    for (const auto& stacks : refused) EXPECT_THROW(armyOf(world(), stacks, {}, 0), Refusal);
    const WeaponUnit all[] = {{1, TANK, 6}, {2, TANK, 4}};
    EXPECT_NO_THROW(armyOf(world(), all, {}, 0));
}

}  // namespace
}  // namespace ovri
