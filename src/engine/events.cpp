/*
 * Delivers named and numbered events to the listeners of a channel, sorted by falling priority.
 * The channel's list shares ownership of each subscription, while the target keeps a bare pointer
 * to it, so Subscription::end() has to take it out of both. Dispatches walk the channel; questions
 * about one target search the target's own pointers.
 */
#include "engine/events.h"

#include <algorithm>
#include <span>
#include <unordered_map>

#include "engine/belongings.h"
#include "engine/log.h"

namespace ovri {
namespace {

// The transparent hash, together with std::equal_to<>, lets the map be searched by a string_view
// without building a String.
struct NameHash {
    using is_transparent = void;
    std::size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
};

String fullName(const EventKey& key) {
    return String(key.name) + (key.id ? std::to_string(*key.id) : "");
}

}  // namespace

/// The listeners of one event. A dispatch walks the list itself; whoever changes it meanwhile gets a copy, and the
/// walked one is kept until the last dispatch is over.
struct EventManager::Channel {
    using List = std::vector<Ref<Subscription>>;

    List listeners;
    std::vector<List> outdated;
    int dispatches = 0;
    // True while a dispatch may be walking `listeners` itself. It turns false once edit() has made
    // a copy, so further changes in the same dispatch need no other copy, until a nested dispatch
    // walks the new list.
    bool walked = false;

    List& edit() {
        // The walked list is moved, not copied, into `outdated`: its buffer stays in place, so
        // spans over it remain valid even when `outdated` grows.
        if (std::exchange(walked, false)) outdated.push_back(std::exchange(listeners, List(listeners)));
        return listeners;
    }

    void dispatch(const EventData& data) {
        const Walk walk(*this);
        for (const Ref<Subscription>& subscription : std::span(listeners)) {
            // A subscription that ended during this dispatch is still in the walked list, but has
            // lost its owner.
            if (subscription->owner) subscription->listener(data);
        }
    }

    // Each end() changes the list, so the last entry is looked up afresh every time.
    void endAll() {
        while (!listeners.empty()) listeners.back()->end();
    }

    struct Walk {
        explicit Walk(Channel& walking) : channel(walking) {
            ++channel.dispatches;
            channel.walked = true;
        }
        ~Walk() {
            // A listener may dispatch the same event again; the outer walk still needs the old
            // lists then. Being a destructor, this also runs when a listener throws.
            if (--channel.dispatches > 0) return;
            channel.walked = false;
            // `outdated` is already empty when the old lists die, so whatever their listeners held
            // may use the channel again.
            if (!channel.outdated.empty()) std::exchange(channel.outdated, {});
        }
        Channel& channel;
    };
};

/// A channel stays once it is made: there are only so many events, and dispatches in progress point to theirs.
struct EventManager::Channels {
    // Elements of an unordered_map keep their addresses when it grows, which the channel pointers
    // in subscriptions rely on.
    std::unordered_map<String, Channel, NameHash, std::equal_to<>> named;
    std::unordered_map<UInt16, Channel> numbered;

    Channel* find(const EventKey& key) {
        if (key.name.empty()) return findIn(numbered, key.opcode);
        return key.id ? findIn(named, fullName(key)) : findIn(named, key.name);
    }

    // Makes a missing channel, which find() does not.
    Channel& open(const EventKey& key) { return key.name.empty() ? numbered[key.opcode] : named[fullName(key)]; }

    static Channel* findIn(auto& channels, const auto& key) {
        const auto found = channels.find(key);
        return found == channels.end() ? nullptr : &found->second;
    }
};

// May run only once for a subscription, as the owner is null afterwards.
void Subscription::end() {
    std::erase(std::exchange(owner, nullptr)->_belongings->subscriptions, this);
    // The list must be fetched before the search, since edit() may put a copy in its place.
    auto& list = channel->edit();
    const auto place = std::ranges::find(list, this, &Ref<Subscription>::get);
    // What the listener holds may end other listeners as it dies, so the list is in order first.
    const Ref<Subscription> self = std::move(*place);
    list.erase(place);
}

EventManager::EventManager() : _channels(std::make_unique<Channels>()) {}

EventManager::~EventManager() {
    removeAllListeners();
}

void EventManager::addEventListener(const EventKey& key, Owner& target, Listener listener, int priority) {
    if (target.isDisposed()) return;
    if (hasEventListener(key, target)) {
        return logOnce("second listener ignored: " + (key.name.empty() ? std::to_string(key.opcode) : fullName(key)));
    }
    Channel& channel = _channels->open(key);
    auto added = std::make_shared<Subscription>(Subscription{std::move(listener), &target, &channel, priority});
    target.belongings().subscriptions.push_back(added.get());
    Channel::List& list = channel.edit();
    // Goes behind its equals: a new 1 among 3, 1, 1, 0 is placed just before the 0.
    list.insert(std::ranges::upper_bound(list, priority, std::greater(), &Subscription::priority), std::move(added));
}

void EventManager::removeEventListener(const EventKey& key, Owner& target) {
    if (Subscription* subscription = subscriptionOf(key, target)) subscription->end();
}

bool EventManager::hasEventListener(const EventKey& key, const Owner& target) const {
    return subscriptionOf(key, target) != nullptr;
}

void EventManager::dispatchEvent(const EventKey& key, const EventData& data) {
    if (Channel* channel = _channels->find(key)) channel->dispatch(data);
}

void EventManager::removeAllListeners() {
    for (auto& [name, channel] : _channels->named) channel.endAll();
    for (auto& [opcode, channel] : _channels->numbered) channel.endAll();
}

Subscription* EventManager::subscriptionOf(const EventKey& key, const Owner& target) const {
    if (!target._belongings) return nullptr;
    const auto& subscriptions = target._belongings->subscriptions;
    // An event without a channel gives null here, which matches no subscription.
    const auto found = std::ranges::find(subscriptions, _channels->find(key), &Subscription::channel);
    return found == subscriptions.end() ? nullptr : *found;
}

}  // namespace ovri
