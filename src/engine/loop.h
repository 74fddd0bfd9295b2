#pragma once

#include <optional>
#include <string_view>

#include "engine/types.h"

namespace ovri {

inline constexpr int GAME_FRAME_RATE = 30;
inline constexpr double GAME_RENDER_INTERVAL = 1.0 / GAME_FRAME_RATE;

/// Something that waits for the outside, such as a socket. The loop polls it once a frame for as long as it lives.
class Poller {
public:
    Poller();
    virtual ~Poller();
    Poller(const Poller&) = delete;
    Poller& operator=(const Poller&) = delete;

    /// Reports what has arrived. It may make and end pollers, this one included.
    virtual void poll() = 0;

    /// Moves the work on without calling anybody back, and tells whether more is about to arrive.
    /// A manual clock waits for that, so a script sees the same frames on every machine.
    virtual bool underWay() { return false; }

private:
    friend class Loop;
    struct Entry;
    Ref<Entry> _entry;
};

/// The frame clock, and all that happens later: scheduled calls, pollers, work on other threads.
class Loop {
public:
    /// With a manual clock, time starts at that moment and moves only with the frames.
    explicit Loop(std::optional<double> manualClock);
    ~Loop();

    /// Wall time in seconds since 1970, equal for the whole frame.
    double now() const { return _now; }
    /// The time that this frame moves the game on.
    double dt() const { return _dt; }
    /// The sum of all dt so far.
    double elapsed() const { return _elapsed; }
    UInt64 frame() const { return _frame; }

    /// Averages over the last completed 60 frames.
    double getAvgFrameTime() const { return _avgFrameTime; }
    double getAvgFrameRate() const { return _avgFrameTime > 0 ? 1 / _avgFrameTime : 0; }

    /// These two change the pace and dt, never now().
    void setFrameTime(double seconds);
    double frameTime() const { return _frameTime; }
    void setTimeScale(double factor);

    /// Calls `function` once, among the sockets. Unlike a timer it has no name and no owner.
    void schedule(double seconds, Callback function);

    /// Runs `work` on another thread, then `done` on this one, also when `work` threw.
    void inBackground(Callback work, Callback done);

    /// A whole number from `low` to `high`, both included.
    int random(int low, int high);
    /// From 0 up to, not including, 1.
    double randomFraction();
    void seed(UInt64 value);

private:
    friend class Engine;
    friend class Poller;
    struct Work;
    enum class Due { ByTheClock, Everything };

    void addPoller(Ref<Poller::Entry> entry);
    /// With a manual clock: waits until nothing is under way outside.
    void settle();
    void sampleClock(double passed);
    void beginFrame(double passed);
    /// Lets pollers, finished background work and scheduled calls report.
    void report(Due due);
    /// Waits for the background work that has begun, and forgets all that would still be called.
    void shutDown();

    std::optional<double> _manualStart;
    double _manualPassed = 0;  // apart from the start, which is too large to add small steps to exactly
    double _now = 0;
    double _dt = 0;
    double _elapsed = 0;
    UInt64 _frame = 0;
    double _frameTime = GAME_RENDER_INTERVAL;
    double _timeScale = 1;
    double _avgFrameTime = GAME_RENDER_INTERVAL;
    double _windowTime = 0;
    std::unique_ptr<Work> _work;
};

Loop& loop();

inline double now() {
    return loop().now();
}

/// A moment on the local calendar.
struct Date {
    int year = 1970;
    int month = 1;  // 1 to 12
    int day = 1;    // 1 to 31
    int hour = 0;
    int minute = 0;
    int second = 0;
    int dayOfWeek = 4;  // 0 is Sunday
    int dayOfYear = 1;  // 1 to 366

    static Date at(double time);
    /// Seconds since 1970; fields beyond their range carry over, and the last two are not read.
    double toSeconds() const;
};

/// Formats a time with the signs of strftime; the format may hold Chinese letters.
String localTime(std::string_view format, double time);

}  // namespace ovri
