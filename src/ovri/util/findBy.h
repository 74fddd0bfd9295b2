#pragma once

#include <functional>
#include <ranges>

namespace ovri {

/// The first item whose key has that value, or an empty pointer. As in sortBy(), a key is a member or a function:
/// `if (auto* ship = findBy(ships, &ShipData::index, berth))`.
template <std::ranges::borrowed_range Range, class Key, class Value>
auto findBy(Range&& items, const Key& key, const Value& value) -> decltype(&*std::begin(items)) {
    for (auto& item : items) {
        if (std::invoke(key, item) == value) return &item;
    }
    return nullptr;
}

/// What a map holds under that key, or an empty pointer.
template <class Map, class Key>
auto* findIn(Map& map, const Key& key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace ovri
