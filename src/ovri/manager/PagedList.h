#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "engine/loop.h"
#include "ovri/util/sortBy.h"

namespace ovri {

/// A list that the server hands out in pages, which count from 1. It is a value, for a manager's state.
///
///     if (const auto page = _state.ranks.askNext()) request(RankReq{.page = *page});
///     _state.ranks.take(reply.page, reply.list, &RankData::roleId);
template <class Entry>
class PagedList {
public:
    static constexpr double PATIENCE = 6;  // seconds; a page that was refused can then be asked for again

    /// With a cap, no more is offered once the list is that long.
    explicit PagedList(std::size_t pageSize, std::optional<std::size_t> cap = {}) : _pageSize(pageSize), _cap(cap) {}
    PagedList() = default;

    const std::vector<Entry>& entries() const { return _entries; }
    /// 0 before the first.
    int lastPage() const { return _lastPage; }
    /// Whether a further page may follow those that have come.
    bool hasMore() const { return _more; }

    /// The page to ask for; none at the end of the list, and while a page is on its way.
    std::optional<int> askNext() {
        if ((_lastPage > 0 && !_more) || (_askedAt && now() - *_askedAt < PATIENCE)) return {};
        _askedAt = now();
        return _lastPage + 1;
    }

    /// Page 1 replaces all, the next page is appended, and any other is dropped: false.
    bool take(int page, const std::vector<Entry>& entries) {
        return takeThose(page, entries, [](const Entry&) { return true; });
    }

    /// The same for entries that move between pages while the player reads: those whose key is known are left out.
    template <class Key>
    bool take(int page, const std::vector<Entry>& entries, Key key) {
        return takeThose(page, entries, [&](const Entry& entry) {
            return std::ranges::find(_entries, std::invoke(key, entry), key) == _entries.end();
        });
    }

    /// Puts news that the server has pushed in front. Of a list that is just one page the oldest entry goes for it.
    void prepend(Entry entry) {
        if (_entries.size() == _pageSize && !_more) _entries.pop_back();
        _entries.insert(_entries.begin(), std::move(entry));
    }

    /// Puts all that have come in another order.
    template <class... Keys>
    void sort(const Keys&... keys) {
        sortBy(_entries, keys...);
    }

    void clear() { *this = PagedList(_pageSize, _cap); }

private:
    bool takeThose(int page, const std::vector<Entry>& entries, const auto& isNew) {
        if (page != 1 && page != _lastPage + 1) return false;
        if (page == 1) _entries.clear();
        for (const Entry& entry : entries) {
            if (!full() && isNew(entry)) _entries.push_back(entry);
        }
        _lastPage = page;
        _more = entries.size() >= _pageSize && !full();
        _askedAt.reset();
        return true;
    }

    bool full() const { return _cap && _entries.size() >= *_cap; }

    std::size_t _pageSize = 20;
    std::optional<std::size_t> _cap;
    std::vector<Entry> _entries;
    int _lastPage = 0;
    bool _more = false;
    std::optional<double> _askedAt;
};

}  // namespace ovri
