/*
 * Keeps the built pages as children of one clipped node and turns them by moving them sideways.
 * getPage() builds a page on demand, from the delegate or the added items, and adds it hidden;
 * showOnly() and showBeside() then make pages visible and place them. A touch runs through
 * follow() to drag(), and on release to settle() or tap(). A turn runs through slide(), which ends
 * in gotoPage(), where the goal becomes current and the listener is told. While a slide runs,
 * _current still names the old page and _coming the goal.
 */
#include "widgets/UINewPageView.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr std::string_view BUILD_TIMER = "ADD_PAGE_ONE_BY_ONE";
constexpr double BUILD_INTERVAL = 0.2, SLIDE_TIME = 0.3;
constexpr double TURN_DISTANCE = 0.25;  // of the width
constexpr double TURN_SPEED = 10;
constexpr Int64 FIRST_TAG = 1500;

Rect windowOf(const UINewPageView::Options& options) {
    const Size own{options.width, options.height};
    const Size size = own.empty() ? screenSize() : own;
    return options.viewRect.value_or(Rect{0, 0, size.width, size.height});
}

}  // namespace

UINewPageView::UINewPageView(const Options& options)
    : Node({.name = options.name, .width = options.width, .height = options.height}),
      _pageCount(options.totalPagesNum),
      _columns(std::max(1, options.column)),
      _rows(std::max(1, options.row)),
      _space{options.columnSpace, options.rowSpace},
      _padding(options.padding),
      _circular(options.circular) {
    // window() reads this rectangle back from the clip, so layout and touch handling need it to be
    // set.
    setClip(windowOf(options));
    setScrolls(true);
    Node::onTouch([this](const Touch& touch) { return follow(touch); });
    buildInBackground();
}

void UINewPageView::buildInBackground() {
    every(BUILD_TIMER, BUILD_INTERVAL, [this](const Tick& tick) {
        // The tick's count serves as the page number. A page that cannot be built yet is passed
        // over and tried again only when something else asks getPage() for it.
        if (tick.count > _pageCount || std::ssize(_pages) >= _pageCount) return cancel(BUILD_TIMER);
        getPage(tick.count);
    });
}

void UINewPageView::onCleanup() {
    cancel(BUILD_TIMER);
}

UINewPageView& UINewPageView::onTouch(Handler<const PageEvent&> listener) {
    _listener = std::move(listener);
    return *this;
}

UINewPageView& UINewPageView::setCirculatory(bool circular) {
    _circular = circular;
    return *this;
}

// Items and pages

/// On its page; places count from 0, row by row from the top.
Rect UINewPageView::cell(int place) const {
    // The last column has no gap after it, so one gap is added before dividing. With 620 of width,
    // no padding, a gap of 10 and 3 columns, the step is 630 / 3 = 210 and a cell is 200 wide; the
    // cells start at 0, 210 and 420. Rows are subtracted from the top edge because y grows
    // upwards.
    const double across = (window().width - _padding.across() + _space.width) / _columns;
    const double down = (window().height - _padding.upright() + _space.height) / _rows;
    const int column = place % _columns, row = place / _columns;
    const Size item{across - _space.width, down - _space.height};
    return {_padding.left + column * across, window().height - _padding.top - row * down - item.height, item.width,
            item.height};
}

Ref<Node> UINewPageView::newItem() const {
    return placed<Node>({.width = cell(0).width, .height = cell(0).height});
}

UINewPageView& UINewPageView::addItem(Ref<Node> item, int index) {
    _items[index] = std::move(item);
    return *this;
}

UINewPageView& UINewPageView::removeItem(const Node& item) {
    if (std::erase_if(_items, [&](const auto& entry) { return entry.second.get() == &item; })) return reload(_current);
    logLine("ERROR! item isn't exist");
    return *this;
}

UINewPageView& UINewPageView::removeAllItems() {
    _items.clear();
    return reload(_current);
}

Ref<Node> UINewPageView::createPage(int pageNo) {
    auto page = make<Node>();
    page->tag = FIRST_TAG + pageNo;
    for (int place = 0; place < itemsOnPage(); ++place) {
        // With 6 items on a page, page 2 takes the items 7 to 12.
        const auto found = _items.find(itemsOnPage() * (pageNo - 1) + place + 1);
        if (found == _items.end()) break;
        found->second->setAnchor(CENTER);
        found->second->setPosition(cell(place).centre());
        page->add(found->second);
    }
    // The new page replaces the old one in the map but is not yet a child of the view; getPage()
    // adds it.
    if (const Ref<Node> old = std::exchange(_pages[pageNo], page)) old->remove();
    return page;
}

Ref<Node> UINewPageView::buildPage(int pageNo) {
    if (_delegate) return _delegate(pageNo);
    // Without the page's first item nothing is built or stored, so a later request can still
    // succeed once the items are there.
    return _items.contains(itemsOnPage() * (pageNo - 1) + 1) ? createPage(pageNo) : nullptr;
}

Node* UINewPageView::getPage(int pageNo) {
    if (pageNo < 1 || pageNo > _pageCount) return nullptr;
    const auto built = _pages.find(pageNo);
    const Ref<Node> page = built != _pages.end() ? built->second : buildPage(pageNo);
    // A page without a parent is either just built or was put into the map by createPage(). It
    // starts hidden, so that building in the background does not disturb what is on show.
    if (page && !page->parent()) {
        _pages[pageNo] = page;
        page->setVisible(false);
        add(page);
    }
    return page.get();
}

Node* UINewPageView::currentPage() {
    // The page count may have been lowered since the last turn. With no pages at all the number
    // stays 1 and getPage() returns null.
    _current = std::clamp(_current, 1, std::max(1, _pageCount));
    Node* page = getPage(_current);
    if (page && !page->visible()) showOnly(_current);
    return page;
}

int UINewPageView::wrapped(int pageNo) const {
    // In a ring of 4, page 0 becomes 4 and page 5 becomes 1. Adding the count keeps the left side
    // of % from going negative, as long as the number is not below 1 minus the count.
    return _circular && _pageCount > 0 ? (pageNo - 1 + _pageCount) % _pageCount + 1 : pageNo;
}

bool UINewPageView::hasNeighbour(Side side) const {
    const int next = getNextPageIndex(side);
    return _pageCount > 1 && next >= 1 && next <= _pageCount;
}

Node* UINewPageView::getNextPage(Side side) {
    if (!hasNeighbour(side) || !currentPage()) return nullptr;
    showBeside(static_cast<int>(side));
    return getPage(getNextPageIndex(side));
}

// Turning

UINewPageView& UINewPageView::reload(int pageNo) {
    if (_pageCount > 0) showOnly(std::clamp(pageNo, 1, _pageCount));
    return *this;
}

void UINewPageView::showOnly(int pageNo) {
    // A slide left running would go on moving the pages and then change the current one again.
    stop(_slide);
    _current = pageNo;
    // This comes before the loop because it may add the page to the map, hidden; the loop then
    // shows it.
    Node* shown = getPage(pageNo);
    for (const auto& [number, page] : _pages) page->setVisible(number == pageNo);
    if (shown) shown->setPosition(window().origin());
}

/// Shows the page that lies so many steps from the current one, at that distance.
void UINewPageView::showBeside(int steps) {
    Node* page = getPage(wrapped(_current + steps));
    if (!page) return;
    page->setVisible(true);
    // Measured from the current page and not from the window, so that neighbours stay attached
    // while it is dragged. The current page must exist; callers check that through currentPage().
    page->setPosition({getPage(_current)->x() + steps * window().width, window().y});
}

UINewPageView& UINewPageView::gotoPage(int pageNo, Turn turn) {
    if (pageNo < 1 || pageNo > _pageCount) return *this;
    if (turn == Turn::AtOnce) {
        showOnly(pageNo);
        _listener({.pageIdx = _current});
    } else if (!currentPage()) {
        logLine("ERRER~>currPage is nil by curPageInd_=" + std::to_string(_current));
    } else if (pageNo != _current) {
        const int steps = stepsTo(pageNo, turn);
        // The pages in between are laid out too, so a turn over several pages passes them all. The
        // event follows when the slide ends.
        for (int step = 1; step <= std::abs(steps); ++step) showBeside(steps > 0 ? step : -step);
        slide(steps);
    }
    return *this;
}

int UINewPageView::stepsTo(int pageNo, Turn turn) const {
    const int steps = pageNo - _current;
    if (!_circular) return steps;
    // From page 1 to 5 in a ring of 5, right is 4 and left is -1, so Smooth goes one step left.
    // Equal ways also go left.
    const int right = steps > 0 ? steps : steps + _pageCount, left = right - _pageCount;
    return turn == Turn::Rightwards || (turn == Turn::Smooth && right < -left) ? right : left;
}

/// Moves all pages that show until the one `steps` away fills the window.
void UINewPageView::slide(int steps) {
    // The way starts from where the page stands now. Dragged 200 to the left in a window 640 wide
    // at x 0, it has -640 + 200 = -440 left to go for one step.
    const double way = window().x - steps * window().width - getPage(_current)->x();
    const auto move = [this, way, done = 0.0](double part) mutable {
        // Only the part gained since the last call is added, which keeps the distances between the
        // pages.
        const double dx = way * (part - std::exchange(done, part));
        for (const auto& [number, page] : _pages) {
            if (page->visible()) page->setX(page->x() + dx);
        }
    };
    stop(_slide);
    _coming = wrapped(_current + steps);
    // The page count may drop during the slide, hence the min(). A slide of 0 steps also ends here
    // and reports the unchanged page.
    _slide = run(sequence({tween(SLIDE_TIME, move), call([this] { gotoPage(std::min(_coming, _pageCount)); })}));
}

// Touch

bool UINewPageView::follow(const Touch& touch) {
    if (touch.phase == Phase::Began) {
        if (!window().contains(toLocal(touch.at))) {
            logLine("UINewPageView - touch didn't in viewRect");
            return false;
        }
        // Must be asked before the stop: the goal of an interrupted slide is kept for
        // takeComingPage(), otherwise there is none to take.
        if (!isTurning()) _coming = _current;
        stop(_slide);
        _dragging = false;
        _carried = 0;
        _speed = {};
    } else if (touch.phase == Phase::Cancelled) {
        const auto shown = _pages.find(_current);
        if (shown != _pages.end() && shown->second->x() != window().x) slide(0);
    } else if (currentPage()) {
        touch.phase == Phase::Moved ? drag(touch) : _dragging ? settle() : tap(toLocal(touch.at));
    }
    return true;
}

/// A swipe that follows another at once goes on from the page that was about to come.
void UINewPageView::takeComingPage() {
    if (_coming == _current || !getPage(_coming)) return;
    _current = _coming;
    // If the coming page was stopped at 200, these 200 are not the finger's doing, and settle()
    // subtracts them from the offset.
    _carried = getPage(_current)->x() - window().x;
}

void UINewPageView::drag(const Touch& touch) {
    const double dx = toLocal(touch.at).x - toLocal(touch.previous).x;
    stop(_slide);
    if (!std::exchange(_dragging, true)) takeComingPage();
    _speed.add({dx, 0});
    if (std::abs(touch.at.x - touch.start.x) > TAP_SLIP) touch.markScrolled();

    Node& current = *getPage(_current);
    current.setX(current.x() + dx);
    for (const auto& [number, page] : _pages) page->setVisible(number == _current);
    // In a ring of two both neighbours are one page, which belongs on the side that is being uncovered.
    const bool leftShows = current.x() > window().x;
    // The side being uncovered comes last, because in a ring of two the second call moves the same
    // page again.
    getNextPage(leftShows ? Side::Right : Side::Left);
    getNextPage(leftShows ? Side::Left : Side::Right);
}

void UINewPageView::settle() {
    if (isTurning()) return;  // a button under the shaking finger has begun a turn
    const double offset = getPage(_current)->x() - window().x - _carried, speed = _speed.atRelease().x;
    const Side uncovered = offset > 0 ? Side::Left : Side::Right;
    // In a window 640 wide, a pull of more than 160 turns the page. Without a neighbour on the
    // uncovered side it slides back.
    const bool far = std::abs(offset) > window().width * TURN_DISTANCE;
    const bool flicked = std::abs(speed) > TURN_SPEED && hasNeighbour(speed > 0 ? Side::Left : Side::Right);
    slide(hasNeighbour(uncovered) && (far || flicked) ? static_cast<int>(uncovered) : 0);
}

void UINewPageView::tap(Point at) {
    // A button on the page may have begun a turn with this very tap.
    if (isTurning()) return;
    // The touch may have stopped a slide halfway. The page is then put straight, with a page
    // event, before the click is reported.
    if (getPage(_current)->x() != window().x) {
        logLine("UINewPageView - resetPages_");
        gotoPage(_current);
    }
    for (int place = 0; place < itemsOnPage(); ++place) {
        // Cells are relative to the page, which stands at the window's origin. A tap in a gap or
        // in the padding matches no cell and sends nothing.
        if (!cell(place).contains(at - window().origin())) continue;
        const int index = itemsOnPage() * (_current - 1) + place + 1;
        const auto item = _items.find(index);
        return _listener(
            {PageEvent::Kind::Clicked, _current, index, item == _items.end() ? nullptr : item->second.get()});
    }
}

}  // namespace ovri
