#pragma once

#include <vector>

#include "engine/types.h"

namespace ovri {

/// Those who take a turn in every frame: timers, actions, pollers. A turn may add and end any of them. The new ones
/// wait for the next round; the ended ones stay in memory until the round is over, since one of them may be running.
template <class T>
class Roster {
public:
    void add(Ref<T> entry) { _entries.push_back(std::move(entry)); }
    /// During a round, those already dropped are null.
    const std::vector<Ref<T>>& entries() const { return _entries; }

    /// Offers everybody a turn, in the order of adding, and drops those for whom it answers false.
    /// Rounds do not nest, and `turn` does not throw.
    template <class Turn>
    void round(Turn turn) {
        std::vector<Ref<T>> dropped;  // their destructors may add, so they run last
        for (std::size_t i = 0, count = _entries.size(); i < count; ++i) {
            if (!turn(*_entries[i])) dropped.push_back(std::move(_entries[i]));
        }
        if (!dropped.empty()) std::erase(_entries, nullptr);
    }

    /// Not during a round.
    void clear() {
        std::vector<Ref<T>> dropped;
        dropped.swap(_entries);
    }

private:
    std::vector<Ref<T>> _entries;
};

}  // namespace ovri
