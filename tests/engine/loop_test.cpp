/*
 * Drives an engine frame by frame and checks its main loop: the order of steps within a frame,
 * background and return, quitting, time scale, work on other threads, failing handlers and random
 * numbers, and last the calendar functions. Callbacks made by note() append a word to _heard, so
 * one string comparison shows which of them ran, how often and in what order. Engine time moves
 * when a test steps, waits, sends an event or runs the engine, so the expected words follow from
 * the frames it asks for.
 */
#include <thread>

#include "engine/files.h"
#include "engine/storage.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

struct Watcher : Poller {
    explicit Watcher(Callback function) : polled(std::move(function)) {}
    void poll() override {
        // The callback may destroy this Watcher and polled with it, so a local copy is called and
        // no member is touched afterwards.
        const Callback survivor = polled;
        survivor();
    }
    Callback polled;
};

class Frames : public EngineTest {
protected:
    // Accepts whatever arguments the caller passes, so one helper serves timers, touches, app
    // events and actions. It keeps the bare pointer, so word must outlive the callback, as a
    // literal does.
    auto note(const char* word) {
        return [this, word](const auto&...) {
            _heard += String(word) + " ";
            return true;
        };
    }

    String _heard;
    Owner _owner;
};

TEST_F(Frames, TheStepsOfAFrameKeepTheirOrder) {
    const auto node = put<Node>(scene(), {.width = 10, .height = 10});
    node->onUpdate(note("update"));
    node->run(call(note("action")));
    node->onTouch(note("touch"));
    loop().schedule(0, note("scheduled"));
    const Watcher socket(note("socket"));
    _owner.nextFrame("timer", note("timer"));
    engine().onAppEvent(note("app"));

    engine().inject(TouchInput{Phase::Began, {5, 5}});
    // The touch was injected before this event and is still heard later: the frame sets the order,
    // not the injection.
    send(AppEvent::MemoryWarning);
    EXPECT_EQ(_heard, "app timer socket scheduled touch action update ");
}

TEST_F(Frames, InTheBackgroundOnlyTheWallClockGoesOn) {
    engine().onAppEvent([this](AppEvent event) {
        // 0.08 s is longer than a frame, so scheduled calls must still be served for a while after
        // the event, whereas the named timer "soon" stands still.
        if (event == AppEvent::Background) loop().schedule(0.08, note("sent"));
        if (event == AppEvent::Foreground) _owner.rearm("watch", 6, note("lost"));
    });
    _owner.after("soon", 1, note("soon"));
    storage().setText("name", "kept");

    send(AppEvent::Background);
    EXPECT_EQ(_heard, "sent ");
    // A second Storage has to read the text from the files, so it must have been written out by
    // now.
    EXPECT_EQ(Storage(files()).getText("name"), "kept");
    engine().step(100);
    engine().inject(AppEvent::Foreground);
    engine().step(100);
    EXPECT_EQ(_heard, "sent ");
    // The 200 s away count for now() but give the returning frame no dt, so neither "soon" nor
    // "watch" has run out.
    EXPECT_EQ(loop().dt(), 0);
    EXPECT_NEAR(now(), START_TIME + 200, 0.1);
    wait(6);
    EXPECT_EQ(_heard, "sent soon lost ");

    engine().inject(AppEvent::Background);
    engine().inject(AppEvent::Foreground);
    // Both events meet in one frame. "sent" must still be heard, and the 100 s must not use up the
    // 6 s of the "watch" just armed again.
    engine().step(100);
    EXPECT_EQ(_heard, "sent soon lost sent ");
}

TEST_F(Frames, RunEndsAfterTheFrameThatQuitsAndSaysSoOnce) {
    engine().onAppEvent([this](AppEvent event) { _heard += event == AppEvent::Exit ? "exit " : "other "; });
    _owner.nextFrame("quit", [] {
        engine().quit();
        engine().quit();
    });
    loop().schedule(0, note("rest"));
    engine().run();
    EXPECT_EQ(_heard, "exit rest ");
}

TEST_F(Frames, TheTimeScaleChangesDtButNotTheWallClock) {
    loop().setTimeScale(3);
    step(59);
    EXPECT_DOUBLE_EQ(loop().getAvgFrameRate(), GAME_FRAME_RATE);
    step();
    EXPECT_EQ(now(), START_TIME + 2);
    EXPECT_NEAR(loop().elapsed(), 6, TIME_TOLERANCE);
    // The average is renewed with the 60th frame and uses scaled time: 60 frames in 2 s * 3 = 6 s
    // give 10.
    EXPECT_NEAR(loop().getAvgFrameRate(), 10, TIME_TOLERANCE);
}

TEST_F(Frames, APollerMayEndItselfAndOthers) {
    std::unique_ptr<Watcher> first, second, third;
    first = std::make_unique<Watcher>([&] {
        // Destroys the Watcher being polled, then one whose turn is still to come. The third joins
        // during polling and is heard once in two frames.
        first.reset();
        second.reset();
        third = std::make_unique<Watcher>(note("third"));
    });
    second = std::make_unique<Watcher>(note("second"));
    step(2);
    EXPECT_EQ(_heard, "third ");
    endEngine();
}

TEST_F(Frames, BackgroundWorkReportsInTheNextFrameAlsoWhenItFails) {
    loop().inBackground([] { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }, note("slow"));
    // The worker thread has no engine, so loop() fails there. The report still comes, after that
    // of the slower job started earlier.
    loop().inBackground([] { loop().seed(1); }, note("failed"));
    EXPECT_EQ(_heard, "");
    step();
    EXPECT_EQ(_heard, "slow failed ");
    EXPECT_THAT(takeErrors(), ElementsAre(StartsWith("no engine is running")));

    for (int i = 0; i < 20; ++i) loop().inBackground([] {}, note("too late"));
    endEngine();
    EXPECT_EQ(_heard, "slow failed ");
}

TEST_F(Frames, AFailingErrorHandlerEndsInTheLog) {
    engine().setErrorHandler([](const String&, const String& trace) {
        EXPECT_NE(trace, "");
        throw std::runtime_error("second");
    });
    EXPECT_FALSE(guarded([] { throw Error("first"); }));
    logOnce("once");
    logOnce("once");
    // The handler's own failure is logged before the error it was given.
    EXPECT_THAT(takeLog(), ElementsAre("error: second", StartsWith("error: first\n"), "once"));
}

TEST_F(Frames, ASeedRepeatsTheRandomNumbers) {
    const auto dice = [] {
        loop().seed(7);
        std::vector<int> throws(100);
        for (int& one : throws) one = loop().random(1, 3);
        return throws;
    };
    const std::vector<int> first = dice();
    EXPECT_EQ(dice(), first);
    EXPECT_THAT(std::set(first.begin(), first.end()), ElementsAre(1, 2, 3));
}

TEST(Calendar, FieldsCarryOverAndFormatsMayBeChinese) {
    // February 2024 has 29 days, so day 32 becomes 3 March, day 31 + 29 + 3 = 63 of the year and a
    // Sunday, which counts as 0. The 0.9 s are cut off, not rounded up.
    const double time = Date{.year = 2024, .month = 2, .day = 32, .hour = 13, .minute = 5}.toSeconds() + 0.9;
    const Date date = Date::at(time);
    EXPECT_THAT((std::array{date.month, date.day, date.second, date.dayOfWeek, date.dayOfYear}),
                ElementsAre(3, 3, 0, 0, 63));
    EXPECT_EQ(localTime("%Y年%m月%d日 %H:%M", time), "2024年03月03日 13:05");
    EXPECT_EQ(Date::at(1e300).year, 9999);
}

}  // namespace
}  // namespace ovri
