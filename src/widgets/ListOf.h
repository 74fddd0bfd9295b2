#pragma once

#include "engine/fields.h"
#include "widgets/UIListView.h"

namespace ovri {

/// By which the player's finger knows an entry, whatever else changes in it: its first field. An overload beside the
/// struct or its cell may name another. Where the rows change places, an entry without FIELDS needs one.
template <class Entry>
Int64 keyOf(const Entry& entry) {
    if constexpr (std::convertible_to<Entry, Int64>) return entry;
    if constexpr (Record<Entry>)
        return entry.withFields([](const auto& first, const auto&...) { return keyOf(first); });
    return 0;
}

/// Makes a cell of a list. The function takes nothing, or the index of the cell's first entry, from 1, and whether a
/// reload asks for it rather than scrolling.
template <class Cell>
class CellMaker {
public:
    CellMaker() {
        if constexpr (std::default_initializable<Cell>) _function = [](int, bool) { return make<Cell>(); };
    }
    template <std::invocable Function>
    CellMaker(Function function) : _function([function](int, bool) { return function(); }) {}
    template <std::invocable<int, bool> Function>
    CellMaker(Function function) : _function(std::move(function)) {}

    Ref<Cell> operator()(int index, bool isReload) const { return _function(index, isReload); }

private:
    std::function<Ref<Cell>(int, bool)> _function;
};

/// What a list and a grid share: where their entries come from, and how cells are made and filled.
template <std::derived_from<Node> Cell, class Entry>
class ViewOf : public UIListView {
public:
    /// Asked at each reload. The view keeps the answer, so the model may change at any time.
    std::function<std::vector<Entry>()> source;
    /// Must set all that the cell shows: it may have shown another entry before. Cell::show(entry) unless set.
    std::function<void(Cell&, const Entry&)> fill;
    /// Needed only for cells that take arguments.
    CellMaker<Cell> makeCell;

    ViewOf& reload(Keep keep = Keep::Nothing) override {
        _entries = source();
        UIListView::reload(keep);
        return *this;
    }

    const std::vector<Entry>& entries() const { return _entries; }

protected:
    explicit ViewOf(const Options& options) : UIListView(options) {
        if constexpr (requires(Cell & cell, const Entry& entry) { cell.show(entry); }) {
            fill = [](Cell& cell, const Entry& entry) { cell.show(entry); };
        }
    }

private:
    std::vector<Entry> _entries;
};

/// The list of most screens: one Cell for each Entry. It makes only the cells in sight, fills them again as they come
/// round, and disposes them when it goes. A cell with a constant GAP brings its own gap.
///
///     _list = put<ListOf<MailRow, Mail>>(body(), {.empty = getLang("mail_none")});
///     _list->source = [] { return the<MailManager>().received(); };
///     _list->reload(Keep::Place);
template <std::derived_from<Node> Cell, class Entry>
class ListOf : public ViewOf<Cell, Entry> {
public:
    explicit ListOf(const UIListView::Options& options) : ViewOf<Cell, Entry>(withGap(options)) {
        this->setDelegate({.count = [this] { return static_cast<int>(this->entries().size()); },
                           .cell = [this](int index, bool isReload) { return rowAt(index, isReload); }});
    }

    /// Which entry a cell shows, from 1. It holds inside `fill` already.
    int indexOf(const Cell& cell) const { return static_cast<const UIListItem&>(*cell.parent()).index(); }

private:
    static UIListView::Options withGap(UIListView::Options options) {
        if constexpr (requires { Cell::GAP; }) {
            if (options.gap == 0) options.gap = Cell::GAP;
        }
        return options;
    }

    Ref<UIListItem> rowAt(int index, bool isReload) {
        return this->filledRow(
            index, keyOf(this->entries()[index - 1]), [&] { return this->makeCell(index, isReload); },
            [&](Node& cell) { this->fill(static_cast<Cell&>(cell), this->entries()[index - 1]); });
    }
};

}  // namespace ovri
