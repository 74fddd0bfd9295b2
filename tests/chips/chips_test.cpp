/*
 * Drives the chip and player-skill state that CommanderManager keeps, together with the skill
 * upgrade window. A test sets bag, role or chapters through `cue`, feeds server replies in with
 * `push`, then reads the manager's counts and levels or the messages that went out. Steps that
 * need an answer first let time pass with `settle`, `wait` or `waitUntil`, since a check made
 * earlier would see the old state.
 */
#include "ovri/data/Rate.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/SkillUpgradeData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Chapter.h"
#include "standin/StandIn.h"
#include "standin/features/chapter.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 RESCUE = 61000001, HIT = 62000001, DODGE = 62000002, CRIT = 62000003, TANK_LIFE = 62000005;

class Chip : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static CommanderManager& commander() { return the<CommanderManager>(); }

    // Settles first, so that a request caused by the last tap is counted. `sent()` hands over what
    // has gathered since it was last called, so a second call sees later messages alone.
    std::vector<String> upgradesSent() {
        settle();
        auto lines = server().sent();
        std::erase_if(lines, [](const String& line) { return !line.starts_with("ChipSkillUpgradeReq"); });
        return lines;
    }
};

// The level from the first reply is kept but reads as 0 until the chip is complete. Piece 4
// completes it, and the stored 3 shows without another upgrade reply.
TEST_F(Chip, TheLastPieceMakesTheLevelCountAndOpensTheAuras) {
    push(ChipSkillUpgradeRsp{.id = TANK_LIFE, .lv = 3});
    // Positions 0, 5 and -1 lie outside the pieces and must not complete the chip. The unknown
    // chip 7 must not get an entry either.
    for (const Int16 noPiece : {0, 5, -1}) push(ChipSkillActivateRsp{.id = TANK_LIFE, .pos = noPiece});
    push(ChipSkillActivateRsp{.id = 7, .pos = 1});
    EXPECT_EQ(commander().getChipSkillInfo(7), nullptr);
    EXPECT_EQ(commander().getChipSkillLv(TANK_LIFE), 0);
    EXPECT_EQ(commander().getWeaponAuraCanActive()[0], 0);

    push(ChipSkillActivateRsp{.id = TANK_LIFE, .pos = 4});
    EXPECT_EQ(commander().getChipSkillLv(TANK_LIFE), 3);
    const int ready = commander().getWeaponAuraCanActive()[0];
    EXPECT_GT(ready, 0);
    // The count covers auras that are ready but not yet active, so activating one lowers it by
    // exactly one.
    push(ChipAuraActivateRsp{110001});
    EXPECT_EQ(commander().getWeaponAuraCanActive()[0], ready - 1);
}

TEST_F(Chip, TwoAurasThatAreTappedQuicklyAreBothActivatedButNoneTwice) {
    // With no answer coming, the manager has to remember by itself what it has asked for. A block
    // on all requests while one is pending would wrongly swallow 120003.
    silent("ChipAuraActivateReq");
    for (const Int32 aura : {120001, 120001, 120003}) commander().reqChipAuraActivateReq(aura);
    settle();
    EXPECT_THAT(server().sent(), AllOf(Contains(AllOf(StartsWith("ChipAuraActivateReq"), HasSubstr("120001"))).Times(1),
                                       Contains(AllOf(StartsWith("ChipAuraActivateReq"), HasSubstr("120003")))));
}

// Pieces are added up per category: 2 of 24300014 and 1 of 24300015 make the 3 in third place. The
// chosen index counts from one and is empty when no category has pieces that may be used.
TEST_F(Chip, TheFirstCategoryWithPiecesInTheBagIsChosen) {
    cue("items", "[[24300004,0],[24300014,2],[24300015,1],[24300025,1]]");
    settle();
    EXPECT_THAT(commander().getChipActiveNum(), ElementsAre(0, 0, 3, 0, 1, 0));
    EXPECT_EQ(commander().checkChipActiveIndex(), 3);
    push(ChapterListRsp{});  // these two kinds of chips open with chapters
    EXPECT_EQ(commander().checkChipActiveIndex(), std::nullopt);
    // Passing chapter 1 brings back the third category alone; the piece of the fifth stays in the
    // bag but is not counted.
    push(ChapterListRsp{{{.chapterId = 1, .isPass = 1}}});
    EXPECT_THAT(commander().getChipActiveNum(), ElementsAre(0, 0, 3, 0, 0, 0));
    cue("items", "[[24300014,0],[24300015,0],[24300025,0]]");
    settle();
    EXPECT_EQ(commander().checkChipActiveIndex(), std::nullopt);
}

// Two drops of the same piece at full rate leave nothing to chance. For a new piece the first drop
// is the piece and the second becomes 2 books; for a piece already in the bag or in its chip both
// turn into books, 2 + 2 = 4.
TEST_F(Chip, WhoHasAPieceFindsBooksInItsPlace) {
    constexpr Int64 BOOK = 24000001, NEW = 24300025, IN_THE_BAG = 24300004, IN_ITS_CHIP = 24300001;
    World& world = standIn().worlds.of("anna");
    const auto found = [&](Int64 piece) { return roll(world, std::vector(2, StageDrop{piece, 1, FULL_RATE})); };
    EXPECT_THAT(found(NEW), ElementsAre(IdAmount{BOOK, 2}, IdAmount{NEW, 1}));
    EXPECT_THAT(found(IN_THE_BAG), ElementsAre(IdAmount{BOOK, 4}));
    EXPECT_THAT(found(IN_ITS_CHIP), ElementsAre(IdAmount{BOOK, 4}));
}

TEST_F(Chip, AResetTakesLevelsAndPowerButLeavesThePieces) {
    const Int64 power = the<RoleManager>().record().zhanDouLi;
    commander().reqResetAllSkill();
    wait(0.5);
    EXPECT_EQ(commander().getChipSkillLv(RESCUE), 0);
    EXPECT_TRUE(commander().isChipComplete(RESCUE));
    EXPECT_LT(the<RoleManager>().record().zhanDouLi, power);
}

// Without books or gold the server turns the request down. The second call comes while the first
// is still waiting and is not sent, yet that wait must end with the refusal, or the later tap
// would do nothing.
TEST_F(Chip, ARefusedUpgradeCanBeTriedAgain) {
    cue("items", "[[24000001,0]]");
    cue("role", R"({"jinBi":0})");
    open("SkillUpgradeMod", SkillUpgradeData{HIT});
    wait(0.5);
    commander().reqChipSkillUpgradeReq(HIT, CommanderManager::Books::Held);
    commander().reqChipSkillUpgradeReq(HIT, CommanderManager::Books::Held);
    EXPECT_THAT(upgradesSent(), SizeIs(1));
    cue("items", "[[24000001,13]]");
    wait(0.5);
    tap("upgrade");
    EXPECT_TRUE(waitUntil([] { return commander().getChipSkillLv(HIT) == 13; }));
}

// The reply lands between press and release. A window that rebuilt its button at that moment would
// lose the tap, and no request would go out.
TEST_F(Chip, ATapCountsThoughTheLastUpgradeArrivesUnderTheFinger) {
    cue("items", "[[24000001,99]]");
    open("SkillUpgradeMod", SkillUpgradeData{HIT});
    wait(0.5);
    const Point button = placeOf("upgrade");
    press(button);
    push(ChipSkillUpgradeRsp{.id = HIT, .lv = 13});
    release(button);
    EXPECT_THAT(upgradesSent(), SizeIs(1));
}

// The first tap spends all 13 books. The second hits the same point shortly after and must not be
// taken as a wish to pay gold for the missing books.
TEST_F(Chip, ADoubleTapWithTheLastBooksBuysNoOthers) {
    cue("items", "[[24000001,13]]");
    open("SkillUpgradeMod", SkillUpgradeData{HIT});
    wait(0.5);
    const Point button = placeOf("upgrade");
    tap(button);
    EXPECT_TRUE(waitUntil([] { return commander().getChipSkillLv(HIT) == 13; }, 0.2));
    tap(button);
    wait(0.3);
    EXPECT_FALSE(the<AlertManager>().hasAlert());
}

TEST_F(Chip, ALevelThatIsTooLowIsNotOfferedGoldForBooks) {
    cue("items", "[[24000001,0]]");
    cue("role", R"({"dengJi":12})");
    open("SkillUpgradeMod", SkillUpgradeData{HIT});
    wait(0.5);
    tap("upgrade");
    EXPECT_FALSE(the<AlertManager>().hasAlert());
    EXPECT_THAT(upgradesSent(), IsEmpty());
}

// A reply with result 0 changes nothing, and CRIT alone opens nothing. Once HIT is accepted the
// list grows from 1 to 6, with DODGE among them.
TEST_F(Chip, TheTreeUnlocksWhatHasItsPrerequisites) {
    push(PlayerSkillInfoRsp{});
    EXPECT_THAT(commander().getActiveSkillInfo(), SizeIs(1));
    push(PlayerSkillUpgradeRsp{.id = HIT, .level = 1, .result = 0});
    push(PlayerSkillUpgradeRsp{.id = CRIT, .level = 1, .result = 1});
    EXPECT_THAT(commander().getActiveSkillInfo(), SizeIs(1));
    push(PlayerSkillUpgradeRsp{.id = HIT, .level = 1, .result = 1});
    EXPECT_THAT(commander().getActiveSkillInfo(), SizeIs(6));
    EXPECT_NE(commander().getSkillInfo(DODGE), nullptr);
}

}  // namespace
}  // namespace ovri
