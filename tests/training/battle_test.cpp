/*
 * Runs the camp's battle step by step without a screen, to pin down its outcomes, its timing and
 * its balance. A test starts a wave with one monster and the current attacks, then calls step,
 * which returns the shots fired, the hits and the outcome. The fixture's play does this until the
 * wave is decided. On top of it a simulated player spends what he earns on skills and talents,
 * which feed back into the attacks of the next wave.
 */
#include "ovri/module/smallGameModule/CampBattle.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;
using Kind = CampUnit::Kind;
using Outcome = CampBattle::Outcome;

/// Battles on the field of a short phone, with nobody watching.
class CampBattles : public RoleTest {
protected:
    struct Record {
        Outcome outcome = Outcome::Open;
        int steps = 0;
        int hitsOnCommander = 0, hitsOnMonsters = 0;
    };

    /// Lets a wave run to its end; the player taps once in so many steps.
    Record play(int stepsATap = 0) {
        constexpr int ADJUTANT_COMES = 120, LONGEST = 5000;
        Record record;
        // The limit ends a battle that nobody can win; the record then still says Open, which
        // counts as not won.
        while (record.outcome == Outcome::Open && record.steps < LONGEST) {
            // The count goes up first in the condition, so it rises in every round. An adjutant
            // who is still there from an earlier wave is not called again.
            if (++record.steps == ADJUTANT_COMES && !battle.adjutant()) battle.callAdjutant(attacks.adjutant);
            // Zero means no taps, and the first test also keeps the remainder from dividing by
            // zero.
            if (stepsATap && record.steps % stepsATap == 0) battle.assist();
            const CampBattle::Step step = battle.step();
            for (const auto& hit : step.hits)
                ++(hit.shot->target().kind() == Kind::Commander ? record.hitsOnCommander : record.hitsOnMonsters);
            record.outcome = step.outcome;
        }
        return record;
    }

    // Returns true when a new commander takes the field and false when the old one fights on. The
    // array ends with this call, and so do the rows that tests write in place, so the battle must
    // not keep pointers to them.
    bool start(const XunLianYing_MonsterCfg& monster) { return battle.startWave(std::array{&monster}, attacks); }

    CampBattle battle{960};
    CampAttacks attacks;
};

// 21 points in 7 hits fits 3 points a hit, and 1000 points at 100 a hit last for 10. After an
// outcome has been returned once, the next step says Open again, so a caller cannot count a wave
// twice. A lost wave's monster is cleared away by the next start.
TEST_F(CampBattles, TheLastHitDecidesAWaveOnce) {
    start({.id = 1, .hp = 21, .gongji = 100});
    EXPECT_THAT(play(), AllOf(Field(&Record::outcome, Outcome::Won), Field(&Record::hitsOnMonsters, 7)));
    EXPECT_EQ(battle.step().outcome, Outcome::Open);

    EXPECT_FALSE(start({.id = 2, .hp = 1'000'000, .gongji = 100})) << "the commander fights on";
    EXPECT_EQ(battle.commander()->hp(), 1000);
    EXPECT_EQ(battle.monsters().front()->position().x, 640);
    EXPECT_THAT(play(), AllOf(Field(&Record::outcome, Outcome::Lost), Field(&Record::hitsOnCommander, 10)));
    EXPECT_EQ(battle.step().outcome, Outcome::Open);
    EXPECT_TRUE(start({.id = 1, .hp = 20, .gongji = 100}));
    EXPECT_EQ(battle.commander()->position().x, 0);
    EXPECT_THAT(battle.monsters(), SizeIs(1));
}

// Both sides are sunk before the step looks at them. The win takes precedence, yet the next start
// must still bring a new commander.
TEST_F(CampBattles, WhoeverSinksWithTheLastEnemyHasWonAndIsReplaced) {
    start({.id = 1, .hp = 20, .gongji = 100});
    battle.commander()->takeDamage(1000);
    battle.monsters().front()->takeDamage(20);
    EXPECT_EQ(battle.step().outcome, Outcome::Won);
    EXPECT_TRUE(start({.id = 1, .hp = 20, .gongji = 100}));
    EXPECT_TRUE(battle.commander()->isAlive());
}

// With no attack on one side and a million points on the other, neither sinks during the 400
// steps. Two guns take turns, so entries 0 and 2 belong to one and 1 and 3 to the other: a first
// shot at step s is followed by shots at s+40, s+79 and s+119.
TEST_F(CampBattles, EachGunFiresEvery79Steps) {
    start({.id = 1, .hp = 1'000'000, .gongji = 0});
    std::vector<int> salvos;
    for (int step = 0; step < 400; ++step) {
        for (const auto& shot : battle.step().fired)
            if (shot->shooter().kind() == Kind::Monster) salvos.push_back(step);
    }
    ASSERT_GE(salvos.size(), 5);
    EXPECT_EQ(salvos[2] - salvos[0], 79);
    EXPECT_EQ(salvos[3] - salvos[1], 79);
    EXPECT_EQ(salvos[1] - salvos[0], 40) << "the second is 3 seconds behind";
}

TEST_F(CampBattles, TheAdjutantHitsOnlyFromHisPlace) {
    // With the commander at 0, whatever the monster loses is the adjutant's doing: 1000 less one
    // hit of 7 is 993.
    attacks = {.adjutant = 7, .commander = 0};
    start({.id = 1, .hp = 1000, .gongji = 0});
    EXPECT_FALSE(battle.assist()) << "he has not come yet";
    battle.callAdjutant(attacks.adjutant);
    EXPECT_TRUE(battle.assist());
    // Long enough for him to reach his place, from where the second shot counts.
    for (int step = 0; step < 60; ++step) battle.step();
    EXPECT_EQ(battle.monsterHp(), 1000) << "the early shot was lost";
    EXPECT_TRUE(battle.assist());
    for (int step = 0; step < 30; ++step) battle.step();
    EXPECT_EQ(battle.monsterHp(), 993);

    battle.assist();
    // Breaks off with a shot still in the air; the steps after that must not report an outcome.
    battle.breakOff();
    EXPECT_FALSE(battle.assist());
    for (int step = 0; step < 30; ++step) EXPECT_EQ(battle.step().outcome, Outcome::Open);
}

/// Plays the whole camp as somebody would who taps twice or four times a second and always buys the cheapest thing.
class CampCareer : public CampBattles, public WithParamInterface<int> {
protected:
    void SetUp() override {
        CampBattles::SetUp();
        for (const auto& skill : rows<XunLianYing_JiNengCfg>()) _skills.push_back({skill.id, 0});
    }

    bool winStage(int stage) {
        start(*row<XunLianYing_MonsterCfg>(row<XunLianYingCfg>(stage)->monster_id.front()));
        return play(GetParam()).outcome == Outcome::Won;
    }

    /// What the server gives for a wave, by the highest stage reached.
    void earn(int stage, int reached) {
        // At stage 3, with 3 as the highest reached, a wave is worth 7 times the monster's own
        // figure.
        _experience += row<XunLianYing_MonsterCfg>(stage)->nengliang * (1 + 2 * reached);
        while (buyCheapest()) {
        }
        attacks = campAttacks(_skills, _talents);
    }

private:
    // Buys the cheapest level or talent that can be paid for and returns false when there is none.
    // The price starts one above the experience, so with 100 to spend a cost of exactly 100 still
    // passes. At equal cost the one found first wins.
    bool buyCheapest() {
        Int64 price = _experience + 1;
        Callback buy;
        for (const auto& skill : rows<XunLianYing_JiNengCfg>()) {
            // The skills open one after another, so nothing behind the first closed one needs a
            // look.
            if (!isOpen(skill, _skills)) break;
            // Relies on ids that run from 1 without gaps in the order of the rows, as SetUp fills
            // the list in that order. The reference kept in buy stays good because the list does
            // not grow here.
            KeyUInt16& own = _skills[skill.id - 1];
            if (const auto cost = skill.costAfter(own.value); cost && *cost < price) {
                price = *cost;
                buy = [&own] { ++own.value; };
            }
            for (const auto& [level, talent] : skill.tianfu) {
                const Int64 cost = row<TianFuCfg>(talent)->xiaohao;
                if (own.value < level || cost >= price || std::ranges::count(_talents, talent)) continue;
                price = cost;
                buy = [this, talent = talent] { _talents.push_back(static_cast<UInt16>(talent)); };
            }
        }
        if (!buy) return false;
        _experience -= price;
        buy();
        return true;
    }

    Int64 _experience = 0;
    std::vector<KeyUInt16> _skills;
    std::vector<UInt16> _talents;
};

// A lost stage is practised by earning from the one before it, with stage 1 as the lowest, until
// the new skills win it. Losing stage 5 thus pays by monster 4, times 11.
TEST_P(CampCareer, NoStageIsAWallAndNoneIsWonWithoutSkills) {
    constexpr int MOST_WAVES = 50;  // that a stage is practised before it falls
    int practised = 0;
    for (int stage = 1; stage <= std::ssize(rows<XunLianYingCfg>()); ++stage) {
        int waves = 0;
        while (!winStage(stage)) {
            ASSERT_LE(++waves, MOST_WAVES) << "stage " << stage;
            earn(std::max(stage - 1, 1), stage);
        }
        earn(stage, stage);
        practised += waves;
    }
    EXPECT_GT(practised, 200) << "skills must be earned";

    // Takes back all that was bought; stage 7 must then be lost.
    attacks = {};
    EXPECT_FALSE(winStage(7));
}

// At about 30 steps a second these are two and nearly four taps.
INSTANTIATE_TEST_SUITE_P(StepsATap, CampCareer, Values(15, 8));

}  // namespace
}  // namespace ovri
