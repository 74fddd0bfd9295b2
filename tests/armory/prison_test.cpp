/*
 * Pushes server messages about prisoners at the game and checks what PrisonerCampManager then
 * holds. The first tests go straight from `push` to the manager's lists and open no window; the
 * last one logs in and reads the prison screen. A push builds on the state left by the pushes
 * before it, so their order within a test matters.
 */
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 TANK = 11010001, RIFLEMAN = 12010001;

class Prisoners : public RoleTest {
protected:
    static PrisonerCampManager& prison() { return the<PrisonerCampManager>(); }

    static PrisonerInfo group(Int64 id, Int64 unit, Int64 until) {
        return {.id = id, .weaponId = unit, .amount = 10, .captureTime = until};
    }

    static std::vector<std::pair<Int64, Int64>> amounts() {
        std::vector<std::pair<Int64, Int64>> held;
        for (const PrisonerInfo& each : prison().getPrisonerList()) held.emplace_back(each.id, each.amount);
        return held;
    }
};

TEST_F(Prisoners, TheLatestGroupComesFirstAndPushesAddAndRemove) {
    push(PrisonerInfoRsp{{group(1, RIFLEMAN, 50), group(2, TANK, 50)}});
    push(PrisonerInfoNotify{{group(3, RIFLEMAN, 60)}, 0});
    EXPECT_THAT(amounts(), ElementsAre(Key(3), Key(2), Key(1)));
    // The 2 means removal, where the 0 above added. The id alone decides: group 3 goes although
    // its unit is now TANK, and the unknown 9 is ignored.
    push(PrisonerInfoNotify{{group(3, TANK, 0), group(1, TANK, 0), group(9, TANK, 0)}, 2});
    EXPECT_THAT(amounts(), ElementsAre(Key(2)));
}

TEST_F(Prisoners, ACapitulationNeverLeavesANegativeGroup) {
    push(PrisonerInfoRsp{{group(1, TANK, 3), group(2, TANK, 2), group(3, TANK, 1)}});
    // Each group starts with 10. Taking 4 leaves 6, taking 10 or 11 removes the group, and id 9
    // matches none.
    for (const auto& [id, taken] : {std::pair{1, 4}, {2, 10}, {3, 11}, {9, 1}}) push(PrisonerCapitulateRsp{id, taken});
    EXPECT_THAT(amounts(), ElementsAre(Pair(1, 6)));
}

TEST_F(Prisoners, ABatchStaysUntilItsPushWhateverTheSpeedUpSays) {
    const CapitulateInfo batch{.id = 4, .weaponId = TANK, .amount = 2};
    push(PrisonerNotify{batch, PrisonerCampManager::CAPITULATION_BEGUN});
    push(PrisonerSpeedRsp{});
    EXPECT_THAT(prison().getCapitulateList(), SizeIs(1));
    push(PrisonerNotify{batch, 0});
    EXPECT_THAT(prison().getCapitulateList(), IsEmpty());
}

TEST_F(Prisoners, EveryStartedMinuteOfASpeedUpCosts) {
    const auto start = static_cast<Int64>(serverTime());
    // Minutes are rounded up: 90 seconds cost 2, and a batch that ended 200 seconds ago costs 0.
    // `start` is cut to whole seconds, so 60 cannot grow past one minute.
    for (const auto& [seconds, gold] : {std::pair{90, 2}, {60, 1}, {2, 1}, {-200, 0}})
        EXPECT_EQ(PrisonerCampManager::speedUpPrice({.endTime = start + seconds}), gold) << seconds;
}

class PrisonWindow : public GameTest {};

TEST_F(PrisonWindow, StaysWhereThePlayerIsWhenAGroupGoesAndTellsWhoRefuses) {
    login("林海");
    silent("PrisonerInfoReq");
    open("PrisonerCampMod");
    std::vector<PrisonerInfo> groups;
    for (Int64 id = 1; id <= 12; ++id) groups.push_back({.id = id, .weaponId = TANK, .amount = 100 + id});
    push(PrisonerInfoRsp{groups});
    drag({320, 200}, {320, 700}, 1);
    wait(2);
    // 101 is the amount of group 1. It has to be off the screen here, or its absence after the
    // kill would prove nothing.
    ASSERT_FALSE(sees("101"));
    push(PrisonerKillRsp{12});
    EXPECT_FALSE(sees("101"));

    push(PrisonerCapitulateRsp{1, 10, 8});
    EXPECT_TRUE(waitUntil([this] { return sees("10名战俘中有8名"); }, 3));
}

}  // namespace
}  // namespace ovri
