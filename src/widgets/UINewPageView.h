#pragma once

#include <map>

#include "widgets/UIScrollView.h"

namespace ovri {

struct PageEvent {
    enum class Kind { PageChange, Clicked };

    Kind kind = Kind::PageChange;
    int pageIdx = 1;
    int itemIdx = 0;       // of a click
    Node* item = nullptr;  // none for an empty cell
};

/// How a page is reached. In a circular view Smooth takes the shorter way; the last two name the way round.
enum class Turn { AtOnce, Smooth, Rightwards, Leftwards };

/// Shows one page at a time and turns them by a swipe or on request. A page is built when it is first needed, and the
/// rest one by one in the background. Pages and items count from 1.
///
///     pages->setdelegate([this](int page) { return _pages->addItem(unitCard(page), page).createPage(page); });
///     pages->onTouch([this](const PageEvent& event) { showDots(event.pageIdx); }).reload();
class UINewPageView : public Node {
public:
    struct Options {
        String name;
        std::optional<Rect> viewRect;  // or width and height; else the screen
        int totalPagesNum = 1;
        int column = 1;
        int row = 1;
        double columnSpace = 0;
        double rowSpace = 0;
        Margins padding;
        bool circular = false;
        PLACE
    };

    explicit UINewPageView(const Options& options);

    /// Builds the page of that number, most easily with newItem(), addItem() and createPage(). Without a delegate
    /// the pages are made of the items that were added beforehand.
    void setdelegate(std::function<Ref<Node>(int page)> delegate) { _delegate = std::move(delegate); }
    UINewPageView& onTouch(Handler<const PageEvent&> listener);

    /// An empty node of the size of one cell.
    Ref<Node> newItem() const;
    UINewPageView& addItem(Ref<Node> item, int index);
    /// Both only forget: pages that are built keep what they show.
    UINewPageView& removeItem(const Node& item);
    UINewPageView& removeAllItems();
    /// A page of the items that belong on it, up to the first that is missing.
    Ref<Node> createPage(int pageNo);
    /// Builds it if need be; none for a number that is no page.
    Node* getPage(int pageNo);

    /// Shows that page, or the nearest there is, without an event.
    UINewPageView& reload(int pageNo = 1);
    UINewPageView& gotoPage(int pageNo, Turn turn = Turn::AtOnce);

    bool isTurning() const { return running(_slide); }
    int getPageCount() const { return _pageCount; }
    int getCurPageIdx() const { return _current; }
    void setTotalPagesNum(int count) { _pageCount = count; }
    UINewPageView& setCirculatory(bool circular);

    enum class Side { Left = -1, Right = 1 };
    /// Beyond an end of a view that is not circular, the number is that of no page.
    int getNextPageIndex(Side side) const { return wrapped(_current + static_cast<int>(side)); }
    /// Builds and shows the neighbour, if there is one.
    Node* getNextPage(Side side);

protected:
    void onCleanup() override;

private:
    Rect window() const { return *clip(); }
    Rect cell(int place) const;
    int itemsOnPage() const { return _columns * _rows; }
    int wrapped(int pageNo) const;
    bool hasNeighbour(Side side) const;
    Ref<Node> buildPage(int pageNo);
    Node* currentPage();
    void buildInBackground();

    void showOnly(int pageNo);
    void showBeside(int steps);
    int stepsTo(int pageNo, Turn turn) const;
    void slide(int steps);

    bool follow(const Touch& touch);
    void takeComingPage();
    void drag(const Touch& touch);
    void settle();
    void tap(Point at);

    int _pageCount;
    int _columns;
    int _rows;
    Size _space;
    Margins _padding;
    bool _circular;
    int _current = 1;
    int _coming = 1;      // the goal of the last slide; once a touch begins, that of the slide that it has stopped
    double _carried = 0;  // how far the dragged page had still to come
    bool _dragging = false;
    DragSpeed _speed;
    ActionId _slide = ActionId::None;
    std::map<int, Ref<Node>> _items;
    std::map<int, Ref<Node>> _pages;
    std::function<Ref<Node>(int)> _delegate;
    Handler<const PageEvent&> _listener;
};

}  // namespace ovri
