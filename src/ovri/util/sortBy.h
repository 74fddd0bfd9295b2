#pragma once

#include <algorithm>
#include <functional>

namespace ovri {

/// Turns a key of sortBy() round.
template <class Key>
struct Descending {
    Key key;
};

template <class Key>
Descending<Key> descending(Key key) {
    return {key};
}

template <class Key, class Item>
bool comesBefore(const Key& key, const Item& a, const Item& b) {
    return std::invoke(key, a) < std::invoke(key, b);
}

template <class Key, class Item>
bool comesBefore(const Descending<Key>& reversed, const Item& a, const Item& b) {
    return comesBefore(reversed.key, b, a);
}

/// Sorts by the first key, equal items by the next, and so on. Items that are equal in all keep their order, so rows
/// never jump. A key is a member or a function: `sortBy(generals, descending(&General::level), &General::id)`.
template <class Range, class... Keys>
void sortBy(Range& items, const Keys&... keys) {
    std::stable_sort(std::begin(items), std::end(items), [&](const auto& a, const auto& b) {
        bool before = false;
        (void)(((before = comesBefore(keys, a, b)) || comesBefore(keys, b, a)) || ...);
        return before;
    });
}

}  // namespace ovri
