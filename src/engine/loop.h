#pragma once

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
};

/// The frame clock, and all that happens later: scheduled calls, work on other threads, the freeing of the dead.
class Loop {
public:
    /// Wall time in seconds since 1970, equal for the whole frame.
    double now() const;
    /// The time that this frame moves the game on.
    double dt() const;
    /// The sum of all dt so far.
    double elapsed() const;
    UInt64 frame() const;

    /// Averages over the last completed 60 frames.
    double getAvgFrameTime() const;
    double getAvgFrameRate() const;

    /// These two change the pace and dt, never now().
    void setFrameTime(double seconds);
    double frameTime() const;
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
