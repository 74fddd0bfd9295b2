#pragma once

#include <concepts>
#include <functional>
#include <span>
#include <utility>
#include <vector>

#include "engine/loop.h"

namespace ovri {

/// A manager's records, by the field that `KEY` names, in the order in which they first came, each with the time of its
/// receipt. Screens keep keys and ask again: a pointer to a record holds only until the store changes.
///
///     KeyedStore<BuildInfo, &BuildInfo::id> buildings;
template <class Item, auto KEY>
class KeyedStore {
public:
    using Key = std::remove_cvref_t<std::invoke_result_t<decltype(KEY), const Item&>>;

    void replace(std::span<const Item> items) {
        KeyedStore fresh;  // the items may be this store's own
        fresh.merge(items);
        *this = std::move(fresh);
    }

    /// Takes the place of the record with its key, or joins at the end.
    void put(const Item& item) {
        const std::size_t at = position(std::invoke(KEY, item));
        if (at == _items.size()) {
            _items.push_back(item);
            _receivedAt.push_back(now());
        } else {
            _items[at] = item;
            _receivedAt[at] = now();
        }
    }

    /// Puts each record; one that `isGone` marks, say by a remaining time of 0, is removed instead.
    void merge(std::span<const Item> items, const std::function<bool(const Item&)>& isGone = {}) {
        for (const Item& item : items) {
            if (isGone && isGone(item)) {
                remove(std::invoke(KEY, item));
            } else {
                put(item);
            }
        }
    }

    /// An unknown key changes nothing.
    void remove(const Key& key) {
        const auto at = static_cast<std::ptrdiff_t>(position(key));
        if (at == std::ssize(_items)) return;
        _items.erase(_items.begin() + at);
        _receivedAt.erase(_receivedAt.begin() + at);
    }

    /// A whole number may be of any width, as the ids of tables are: one that no key could hold finds nothing.
    const Item* find(const auto& key) const {
        if constexpr (std::integral<Key>) {
            if (!std::in_range<Key>(key)) return nullptr;
        }
        const std::size_t at = position(key);
        return at < _items.size() ? &_items[at] : nullptr;
    }
    Item* find(const auto& key) { return const_cast<Item*>(std::as_const(*this).find(key)); }

    /// On the device's clock; 0 for an unknown key.
    double receivedAt(const Key& key) const {
        const std::size_t at = position(key);
        return at < _items.size() ? _receivedAt[at] : 0;
    }

    const std::vector<Item>& all() const { return _items; }

private:
    std::size_t position(const Key& key) const {
        std::size_t at = 0;
        while (at < _items.size() && std::invoke(KEY, _items[at]) != key) ++at;
        return at;
    }

    std::vector<Item> _items;
    std::vector<double> _receivedAt;
};

}  // namespace ovri
