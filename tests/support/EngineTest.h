#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/app.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/node.h"
#include "tests/support/TempFolder.h"
#include "tests/support/matchers.h"

namespace ovri {

/// A running engine without a window: its clock is in the test's hand, it reads the shipped content and writes to a
/// folder of its own. An error that the test does not take with takeErrors() fails it.
class EngineTest : public testing::Test {
protected:
    /// Sunday, 15 June 2025, 12:00:00 UTC.
    static constexpr double START_TIME = 1749988800;

    /// The clock and the writable path are filled in unless given.
    explicit EngineTest(Engine::Options options = {});
    ~EngineTest() override;

    void step(int frames = 1);
    /// Runs frames until that much time has passed. It hides the action of this name, which is ovri::wait here.
    void wait(double seconds);

    // Each of these runs one frame.
    void press(Point at, int finger = 0);
    void move(Point to, int finger = 0);
    void release(Point at, int finger = 0);
    void send(Input input);

    void tap(Point at);
    /// In the middle of its world box.
    void tap(Borrowed<Node> node);
    /// Presses, moves evenly in every frame, and releases.
    void drag(Point from, Point to, double seconds = 0.2);

    /// The lines and the messages of errors since the last time.
    std::vector<String> takeLog();
    std::vector<String> takeErrors();

    Node& scene() { return engine().scene(); }
    /// Ends the engine ahead of the test, to see what outlives it.
    void endEngine() { _engine.reset(); }

private:
    TempFolder _folder;
    std::vector<String> _log;
    std::vector<String> _errors;
    std::optional<Engine> _engine;
};

}  // namespace ovri
