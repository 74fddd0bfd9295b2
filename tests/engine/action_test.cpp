/*
 * Checks what actions do to a node over time: where moves pass and end, how actions on one node
 * combine, and what happens when they are stopped, fail or change the scene while running. Most
 * tests start an action through play(), let frames pass and compare the node's state or the frame
 * numbers collected by noteFrame(). A frame lasts 1/30 second, and the first step of an action
 * takes no time, which the expected frame numbers rely on.
 */
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;

class Actions : public EngineTest {
protected:
    /// Runs the action's first step, which has time 0, and then so many seconds.
    void play(const Action& action, double seconds) {
        _node->run(action);
        step();
        wait(seconds);
    }

    Action noteFrame() {
        // The loop has counted the first step by the time a call in it runs, so 1 is taken off to
        // make that step number 0.
        return call([this] { _frames.push_back(static_cast<int>(loop().frame()) - 1); });
    }

    Ref<Node> _node = put<Node>(scene());
    std::vector<int> _frames;  // counted from the first step
};

TEST_F(Actions, MovesPassThroughTheRightPlaces) {
    const Action slide = moveBy(1, {100, 0});
    // The way is measured from the start at (10, 20): halfway to (0, 0) the node is at (5, 10),
    // which is a way of (-5, -10). The eased sequence lasts 2 seconds; at 1.5 its share of 0.75 is
    // squared to 0.5625, or 1.125 seconds, so the first move is done and the second has gone 12.5.
    // In "time left over" the waits use 0.02 of the 0.5 seconds, and the slide gets the remaining
    // 0.48.
    const struct {
        const char* what;
        Action action;
        double seconds;
        Point way;
    } cases[] = {
        {"by", slide, 0.5, {50, 0}},
        {"to", moveTo(1, {0, 0}), 0.5, {-5, -10}},
        {"at once", moveTo(0, {0, 0}), 0, {-10, -20}},
        {"top of the second jump", jumpBy(2, {100, 0}, 40, 2), 1.5, {75, 40}},
        {"curve", curveBy(1, {0, 80}, {80, 80}, {80, 0}), 0.5, {40, 60}},
        {"in", slide.eased(easeIn(2)), 0.5, {25, 0}},
        {"out", slide.eased(easeOut(2)), 0.5, {70.710678, 0}},
        {"sine", slide.eased(sineOut), 1.0 / 3, {50, 0}},
        {"back", slide.eased(backOut), 0.5, {108.76975, 0}},
        {"back, first half", slide.eased(backInOut), 0.2, {-9.2555656, 0}},
        {"back, second half", slide.eased(backInOut), 0.8, {109.2555656, 0}},
        {"eased sequence", sequence({slide, moveBy(1, {0, 100})}).eased(easeIn(2)), 1.5, {100, 12.5}},
        {"together", together({slide, moveBy(2, {0, 100})}), 1.5, {100, 75}},
        {"time left over", sequence({ovri::wait(0.01), together({ovri::wait(0.01)}), slide}), 0.5, {48, 0}},
        {"rounds", repeat(3, moveBy(0.25, {10, 0})), 2, {30, 0}},
        {"no rounds", repeat(0, slide), 1, {0, 0}},
        {"endless rounds", forever(moveBy(0.11, {11, 0})), 1, {100, 0}},
    };
    for (const auto& [what, action, seconds, way] : cases) {
        // Endless or unfinished actions of the last case would go on moving the node, so they end
        // before it is put back.
        _node->stopAll();
        _node->setPosition({10, 20});
        play(action, seconds);
        EXPECT_THAT(_node->position(), isNear(Point{10, 20} + way)) << what;
    }
}

TEST_F(Actions, GoalsAreReachedExactlyAndOnTime) {
    _node->setPosition({0.1, 0.7});
    // backOut shoots past the goal on its way, and the start is not a round number. The end values
    // must still be exact, so they are compared without tolerance.
    play(together({moveTo(1, {33.3, -7}), scaleTo(1, 0.3, 2), rotateBy(1, 360), fadeOut(1)}).eased(backOut), 1);
    EXPECT_FALSE(_node->hasActions());
    EXPECT_EQ(_node->position(), (Point{33.3, -7}));
    EXPECT_EQ(_node->scaleX(), 0.3);
    EXPECT_EQ(_node->opacity(), 0);
    EXPECT_TRUE(_node->toParent().upright());
}

TEST_F(Actions, RelativeMovesAddUpAndRespectAMoveInBetween) {
    const Action shake = sequence({moveBy(0.2, {8, 0}), moveBy(0.2, {-8, 0})});
    play(shake, 0.1);
    play(shake, 0.1);
    // Relative moves add their share in each frame instead of writing a place worked out at the
    // start. The height set here therefore survives, and the two overlapping shakes cancel out to
    // x = 0.
    _node->setY(50);
    wait(1);
    EXPECT_THAT(_node->position(), isNear(Point{0, 50}));
}

TEST_F(Actions, TheLaterGoalWinsAndTheSuccessorsOfTheEarlierStillCome) {
    // The later goals take over position, opacity and scale after half a second. The earlier group
    // still runs its full 2 seconds, so its successor comes in frame 60.
    play(sequence({together({moveTo(2, {100, 0}), fadeOut(2), scaleTo(2, 5)}), noteFrame()}), 0.5);
    play(together({moveTo(0.5, {0, 40}), fadeIn(0.5), scaleTo(0.5, 2)}), 3);
    EXPECT_EQ(_node->position(), (Point{0, 40}));
    EXPECT_EQ(_node->opacity(), OPAQUE);
    EXPECT_EQ(_node->scaleY(), 2);
    EXPECT_THAT(_frames, ElementsAre(60));
}

TEST_F(Actions, AtMostOneRoundBeginsInAFrame) {
    // Three waits of 0.01 would fit into one frame of 1/30, yet a new round waits for the next
    // frame.
    play(forever(sequence({noteFrame(), ovri::wait(0.01)})), 0.1);
    EXPECT_THAT(_frames, ElementsAre(0, 1, 2, 3));
    _node->stopAll();
    _frames.clear();
    // Rounds without any duration also take a frame each, and an endless loop over nothing must
    // not hang the step. The count goes on from the four frames above.
    play(sequence({repeat(2, noteFrame()), forever(sequence({}))}), 0.1);
    EXPECT_THAT(_frames, ElementsAre(4, 5));
}

TEST_F(Actions, ACallMayStopStartOrDropAnything) {
    const auto other = put<Node>(scene());
    // A plain pointer, which leaves the node to the scene. It is not used after the step in which
    // the node leaves.
    Node* doomed = put<Node>(scene()).get();
    doomed->run(together({sequence({leave(), noteFrame()}), noteFrame()}));
    _node->run(sequence({call([&] {
                             other->stopAll();
                             _node->stopAll();
                             _node->run(noteFrame());
                         }),
                         noteFrame()}));
    other->run(noteFrame());
    step(3);
    // The node's own restarted action, which begins in the frame after the call. The notes of the
    // stopped and the departed nodes do not come.
    EXPECT_THAT(_frames, ElementsAre(1));
    EXPECT_EQ(scene().children().size(), 2);
}

TEST_F(Actions, ASequenceThatDetachesItsNodeGoesOnWhenItIsBack) {
    play(sequence({hide(), call([this] { _node->detach(); }), noteFrame(), show()}), 0.1);
    EXPECT_FALSE(_node->visible());
    scene().add(_node);
    // The sequence stood still while its node was out of the scene, but the loop went on through
    // frames 0 to 3, so the next entry is 4.
    step(2);
    EXPECT_THAT(_frames, ElementsAre(4));
    EXPECT_TRUE(_node->visible());
}

TEST_F(Actions, AFailingCallDoesNotKeepTheNodeOnScreen) {
    play(sequence({call([] { throw Error("broken"); }), leave()}), 0);
    EXPECT_FALSE(_node->inScene());
    EXPECT_THAT(takeErrors(), ElementsAre("broken"));
}

TEST_F(Actions, StoppingLeavesTheNodeAsItIs) {
    const auto child = put<Node>(_node);
    const ActionId right = child->run(sequence({moveBy(1, {30, 0}), noteFrame()}));
    child->run(moveBy(1, {0, 30}));
    // The first of the 11 steps takes no time, so both moves have run 10/30 second and gone 10.
    // After the sideways move is stopped, the other gets 10 more steps and reaches 20.
    step(11);
    child->stop(right);
    child->stop(ActionId::None);
    step(10);
    _node->stopTree();
    wait(1);
    EXPECT_THAT(child->position(), isNear(Point{10, 20}));
    EXPECT_TRUE(_frames.empty());
}

TEST_F(Actions, ATimelinePlaysInOrderOfTimeUntilItIsCancelled) {
    String heard;
    const auto note = [&](char letter) { return [&heard, letter] { heard += letter; }; };
    // Entries run by time, and those of equal time in the order of adding: a and b before c,
    // although c was added first.
    Timeline(*_node).at(2, note('c')).at(1, note('a')).at(1, note('b'));
    step();
    // A single step of 5 seconds passes all the times at once and must still keep their order.
    engine().step(5);
    EXPECT_EQ(heard, "abc");
    EXPECT_FALSE(_node->hasActions());

    Timeline script(*_node);
    wait(1);
    // Times count from the creation of the timeline, not from at(): 1.5 is reached after the
    // second already spent and 0.5 more. Cancelling also drops an entry due at the same moment, so
    // x is not heard.
    script.at(1.5, note('d')).at(1.5, [&] { script.cancel(); }).at(1.5, note('x'));
    wait(0.6);
    EXPECT_EQ(heard, "abcd");
    // A cancelled timeline takes no new entries into effect, so the node stays and y is not heard.
    script.at(2, [this] { _node->remove(); }).at(2, note('y'));
    wait(1);
    EXPECT_EQ(heard, "abcd");
}

}  // namespace
}  // namespace ovri
