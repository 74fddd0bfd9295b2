#pragma once

#include <map>
#include <vector>

#include "engine/owner.h"
#include "engine/roster.h"

// What stands behind Owner. Only the engine includes this.

namespace ovri {

/// One listener on one bus. The bus holds it; its owner knows it until either of them ends it.
struct Subscription {
    EventManager::Listener listener;
    Owner* owner;  // null once ended
    EventManager::Channel* channel;
    int priority;

    /// May free this object.
    void end();
};

struct Timer {
    std::function<void(const Tick&)> function;
    Owner* owner;  // null once ended
    double interval;
    double delay;
    double time = 0;  // towards the next call
    int calls = 0;
    int callLimit;
    String name;

    /// Lets time pass; true if that calls for a call.
    bool comesDue(double dt);
};

struct Owner::Belongings {
    Ref<void> life;  // bound functions watch it
    std::vector<Subscription*> subscriptions;
    std::map<std::string_view, Timer*> timers;  // the keys point into the timers
    String guid;
};

/// The named timers of all owners.
class Timers {
public:
    enum class FirstCall { Later, AtOnce };

    ~Timers() { clear(); }

    void add(Timer timer, FirstCall first);
    void advance(double dt);
    static void end(Timer& timer);
    void endAll();
    /// Also lets go of their functions. Not from inside one.
    void clear();

private:
    static void call(Timer& timer, double dt);

    Roster<Timer> _timers;
};

/// Hands out the ids of owners, and keeps the dead ones until the end of the frame.
class Lifetimes {
public:
    String nextGuid();

    void bury(std::unique_ptr<Owner> dead) {
        if (!_closed) _dead.push_back(std::move(dead));
    }
    /// No frame will end any more: from now on the dead are freed at once.
    void close() { _closed = true; }
    /// Frees those who are dead now, which may leave more. False if there were none.
    bool freeDead();

private:
    UInt64 _guids = 0;
    bool _closed = false;
    std::vector<std::unique_ptr<Owner>> _dead;
};

/// The deleter of whatever make() has made.
void bury(Owner* dead);

Timers& timers();
/// Null without a running engine.
Lifetimes* lifetimes();

}  // namespace ovri
