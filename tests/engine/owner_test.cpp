/*
 * Checks that an owner's event handlers, bound callbacks and named timers end with it, and that
 * timers are called in the right frames. Mortal reports its destructor through a flag, which tells
 * being silenced apart from being freed. The timer tests record frame numbers, so their expected
 * lists can be worked out from 30 frames a second.
 */
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Event<> PING{"PING"};

struct Mortal : Node {
    explicit Mortal(bool& freed) : _freed(freed) {}
    // Writes through a reference, so the flag has to be declared before the owner and outlive it.
    ~Mortal() override { _freed = true; }
    using Owner::revive;
    bool& _freed;
};

using Owners = EngineTest;

TEST_F(Owners, IdsCountUpAndAreKept) {
    Owner first, second;
    EXPECT_EQ(first.getGuid(), "1_1");
    EXPECT_EQ(second.getGuid(), "1_2");
    first.dispose();
    EXPECT_EQ(first.getGuid(), "1_1");
}

TEST_F(Owners, TheDeadAreSilentAtOnceAndFreedAtTheEndOfTheFrame) {
    bool freed = false, childFreed = false;
    int calls = 0;
    auto node = make<Mortal>(freed);
    node->add(make<Mortal>(childFreed));
    node->addEvent(PING, [&] { ++calls; });
    node->every("tick", 0, [&] { ++calls; });
    const Callback bound = node->bind([&] { ++calls; });

    // Gives up the last Ref. From here on event, timer and bound callback must stay silent,
    // although the memory is kept until the frame ends.
    node.reset();
    dispatchEvent(PING);
    bound();
    EXPECT_FALSE(freed);
    step();
    EXPECT_EQ(calls, 0);
    EXPECT_TRUE(freed && childFreed);
}

TEST_F(Owners, ARevivedOwnerHearsNothingOld) {
    bool freed = false;
    Mortal owner(freed);
    String heard;
    const auto note = [&](char letter) { heard += letter; };
    auto before = owner.bind(note);
    before('a');
    owner.dispose();
    auto meanwhile = owner.bind(note);
    owner.after("late", 0, [&] { note('x'); });
    owner.revive();
    // A callback belongs to the life in which it was bound. Reviving brings back neither this one
    // nor the one bound while the owner was dead.
    before('y');
    meanwhile('z');
    owner.bind(note)('b');
    EXPECT_EQ(heard, "ab");
}

TEST_F(Owners, ARefMayOutliveItsEngine) {
    bool freed = false, captiveFreed = false;
    auto node = make<Mortal>(freed);
    layer(1).add(node);
    node->addEvent(PING, [] {});
    node->every("tick", 1, [captive = make<Mortal>(captiveFreed)] {});
    node->run(forever(moveBy(1, {1, 0})));
    node->setSize({50, 50});
    node->setTouchEnabled(true);
    // The touch is not released, so the engine ends while the node still holds it.
    press({10, 10});

    endEngine();
    // The node itself is still held by its Ref, so the captive can only go if the end of the
    // engine drops the timer's callback.
    EXPECT_TRUE(captiveFreed);
    EXPECT_FALSE(node->inScene() || node->hasTimer("tick"));
    node->setPosition({1, 1});
    node->dispose();
    node.reset();
    // No frame is left to wait for, so the node is freed at once.
    EXPECT_TRUE(freed);
}

class NamedTimers : public EngineTest {
protected:
    Callback noteFrame() {
        return [this] { _frames.push_back(static_cast<int>(loop().frame())); };
    }

    std::vector<int> _frames;
    Owner _owner;
};

TEST_F(NamedTimers, CallInTheRightFrames) {
    // Call times keep their fractions: a delay of 0.11 s is 3.3 frames, so the calls fall due at
    // 3.3, 33.3 and 63.3 and come in frames 4, 34 and 64. Five calls 1.5 frames apart are through
    // in frame 8; rounding each gap up would take 10. A zero, tiny or negative interval means one
    // call a frame.
    const struct {
        double interval;
        TimerOptions options;
        std::vector<int> frames;
    } cases[] = {
        {1, {}, {30, 60}},
        {1, {.delay = 0}, {0, 30, 60}},
        {0.5, {.count = 3}, {15, 30, 45}},
        {1, {.delay = 0.11}, {4, 34, 64}},
        {0, {.count = 3}, {1, 2, 3}},
        {0.001, {.count = 3}, {1, 2, 3}},
        {0.05, {.count = 5}, {2, 4, 5, 7, 8}},
        {-1, {.count = 1}, {1}},
    };
    for (const auto& [interval, options, frames] : cases) {
        Owner owner;
        std::vector<int> called;
        // Frames are counted from here, as the loop runs on from case to case.
        const UInt64 first = loop().frame();
        owner.every("timer", interval, options, [&](const Tick& tick) {
            called.push_back(static_cast<int>(loop().frame() - first));
            EXPECT_EQ(tick.count, std::ssize(called));
            // A delay of 0 calls from within every(), where no time has passed. Later calls get
            // the time of the frame, not the interval.
            EXPECT_EQ(tick.dt, called.back() == 0 ? 0 : GAME_RENDER_INTERVAL);
        });
        step(70);
        EXPECT_EQ(called, frames) << "interval " << interval;
    }
}

TEST_F(NamedTimers, CatchUpOneCallAFrame) {
    _owner.every("clock", 1, {.delay = 0}, noteFrame());
    engine().step(2.5);
    step(20);
    // After 2.5 s two calls are due, spread over frames 1 and 2. The next is due at 3 s, 15 frames
    // after frame 1.
    EXPECT_THAT(_frames, ElementsAre(0, 1, 2, 16));
}

TEST_F(NamedTimers, NamesBelongToTheOwnerAndARunningOneStays) {
    Owner other;
    _owner.after("close", 0.1, noteFrame());
    _owner.after("close", 0, noteFrame());
    other.after("close", 0.1, noteFrame());
    other.rearm("close", 0.2, noteFrame());
    wait(1);
    // The second after() is ignored because "close" is running, so frame 3 stands. rearm()
    // replaces the other owner's timer, which moves to frame 6.
    EXPECT_THAT(_frames, ElementsAre(3, 6));
}

TEST_F(NamedTimers, TheLastCallMayAddItsOwnNameAgain) {
    _owner.nextFrame("again", [this] {
        // The name is free before the last call starts; otherwise the new timer below would be
        // ignored as a duplicate.
        EXPECT_FALSE(_owner.hasTimer("again"));
        _owner.nextFrame("again", noteFrame());
    });
    step(5);
    EXPECT_THAT(_frames, ElementsAre(2));
}

TEST_F(NamedTimers, OneThatThrowsDoesNotStopTheOthers) {
    _owner.every("broken", 0, [] { throw Error("broken"); });
    _owner.every("sound", 0, noteFrame());
    step(2);
    EXPECT_THAT(_frames, ElementsAre(1, 2));
    EXPECT_THAT(takeErrors(), ElementsAre("broken", "broken"));
}

TEST_F(NamedTimers, DroppingAllFromInsideOneSparesScheduledCalls) {
    Owner other;
    _owner.nextFrame("first", [] {});
    // Runs before "later" in the same frame, which must then be skipped although its turn was
    // still to come. The scheduled call belongs to no owner and stays.
    _owner.every("update", 0, dropAllTimers);
    other.every("later", 0, noteFrame());
    loop().schedule(0.1, noteFrame());
    step(2);
    EXPECT_THAT(_frames, IsEmpty());
    EXPECT_FALSE(other.hasTimer("later"));
    step(5);
    EXPECT_THAT(_frames, ElementsAre(3));
}

}  // namespace
}  // namespace ovri
