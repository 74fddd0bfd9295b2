/*
 * Keeps what belongs to an owner in one block made on first use, and runs the frame timers. A
 * timer sits in the list of Timers, while the owner's block maps its name to a plain pointer.
 * Ending a timer clears its owner and that entry, and the round then reports it as finished.
 * Owners from hold() are silenced when the last Ref goes and freed later by freeDead().
 */
#include "engine/owner.h"

#include <limits>

#include "engine/belongings.h"
#include "engine/log.h"

namespace ovri {

Owner::Owner() = default;

Owner::~Owner() {
    Owner::dispose();
}

void Owner::dispose() {
    _disposed = true;
    if (!_belongings) return;
    // The life goes first, so bound functions are already inert while listeners and timers are
    // being ended.
    _belongings->life.reset();
    removeAllEvents();
    cancelAllTimers();
}

Owner::Belongings& Owner::belongings() const {
    if (!_belongings) _belongings = std::make_unique<Belongings>();
    return *_belongings;
}

String Owner::getGuid() const {
    String& guid = belongings().guid;
    if (guid.empty()) guid = getOvriGuid();
    return guid;
}

Weak<void> Owner::life() {
    Ref<void>& life = belongings().life;
    // After dispose() this stays empty, so whatever is bound then does nothing from the start.
    if (!life && !_disposed) life = std::make_shared<char>();
    return life;
}

void Owner::listen(const EventKey& key, std::optional<int> priority, EventManager::Listener listener) {
    events().addEventListener(key, *this, std::move(listener), priority.value_or(eventLevel()));
}

void Owner::addEvent(std::initializer_list<EventKey> keys, const Callback& function, std::optional<int> priority) {
    for (const EventKey& key : keys) listen(key, priority, [function](const EventData&) { function(); });
}

void Owner::removeEvent(const EventKey& key) {
    if (_belongings && !_belongings->subscriptions.empty()) events().removeEventListener(key, *this);
}

void Owner::removeAllEvents() {
    while (_belongings && !_belongings->subscriptions.empty()) _belongings->subscriptions.back()->end();
}

// The at-once test reads the option itself, not the filled-in delay: nextFrame() gives interval 0
// and no delay, so it still waits for a frame.
void Owner::addTimer(std::string_view name, double interval, const TimerOptions& options,
                     std::function<void(const Tick&)> function) {
    if (_disposed || hasTimer(name)) return;
    timers().add({.function = std::move(function),
                  .owner = this,
                  .interval = interval,
                  .delay = options.delay.value_or(interval),
                  .callLimit = options.count,
                  .name = String(name)},
                 options.delay == 0.0 ? Timers::FirstCall::AtOnce : Timers::FirstCall::Later);
}

void Owner::cancel(std::string_view name) {
    if (hasTimer(name)) Timers::end(*_belongings->timers.at(name));
}

void Owner::cancelAllTimers() {
    while (_belongings && !_belongings->timers.empty()) Timers::end(*_belongings->timers.begin()->second);
}

bool Owner::hasTimer(std::string_view name) const {
    return _belongings && _belongings->timers.contains(name);
}

void Timers::add(Timer timer, FirstCall first) {
    const auto added = std::make_shared<Timer>(std::move(timer));
    // Registered before a first call at once, so the function can already cancel its own timer by
    // name.
    added->owner->belongings().timers.emplace(added->name, added.get());
    _timers.add(added);
    if (first == FirstCall::AtOnce) call(*added, 0);
}

void Timers::advance(double dt) {
    _timers.round([dt](Timer& timer) {
        if (timer.owner && timer.comesDue(dt)) call(timer, dt);
        return timer.owner != nullptr;
    });
}

void Timers::call(Timer& timer, double dt) {
    // Ended before the call, so the function may start a new timer under the same name. A limit of
    // 0 does not match, as counting starts at 1.
    if (++timer.calls == timer.callLimit) end(timer);
    guarded([&] { timer.function({dt, timer.calls}); });
}

void Timers::end(Timer& timer) {
    if (timer.owner) std::exchange(timer.owner, nullptr)->_belongings->timers.erase(timer.name);
}

void Timers::endAll() {
    for (const Ref<Timer>& timer : _timers.entries()) {
        if (timer) end(*timer);
    }
}

void Timers::clear() {
    endAll();
    _timers.clear();
}

bool Timer::comesDue(double dt) {
    if (delay > 0) {
        // The pace counts from the first call, however late that comes.
        delay -= dt;
        if (delay > TIME_TOLERANCE) return false;
        delay = 0;
        return true;
    }
    time += dt;
    if (time + TIME_TOLERANCE < interval) return false;
    // Only one interval is taken off: with interval 1 and a frame of 2.5, 1.5 stays and the next
    // frame calls again.
    time -= interval;
    return true;
}

String Lifetimes::nextGuid() {
    // Number 0 gives 1_1, 4294967294 gives 1_4294967295, and 4294967295 gives 2_1.
    constexpr UInt64 LOW_VALUES = std::numeric_limits<UInt32>::max();
    const UInt64 number = _guids++;
    return std::to_string(number / LOW_VALUES + 1) + "_" + std::to_string(number % LOW_VALUES + 1);
}

bool Lifetimes::freeDead() {
    // The list is emptied before its objects die, so an owner buried by a destructor lands in the
    // fresh list and waits for another call.
    return !std::exchange(_dead, {}).empty();
}

String getOvriGuid() {
    if (!lifetimes()) throw Error("no engine is running");
    return lifetimes()->nextGuid();
}

void dropAllTimers() {
    timers().endAll();
}

void bury(Owner* dead) {
    std::unique_ptr<Owner> body(dead);
    body->Owner::dispose();
    // What outlives its engine has no frame to wait for.
    if (lifetimes()) lifetimes()->bury(std::move(body));
}

Ref<Owner> hold(Owner* made) {
    return Ref<Owner>(made, bury);
}

}  // namespace ovri
