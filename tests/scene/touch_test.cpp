/*
 * Drives the scene by fingers and wheel and checks the camera, the zoom and the events sent out.
 * Tests enter a scene with goHome or goToSea, send gestures through the helpers of SceneTouch and
 * read the result from focus(), getScale() or the events heard. The camera moves against the
 * finger, so flick and pull subtract their way from MIDDLE. Many expected numbers are exact
 * distances, so a changed wait or step shifts them.
 */
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "standin/GameServer.h"
#include "tests/support/SceneTest.h"
#include "widgets/Shield.h"

namespace ovri {
namespace {

using namespace testing;

class SceneTouch : public SceneTest {
protected:
    /// One move that pushes the camera this way, and the lift.
    void flick(Point way) { drag(MIDDLE, MIDDLE - way, 0); }

    /// A drag that ends at rest.
    void pull(Point way) {
        press(MIDDLE);
        move(MIDDLE - way);
        // The standstill takes away the speed; without it the camera would glide on past way.
        wait(0.3);
        release(MIDDLE - way);
    }

    void spread(double from, double to) {
        press({100, 480});
        wait(1);  // a thumb that stands still pinches all the same
        press({100 + from, 480}, 1);
        move({100 + to, 480}, 1);
        release({100 + to, 480}, 1);
        release({100, 480});
    }

    void wheel(double turn) {
        engine().inject(WheelInput{MIDDLE, turn});
        step();
    }
};

TEST_F(SceneTouch, TheGroundFollowsTheFingerOnceItHasLeftItsPlace) {
    goHome();
    press(MIDDLE);
    // The first 10 units are slack and are not made up later: from 10 to 12 the camera moves 2, to
    // 1298. The way back of 12 and 10 then counts in full.
    move(MIDDLE + Point{10, -10});
    EXPECT_THAT(focus(), IsAt(1300, 1100));
    move(MIDDLE + Point{12, -10});
    EXPECT_THAT(focus(), IsAt(1298, 1100));
    move(MIDDLE);
    EXPECT_THAT(focus(), IsAt(1310, 1090));
}

TEST_F(SceneTouch, AtTheEdgeOfTheIslandTheWayBackBeginsAtOnce) {
    goHome();
    scene().focusToPt({330, 1100});
    press(MIDDLE);
    // Would lead to 330 - 200 = 130. The surplus beyond 320 is dropped, so the 30 back show at
    // once as 350.
    move(MIDDLE + Point{200, 0});
    EXPECT_THAT(focus(), IsAt(320, 1100));
    move(MIDDLE + Point{170, 0});
    EXPECT_THAT(focus(), IsAt(350, 1100));
}

TEST_F(SceneTouch, AFlickGlidesOnAndSlowsDown) {
    // The numbers fit a speed that shrinks evenly. At home it is capped at 30 and loses 0.5 a
    // step: 30 + 29.5 + ... + 0.5 = 915. At sea the cap is 50 and the loss 1: 50 + 49 + ... + 1 =
    // 1275, and 3 + 2 + 1 = 6, while a flick of 2 by 2 does not glide.
    const struct {
        SceneId scene;
        Point flick, glide;
    } cases[] = {
        {SceneId::Home, {1, 0}, {1.5, 0}},    {SceneId::Home, {-40, 0}, {-915, 0}},
        {SceneId::World, {2, -2}, {0, 0}},    {SceneId::World, {0, 3}, {0, 6}},
        {SceneId::World, {80, 0}, {1275, 0}}, {SceneId::World, {-40, 20}, {-820, 410}},
    };
    goHome();
    for (const auto& [where, way, glide] : cases) {
        if (where == SceneId::World) goToSea({300, 300});  // with nothing there to be tapped
        flick(way);
        const Point lifted = focus();
        wait(2.1);
        EXPECT_THAT(focus() - lifted, IsAt(glide.x, glide.y));
    }
}

TEST_F(SceneTouch, ManyMovesInOneFrameGlideLikeOne) {
    goToSea();
    press(MIDDLE);
    // These moves share one frame, so their sum of 20 is the speed: 20 + 19 + ... + 1 = 210. The
    // last move of 2 must not count alone.
    for (int x = 2; x <= 20; x += 2) engine().inject(TouchInput{Phase::Moved, MIDDLE - Point{1.0 * x, 0}});
    release(MIDDLE - Point{20, 0});
    const Point lifted = focus();
    wait(1);
    EXPECT_THAT(focus() - lifted, IsAt(210, 0));
}

TEST_F(SceneTouch, NothingGlidesAfterARestACancelOrANewTouch) {
    const Callback endings[] = {
        [this] {
            pull({40, 0});
        },
        [this] {
            press(MIDDLE);
            move(MIDDLE + Point{40, 0});
            background(1);
        },
        [this] {
            flick({40, 0});
            tap(MIDDLE);
        },
    };
    goToSea();
    for (const Callback& ending : endings) {
        ending();
        const Point stopped = focus();
        wait(1);
        EXPECT_EQ(focus(), stopped);
    }
}

TEST_F(SceneTouch, OnlyATapOnTheMapNamesItsTile) {
    goToSea();
    std::vector<String> taps;
    hear(EventName::CLICKED_MAP, [&](const MapTap& tap) { taps.push_back(toJson(tap)); });
    drag({511, 570}, {520, 570}, 0.3);
    EXPECT_THAT(taps, ElementsAre(R"({"px":140400,"py":70500,"tx":350,"ty":351})"));

    // A finger that was 60 away is no longer tapping, even if it lifts where it began; the drift
    // of 9 above still made a tap.
    press(MIDDLE);
    move(MIDDLE + Point{60, 0});
    move(MIDDLE);
    release(MIDDLE);
    spread(200, 300);
    goToSea({0, 0});
    tap({20, 900});
    EXPECT_THAT(taps, SizeIs(1));
}

TEST_F(SceneTouch, ALongWayAsksForTheViewAroundTheCamera) {
    goToSea();
    int shown = 0;
    hear(EventName::SHOW_EXTERNAL_OBJ, [&] { ++shown; });
    // pull leaves no glide, so the ways add up exactly: 348 is too short, and the next two bring
    // one event. The later flick of 50 glides 1275 further, which brings the second.
    pull({200, 0});
    pull({148, 0});
    EXPECT_EQ(shown, 0);
    pull({52, 0});
    pull({0, 174});
    EXPECT_EQ(shown, 1);
    settle();
    EXPECT_THAT(server().sent(), Contains(R"(MapViewPlayerReq {"pos":351351})"));

    flick({50, 0});
    EXPECT_EQ(shown, 1);
    wait(2);
    EXPECT_EQ(shown, 2);
}

TEST_F(SceneTouch, TheEdgeOfTheWorldAndTheTutorialHoldTheCamera) {
    goToSea({0, 350});
    the<WorldManager>().lockMap(true);
    const Point start = focus();
    flick({0, 50});
    wait(1);
    EXPECT_EQ(focus(), start);
    EXPECT_FALSE(sees("世界的边缘"));

    the<WorldManager>().lockMap(false);
    flick({0, 40});
    wait(0.3);
    // The flick itself gives 40 and the edge ends the glide after 40 more; in open water it would
    // run 820.
    EXPECT_THAT(focus() - start, IsAt(0, 80));
    EXPECT_TRUE(sees("世界的边缘"));
}

TEST_F(SceneTouch, TheEdgeIsToldOnceForEachGesture) {
    goToSea({0, 350});
    for (int gesture = 0; gesture < 2; ++gesture) {
        press(MIDDLE);
        move(MIDDLE - Point{0, 200});
        wait(0.3);
        EXPECT_TRUE(sees("世界的边缘"));
        // These 149 moves push on against the edge while the notice fades; a second notice in the
        // same gesture would still be seen below.
        for (int i = 1; i < 150; ++i) move(MIDDLE - Point{0, 200.0 + i});
        EXPECT_FALSE(sees("世界的边缘"));
        release(MIDDLE);
        goToSea({0, 350});
    }
}

TEST_F(SceneTouch, TwoFingersZoomTheHomeBaseOnly) {
    goHome();
    spread(200, 300);
    EXPECT_DOUBLE_EQ(scene().getScale(), 1.25);
    EXPECT_THAT(focus() / 1.25, IsAt(1300, 1100));
    goToSea();
    spread(300, 200);
    wheel(-1);
    EXPECT_EQ(scene().getScale(), 1);
}

TEST_F(SceneTouch, TheWheelZoomsUntilTheIslandJustFillsTheScreenButNotThroughAWindow) {
    goHome({640, 1400});
    wheel(20);
    EXPECT_EQ(scene().getScale(), 1.3);
    wheel(-40);
    // The island is 2261 high at scale 1, so the smallest zoom for a screen of 1400 is 1400 /
    // 2261, about 0.62.
    EXPECT_DOUBLE_EQ(scene().getScale() * 2261, 1400);
    put<Shield>(layer(LAYER::FRAME_LAYER));
    wheel(20);
    EXPECT_DOUBLE_EQ(scene().getScale() * 2261, 1400);
}

TEST_F(SceneTouch, AnIdleBeginnerGetsAHint) {
    goHome();
    int hints = 0, cleared = 0;
    hear(EventName::ADD_GUIDE, [&](const GuideStart& guide) {
        the<GuideManager>().setGuideId(guide.id, 1, 1);
        ++hints;
    });
    hear(EventName::CLEAR_GUIDE, [&] {
        the<GuideManager>().setGuideId(GuideManager::NO_GUIDE, 0, 1);
        ++cleared;
    });
    const auto hintsAfter = [&](double seconds) {
        wait(seconds);
        return hints;
    };
    EXPECT_EQ(hintsAfter(9.9), 0);
    EXPECT_EQ(hintsAfter(0.2), 1);
    EXPECT_EQ(the<GuideManager>().getLayer(9004), LAYER::MAIN_LAYER);

    const auto window = put<Shield>(layer(LAYER::PLOT_LAYER));
    tap(MIDDLE);
    EXPECT_EQ(cleared, 1);
    // With the window open 15.1 seconds bring no hint, though 10 were enough at first.
    EXPECT_EQ(hintsAfter(14.9), 1);
    EXPECT_EQ(hintsAfter(0.2), 1);  // who reads is not idle
    window->remove();
    EXPECT_EQ(hintsAfter(15), 2);

    the<RoleManager>().setRoleData({.dengJi = 11});
    tap(MIDDLE);
    EXPECT_EQ(hintsAfter(20), 2);
}

}  // namespace
}  // namespace ovri
