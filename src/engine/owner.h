#pragma once

#include <concepts>
#include <initializer_list>
#include <optional>
#include <string_view>
#include <utility>

#include "engine/events.h"
#include "engine/types.h"

namespace ovri {

/// What a timer's function may ask for.
struct Tick {
    double dt = 0;  // of the frame; 0 in a call from inside the add
    int count = 0;  // calls so far, this one included
};

struct TimerOptions {
    int count = 0;                // calls before the timer ends; 0 is endless
    std::optional<double> delay;  // before the first call: the interval unless given; exactly 0 calls inside the add
};

/// The base of whatever can be called back: nodes, screens, managers. Listeners, timers and bound functions belong to
/// their owner and end with it, so no callback ever reaches an object that is gone.
class Owner {
public:
    Owner();
    virtual ~Owner();
    Owner(const Owner&) = delete;
    Owner& operator=(const Owner&) = delete;

    /// Ends all listeners, timers and bindings. The object itself stays valid, but takes no new ones.
    virtual void dispose();
    bool isDisposed() const { return _disposed; }

    /// "1_1", "1_2", ...: never handed out twice by one engine, and kept for life.
    String getGuid() const;

    /// Wraps `function` so that it does nothing once this owner is disposed or dead.
    /// For every function that is stored outside the object itself. A result is then the default of its type.
    template <class Function>
    auto bind(Function function) {
        // The written result lets a handler see which arguments the function takes.
        return [life = life(), function = std::move(function)]<class... Arguments>(
                   Arguments&&... arguments) mutable -> std::decay_t<std::invoke_result_t<Function&, Arguments...>> {
            if (life.expired()) return std::decay_t<std::invoke_result_t<Function&, Arguments...>>();
            return function(std::forward<Arguments>(arguments)...);
        };
    }

    /// Listens to a message from a server. The function takes the message, or nothing.
    template <Message M, class Function>
    void addEvent(Function function, std::optional<int> priority = {}) {
        listen({.opcode = M::opcode}, priority, [function](const EventData& data) mutable {
            callWithOrWithout(function, *static_cast<M*>(data.value));
        });
    }

    /// Listens to a named event. The function takes the event's data, or nothing.
    template <class Data, class Function>
    void addEvent(const Event<Data>& event, Function function, std::optional<int> priority = {}) {
        listen(event, priority, [function](const EventData& data) mutable {
            if constexpr (std::invocable<Function&>) {
                function();
            } else if (data.value) {
                function(*static_cast<const Data*>(data.value));
            } else if (Data parsed{}; data.json.empty() || readJson(data.json, parsed)) {
                function(std::as_const(parsed));
            }
        });
    }

    /// One function for several events, whatever they carry.
    void addEvent(std::initializer_list<EventKey> keys, const Callback& function, std::optional<int> priority = {});

    void removeEvent(const EventKey& key);
    template <Message M>
    void removeEvent() {
        removeEvent({.opcode = M::opcode});
    }
    void removeAllEvents();

    // Timers. Names belong to the owner; adding a name that runs changes nothing. A timer calls at most once a frame
    // and carries over the time it owes. The function takes a Tick, or nothing.

    /// Calls once. After exactly 0 seconds means inside this call; see nextFrame().
    template <class Function>
    void after(std::string_view name, double seconds, Function function) {
        every(name, seconds, {.count = 1, .delay = seconds}, std::move(function));
    }

    /// Calls once, in the next frame.
    template <class Function>
    void nextFrame(std::string_view name, Function function) {
        every(name, 0, {.count = 1}, std::move(function));
    }

    /// Like after(), but a running timer of that name is cancelled first.
    template <class Function>
    void rearm(std::string_view name, double seconds, Function function) {
        cancel(name);
        after(name, seconds, std::move(function));
    }

    /// Calls again and again; with an interval of 0 in every frame from the next one on.
    template <class Function>
    void every(std::string_view name, double interval, Function function) {
        every(name, interval, {}, std::move(function));
    }

    template <class Function>
    void every(std::string_view name, double interval, const TimerOptions& options, Function function) {
        addTimer(name, interval, options, [function](const Tick& tick) mutable { callWithOrWithout(function, tick); });
    }

    void cancel(std::string_view name);
    void cancelAllTimers();
    bool hasTimer(std::string_view name) const;

protected:
    /// The priority of listeners that name none.
    virtual int eventLevel() const { return EventLevel::NORMAL_LEVEL; }

    /// Takes a disposed object into use again. What was bound before stays cut.
    void revive() { _disposed = false; }

private:
    friend class EventManager;
    friend class Timers;
    friend struct Subscription;
    struct Belongings;

    template <class Function, class Argument>
    static void callWithOrWithout(Function& function, Argument& argument) {
        if constexpr (std::invocable<Function&, Argument&>) {
            function(argument);
        } else {
            function();
        }
    }

    Belongings& belongings() const;
    Weak<void> life();
    void listen(const EventKey& key, std::optional<int> priority, EventManager::Listener listener);
    void addTimer(std::string_view name, double interval, const TimerOptions& options,
                  std::function<void(const Tick&)> function);

    mutable std::unique_ptr<Belongings> _belongings;  // most nodes never need them
    bool _disposed = false;
};

/// The next unique id of the running engine.
String getOvriGuid();

/// Ends the timers of all owners, as a content update does. Scheduled calls go on.
void dropAllTimers();

/// The ownership behind make(): the last Ref silences the object at once, and the end of the frame frees it.
Ref<Owner> hold(Owner* made);

/// The only way to make nodes and screens. Their death is deferred, so a handler may drop its own object and plain
/// pointers taken in a frame stay valid to its end.
template <std::derived_from<Owner> T, class... Arguments>
Ref<T> make(Arguments&&... arguments) {
    // Each class shares the one kind of ownership: one of its own would double what it costs to compile a screen.
    T* const made = new T(std::forward<Arguments>(arguments)...);
    return Ref<T>(hold(made), made);
}

/// A parameter that takes an object or a Ref to it, for the time of the call.
template <class T>
class Borrowed {
public:
    Borrowed(T& object) : _object(&object) {}
    template <std::derived_from<T> Derived>
    Borrowed(const Ref<Derived>& object) : _object(object.get()) {}

    T& operator*() const { return *_object; }
    T* operator->() const { return _object; }

private:
    T* _object;
};

}  // namespace ovri
