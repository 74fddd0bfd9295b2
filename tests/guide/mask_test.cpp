/*
 * Drives click operations of guides on live screens: a hand points at a control or a place,
 * touches elsewhere are held back, and the guide then goes on, gives way or gives up. The fixture
 * loads its own guide and operation rows; the tests request guides from them, tap or let time
 * pass, and look at the hands, the open screens and the current guide id. Many waits stand just
 * before or just after the moment at which the behaviour changes, so their lengths are part of
 * what is tested.
 */
#include "ovri/event/EventName.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/controls.h"
#include "tests/guide/GuideTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

/// Operation 1 points at the bag's icon, which opens it; 2 is the same, but the player may leave.
class ClickMask : public GuideTest {
protected:
    // Guides 30 to 34 have one step each. The step of 32 holds operations 3 and 4 together, which
    // end on two different events that no test here sends.
    void SetUp() override {
        play(
            R"([{"id": 30, "operate_ids": [[1]]}, {"id": 31, "operate_ids": [[2]]}, {"id": 32, "operate_ids": [[3, 4]]},
                {"id": 33, "operate_ids": [[5]]}, {"id": 34, "operate_ids": [[6]]}])",
            R"([{"id": 1, "type": 2, "param_1": "0.5|2|BagIcon", "complete_type": 1, "complete_param": "Modulable_Loaded|9",
                  "click_event": "GUIDE_CLICK_BATTLE", "lock_map": 1},
                 {"id": 2, "type": 2, "param_1": "0.5|2|BagIcon", "complete_type": 1, "complete_param": "Modulable_Loaded|9",
                  "renwu": 1},
                 {"id": 3, "type": 2, "param_1": "0", "show_area": [100, 0, 80, 80], "weizhi": [5, 0, 0],
                  "complete_type": 1, "complete_param": "GUIDE_ATTACK"},
                 {"id": 4, "type": 2, "param_1": "0", "show_area": [-100, 0, 80, 80], "weizhi": [5, 0, 300],
                  "complete_type": 1, "complete_param": "GUIDE_SET_OUT"},
                 {"id": 5, "type": 2, "param_1": "0.5", "suofang": 1, "zuobiao": [5, 5], "show_area": [0, 0, 80, 80],
                  "complete_type": 1, "complete_param": "GUIDE_ATTACK"},
                 {"id": 6, "type": 2, "param_1": "0.5|2|nothing", "complete_type": 1, "complete_param": "GUIDE_ATTACK"}])");
    }

    bool points() { return !visibleControls("hand").empty(); }
};

TEST_F(ClickMask, LeavesOnlyItsControlOpen) {
    int calls = 0;
    ear().addEvent(EventName::GUIDE_CLICK_BATTLE, [&] { ++calls; });
    // Read before the guide starts, so that the later tap is a bare touch at a point and needs no
    // control within reach.
    const Point task = placeOf("taskBar");
    request(30);
    ASSERT_TRUE(points());
    tap(task);
    EXPECT_FALSE(isOpen("TaskMod"));
    // Counted before the hand is tapped: by now the click_event of operation 1 has come exactly
    // once.
    EXPECT_EQ(calls, 1);
    tap("hand");
    EXPECT_TRUE(waitUntil([] { return isOpen("BagMod"); }));
    EXPECT_FALSE(points());
    EXPECT_FALSE(the<WorldManager>().isLock());
}

// The same tap is made twice. Right after the request the hand survives it; 0.6 seconds later it
// ends the guide, since operation 2 has renwu 1.
TEST_F(ClickMask, AnOptionalOneEndsTheGuideButNotWithTheTouchThatBroughtIt) {
    const Point task = placeOf("taskBar");
    request(31);
    tap(task);
    EXPECT_TRUE(points());
    wait(0.6);
    tap(task);
    EXPECT_FALSE(points());
    EXPECT_EQ(guides().getCurGuideId(), GuideManager::NO_GUIDE);
}

TEST_F(ClickMask, GivesWayWhileItsControlIsOutOfReach) {
    request(30);
    open("TaskMod");
    wait(0.5);
    // Half a second after the screen opened the touch is still swallowed, so it is aimed at a
    // point. At two seconds the tap by name gets through.
    tap(placeOf("close"));
    EXPECT_TRUE(isOpen("TaskMod"));
    wait(1.5);
    tap("close");
    EXPECT_TRUE(waitUntil([] { return !isOpen("TaskMod"); }));
    EXPECT_TRUE(waitUntil([&] { return points(); }, 1));
}

TEST_F(ClickMask, ClosesWhatThePlayerLeavesInTheWay) {
    request(30);
    open("TaskMod");
    // The test itself does not close TaskMod. The screen outlasts these 4 seconds, and the hand is
    // back before 8, with guide 30 still current rather than dropped.
    wait(4);
    EXPECT_TRUE(isOpen("TaskMod"));
    EXPECT_TRUE(waitUntil([&] { return points(); }, 4));
    EXPECT_EQ(guides().getCurGuideId(), 30);
}

TEST_F(ClickMask, AStepThatCannotBeDoneIsPassedOver) {
    request(34);  // its control is missing
    // The two waits bracket the moment of giving up: not within 4 seconds, but before 6.
    EXPECT_FALSE(waitUntil([] { return guides().getCurGuideId() == GuideManager::NO_GUIDE; }, 4));
    EXPECT_TRUE(waitUntil([] { return guides().getCurGuideId() == GuideManager::NO_GUIDE; }, 2));

    request(32);  // nothing answers to the taps
    for (int taps = 0; taps < 3; ++taps) {
        wait(1);
        for (const Point hand : visibleControls("hand")) tap(hand);
    }
    // 3 seconds of tapping and 5 of waiting make 8, when the guide still stands; 6 more make 14,
    // when it is gone.
    wait(5);
    EXPECT_EQ(guides().getCurGuideId(), 32);  // on a slow line it may yet come
    wait(6);
    EXPECT_EQ(guides().getCurGuideId(), GuideManager::NO_GUIDE);
}

TEST_F(ClickMask, APlaceThatNoPanBringsIntoViewKeepsNobody) {
    request(33);
    wait(0.5);
    // Operation 5 names a place but no control. While it holds the screen a tap by name throws; 4
    // seconds later the same tap opens the bag.
    EXPECT_THROW(tap("BagIcon"), DriveError);
    wait(4);
    tap("BagIcon");
    EXPECT_TRUE(waitUntil([] { return isOpen("BagMod"); }));
}

TEST_F(ClickMask, TwoOfAStepGlideToTheirPlaces) {
    request(32);
    EXPECT_FALSE(points());
    wait(0.5);
    EXPECT_EQ(visibleControls("hand").size(), 2);
}

TEST_F(ClickMask, FindsTheControlsOfIconsAndPopupsWithTheirScreen) {
    EXPECT_TRUE(findControl("MainMod", "taskBar"));  // on the layer of icons
    EXPECT_FALSE(findControl("MainMod", "offer"));
    put<Node>(showPopup("MainMod", {}), {.name = "offer"});
    EXPECT_TRUE(findControl("MainMod", "offer"));
    EXPECT_FALSE(findControl("TaskMod", "offer"));
}

}  // namespace
}  // namespace ovri
