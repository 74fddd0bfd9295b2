#pragma once

#include <optional>
#include <string_view>
#include <type_traits>

#include "engine/json.h"
#include "engine/types.h"

namespace ovri {

class Owner;
struct Subscription;

/// Named priorities of listeners; higher ones hear first, and any other number will do too.
namespace EventLevel {
inline constexpr int MIN_LEVEL = 0, LOW_LEVEL = 1, NORMAL_LEVEL = 2, HIGH_LEVEL = 3, MAX_LEVEL = 4;
}

/// What is listened to: a name, perhaps followed by the id of one thing, or the opcode of a message.
/// A name and an opcode never meet; {"BATTLE_PASS", 7} and {"BATTLE_PASS7"} are the same event.
struct EventKey {
    std::string_view name;
    std::optional<Int64> id;
    UInt16 opcode = 0;  // only without a name
};

/// A named event that carries a `Data`, which is a plain value or a struct with FIELDS.
template <class Data = void>
struct Event : EventKey {
    constexpr explicit Event(std::string_view eventName, std::optional<Int64> eventId = {})
        : EventKey{eventName, eventId} {}

    /// The same event for one stage, page or chapter.
    constexpr Event of(Int64 thing) const { return Event(name, thing); }
};

/// A struct with the line MESSAGE(opcode, fields...).
template <class T>
concept Message = requires {
    UInt16{T::opcode};
};

/// What a listener is handed: the data itself, or JSON from those who know an event only by its name.
struct EventData {
    void* value = nullptr;
    std::string_view json;
};

/// The one event bus. Listeners hear by falling priority, equal ones in the order in which they came.
/// A dispatch skips listeners that have gone and misses new ones; an error ends it and goes on to the caller.
class EventManager {
public:
    using Listener = std::function<void(const EventData&)>;

    EventManager();
    ~EventManager();

    /// A target listens to an event once: a second registration is ignored and logged.
    void addEventListener(const EventKey& key, Owner& target, Listener listener, int priority = EventLevel::LOW_LEVEL);
    void removeEventListener(const EventKey& key, Owner& target);
    bool hasEventListener(const EventKey& key, const Owner& target) const;

    void dispatchEvent(const EventKey& key, const EventData& data = {});

    /// `message` points to the struct that belongs to the opcode; all listeners share it.
    void dispatchMessage(UInt16 opcode, void* message) { dispatchEvent({.opcode = opcode}, {.value = message}); }

    void removeAllListeners();

private:
    friend struct Subscription;
    struct Channel;
    struct Channels;

    Subscription* subscriptionOf(const EventKey& key, const Owner& target) const;

    std::unique_ptr<Channels> _channels;
};

EventManager& events();

inline void dispatchEvent(const Event<>& event) {
    events().dispatchEvent(event);
}

template <class Data>
void dispatchEvent(const Event<Data>& event, std::type_identity_t<Data> data) {
    events().dispatchEvent(event, {.value = &data});
}

}  // namespace ovri
