#pragma once

#include "widgets/UIListView.h"

namespace ovri {

/// The list of most screens: one Cell for each Entry. It makes only the cells in sight, fills them again as they come
/// round, and disposes them when it goes.
///
///     _list = put<ListOf<MailRow, Mail>>(root, {.gap = 6, .y = 90, .width = 640, .height = 700});
///     _list->source = [] { return the<MailManager>().received(); };
///     _list->fill = [](MailRow& row, const Mail& mail) { row.show(mail); };
///     _list->reload(Keep::Place);
template <std::derived_from<Node> Cell, class Entry>
class ListOf : public UIListView {
public:
    /// Asked at each reload. The list keeps the answer, so the model may change at any time.
    std::function<std::vector<Entry>()> source;
    /// Must set all that the cell shows: it may have shown another entry before.
    std::function<void(Cell&, const Entry&)> fill;
    /// Needed only for cells that take arguments.
    std::function<Ref<Cell>()> makeCell;

    explicit ListOf(const Options& options) : UIListView(options) {
        if constexpr (std::default_initializable<Cell>) makeCell = [] { return make<Cell>(); };
        setDelegate({.count = [this] { return static_cast<int>(_entries.size()); },
                     .cell =
                         [this](int index, bool) {
                             return filledRow(index, makeCell, [this, index](Node& cell) {
                                 fill(static_cast<Cell&>(cell), _entries[index - 1]);
                             });
                         }});
    }

    ListOf& reload(Keep keep = Keep::Nothing) override {
        _entries = source();
        UIListView::reload(keep);
        return *this;
    }

    const std::vector<Entry>& entries() const { return _entries; }
    /// Which entry a cell shows, from 1. It holds inside `fill` already.
    int indexOf(const Cell& cell) const { return static_cast<const UIListItem&>(*cell.parent()).index(); }

private:
    std::vector<Entry> _entries;
};

}  // namespace ovri
