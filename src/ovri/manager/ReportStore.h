#pragma once

#include <map>
#include <span>
#include <tuple>

#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {

/// A list of report briefs, and the whole reports that have been fetched for them, of one kind or several. `READ` is
/// the brief's field that is 0 while the report is unread.
///
///     ReportStore<ReportBrief, &ReportBrief::read, ReportFightInfo, ReportScoutInfo> reports;
template <class Brief, auto READ, class... Details>
class ReportStore {
public:
    const std::vector<Brief>& all() const { return _briefs; }
    Brief* find(Int64 id) { return findBy(_briefs, &Brief::id, id); }

    void replace(std::vector<Brief> briefs) { _briefs = std::move(briefs); }
    /// A brief whose id is known takes the place of the old one.
    void merge(std::span<const Brief> briefs) {
        for (const Brief& brief : briefs) {
            Brief* known = find(brief.id);
            (known ? *known : _briefs.emplace_back()) = brief;
        }
    }
    void removeIf(const auto& isGone) { std::erase_if(_briefs, isGone); }
    void sort(const auto&... keys) { sortBy(_briefs, keys...); }

    Int64 unread() const { return std::ranges::count(_briefs, 0, READ); }
    void markRead(Int64 id) {
        if (Brief* brief = find(id)) brief->*READ = 1;
    }
    void markAllRead() {
        for (Brief& brief : _briefs) brief.*READ = 1;
    }

    /// It stays when its brief goes.
    template <class Detail>
    void keep(const Detail& detail) {
        std::get<ById<Detail>>(_details)[detail.id] = detail;
    }
    template <class Detail>
    const Detail* detail(Int64 id) const {
        return findIn(std::get<ById<Detail>>(_details), id);
    }

private:
    template <class Detail>
    using ById = std::map<Int64, Detail>;

    std::vector<Brief> _briefs;
    std::tuple<ById<Details>...> _details;
};

}  // namespace ovri
