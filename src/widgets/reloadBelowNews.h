#pragma once

#include "widgets/ListOf.h"

namespace ovri {

/// Reloads a list whose news come in front. At its top one sees them; who reads further down keeps his rows in sight.
/// The rows must be equally long, and `key` tells entries apart.
template <class Cell, class Entry, class Key>
void reloadBelowNews(ListOf<Cell, Entry>& list, Key key) {
    const std::vector<Entry> known = list.entries();
    const bool readsOn = list.getScrollNode()->y() - list.getViewRect().top() >= 1;
    list.reload(Keep::Place);
    if (known.empty() || !readsOn) return;

    const auto& entries = list.entries();
    const auto first = std::ranges::find(entries, std::invoke(key, known.front()), key);
    if (first == entries.begin() || first == entries.end()) return;
    list.scrollBy({0, static_cast<double>(first - entries.begin()) * list.getItem(1)->height()});
    list.reload(Keep::Place);  // holds the place to the list's length
}

}  // namespace ovri
