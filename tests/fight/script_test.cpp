#include <gmock/gmock.h>

#include "engine/format.h"
#include "ovri/module/fightModule/FightScript.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 ATTACKER = 71, DEFENDER = 72, STRANGER = 73;

FightResV2 raid() {
    return {.result = 1,
            .atkId = ATTACKER,
            .beAtkId = DEFENDER,
            .atkerInfo = {.name = "raider"},
            .beatkerInfo = {.name = "holder"},
            .fightUnit = {{.location = 1, .amount = 25}, {.location = 7, .amount = 1}, {.location = 12, .amount = 2}},
            .fightRound = {{.atkerValue = 1, .beAtkArray = {{.beAtkLoc = 12}}},
                           {.atkerValue = 24400012, .beAtkArray = {{.beAtkLoc = 7}}, .atkerType = 1},
                           {.atkerValue = 24400015, .beAtkArray = {{.beAtkLoc = 1}}, .atkerType = 2}},
            .fightReward = {.star = 2, .addExp = 90},
            .atkerLoseUnit = {{.num = 3}, {.num = 4}},
            .beatkerLoseUnit = {{.num = 1}}};
}

/// "1>12" for a volley; "own>7" and "enemy>1" for a strike.
std::vector<String> roundsOf(const FightScript& script) {
    std::vector<String> told;
    for (const auto& [carrier, actor, hits] : script.rounds) {
        const String who = !carrier ? join(actor) : carrier == FightSide::Own ? "own" : "enemy";
        told.push_back(join(who, ">", hits.front().beAtkLoc));
    }
    return told;
}

std::vector<int> slotsOf(const FightScript& script) {
    std::vector<int> slots;
    for (const FightUnit& stack : script.stacks) slots.push_back(stack.location);
    return slots;
}

TEST(FightScript, TheAttackerAndWhoeverHadNoPartInItSeeTheRecordAsItIs) {
    for (const FightScript& script :
         {FightScript({.data = raid()}, ATTACKER), FightScript({.data = raid(), .isReport = true}, STRANGER)}) {
        EXPECT_EQ(script.players.own.name, "raider");
        EXPECT_THAT(slotsOf(script), ElementsAre(1, 7, 12));
        EXPECT_THAT(roundsOf(script), ElementsAre("1>12", "own>7", "enemy>1"));
        EXPECT_TRUE(script.outcome.won);
        EXPECT_EQ(script.outcome.reward.star, 2);
        EXPECT_EQ(script.outcome.lossPercent, 28);
    }
}

TEST(FightScript, TheDefenderSeesItMirroredWithHisOwnLossesAndWithoutTheAttackersReward) {
    FightResV2 record = raid();
    for (const bool isReport : {false, true}) {
        const FightScript lost({.data = record, .isReport = isReport}, DEFENDER);
        EXPECT_EQ(lost.players.own.name, "holder");
        EXPECT_THAT(slotsOf(lost), ElementsAre(7, 1, 6));
        EXPECT_THAT(roundsOf(lost), ElementsAre("7>6", "enemy>1", "own>7"));
        EXPECT_FALSE(lost.outcome.won);
        EXPECT_EQ(lost.outcome.lossPercent, 33.34);
    }

    record.result = 2;
    const FightOutcome held = FightScript({.data = record}, DEFENDER).outcome;
    EXPECT_TRUE(held.won);
    EXPECT_EQ(held.reward.star, 3);
    EXPECT_EQ(held.reward.addExp, 0);
}

TEST(FightScript, LeavesOutWhatCannotBeShown) {
    FightResV2 record = raid();
    record.fightUnit = {{.location = 0}, {.location = 13}, {.location = 2}, {.location = 2}};
    record.fightRound.front().atkerType = 3;
    record.fightRound.insert(record.fightRound.begin() + 2, {.atkerValue = 1});

    const FightScript script({.data = record}, DEFENDER);
    EXPECT_THAT(slotsOf(script), ElementsAre(8));
    EXPECT_THAT(roundsOf(script), ElementsAre("enemy>1"));
    EXPECT_EQ(script.outcome.lossPercent, 100) << "no own stack counts as one unit";
}

}  // namespace
}  // namespace ovri
