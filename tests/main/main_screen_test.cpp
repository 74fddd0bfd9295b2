/*
 * Checks the main screen and the windows it raises, from stocks, icons and alarms to the build
 * queue and level celebrations. After a login, the tests tap or push the messages a server would
 * send, then read the controls at once or after a wait for the animation. setAttribute() changes
 * the player by such a message instead of touching client state. The last test skips the login and
 * checks the figures computed from an offline report.
 */
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/controls.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Troop.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class MainScreen : public GameTest {
protected:
    void SetUp() override {
        start();
        login("anna");
        wait(1);
    }

    static MainIconCell* icon(std::string_view name) { return the<MainIconsManager>().getIconObj(name); }
    // The name must be a known property; its id goes into the message together with the value.
    void setAttribute(const char* name, Int64 value) {
        push(PlayerAttrNotify{
            .attrList = {{static_cast<Int32>(the<RoleManager>().getPropertyCfgByKey(name)->id), value}}});
    }
};

TEST_F(MainScreen, AStockIsRedFromItsCapOnAndStaysInItsCell) {
    const Node& cell = *findControl("MainMod", "resource2");
    const auto& digits = dynamic_cast<const DigitRow&>(*cell.children().back());
    const auto isRed = [&] { return digits.digits().front()->filter().r > digits.digits().front()->filter().g; };
    setAttribute("tieMax", 5000);
    setAttribute("tie", 4999);
    EXPECT_FALSE(isRed());
    // Lowering the cap to the stock of 4999 turns it red, so reaching the limit already counts as
    // full.
    setAttribute("tieMax", 4999);
    EXPECT_TRUE(isRed());
    for (const Int64 stock : {Int64{0}, Int64{99990}, INT64_MAX, INT64_MIN}) {
        setAttribute("tie", stock);
        EXPECT_LE(digits.box().right(), 85) << stock;
    }
}

TEST_F(MainScreen, TwoQuickTapsChangeTheSceneOnce) {
    const Point toggle = placeOf("WorldIcon");
    tap(toggle);
    // This tap falls into the change of scene and must be swallowed, otherwise the player would be
    // back home. After 0.3 the same point works again.
    tap(toggle);
    EXPECT_FALSE(isAtHome());
    EXPECT_FALSE(findControl("MainIconsMod", "quickBuild")->shown());
    wait(0.3);
    tap(toggle);
    EXPECT_TRUE(findControl("MainIconsMod", "quickBuild")->shown());
}

TEST_F(MainScreen, ASecondTapOnAClosingWindowMissesWhatLiesBelow) {
    open("BagMod");
    wait(2);
    const Point key = placeOf("close");
    tap(key);
    tap(key);
    wait(0.4);
    EXPECT_FALSE(isOpen("VipRechargeMod"));
    // The third tap proves that VipRechargeMod can be reached at this very point, so the second
    // was held back and did not simply miss.
    tap(key);
    wait(0.4);
    EXPECT_TRUE(isOpen("VipRechargeMod"));
}

TEST_F(MainScreen, ASecondTapOnTheBossLeavesHisWindowOpen) {
    cue("boss");
    wait(1);
    const Point icon = placeOf("worldBoss");
    tap(icon);
    tap(icon);
    EXPECT_TRUE(isOpen("WorldBossMod"));
}

TEST_F(MainScreen, ALongLineOfChatEndsInDots) {
    constexpr double ROOM = 540;
    Node& strip = *findControl("MainMod", "chatLine");
    for (const char* words : {"天天有人带", "天天有人带，新手也欢迎，今晚八点一起出海打海盗，带上所有的坦克和航母",
                              "😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀😀"}) {
        push(ChatNotify{
            .channel = 2, .senderInfo = {.playerId = 7, .name = "北海舰队司令"}, .contentInfo = {.msg = words}});
        wait(0.2);
        // The first message has 5 characters, 15 bytes in UTF-8, and the others have over 20
        // characters, so the limit separates them whichever unit size() uses.
        const bool isLong = String(words).size() > 20;
        const Label* dots = labelOf(strip, "…");
        EXPECT_EQ(dots != nullptr, isLong) << words;
        EXPECT_LE(dots ? dots->box().right() : 0, ROOM) << words;
    }
}

TEST_F(MainScreen, SoundOptionsAreStoredAndOnlyMusicThatIsOnRestarts) {
    push(SystemOptionRsp{2, 0});
    // Discards the sounds so far. Key 1 with 100 is stored but starts nothing, while 101 starts
    // one sound.
    sounds();
    push(SystemOptionRsp{1, 100});
    EXPECT_EQ(storage().getText("Audio_1"), "100");
    EXPECT_THAT(sounds(), IsEmpty());
    push(SystemOptionRsp{1, 101});
    EXPECT_THAT(sounds(), testing::SizeIs(1));
}

TEST_F(MainScreen, OnlyLeadersCountApplicationsAndWelfare) {
    silent("CorpsApplyListReq");
    setAttribute("junTuanId", 7);
    push(ModuleRewardsDelNotify{{97}});
    push(CorpsWelfareInfoRsp{});
    push(CorpsCopyRewardNotify{{1}});
    // The reward gives 1 at all three posts. Post 1 adds two applications and one for welfare,
    // making 4; post 2 adds the two applications and 3 challenges, making 6.
    const struct {
        int post;
        UInt16 challenges;
        const char* count;
    } CASES[] = {{3, 0, "1"}, {1, 0, "4"}, {2, 3, "6"}};
    for (const auto& [post, challenges, count] : CASES) {
        setAttribute("junTuanPos", post);
        push(CorpsApplyListRsp{.applyList = {{}, {}}});
        push(CorpsCopyCounterRsp{.curCount = challenges});
        EXPECT_THAT(textsOf(*icon("TeamIcon")), ElementsAre(count));
    }
}

TEST_F(MainScreen, AGiftCountsDownAndItsClockEndsWithItsIcon) {
    // Clears two other icons, so that SupportIcon moves into the place of OnlineIcon when that one
    // goes.
    for (const UInt32 other : {1003u, 12001u}) push(ActStateNotify{{.id = other}});
    push(ActStateListRsp{{{.id = 1002, .status = 1, .param = 3}, {.id = 1007, .status = 1, .param = 65}}});
    const Point first = icon("OnlineIcon")->position();
    EXPECT_TRUE(icon("OnlineIcon")->getTimeBg().visible());
    wait(4.5);
    EXPECT_THAT(textsOf(*icon("OnlineIcon")), ElementsAre("1"));

    push(ActStateNotify{{.id = 1002, .status = 1, .param = 60}});
    // Removes the icon right after its clock was started; the wait then covers ticks that would
    // have no icon to write to.
    push(ActStateNotify{{.id = 1002, .status = 0}});
    wait(2);
    EXPECT_EQ(icon("OnlineIcon"), nullptr);
    EXPECT_EQ(icon("SupportIcon")->position(), first);
}

TEST_F(MainScreen, WhoHasAllSuppliesIsCalledAgainOnTheNextDay) {
    const ActStateListRsp day{{{.id = 1007, .status = 1}}};
    answer("ActInfoReq", "ActInfoRsp", R"({"id":1007,"param1":20})");
    for (const bool isNew : {false, true}) {
        // With param1 at 20 the icon has no text. The next day's answer lacks it, and the text
        // must return.
        if (isNew) answer("ActInfoReq", "ActInfoRsp", R"({"id":1007})");
        push(day);
        settle();
        EXPECT_EQ(textsOf(*icon("SupportIcon")).size(), isNew);
    }
}

TEST_F(MainScreen, TheGiftsCountDownAgainAfterAReconnect) {
    server().cut();
    ASSERT_TRUE(waitUntil([] { return !isOpen("MainIconsMod"); }, 30));
    ASSERT_TRUE(waitUntil([] { return isOpen("MainIconsMod"); }, 30));
    wait(2);
    for (const char* name : {"OnlineIcon", "SupportIcon"}) EXPECT_TRUE(icon(name)->getTimeBg().visible());

    push(ActStateListRsp{{{.id = 1002, .status = 1, .param = 65}, {.id = 1007, .status = 1, .param = 3}}});
    // 65 seconds are 1 minute 5; one second is already off when the text is first read.
    EXPECT_THAT(textsOf(*icon("OnlineIcon")), ElementsAre("01分04秒"));
    wait(4.5);
    EXPECT_THAT(textsOf(*icon("OnlineIcon")), testing::Not(ElementsAre("01分04秒")));
    EXPECT_THAT(textsOf(*icon("SupportIcon")), ElementsAre("1"));
}

TEST_F(MainScreen, TheJoinGiftGoesWithItsClaimUntilItIsOfferedAgain) {
    const ActStateNotify offer{{.id = 1004, .status = 1, .num = 1}};
    push(offer);
    push(ActRewardDrawRsp{.id = 1004});
    // News of another activity must not bring back the icon of the claimed gift.
    push(ActStateNotify{{.id = 1003, .status = 1}});
    EXPECT_EQ(icon("JoinTeamIcon"), nullptr);
    push(offer);
    EXPECT_NE(icon("JoinTeamIcon"), nullptr);
}

TEST_F(MainScreen, AnAlarmWithdrawnInFlightLeavesRoomForTheNext) {
    push(AtkAlarmRsp{});
    AtkAlarmInfo alarm{.atkerId = 7, .timeLeft = 60};
    push(AtkAlarmNotify{{alarm}});
    wait(0.5);
    // The same attacker without a time left withdraws the alarm before it has reached its place.
    // The next one has to start from the centre at 320 again and still arrive at 45.
    push(AtkAlarmNotify{{{.atkerId = 7}}});
    EXPECT_EQ(findControl("MainIconsMod", "alarm"), nullptr);
    push(AtkAlarmNotify{{alarm}});
    wait(0.5);
    EXPECT_NEAR(placeOf("alarm").x, 320, 1);
    wait(2);
    EXPECT_NEAR(placeOf("alarm").x, 45, 1);
}

TEST_F(MainScreen, RemindersGoWhenDrawnOrNoLongerListed) {
    push(RewardReminderInfoRsp{{{5, 0}, {6, 0}, {5, 1}}});
    EXPECT_EQ(the<MainManager>().getInfoObj(2001), nullptr);
    // Number 5 is listed twice, but one draw settles it; the box stays because of 6.
    push(RewardReminderDrawRsp{5});
    EXPECT_NE(findControl("MainIconsMod", "rewardBox"), nullptr);
    push(RewardReminderDrawRsp{6});
    EXPECT_EQ(findControl("MainIconsMod", "rewardBox"), nullptr);
}

TEST_F(MainScreen, TheBuildQueueShowsItsShareThenItsCountdownThenTheFreeFinish) {
    Node& cell = *findControl("MainIconsMod", "quickBuild");
    const auto upgrade = [this](UInt16 slot, UInt32 type, UInt32 seconds) {
        push(BuildUpgrateRes{1, {.id = slot, .type = type, .lv = 5, .leftTime = seconds, .totalTime = seconds}});
    };
    setAttribute("jianZaoDL", 2);
    // With one of two queues busy the cell shows the share. With both busy it shows the shorter
    // time: 7300 seconds are 2 hours, 1 minute and 40 seconds, hence 02h01b. At 30 seconds the
    // free finish replaces it.
    upgrade(101, 1, 90000);
    EXPECT_THAT(texts(), testing::Contains("1f2"));
    upgrade(102, 2, 7300);
    EXPECT_THAT(texts(), testing::Contains("02h01b"));
    upgrade(102, 2, 30);
    EXPECT_THAT(picturesOf(cell), testing::Contains("image/ArmyTask/free.png"));
    EXPECT_FALSE(sees("02h01b"));
}

TEST_F(MainScreen, ABoughtQueueIsNoLongerOnOfferEvenIfItsNewsComesLast) {
    const auto offers = [] { return textsOf(*findControl("MainIconsMod", "buyQueue")); };
    open("QuickBuildMod");
    wait(3);
    EXPECT_THAT(offers(), ElementsAre("1"));
    EXPECT_TRUE(sees("还可购买1个队列"));
    // This answer comes before the attribute that raises the number of queues to 3. The offer has
    // to vanish now and stay away when the attribute follows.
    push(BuildAddQueueRsp{1});
    EXPECT_FALSE(sees("还可购买1个队列"));
    setAttribute("jianZaoDL", 3);
    EXPECT_FALSE(sees("还可购买1个队列"));
    EXPECT_THAT(offers(), IsEmpty());
}

TEST_F(MainScreen, OfTwoNewLevelsTheHigherIsCelebrated) {
    for (const char* role : {R"({"dengJi": 31})", R"({"dengJi": 32})"}) {
        cue("role", role);
        // The short wait brings level 32 in while 31 is still being celebrated. The pictures
        // checked below are those of the last digits, 2 and 1.
        wait(0.3);
    }
    const auto pictures = picturesOf(getModule<UIModule>("RoleLevelChangeMod")->getRoot());
    EXPECT_THAT(pictures, testing::Contains(testing::HasSubstr("level_2.png")));
    EXPECT_THAT(pictures, testing::Not(testing::Contains(testing::HasSubstr("level_1.png"))));
    EXPECT_TRUE(waitUntil([] { return !isOpen("RoleLevelChangeMod"); }, 4));
}

TEST_F(MainScreen, ANewLevelCountsUpToTheTroopsThatItBrings) {
    cue("role", R"({"dengJi": 31, "daiBing": 777})");
    EXPECT_TRUE(waitUntil([this] { return sees("777"); }, 2.5));
    EXPECT_TRUE(isOpen("RoleLevelChangeMod"));
}

TEST_F(MainScreen, TheProsperityBadgeGoesWithTheLastActivation) {
    const auto& badge = *findControl("MainIconsMod", "prosperity")->children().back();
    const int highest = the<CommanderManager>().getProsperityMaxLv();
    // Meets the building conditions of the last prosperity entry, skipping types without a slot,
    // so that the level alone decides about the badge.
    for (const auto& [type, level] : the<CommanderManager>().getProCfg().back().jianzhu) {
        if (const auto slot = the<BuildManager>().getTaskBuildObjByType(type))
            cue("building", join(R"({"id":)", *slot, R"(,"lv":)", level, "}"));
    }
    setAttribute("fanRongMax", 100'000'000);
    setAttribute("fanRong", 100'000'000);
    setAttribute("fanRongLv", highest - 1);
    EXPECT_TRUE(badge.visible());
    setAttribute("fanRongLv", highest);
    EXPECT_FALSE(badge.visible());
}

TEST_F(MainScreen, ANewLevelCountsTheChaptersThatItOpens) {
    // Starts from level 1, so that the jump to 60 opens chapters.
    setAttribute("dengJi", 1);
    setAttribute("dengJi", 60);
    EXPECT_THAT(textsOf(*icon(IconConst::COPY_ICON)),
                testing::Contains(std::to_string(the<ChapterManager>().getChapterLeftCount())));
}

using OfflineStatistics = GameTest;

TEST_F(OfflineStatistics, TheFirstReportGivesBarsAndEvents) {
    start();
    preload();
    push(OfflineStatDataRsp{
        .baoShi = 10001,
        .tie = 200000,
        .tong = 20000000,
        .you = -5,
        .gui = 10000000,
        .fullMinedNum = 9,
        .baseBeAtkTimes = 3,
        .junGongAdd = 8,
        .enemys = {{.valType = 1, .name = "a"}, {.valType = 1, .name = "b"}, {.valType = 6, .name = "c"}}});
    // An empty second report must leave the first one in place.
    push(OfflineStatDataRsp{});
    const auto& main = the<MainManager>();
    int index = 0;
    for (const double height : {0.0, 12.5, 100.0, 0.0, 200.0, 200.0, 225.0, 0.0})
        EXPECT_NEAR(main.getOffLineHeight(index++), height, 0.01);
    const auto& events = main.getOffLineData()->events;
    // Of the two enemies of valType 1 the later, b, is kept. c gets no event, and the second event
    // has no enemy.
    ASSERT_EQ(events.size(), 2u);
    EXPECT_EQ(events[0].enemy->name, "b");
    EXPECT_FALSE(events[1].enemy);
}

}  // namespace
}  // namespace ovri
