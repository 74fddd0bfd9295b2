/*
 * Plays the whole tutorial against a test server with follow(), which does the deed that the guide
 * currently asks for. The position, a guide and its step, is the measure of progress, and NO_GUIDE
 * marks the end. One group of tests runs the course from the start under strain: lost connections,
 * slow answers, hasty or clumsy taps. Another begins at a single guide, disturbs one order or
 * window and checks where the guide leads next. What counts in the end is the orders that the
 * server received and the world that it keeps.
 */
#include <set>

#include "engine/format.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/guideModule/view/GuideClick.h"
#include "ovri/module/screens.h"
#include "ovri/module/worldModule/view/WildCoordinatePanel.h"
#include "ovri/world/manager/SceneManager.h"
#include "standin/StandIn.h"
#include "standin/World.h"
#include "tests/support/GameTest.h"
#include "tools/drive/follow.h"

namespace ovri {
namespace {

/// A new player who does nothing but what he is asked to.
class Course : public GameTest {
protected:
    using Position = std::pair<int, int>;

    static Position position() {
        const auto& guides = the<GuideManager>();
        return {guides.getCurGuideId(), guides.getCurIndex()};
    }

    // After each deed he also taps whatever the hand points at.
    bool isImpatient = false;
    std::vector<Point> aims{{}};  // where on the key his thumb comes down, one after the other

    /// `atStep` hears the number of each step that he comes to for the first time.
    void playToTheEnd(const std::function<void(int number)>& atStep) {
        // The hook runs before the deed of a newly reached step, so it can cut or slow the
        // connection there. A step that is repeated does not call it again. A failed ASSERT leaves
        // this helper but not the test that called it.
        login("new:anna");
        ASSERT_TRUE(waitUntil([] { return !reachableControls("join").empty(); }));
        tap("join");
        std::set<Position> seen;
        for (int deeds = 0; position().first != GuideManager::NO_GUIDE; ++deeds) {
            const Position now = position();
            SCOPED_TRACE(testing::Message() << now.first << " " << now.second);
            // Keeps a course that runs in circles from running for ever.
            ASSERT_LT(deeds, 400);
            if (seen.insert(now).second) atStep(static_cast<int>(seen.size()));
            // The aims are used in turn, deed by deed; a single aim serves for all.
            ASSERT_NO_THROW(follow(*this, aims[deeds % aims.size()])) << testing::PrintToString(screensAndAlerts());
            if (const auto hands = reachableControls("hand"); isImpatient && !hands.empty()) tap(hands.front());
        }
        // Guards against a course that ends early and so has nothing to fail on.
        EXPECT_GE(seen.size(), 50);
    }

    void expectAllLessons() {
        // An empty pattern accepts any body. A request that was found is taken out of the record,
        // so asking again looks for another one.
        for (const char* order : {"GuideRewardReq", "ProducerActiveReq", "ProduceReq", "BuildAccUpgrateReq",
                                  "ChipSkillUpgradeReq", "TaskCompleteReq"})
            EXPECT_TRUE(server().takeSent(order, "{}")) << order;
        EXPECT_TRUE(server().takeSent("BuildUpgrateReq", R"({"type": 7})")) << "the mine";
        // Levels are read from the server's own world, so a client that merely shows progress does
        // not pass.
        const World& world = standIn().worlds.of(account);
        EXPECT_EQ(world.levelOf(GameDef::BUILDING_CONTROL), 2);
        EXPECT_EQ(world.role.dengJi, 3);
    }
};

// For parameter 3 the connection is lost at steps 3, 10, 17 and so on. The seven courses together
// cut at every step once, while each has six undisturbed steps in between.
constexpr int CUTS_APART = 7;

/// Each of these courses loses its connection at other steps, so that none of them frees the player of another.
class CutCourse : public Course, public testing::WithParamInterface<int> {};

TEST_P(CutCourse, PassesNoLessonOverAndLeadsToWhatIsNew) {
    playToTheEnd([this](int number) {
        if (number % CUTS_APART == GetParam()) relogin();
    });
    EXPECT_TRUE(waitUntil([] { return isOpen("NewBuildingMod"); }));
    expectAllLessons();
}

INSTANTIATE_TEST_SUITE_P(, CutCourse, testing::Range(0, CUTS_APART));

TEST_F(Course, WaitsForASlowPlayer) {
    playToTheEnd([this](int) { wait(10); });
}

/// Of a player who taps again and again for as long as the hand points at something.
class LateCourse : public Course, public testing::WithParamInterface<double> {};

TEST_P(LateCourse, GivesAllThatItPromises) {
    isImpatient = true;
    playToTheEnd([this](int number) {
        // Set at the first step, so that login and joining are over before the answers slow down.
        if (number == 1) late(GetParam());
    });
    EXPECT_TRUE(waitUntil([] { return isOpen("NewBuildingMod"); }));
    // The guide logs a lesson that it gives up; none may be skipped just because answers are slow.
    for (const String& line : takeLog()) EXPECT_FALSE(line.starts_with("Guide----> passed over")) << line;
}

INSTANTIATE_TEST_SUITE_P(, LateCourse, testing::Values(0.5, 2, 4, 8));

/// The mine's lot is still being cleared, and its next order has to wait.
TEST_F(Course, OnlyAnOrderThatIsOutEndsItsStep) {
    playToTheEnd([this](int) {
        // Does the deed of this one step first and slows the answers after it, so that the step
        // that follows meets a lot which is not ready.
        if (position() != std::pair(12, 5)) return;
        ASSERT_NO_THROW(follow(*this));
        late(8);
    });
    expectAllLessons();
}

/// Of a player who hits each key at that place.
class ThumbCourse : public Course, public testing::WithParamInterface<std::tuple<double, Point>> {};

TEST_P(ThumbCourse, GivesEachLessonWhereverTheKeyIsHit) {
    const auto& [height, aim] = GetParam();
    // The size is set before the login, so the windows are laid out for it from the start.
    size({640, height});
    aims = {aim};
    playToTheEnd([](int) {});
    expectAllLessons();
}

// Opposite corners lie on all edges of a key.
INSTANTIATE_TEST_SUITE_P(, ThumbCourse,
                         testing::Combine(testing::Values(960, 1136, 1386),
                                          testing::Values(Point{0.95, 0.95}, Point{-0.95, -0.95})));

TEST_F(Course, WhoMissesAKeyTriesAgain) {
    // An offset of 1 is the edge of a key, so 1.1 misses beside it and -1.1 beyond the other axis.
    // Every third tap hits the middle, and the guide must still be waiting for it.
    aims = {{1.1, 0}, {0, -1.1}, {}};
    playToTheEnd([](int) {});
    expectAllLessons();
}

TEST_F(Course, LeadsBackToTheWindowThatHasGone) {
    account = "new:anna";
    cue("guide", "5");
    login(account);
    while (position() != std::pair(5, 3)) ASSERT_NO_THROW(follow(*this));
    // The step needs this window. With it gone the guide has to go back to step 1, which leads to
    // the window again, instead of waiting for a key that is not there.
    close("BuildCircleMod");
    ASSERT_TRUE(waitUntil([] { return position() == std::pair(5, 1); }));
    while (position().first == 5) ASSERT_NO_THROW(follow(*this));
    EXPECT_TRUE(server().takeSent("ProduceReq", "{}"));
}

/// He is free while the lesson's window is missing.
TEST_F(Course, WhatThePlayerOrdersElsewhereIsNoLesson) {
    account = "new:anna";
    cue("guide", "7");
    login(account);
    while (position() != std::pair(7, 3)) ASSERT_NO_THROW(follow(*this));
    close("BuildMod");
    // Once this patience has run out, the guide lets the player tap elsewhere.
    wait(GuideClick::PATIENCE + 0.5);
    tap("TaskIcon");
    ASSERT_TRUE(waitUntil([] { return !reachableControls("rewardBtn").empty(); }));
    tap("rewardBtn");
    settle();
    ASSERT_TRUE(server().takeSent("TaskCompleteReq", "{}"));
    // Logging in again shows what was really kept: an order given outside the lesson must not have
    // moved guide 7 past its first step.
    relogin();
    EXPECT_EQ(position(), std::pair(7, 1));
}

TEST_F(Course, ATankWhoseActivationGotLostIsActivatedAgain) {
    account = "new:anna";
    cue("guide", "5");
    login(account);
    // The activation goes out but gets no answer. Once the server answers again, the guide must
    // ask for it anew, as nothing can be produced before it.
    server().silent("ProducerActiveReq");
    while (!server().takeSent("ProducerActiveReq", "{}")) ASSERT_NO_THROW(follow(*this));
    server().answerAsUsual("ProducerActiveReq");
    while (position().first == 5) ASSERT_NO_THROW(follow(*this));
    EXPECT_TRUE(server().takeSent("ProduceReq", "{}"));
}

/// The player has tapped in vain, and waits for what will come.
TEST_F(Course, AnOrderWithoutAnAnswerCanBeGivenAgain) {
    for (const auto& [guide, order] :
         {std::pair{5, "ProduceReq"}, {7, "BuildUpgrateReq"}, {16, "ChipSkillUpgradeReq"}}) {
        SCOPED_TRACE(order);
        account = join("new:", guide);
        cue("guide", join(guide));
        login(account);
        // The first order is taken out of the record by the loop below, so the order found at the
        // end of the round must be a second one.
        server().silent(order);
        while (!server().takeSent(order, "{}")) ASSERT_NO_THROW(follow(*this));
        for (int taps = 0; taps < 3; ++taps) ASSERT_NO_THROW(follow(*this));
        server().answerAsUsual(order);
        // Gives the client time to stop waiting for the lost answer, so that the key can be used
        // again.
        wait(30);
        while (position().first == guide) ASSERT_NO_THROW(follow(*this));
        EXPECT_TRUE(server().takeSent(order, "{}"));
        // Ends this client before the next round logs in with another account.
        shutDown();
    }
}

TEST_F(Course, PassesOverWhatTheServerGrantsNobody) {
    // None of these is ever answered, and still the course must reach its end and not hold the
    // player at a step.
    for (const char* request : {"NamingReq", "GuideRewardReq", "BuildUpgrateReq", "TaskCompleteReq", "FightReq"})
        silent(request);
    playToTheEnd([](int) {});
}

TEST_F(Course, ALostFightIsNoReasonForPraiseAndComesAgain) {
    account = "new:anna";
    cue("guide", "6");
    login("new:anna");
    // Result 0 is a defeat. The answer names the player's role as the attacker, so it can be
    // prepared only after the login.
    answer("FightReq", "FightResV2",
           join(R"({"result": 0, "fightUnit": [{"location": 7, "id": 11030002, "hp": 9, "amount": 9}], "atkId": )",
                *the<RoleManager>().getRoleId(), "}"));
    while (!isOpen("FightMod")) ASSERT_NO_THROW(follow(*this));
    ASSERT_EQ(position(), std::pair(6, 7));
    // This deed closes the lost fight. The guide then returns to step 1 and not to the step that
    // would follow a victory, and leads to the fight again.
    ASSERT_NO_THROW(follow(*this));
    EXPECT_FALSE(isOpen("FightMod"));
    EXPECT_EQ(position(), std::pair(6, 1));
    for (int times = 0; times < 10 && !isOpen("FightMod"); ++times) ASSERT_NO_THROW(follow(*this));
    EXPECT_TRUE(isOpen("FightMod"));
}

/// The player has opened the map's keypad, and does not think of closing it.
TEST_F(Course, ClosesABoxThatLiesOverTheLesson) {
    account = "new:anna";
    cue("guide", "20");
    login(account);
    while (position() != std::pair(20, 4)) ASSERT_NO_THROW(follow(*this));
    // Opened directly and not by the guide, so no step expects it or would close it.
    WildCoordinatePanel::show();
    ASSERT_TRUE(sees("输入坐标"));
    // The box must go by itself, the step must stay the same, and the hand must be reachable
    // again.
    EXPECT_TRUE(waitUntil([this] { return !sees("输入坐标"); }, 20));
    EXPECT_EQ(position(), std::pair(20, 4));
    EXPECT_TRUE(waitUntil([] { return !reachableControls("hand").empty(); }));
}

TEST_F(Course, NobodyIsLedToOrderAgainWhatWasUnderWayWhenTheConnectionWasLost) {
    // The guide during which the connection is lost, the order then under way, and the guide that
    // must come next because the server did carry the order out.
    struct Lesson {
        int guide;
        const char* order;
        int next;
    };
    int players = 0;
    for (const Lesson& lesson : {Lesson{5, "ProducerActiveReq", 17},
                                 {5, "ProduceReq", 17},
                                 {7, "BuildUpgrateReq", 16},
                                 {7, "BuildAccUpgrateReq", 16},
                                 {16, "ChipSkillUpgradeReq", 11},
                                 {18, "TaskCompleteReq", 19},
                                 {6, "FightReq", 10},
                                 {10, "FightReq", 7},
                                 {19, "FightReq", 20}}) {
        SCOPED_TRACE(lesson.order);
        account = join("new:", ++players);
        cue("guide", join(lesson.guide));
        login(account);
        // Delays the answers so that the order has reached the server but its result is still
        // unknown to the client when the connection is cut.
        late(3);
        while (!server().takeSent(lesson.order, "{}")) ASSERT_NO_THROW(follow(*this));
        relogin();
        for (int deeds = 0; position().first != lesson.next; ++deeds) {
            // The next guide must be reached within ten deeds, and the order must not be found a
            // second time.
            ASSERT_LT(deeds, 10);
            ASSERT_NO_THROW(follow(*this));
        }
        EXPECT_FALSE(server().takeSent(lesson.order, "{}"));
        for (const String& line : takeLog()) EXPECT_FALSE(line.starts_with("Guide----> passed over")) << line;
        shutDown();
    }
}

/// And not left on the tutorial's map, among the besiegers.
TEST_F(Course, WhoCannotHoldTheSiegeEndsTheCourseAtHome) {
    account = "new:anna";
    cue("guide", "20");
    login(account);
    // Every fight is lost from here on, so the course can end only by giving the siege up; 40
    // deeds must be enough for that.
    answer("FightReq", "FightResV2", R"({"result": 0})");
    for (int deeds = 0; position().first != GuideManager::NO_GUIDE; ++deeds) {
        ASSERT_LT(deeds, 40);
        ASSERT_NO_THROW(follow(*this));
    }
    EXPECT_TRUE(waitUntil([] { return the<SceneManager>().getSceneId() == SceneId::Home; }));
    EXPECT_TRUE(waitUntil([] { return !reachableControls("TaskIcon").empty(); }));
}

/// Of a fleet that has sailed, too.
TEST_F(Course, AFightWithoutAnAnswerComesAgain) {
    for (const char* guide : {"6", "19"}) {
        SCOPED_TRACE(guide);
        account = join("new:", guide);
        cue("guide", guide);
        login(account);
        // Swallows the first fight. After the answers return, the guide has up to 15 deeds to
        // bring the fight about again.
        server().silent("FightReq");
        while (!server().takeSent("FightReq", "{}")) ASSERT_NO_THROW(follow(*this));
        server().answerAsUsual("FightReq");
        for (int times = 0; times < 15 && !isOpen("FightMod"); ++times) ASSERT_NO_THROW(follow(*this));
        EXPECT_TRUE(isOpen("FightMod"));
        shutDown();
    }
}

}  // namespace
}  // namespace ovri
