/*
 * Keeps the engine's clocks and runs what is due: pollers, results of background work and
 * scheduled calls, in that order. beginFrame advances the scaled time that report compares with
 * the due times, so a frame's time must be added before its report. Callbacks run guarded, so one
 * that throws does not keep the others from their turn. With a manual clock, time moves only by
 * what is passed in, and settle can wait for outstanding work. Date and localTime convert between
 * seconds and local calendar fields.
 */
#include "engine/loop.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <random>

#include "engine/log.h"
#include "engine/roster.h"
#include "engine/workers.h"

namespace ovri {
namespace {

using namespace std::chrono_literals;

constexpr int AVERAGED_FRAMES = 60;
constexpr auto SETTLE_LIMIT = 5s;
constexpr auto SETTLE_PAUSE = 100us;
constexpr int TM_FIRST_YEAR = 1900;
/// The end of the year 9999; times from servers may be anything.
constexpr double LAST_TIME = 253402214400;

struct ScheduledCall {
    double due;
    Callback function;
};

double wallTime() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::tm calendarAt(double time) {
    // clamp would let NaN through, and converting that to an integer is undefined.
    const double sane = std::isnan(time) ? 0 : std::clamp(time, -LAST_TIME, LAST_TIME);
    // Rounds down before 1970 as well: -0.5 becomes -1, where a plain conversion would give 0.
    const auto seconds = static_cast<std::time_t>(std::floor(sane));
    std::tm fields{};
    localtime_r(&seconds, &fields);
    return fields;
}

}  // namespace

struct Poller::Entry {
    Poller* poller;  // null once it has gone
};

Poller::Poller() : _entry(std::make_shared<Entry>(Entry{this})) {
    loop().addPoller(_entry);
}

Poller::~Poller() {
    // The loop may still hold the entry; seeing null, its next round lets go of it.
    _entry->poller = nullptr;
}

struct Loop::Work {
    Roster<Poller::Entry> pollers;
    Roster<ScheduledCall> scheduled;
    Workers workers;
    std::mt19937_64 generator;

    bool underWay() {
        bool busy = workers.busy();
        // Asking moves a poller on, so all of them are asked.
        pollers.round([&busy](Poller::Entry& entry) {
            // `|=` does not short-circuit, so a poller is asked even when something is already
            // busy.
            if (entry.poller) guarded([&] { busy |= entry.poller->underWay(); });
            return entry.poller != nullptr;
        });
        return busy;
    }
};

Loop::Loop(std::optional<double> manualClock) : _manualStart(manualClock), _work(std::make_unique<Work>()) {
    sampleClock(0);
    // With a manual clock the generator keeps its default seed, so each run draws the same numbers
    // until seed is called.
    if (!manualClock) seed(std::random_device()());
}

// Stands here because unique_ptr needs the complete Work to destroy it.
Loop::~Loop() = default;

void Loop::setFrameTime(double seconds) {
    if (seconds > 0 && std::isfinite(seconds)) _frameTime = seconds;
}

void Loop::setTimeScale(double factor) {
    // Zero is allowed and halts the scaled time, and with it the scheduled calls that wait for the
    // clock.
    if (factor >= 0 && std::isfinite(factor)) _timeScale = factor;
}

void Loop::schedule(double seconds, Callback function) {
    // Due in scaled time: at a time scale of 0.5, a call in 2 seconds comes after 4 real ones.
    _work->scheduled.add(std::make_shared<ScheduledCall>(ScheduledCall{_elapsed + seconds, std::move(function)}));
}

void Loop::inBackground(Callback work, Callback done) {
    _work->workers.add(std::move(work), std::move(done));
}

int Loop::random(int low, int high) {
    // Both ends can be drawn. The distribution requires low <= high, so an empty or reversed range
    // gives `low`.
    return high <= low ? low : std::uniform_int_distribution(low, high)(_work->generator);
}

double Loop::randomFraction() {
    return std::uniform_real_distribution()(_work->generator);
}

void Loop::seed(UInt64 value) {
    _work->generator.seed(value);
}

void Loop::addPoller(Ref<Poller::Entry> entry) {
    _work->pollers.add(std::move(entry));
}

void Loop::settle() {
    if (!_manualStart) return;
    // One limit covers both the workers and the pollers, so work that never ends cannot hold the
    // caller here through endless polling.
    const auto limit = std::chrono::steady_clock::now() + SETTLE_LIMIT;
    _work->workers.await(limit);
    while (_work->underWay() && std::chrono::steady_clock::now() < limit) std::this_thread::sleep_for(SETTLE_PAUSE);
}

void Loop::sampleClock(double passed) {
    _manualPassed += passed;
    // A manual start of 100 and steps of 0.5 and 0.25 give 100.75; otherwise the system clock is
    // read anew and `passed` has no effect on it.
    _now = _manualStart ? *_manualStart + _manualPassed : wallTime();
}

void Loop::beginFrame(double passed) {
    _dt = passed * _timeScale;
    _elapsed += _dt;
    _windowTime += _dt;
    // Renewed on every 60th frame from the scaled time since the last renewal: 1.2 seconds give
    // 0.02.
    if (++_frame % AVERAGED_FRAMES == 0) _avgFrameTime = std::exchange(_windowTime, 0) / AVERAGED_FRAMES;
}

void Loop::report(Due due) {
    _work->pollers.round([](Poller::Entry& entry) {
        if (entry.poller) guarded([&] { entry.poller->poll(); });
        return entry.poller != nullptr;
    });
    _work->workers.report();
    _work->scheduled.round([&](ScheduledCall& call) {
        // True keeps the call for a later round. The tolerance lets rounding errors in the summed
        // time not delay a call by a frame; any other `due` runs all calls regardless of their
        // time.
        if (due == Due::ByTheClock && _elapsed + TIME_TOLERANCE < call.due) return true;
        guarded(call.function);
        return false;
    });
}

void Loop::shutDown() {
    _work->workers.shutDown();
    _work->scheduled.clear();
}

Date Date::at(double time) {
    const std::tm fields = calendarAt(time);
    // tm counts months and days of the year from 0 and years from 1900, so 1 January 2024 arrives
    // as 0, 0 and 124.
    return {.year = fields.tm_year + TM_FIRST_YEAR,
            .month = fields.tm_mon + 1,
            .day = fields.tm_mday,
            .hour = fields.tm_hour,
            .minute = fields.tm_min,
            .second = fields.tm_sec,
            .dayOfWeek = fields.tm_wday,
            .dayOfYear = fields.tm_yday + 1};
}

double Date::toSeconds() const {
    std::tm fields{.tm_sec = second,
                   .tm_min = minute,
                   .tm_hour = hour,
                   .tm_mday = day,
                   .tm_mon = month - 1,
                   .tm_year = year - TM_FIRST_YEAR,
                   .tm_isdst = -1};
    // mktime carries over fields out of range, so 32 January becomes 1 February. The -1 above
    // leaves it to the time zone's rules whether summer time applies; dayOfWeek and dayOfYear are
    // not used.
    return static_cast<double>(std::mktime(&fields));
}

String localTime(std::string_view format, double time) {
    constexpr std::size_t LONGEST_SIGN = 32;
    const std::tm fields = calendarAt(time);
    String text(format.size() * LONGEST_SIGN + 1, '\0');
    // strftime returns the length without the terminating zero, or 0 if the text does not fit,
    // which leaves it empty. "%H:%M" gets 161 characters of room and shrinks to 5.
    text.resize(std::strftime(text.data(), text.size(), String(format).c_str(), &fields));
    return text;
}

}  // namespace ovri
