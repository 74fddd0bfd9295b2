#pragma once

#include "widgets/UIListItem.h"

namespace ovri {

/// What a reload keeps of the scroll position.
enum class Keep { Nothing, Place };

/// Whether the rows close a gap at once or slide.
enum class Shift { AtOnce, Animated };

/// Gives a list its rows as they come into sight. Indices count from 1.
struct ListDelegate {
    std::function<int()> count;
    /// A row from dequeueItem(), else from newItem(), filled and with its size.
    std::function<Ref<UIListItem>(int index, bool isReload)> cell;
    Handler<int> unloadCell;
};

struct ListEvent : ScrollEvent {
    /// For a click the entry's index, else the position among the loaded rows; both from 1, and 0 without a row.
    int itemPos = 0;
    UIListItem* item = nullptr;
    Point point;  // of a click, in the content; in a vertical list that keeps its rows, from the row's bottom
};

/// A scroll view of rows, in a column or side by side. With a delegate it holds only the rows in sight and reuses those
/// that leave; screens get that through ListOf. Without one it keeps all rows that were added, for short lists:
///
///     chat->addItem(chat->newItem(line, {640, line->height()})).reload(Keep::Place);
class UIListView : public UIScrollView {
public:
    struct Options {
        String name;
        Direction direction = Direction::Vertical;
        std::optional<Rect> viewRect;  // or width and height; with neither, the list fills its parent
        Alignment alignment = Alignment::Centre;
        std::optional<double> rowLength;  // in a ListOf: along the list; that of each filled cell unless given
        double gap = 0;                   // in a ListOf: added to the length of each row
        String empty;                     // shown while the list has no rows
        bool bounce = true;
        ScrollBackground background;
        String scrollbarImg;
        PLACE
    };

    explicit UIListView(const Options& options);
    /// A list that keeps a copy of each loaded row.
    Ref<UIListView> clone(const CopyContent& copyCell) const;

    void setDelegate(ListDelegate delegate) { _delegate = std::move(delegate); }
    /// Asks the delegate anew, or lays out the added rows. A kept place is clamped to the new length.
    virtual UIListView& reload(Keep keep = Keep::Nothing);
    /// From then on, a window's length of rows is held ready beyond each end.
    UIListView& setViewRect(const Rect& rect) override;
    void setAlignment(Alignment alignment) { _options.alignment = alignment; }

    Ref<UIListItem> newItem(Ref<Node> content = {}, Size size = {});
    /// The spare row that left the window longest ago, with its old cell and size, or none.
    Ref<UIListItem> dequeueItem();
    int getFreeListLength() const { return static_cast<int>(_free.size()); }

    /// Stretches the row across the list and inserts it, at the end unless told. It gets its place at the next reload.
    UIListView& addItem(Ref<UIListItem> item, std::optional<int> position = {});
    /// Both dispose the row. They are errors in a list with a delegate.
    UIListView& removeItem(const UIListItem& item, Shift shift = Shift::AtOnce);
    UIListView& removeItemInPos(int position, Shift shift = Shift::AtOnce);
    /// Disposes the loaded rows; the spare ones stay.
    UIListView& removeAllItems();
    /// Disposes the spare rows. A list that is removed does so by itself.
    void onCleanup() override;
    /// Disposes all rows, as is needed before the kind of cell changes.
    void cleanAllItems();

    // The loaded rows. Positions count from 1.

    const std::vector<Ref<UIListItem>>& getItems() const { return _items; }
    int getItemCount() const { return static_cast<int>(_items.size()); }
    UIListItem* getItem(int position) const;
    std::optional<int> getItemPos(const UIListItem& item) const;
    bool isItemInViewRect(const UIListItem& item) const { return sightOf(item) != ScrollEvent::Kind::ItemDisappear; }
    bool isItemInViewRect(int position) const;
    /// Calls updateCell() of every cell that is a ListContent.
    void updateItemsInfo();

    /// There is one listener: each of the two replaces it.
    UIListView& onTouch(Handler<const ListEvent&> listener);
    /// Hears only the events that have a row: clicks, and rows that come into sight or leave it.
    UIListView& onTouchItem(Handler<const ListEvent&> listener);

protected:
    /// A delegate's whole answer: a spare or new row for the entry of that key, filled and fitted to its cell.
    Ref<UIListItem> filledRow(int index, Int64 key, const std::function<Ref<Node>()>& makeCell,
                              const std::function<void(Node& cell)>& fillCell);

    Rect contentBox() const override;
    void report(const ScrollEvent& event) override;
    void elasticScroll() override;
    void onEnter() override;

private:
    /// A stretch of the content along the list: down, or to the right.
    struct Span {
        double start = 0;
        double end = 0;

        double length() const { return end - start; }
    };
    enum class End { Front, Back };

    /// What the player sees at a place of the window.
    struct Glimpse {
        Span place;
        Int64 key;
    };

    bool reusesRows() const { return _delegate.has_value(); }
    bool vertical() const { return getDirection() == Direction::Vertical; }
    double lengthOf(Size size) const { return vertical() ? size.height : size.width; }
    Size across(double length) const;
    Span spanOf(const Rect& rect) const;
    Span loadedSpan() const;
    Span windowSpan() const;
    Point forward(double length) const { return vertical() ? Point{0, -length} : Point{length, 0}; }

    std::vector<Glimpse> glimpses() const;
    void settleAfter(const std::vector<Glimpse>& before);

    void fillParent();
    void showEmptyNote();
    void layOut(Keep keep);
    void rowResized(UIListItem& item, Size before);
    void shiftRows(std::span<const Ref<UIListItem>> rows, Point way, Shift shift);

    void loadFrom(int index, double start);
    void loadInPlace();
    void clampPlace();
    void keepUp();
    bool tend(End end, Span block, int count);
    bool load(int index, End end, double edge, bool isReload);
    void unload(End end);
    void spareAllRows();

    ListEvent clickAt(const ScrollEvent& event) const;
    ScrollEvent::Kind sightOf(const UIListItem& item) const;
    void reportSights();

    Options _options;
    Ref<Node> _emptyNote;
    std::optional<ListDelegate> _delegate;
    std::vector<Ref<UIListItem>> _items;
    std::vector<Ref<UIListItem>> _free;  // the oldest first
    double _preload = 0;                 // how far beyond the window rows are loaded
    std::optional<double> _length;       // of the added rows, once they are laid out
    std::vector<ScrollEvent::Kind> _sights;
    Handler<const ListEvent&> _touchListener;
};

/// Lets the loaded cells unload, then disposes all rows.
void cleanListView(Borrowed<UIListView> list);

}  // namespace ovri
