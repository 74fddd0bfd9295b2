#include "widgets/UIListView.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/log.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using Kind = ScrollEvent::Kind;

constexpr double SHIFT_TIME = 0.2;
constexpr int CLAMP_ROUNDS = 8;
// Without it, rounding could have a row that just touches the window loaded and unloaded in turn, without end.
constexpr double UNLOAD_SLACK = 1e-4;

void tellCells(const UIListView& list, void (ListContent::*what)()) {
    for (const auto& item : std::vector(list.getItems())) {
        if (auto* cell = item->getContent<ListContent>()) (cell->*what)();
    }
}

}  // namespace

UIListView::UIListView(const Options& options)
    : UIScrollView({.name = options.name,
                    .direction = options.direction,
                    .viewRect = options.viewRect.value_or(Rect{0, 0, options.width, options.height}),
                    .bounce = options.bounce,
                    .background = options.background,
                    .scrollbarImgV = options.direction == Direction::Vertical ? options.scrollbarImg : "",
                    .scrollbarImgH = options.direction == Direction::Vertical ? "" : options.scrollbarImg,
                    .width = options.width,
                    .height = options.height}),
      _options(options) {
    addScrollNode(make<Node>());
}

Ref<UIListView> UIListView::clone(const CopyContent& copyCell) const {
    auto copy = make<UIListView>(_options);
    copySettingsTo(*copy);
    for (const auto& item : _items) {
        auto row = copy->newItem(item->getContent() ? copyCell(*item->getContent()) : nullptr, item->size());
        row->setMargin(item->getMargin());
        copy->addItem(row);
    }
    copy->reload();
    return copy;
}

void UIListView::onEnter() {
    onUpdate([this](double) {
        reportSights();
        keepUp();
    });
}

UIListView& UIListView::setViewRect(const Rect& rect) {
    _preload = lengthOf(rect.size());
    UIScrollView::setViewRect(rect);
    return *this;
}

UIListView& UIListView::reload(Keep keep) {
    fillParent();
    const std::vector<Glimpse> before = glimpses();
    if (!reusesRows()) {
        layOut(keep);
    } else if (keep == Keep::Place && !_items.empty()) {
        loadInPlace();
    } else {
        scrollTo(getViewRect().origin() + Point{0, vertical() ? getViewRect().height : 0});
        loadFrom(1, 0);
    }
    showEmptyNote();
    settleAfter(before);
    return *this;
}

std::vector<UIListView::Glimpse> UIListView::glimpses() const {
    std::vector<Glimpse> seen;
    for (const auto& item : _items) {
        if (isItemInViewRect(*item))
            seen.push_back({spanOf(getScrollNode()->toParent().bounds(item->box())), item->_key});
    }
    return seen;
}

/// A finger on its way to a row would hit the one that has taken its place.
void UIListView::settleAfter(const std::vector<Glimpse>& before) {
    for (const auto& item : _items) {
        const Span place = spanOf(getScrollNode()->toParent().bounds(item->box()));
        const double middle = (place.start + place.end) / 2;
        const auto old = std::ranges::find_if(
            before, [middle](const Glimpse& each) { return each.place.start <= middle && middle < each.place.end; });
        if (old != before.end() && old->key != item->_key) letSettle(*item);
    }
}

void UIListView::fillParent() {
    const bool sized = _options.viewRect || _options.width > 0 || _options.height > 0;
    if (sized || !parent() || parent()->size().empty()) return;
    setSize(parent()->size());
    UIScrollView::setViewRect({0, 0, width(), height()});
}

void UIListView::showEmptyNote() {
    constexpr double PADDING = 36;
    if (const auto old = std::exchange(_emptyNote, nullptr)) old->remove();
    if (_options.empty.empty() || !_items.empty()) return;
    const Rect window = getViewRect();
    const auto label =
        placed<Label>({.text = _options.empty, .size = 22, .colour = COLOR_TAB_OFF, .align = Align::Centre});
    if (const double room = window.width - 3 * PADDING; label->width() > room) label->setSize({room, 0});
    _emptyNote = put<Picture>(*this, {.file = "#common/bg3.png",
                                      .insets = CELL_SCALE9_2,
                                      .x = window.centre().x,
                                      .y = window.centre().y,
                                      .width = label->width() + 2 * PADDING,
                                      .height = label->height() + PADDING});
    label->setPosition(_emptyNote->size().centre());
    _emptyNote->add(label);
}

// Measures

Size UIListView::across(double length) const {
    return vertical() ? Size{getViewRect().width, length} : Size{length, getViewRect().height};
}

UIListView::Span UIListView::spanOf(const Rect& rect) const {
    return vertical() ? Span{-rect.top(), -rect.y} : Span{rect.x, rect.right()};
}

UIListView::Span UIListView::loadedSpan() const {
    return {spanOf(_items.front()->box()).start, spanOf(_items.back()->box()).end};
}

UIListView::Span UIListView::windowSpan() const {
    return spanOf(getScrollNode()->toParent().inverted().bounds(getViewRect()));
}

/// Rows that are not loaded count with the mean length of those that are, so only the true ends of a list act as edges.
Rect UIListView::contentBox() const {
    Rect box = _items.empty() ? Rect{} : _items.front()->box();
    for (const auto& item : _items) box = box.united(item->box());
    if (reusesRows() && !_items.empty()) {
        const double mean = lengthOf(box.size()) / getItemCount();
        const double before = mean * (_items.front()->index() - 1);
        const double after = mean * std::max(0, _delegate->count() - _items.back()->index());
        box = vertical() ? Rect{box.x, box.y - after, box.width, before + box.height + after}
                         : Rect{box.x - before, box.y, before + box.width + after, box.height};
    }
    return getScrollNode()->toParent().bounds(box);
}

// Rows

Ref<UIListItem> UIListView::newItem(Ref<Node> content, Size size) {
    auto item =
        make<UIListItem>(getDirection(), bind([this](UIListItem& row, Size before) { rowResized(row, before); }));
    item->addContent(std::move(content));
    item->setItemSize(size);
    return item;
}

Ref<UIListItem> UIListView::dequeueItem() {
    if (_free.empty()) return nullptr;
    Ref<UIListItem> item = std::move(_free.front());
    _free.erase(_free.begin());
    return item;
}

Ref<UIListItem> UIListView::filledRow(int index, Int64 key, const std::function<Ref<Node>()>& makeCell,
                                      const std::function<void(Node&)>& fillCell) {
    Ref<UIListItem> item = dequeueItem();
    if (!item) item = newItem(makeCell());
    item->_index = index;
    item->_key = key;
    Node& cell = *item->getContent();
    // One bad entry must not cut off the rest of the list.
    cell.setVisible(true);
    if (!guarded([&] { fillCell(cell); })) cell.setVisible(false);
    item->setItemSize(across(_options.rowLength.value_or(lengthOf(cell.box().size())) + _options.gap));
    return item;
}

UIListItem* UIListView::getItem(int position) const {
    return position >= 1 && position <= getItemCount() ? _items[position - 1].get() : nullptr;
}

std::optional<int> UIListView::getItemPos(const UIListItem& item) const {
    const auto found = std::ranges::find(_items, &item, &Ref<UIListItem>::get);
    if (found == _items.end()) return {};
    return static_cast<int>(found - _items.begin()) + 1;
}

void UIListView::updateItemsInfo() {
    tellCells(*this, &ListContent::updateCell);
}

UIListView& UIListView::removeAllItems() {
    for (const auto& item : std::exchange(_items, {})) item->dispose();
    getScrollNode()->removeChildren();
    _length.reset();
    return *this;
}

void UIListView::onCleanup() {
    for (const auto& item : std::exchange(_free, {})) item->dispose();
}

void UIListView::cleanAllItems() {
    removeAllItems();
    onCleanup();
}

void cleanListView(Borrowed<UIListView> list) {
    tellCells(*list, &ListContent::unload);
    list->cleanAllItems();
}

// A list that keeps its rows

UIListView& UIListView::addItem(Ref<UIListItem> item, std::optional<int> position) {
    item->setSize(across(lengthOf(item->size())));
    getScrollNode()->add(item);
    const int end = getItemCount() + 1;
    _items.insert(_items.begin() + std::clamp(position.value_or(end), 1, end) - 1, std::move(item));
    return *this;
}

void UIListView::layOut(Keep keep) {
    const Rect window = getViewRect();
    const auto startFor = [&](double length) { return Point{0, vertical() ? window.height - length : 0}; };
    const bool inPlace = keep == Keep::Place && _length;
    const Point scrolled = inPlace ? getScrollNode()->position() - startFor(*_length) : Point{};

    double total = 0;
    for (const auto& item : _items) total += lengthOf(item->size());
    _length = total;
    setActualRect({window.x, window.y, across(total).width, across(total).height});
    for (double start = 0; const auto& item : _items) {
        const double end = start + lengthOf(item->size());
        item->setPosition(window.origin() + (vertical() ? Point{0, total - end} : Point{start, 0}));
        item->placeContent(_options.alignment);
        start = end;
    }
    if (!inPlace) return scrollTo(startFor(total));
    getScrollNode()->setPosition(startFor(total) + scrolled);
    clampPlace();
}

UIListView& UIListView::removeItem(const UIListItem& item, Shift shift) {
    return removeItemInPos(getItemPos(item).value_or(0), shift);
}

UIListView& UIListView::removeItemInPos(int position, Shift shift) {
    if (reusesRows()) throw Error("UIListView:removeItem() - syncload not support remove");
    if (!getItem(position)) return *this;
    const Ref<UIListItem> item = _items[position - 1];
    _items.erase(_items.begin() + position - 1);
    item->dispose();
    if (!_length) return *this;

    const double length = lengthOf(item->size());
    *_length -= length;
    if (_items.empty()) return *this;
    // A column stands on its last row, a line hangs on its first.
    const std::span rows(_items);
    if (vertical()) {
        shiftRows(rows.first(position - 1), {0, -length}, shift);
    } else {
        shiftRows(rows.subspan(position - 1), {-length, 0}, shift);
    }
    return *this;
}

void UIListView::rowResized(UIListItem& item, Size before) {
    const auto position = getItemPos(item);
    const double growth = lengthOf(item.size()) - lengthOf(before);
    if (!position || growth == 0) return;
    const std::span rows(_items);
    if (reusesRows()) {
        for (const auto& row : rows.subspan(vertical() ? *position - 1 : *position)) {
            row->setPosition(row->position() + forward(growth));
        }
        return item.placeContent(_options.alignment);
    }
    if (!_length) return;

    *_length += growth;
    const Point way = vertical() ? Point{0, growth} : Point{growth, 0};
    item.slideContent(SHIFT_TIME, way / 2);
    if (!vertical()) return shiftRows(rows.subspan(*position), way, Shift::Animated);
    // The rows above rise as far as all rows sink, so that they stand still on the screen.
    item.run(tween(SHIFT_TIME, [this, way, done = 0.0](double part) mutable {
        getScrollNode()->setPosition(getScrollNode()->position() - way * (part - std::exchange(done, part)));
    }));
    shiftRows(rows.first(*position - 1), way, Shift::Animated);
}

/// The edges are looked at when all rows have arrived.
void UIListView::shiftRows(std::span<const Ref<UIListItem>> rows, Point way, Shift shift) {
    for (const auto& row : rows) letSettle(*row);
    if (shift == Shift::AtOnce) {
        for (const auto& row : rows) row->setPosition(row->position() + way);
        return elasticScroll();
    }
    for (const auto& row : rows) row->run(moveBy(SHIFT_TIME, way));
    _items.front()->run(sequence({wait(SHIFT_TIME), call(bind([this] { elasticScroll(); }))}));
}

// A list that reuses its rows

/// They stay in the scene, and each comes first in line for its old place.
void UIListView::spareAllRows() {
    _free.insert(_free.begin(), _items.begin(), _items.end());
    _items.clear();
}

void UIListView::loadFrom(int index, double start) {
    spareAllRows();
    const int count = _delegate->count();
    const double enough = start + lengthOf(getViewRect().size()) + _preload;
    for (double edge = start; index <= count && edge <= enough && load(index, End::Back, edge, true); ++index) {
        edge = loadedSpan().end;
    }
    for (const auto& item : std::vector(_free)) item->detach();
}

/// Begins with the row that was first, so that the rows before it cost nothing.
void UIListView::loadInPlace() {
    const int first = _items.front()->index();
    const int index = std::clamp(_delegate->count(), 1, first);
    const double mean = loadedSpan().length() / getItemCount();
    loadFrom(index, loadedSpan().start - mean * (first - index));
    clampPlace();
}

/// Each round may bring rows into sight whose length was only a guess before.
void UIListView::clampPlace() {
    for (int round = 0; round < CLAMP_ROUNDS; ++round) {
        keepUp();
        if (inMotion() && contentBox().intersects(getViewRect())) return;
        const Point way = wayBack();
        scrollTo(getScrollNode()->position() + way);
        if (way == Point{}) return;
    }
}

void UIListView::elasticScroll() {
    keepUp();
    UIScrollView::elasticScroll();
}

void UIListView::keepUp() {
    for (bool changed = reusesRows(); changed && !_items.empty();) {
        const int count = _delegate->count();
        const Span block = loadedSpan();
        changed = tend(End::Front, block, count);
        changed |= !_items.empty() && tend(End::Back, block, count);
    }
}

/// Loads or unloads one row at that end of the loaded block, if the window asks for it. True if it did.
bool UIListView::tend(End end, Span block, int count) {
    const bool front = end == End::Front;
    const UIListItem& outer = front ? *_items.front() : *_items.back();
    const Span window = windowSpan();
    const double reach = front ? window.start - block.start : block.end - window.end;
    if (reach <= _preload) {
        const int next = outer.index() + (front ? -1 : 1);
        return next >= 1 && next <= count && load(next, end, front ? block.start : block.end, false);
    }
    const double length = lengthOf(outer.size());
    if (block.length() - length <= window.length() || reach - length <= _preload + UNLOAD_SLACK) return false;
    unload(end);
    return true;
}

bool UIListView::load(int index, End end, double edge, bool isReload) {
    const Ref<UIListItem> item = _delegate->cell(index, isReload);
    if (!item) {
        logOnce("ERROR! UIListView load nil item");
        return false;
    }
    const double length = lengthOf(item->size());
    const double start = end == End::Front ? edge - length : edge;
    item->_index = index;
    item->setPosition(forward(vertical() ? start + length : start));
    item->placeContent(_options.alignment);
    _items.insert(end == End::Front ? _items.begin() : _items.end(), item);
    getScrollNode()->add(item);
    return true;
}

void UIListView::unload(End end) {
    const auto place = end == End::Front ? _items.begin() : _items.end() - 1;
    const Ref<UIListItem> item = *place;
    _items.erase(place);
    _free.push_back(item);
    item->detach();
    _delegate->unloadCell(item->index());
}

// Events

UIListView& UIListView::onTouch(Handler<const ListEvent&> listener) {
    _touchListener = std::move(listener);
    return *this;
}

UIListView& UIListView::onTouchItem(Handler<const ListEvent&> listener) {
    return onTouch([listener = std::move(listener)](const ListEvent& event) {
        if (event.item) listener(event);
    });
}

void UIListView::report(const ScrollEvent& event) {
    // The way back was measured with a guess at the rows that it has brought into sight.
    if (event.kind == Kind::ScrollEnd && reusesRows()) elasticScroll();
    UIScrollView::report(event);
    _touchListener(event.kind == Kind::Clicked ? clickAt(event) : ListEvent{event});
}

ListEvent UIListView::clickAt(const ScrollEvent& event) const {
    const Point point = getScrollNode()->toLocal(event.at);
    ListEvent click{event, 0, nullptr, reusesRows() ? point : point - getViewRect().origin()};
    const double along = spanOf({point.x, point.y}).start;
    const auto hit = std::ranges::find_if(_items, [&](const auto& item) {
        const Span row = spanOf(item->box());
        return reusesRows() ? item->box().contains(point) : row.start < along && along < row.end;
    });
    if (hit == _items.end()) return click;
    click.item = hit->get();
    click.itemPos = reusesRows() ? click.item->index() : *getItemPos(*click.item);
    if (!reusesRows() && vertical()) click.point.y = point.y - click.item->y();
    return click;
}

bool UIListView::isItemInViewRect(int position) const {
    const UIListItem* item = getItem(position);
    return item && isItemInViewRect(*item);
}

Kind UIListView::sightOf(const UIListItem& item) const {
    const Rect window = getViewRect(), row = getScrollNode()->toParent().bounds(item.box());
    if (!item.parent() || !window.intersects(row)) return Kind::ItemDisappear;
    const bool whole = window.contains(row.origin()) && window.contains({row.right(), row.top()});
    return whole ? Kind::ItemAppear : Kind::ItemAppearChange;
}

void UIListView::reportSights() {
    if (!_touchListener) return;
    const auto rows = _items;  // the listener may change them
    const std::size_t known = _sights.size();
    _sights.resize(rows.size());
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const Kind sight = sightOf(*rows[i]);
        if (std::exchange(_sights[i], sight) == sight || i >= known) continue;
        _touchListener({{sight}, static_cast<int>(i) + 1, rows[i].get()});
    }
}

}  // namespace ovri
