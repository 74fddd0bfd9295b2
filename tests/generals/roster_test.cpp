/*
 * Checks the client's roster of generals without opening a window. Each test pushes server
 * messages and then asks the manager for what it made of them: rows, scores, picks for a fight and
 * the bonuses of an army. A pushed list sets the recruited generals, and later replies change
 * single fields of those.
 */
#include "engine/storage.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Hunter.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

class Generals : public RoleTest {
protected:
    static CommanderListManager& generals() { return the<CommanderListManager>(); }
    // Throws for an id without a row, so the test of an unknown id asks the manager itself.
    static GeneralRow general(Int64 id) { return generals().getCommanderDetailInfo(id).value(); }
    void have(std::vector<GeneralInfo> records) { push(GeneralInfoRsp{std::move(records)}); }
};

TEST_F(Generals, OnlyTheFirstRecruitIsRememberedOnTheDevice) {
    // The key ends in the role's id, so each role on a device has its own mark.
    const String key = join(GameDef::GET_NEW_COMMANDER, the<RoleManager>().getRoleId().value_or(0));
    have({});
    push(GeneralRecruitRsp{1});
    EXPECT_TRUE(storage().getBool(key));
    // Erased so that a second recruit writing the mark again would be noticed.
    storage().erase(key);
    push(GeneralRecruitRsp{2});
    EXPECT_FALSE(storage().has(key));

    have({});
    EXPECT_TRUE(general(2).recruit) << "a late list does not take the newest away";
}

TEST_F(Generals, RepliesChangeOnlyTheRecruited) {
    have({{.id = 6, .lv = 1, .qual = 1, .status = 105}});
    push(GeneralUpSkillRsp{.id = 6, .skillId = 4, .skillLv = 1});
    push(GeneralUpSkillRsp{.id = 6, .skillId = 4, .skillLv = 2});
    push(GeneralAppointRsp{.id = 6, .buildId = 105, .apType = 1});
    // General 1 has a row but is not recruited, so his level stays 1.
    push(GeneralUpgradeRsp{.id = 1, .lv = 9});
    EXPECT_EQ(generals().getJunGuanSkillLv(6, 4), 2);
    EXPECT_EQ(general(6).status, GeneralRow::FREE);
    EXPECT_EQ(general(1).lv, 1);
    EXPECT_FALSE(generals().getCommanderDetailInfo(15));
}

TEST_F(Generals, TheBestAtHandArePicked) {
    // The fields are id, level, quality, status and skills. Generals 3 and 4 have a post; with the
    // flag set, 4 with status 2 comes in and leads, while 3 with status 1 stays out. General 6 is
    // free and strong, yet is no candidate for a fight.
    have({{1, 2, 2, 0, {{4, 3}}}, {2, 1, 1, 0}, {3, 50, 6, 1}, {4, 40, 6, 2}, {6, 80, 6, 0}});
    EXPECT_DOUBLE_EQ(generals().scoreOf(general(1)), 4180);
    EXPECT_THAT(generals().getCommanderCanFightList(false), ElementsAre(1, 2));
    EXPECT_THAT(generals().getCommanderCanFightList(true), ElementsAre(4, 1, 2));
    EXPECT_TRUE(generals().getCommanderRenMingData(4, false));
    EXPECT_FALSE(generals().getCommanderRenMingData(4, true));

    // Seven are free but the list ends at six: 16 gets in by his level 9, and 1 drops out.
    have({{1, 1, 1}, {2, 1, 1}, {3, 1, 1}, {4, 1, 1}, {5, 1, 1}, {7, 1, 1}, {16, 9, 1}});
    EXPECT_THAT(generals().getCommanderCanFightList(false), AllOf(SizeIs(6), Contains(16), Not(Contains(1))));
}

TEST_F(Generals, QualityAddsUnitsAndOnlyAMarchStrategyAddsSpeed) {
    // Quality 2 adds 8 units and quality 6 adds 28. Quality 1, the unknown quality 99 and ids that
    // are not recruited add nothing. General 2 has a higher level in slot 4 than general 1, yet
    // adds no speed, so the kind of skill decides and not the slot.
    have({{1, 1, 2, 0, {{1, 5}, {4, 3}}}, {2, 1, 6, 0, {{4, 9}}}, {3, 1, 1}, {4, 1, 99}, {77, 1, 6}});
    const std::array<UInt32, 7> army{0, 1, 2, 3, 4, 5, 77};
    EXPECT_EQ(generals().getCommanderDaiBingCount(army), 8 + 28);
    EXPECT_EQ(generals().getCommanderSuDu(army), 3 * 300);
}

TEST_F(Generals, TheCampHoldsItemsUntilTheyAreCollected) {
    push(HunterItemRsp{5});
    EXPECT_EQ(generals().getSmallGameInfo().itemCount, 5);
    push(HunterPanelRsp{});
    EXPECT_EQ(generals().getSmallGameInfo().itemCount, 0);
}

}  // namespace
}  // namespace ovri
