/*
 * Runs the engine frame by frame for a test and collects its log lines and errors. Input and
 * waiting both end in step(), so the game advances only when the test asks. Errors left at the end
 * become test failures, while takeErrors() removes those a test expects.
 */
#include "tests/support/EngineTest.h"

#include "engine/files.h"

namespace ovri {
namespace {

int framesOf(double seconds) {
    // The tolerance goes off before rounding up: a time that comes to a hair over 3 frames gives
    // 3, not 4.
    return static_cast<int>(std::ceil((seconds - TIME_TOLERANCE) * GAME_FRAME_RATE));
}

}  // namespace

EngineTest::EngineTest(Engine::Options options) {
    if (!options.manualClock) options.manualClock = START_TIME;
    if (options.writablePath.empty()) options.writablePath = _folder.path();
    _engine.emplace(options);
    files().setSearchPaths({shippedContentPath() + "res/"});
    _engine->setLogFunction([this](std::string_view line) { _log.emplace_back(line); });
    _engine->setErrorHandler([this](const String& message, const String&) { _errors.push_back(message); });
}

EngineTest::~EngineTest() {
    // Ending the engine first lets errors from its shutdown still reach the list read below.
    endEngine();
    for (const String& error : _errors) ADD_FAILURE() << "unexpected error: " << error;
    if (!HasFailure()) return;
    for (const String& line : _log) consoleLine("log: " + line);
}

void EngineTest::step(int frames) {
    for (int i = 0; i < frames; ++i) _engine->step(GAME_RENDER_INTERVAL);
}

void EngineTest::wait(double seconds) {
    step(framesOf(seconds));
}

void EngineTest::send(Input input) {
    _engine->inject(std::move(input));
    step();
}

void EngineTest::press(Point at, int finger) {
    send(TouchInput{Phase::Began, at, finger});
}

void EngineTest::move(Point to, int finger) {
    send(TouchInput{Phase::Moved, to, finger});
}

void EngineTest::release(Point at, int finger) {
    send(TouchInput{Phase::Ended, at, finger});
}

void EngineTest::tap(Point at) {
    press(at);
    release(at);
}

void EngineTest::tap(Borrowed<Node> node) {
    tap(node->worldBox().centre());
}

void EngineTest::drag(Point from, Point to, double seconds) {
    const int frames = std::max(1, framesOf(seconds));
    press(from);
    // Each place is worked out from the start, so no rounding adds up: 0 to 100 in 4 frames gives
    // 25, 50, 75, 100.
    for (int i = 1; i <= frames; ++i) move(from + (to - from) * i / frames);
    release(to);
}

std::vector<String> EngineTest::takeLog() {
    return std::exchange(_log, {});
}

std::vector<String> EngineTest::takeErrors() {
    return std::exchange(_errors, {});
}

}  // namespace ovri
