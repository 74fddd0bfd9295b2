/*
 * Moves one content node behind a clipped window by finger, wheel or call, and brings it back when
 * it has gone past an edge. Touches come in through follow(): take() accepts or refuses, drag()
 * moves the content, and release() flings it or lets elasticScroll() return it. Both motions are
 * actions on the content, kept in `_glide` and `_return` so that a later move can stop them. The
 * edges are measured anew each time from getViewRect() and contentBox(), both in the view's own
 * coordinates. A view follows touches only after addScrollNode().
 */
#include "widgets/UIScrollView.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "widgets/ScrollBar.h"

namespace ovri {
namespace {

using Kind = ScrollEvent::Kind;

constexpr double BACKGROUND_Z = -100, CONTENT_Z = 1;
constexpr double SHAKE = 5;  // a finger that stays nearer than this to where it came down does not drag
// A fling goes six times the speed at release: 10 gives a way of 60, and anything slower gives
// none.
constexpr double FLING_SPEED = 10, FLING_FRAMES = 6;
constexpr double FLING_OVERSHOOT = 0.25;  // of the window: a hard fling must not throw the content out of sight
constexpr double GLIDE_TIME = 0.3, RETURN_TIME = 0.3;
constexpr double WHEEL_NOTCH = 80;
constexpr double SERVER_LIST_LIFT = 145;
// Sums of fractions rarely meet an edge exactly. Without this slack, content at rest could seem to
// be out of place.
constexpr double ROUNDING = 1e-6;

double longerSide(Point way) {
    return std::max(std::abs(way.x), std::abs(way.y));
}

/// Along one axis, `toLow` brings the content's low edge to the window's and `toHigh` its high edge. Content that is
/// shorter than the window goes the way `ifShort`.
double backOnAxis(double toLow, double toHigh, double ifShort) {
    // In a window from 0 to 100, content from 20 to 220 has `toLow` -20 and `toHigh` -120, so the
    // way is -20. Content that covers the window has 0 between the two and stays. Shorter content
    // has them in reverse order, which std::clamp does not allow.
    const double way = toHigh > toLow ? ifShort : std::clamp(0.0, toHigh, toLow);
    return std::abs(way) < ROUNDING ? 0 : way;
}

double cutOnAxis(double way, double toLow, double toHigh, double overshoot) {
    // The zeros keep the bounds in order and never turn a way round: content already past an edge
    // may stay there but go no further. In a window of 100, content from 0 to 250 that should go
    // -200 goes -150, or -175 with an overshoot of 25.
    return std::clamp(way, std::min(toHigh - overshoot, 0.0), std::max(toLow + overshoot, 0.0));
}

template <class Layer>
void putOver(Node& view, const Rect& rect, typename Layer::Options options) {
    // Size, anchor and depth from the caller's options are overwritten; the rest of them stands.
    options.width = rect.width;
    options.height = rect.height;
    options.anchor = CENTER;
    options.z = BACKGROUND_Z;
    put<Layer>(view, options)->setPosition(rect.centre());
}

}  // namespace

UIScrollView::UIScrollView(const Options& options)
    : Node({.name = options.name, .width = options.width, .height = options.height}),
      _made(options),
      _direction(options.direction),
      _bounce(options.bounce) {
    setScrolls(true);
    // With neither a rectangle nor a size there is no window yet, and addScrollNode() takes the
    // content's box for it. The background is laid over the window, so it has to come after this.
    if (options.viewRect || !size().empty()) setClip(options.viewRect.value_or(Rect{0, 0, width(), height()}));
    addBackground(options.background);
    if (!options.scrollbarImgV.empty()) _bars.push_back(make<ScrollBar>(options.scrollbarImgV, ScrollBar::Edge::Right));
    if (!options.scrollbarImgH.empty()) {
        _bars.push_back(make<ScrollBar>(options.scrollbarImgH, ScrollBar::Edge::Bottom));
    }
    for (const auto& bar : _bars) add(bar);
}

// Starts from the options of the first day and then copies what the setters have changed since.
// The listeners are not copied.
Ref<UIScrollView> UIScrollView::clone(const CopyContent& copyContent) const {
    auto copy = make<UIScrollView>(_made);
    copySettingsTo(*copy);
    // After the settings, so that the new view already has its window and does not take one from
    // the content.
    if (_content) copy->addScrollNode(copyContent(*_content)).scrollTo(_content->position());
    return copy;
}

void UIScrollView::copySettingsTo(UIScrollView& other) const {
    other.setPosition(position());
    other.setAnchor(anchor());
    other.setClip(clip());
    other.setDirection(_direction)
        .setBounceable(_bounce)
        .setTouchType(_touchOnContent)
        .setLayoutPadding(_layoutPadding);
}

void UIScrollView::addBackground(const ScrollBackground& background) {
    if (background.colour) putOver<ColourLayer>(*this, getViewRect(), *background.colour);
    if (background.gradient) putOver<GradientLayer>(*this, getViewRect(), *background.gradient);
    if (background.picture) putOver<Picture>(*this, getViewRect(), *background.picture);
}

UIScrollView& UIScrollView::setViewRect(const Rect& rect) {
    setClip(rect);
    return *this;
}

UIScrollView& UIScrollView::addScrollNode(Ref<Node> node) {
    // The same node may be given again without being removed first.
    if (_content && _content != node) _content->remove();
    add(node, CONTENT_Z);
    _content = std::move(node);
    // The ids belong to actions of the previous content.
    _glide = _return = ActionId::None;
    if (!clip()) setViewRect(contentBox());
    // Only now, as the touch methods use `_content` without asking whether there is one.
    onTouch([this](const Touch& touch) { return follow(touch); });
    return *this;
}

// Lays the nodes out in a grid inside a new scroll node, which takes the place of the old content.
// It does not scroll to the start.
void UIScrollView::fill(std::span<const Ref<Node>> nodes, const ScrollGrid& grid) {
    if (nodes.empty()) return;
    const Rect window = getViewRect();
    const Size item = grid.itemSize;
    const bool vertical = _direction == Direction::Vertical;
    const double room = vertical ? window.width : window.height;
    // At least 1, so that an item without a size does not divide by zero.
    const double breadth = std::max(1.0, vertical ? item.width : item.height);
    const int across = std::max(1, grid.across.value_or(static_cast<int>(room / breadth)));
    // Three items of 100 in a room of 320 leave 20 for four gaps, the outer two included, so each
    // is 5.
    const double evenGap = (room - across * breadth) / (across + 1);
    const Size gap = grid.gap.value_or(Size{evenGap, evenGap});
    const Size pitch{item.width + gap.width, item.height + gap.height};
    // Rounded up: seven nodes, three across, need three lines.
    const int lines = (static_cast<int>(nodes.size()) + across - 1) / across;
    const double top = vertical ? std::max(window.height, lines * pitch.height + gap.height) : window.height;

    addScrollNode(placed<Node>({.x = window.x, .y = window.y, .width = window.width, .height = window.height}));
    for (int i = 0; const Ref<Node>& node : nodes) {
        // A vertical list fills row by row, a horizontal one column by column. With three across,
        // node 5 stands in column 2 of row 1, or in column 1 of row 2.
        const int column = vertical ? i % across : i / across, row = vertical ? i / across : i % across;
        const Point corner{gap.width + column * pitch.width, top - (row + 1) * pitch.height};
        // A node is positioned by its anchor, so the lower left corner is moved by the anchor's
        // share of its size.
        node->setPosition(corner + Point{node->width() * node->anchor().x, node->height() * node->anchor().y});
        _content->add(node);
        ++i;
    }
}

UIScrollView& UIScrollView::setDirection(Direction direction) {
    _direction = direction;
    return *this;
}

UIScrollView& UIScrollView::setBounceable(bool bounce) {
    _bounce = bounce;
    return *this;
}

UIScrollView& UIScrollView::setTouchType(bool onContentOnly) {
    // When true, take() refuses touches in the window that miss the content.
    _touchOnContent = onContentOnly;
    return *this;
}

UIScrollView& UIScrollView::onScroll(Handler<const ScrollEvent&> listener) {
    _listener = std::move(listener);
    return *this;
}

UIScrollView& UIScrollView::onElasticScroll(Handler<Point> listener) {
    _elasticListener = std::move(listener);
    return *this;
}

UIScrollView& UIScrollView::setLayoutPadding(const Margins& padding) {
    _layoutPadding = padding;
    return *this;
}

void UIScrollView::calcLayoutPadding() {
    if (!_actualRect || !_content) return;
    const Rect outer = *_actualRect, inner = _content->worldBox();
    _layoutPadding = {.left = inner.x - outer.x,
                      .right = outer.right() - inner.right(),
                      .top = inner.y - outer.y,
                      .bottom = outer.top() - inner.top()};
}

// Moving the content

Rect UIScrollView::contentBox() const {
    // The world box is brought back into the view's coordinates, so it can be compared with
    // getViewRect() however the view is placed or scaled. Needs content.
    return worldTransform().inverted().bounds(_content->worldBox());
}

// Running motions are stopped first, or they would carry the content on from the new position. The
// position is not cut at the edges.
void UIScrollView::scrollTo(Point position) {
    if (!_content) return;
    _content->stop(_glide);
    _content->stop(_return);
    _content->setPosition(position);
}

void UIScrollView::scrollToStart() {
    if (!_content) return;
    const Rect window = getViewRect(), content = contentBox();
    // The start is the left edge and the top. An axis that the view does not scroll keeps its
    // place.
    scrollTo(_content->position() + alongAxes({window.x - content.x, window.top() - content.top()}));
}

void UIScrollView::scrollBy(Point way) {
    if (!_content) return;
    // With bounce the content may be pulled past its edges, and elasticScroll() brings it back
    // after the release.
    _content->setPosition(_content->position() + (_bounce ? way : cutAtEdges(way)));
    if (!_actualRect) return;
    _actualRect->x += way.x;
    _actualRect->y += way.y;
}

void UIScrollView::actionMove(Point way) {
    if (!_content) return;
    const bool atStart = _content->x() >= -ROUNDING;
    const bool atEnd = _content->x() + contentBox().width <= getViewRect().width + ROUNDING;
    // Only a move that starts at the edge and leads outwards is refused. One that goes too far
    // from elsewhere is not cut; the end of the glide corrects it.
    if ((atStart && way.x > 0) || (atEnd && way.x < 0)) return;
    glide(way);
}

void UIScrollView::resetPosition1() {
    realign(SERVER_LIST_LIFT);
}

void UIScrollView::realign(double extra) {
    if (!_content || _direction != Direction::Vertical) return;
    scrollTo(_content->position() + Point{0, getViewRect().top() - _content->worldBox().top() + extra});
}

Point UIScrollView::alongAxes(Point way) const {
    return {_direction == Direction::Vertical ? 0 : way.x, _direction == Direction::Horizontal ? 0 : way.y};
}

Point UIScrollView::cutAtEdges(Point way, Size overshoot) const {
    const Rect window = getViewRect(), content = contentBox();
    return {cutOnAxis(way.x, window.x - content.x, window.right() - content.right(), overshoot.width),
            cutOnAxis(way.y, window.y - content.y, window.top() - content.top(), overshoot.height)};
}

// Content smaller than the window goes to the left and to the top. Both axes are measured, so
// callers pass the result through alongAxes().
Point UIScrollView::wayBack() const {
    const Rect window = getViewRect(), content = contentBox();
    const double toLeft = window.x - content.x, toTop = window.top() - content.top();
    return {backOnAxis(toLeft, window.right() - content.right(), toLeft),
            backOnAxis(window.y - content.y, toTop, toTop)};
}

// True if the window shows a gap beside the content on an axis that scrolls. Content shorter than
// the window always leaves one, so it never flings.
bool UIScrollView::isSideShow() const {
    const Rect window = getViewRect().grown(-ROUNDING), content = contentBox();
    const bool sideways = content.x > window.x || content.right() < window.right();
    const bool upright = content.y > window.y || content.top() < window.top();
    return (sideways && _direction != Direction::Vertical) || (upright && _direction != Direction::Horizontal);
}

bool UIScrollView::fling() {
    const Point speed = _speed.atRelease();
    if (isSideShow() || longerSide(speed) < FLING_SPEED - ROUNDING) return false;
    // A speed of 30 asks for 180. With bounce, a window 400 high lets the content go at most 100
    // past its edge; without it, the content stops at the edge.
    glide(cutAtEdges(speed * FLING_FRAMES, _bounce ? getViewRect().size() * FLING_OVERSHOOT : Size{}));
    return true;
}

void UIScrollView::glide(Point way) {
    // A return still under way would pull against the glide. The glide ends in elasticScroll(),
    // which takes back any overshoot.
    _content->stop(_return);
    _glide = _content->run(sequence({moveBy(GLIDE_TIME, way).eased(sineOut), call(bind([this] { elasticScroll(); }))}));
}

void UIScrollView::elasticScroll() {
    // Stopped before measuring, so that a second call starts one new return from where the content
    // is now.
    _content->stop(_return);
    const Point way = alongAxes(wayBack());
    // Content in its place reports no ScrollEnd, and under a dragging finger nothing returns.
    if (way == Point{} || _dragging) return;
    const Action arrive = call(bind([this] { report({.kind = Kind::ScrollEnd}); }));
    _return = _content->run(sequence({moveBy(RETURN_TIME, way).eased(backOut), arrive}));
    // Called as the return begins, while ScrollEnd follows on arrival.
    _elasticListener(way);
}

// Touch

bool UIScrollView::follow(const Touch& touch) {
    switch (touch.phase) {
        case Phase::Began: return take(touch);
        case Phase::Moved: drag(touch); break;
        case Phase::Ended: release(touch); break;
        case Phase::Cancelled:
            // Must come first, as elasticScroll() does nothing during a drag. A cancelled touch
            // neither flings nor reports an event.
            endDrag();
            if (alongAxes(wayBack()) != Point{}) elasticScroll();
            break;
    }
    return true;
}

bool UIScrollView::take(const Touch& touch) {
    if (!getViewRectInWorldSpace().contains(touch.at)) {
        logLine("UIScrollView - touch didn't in viewRect");
        return false;
    }
    if (_touchOnContent && !contentBox().contains(toLocal(touch.at))) return false;
    // A view inside this one has taken the touch in this very frame.
    if (_yieldedIn == loop().frame()) return false;
    takeFromOuterViews();

    // A finger laid on moving content holds it where it is.
    _content->stopAll();
    _speed = {};
    report({Kind::Began, touch.at});
    return true;
}

/// Of two views that scroll the same way, one inside the other, only the inner follows. It is offered the touch first.
void UIScrollView::takeFromOuterViews() {
    for (Node* above = parent(); above; above = above->parent()) {
        auto* outer = dynamic_cast<UIScrollView*>(above);
        // (1, 1) cut to the axes of both views is zero only if they share none: a vertical list in
        // a horizontal one leaves (0, 0), and both follow. The mark is a frame number, so it
        // lapses by itself.
        if (outer && outer->alongAxes(alongAxes({1, 1})) != Point{}) outer->_yieldedIn = loop().frame();
    }
}

void UIScrollView::drag(const Touch& touch) {
    const Point strayed = alongAxes(touch.at - touch.start);
    // Until the finger has gone this far `_dragging` stays false, and release() reports a click.
    if (!_moveEnabled || longerSide(strayed) < SHAKE) return;
    _dragging = true;
    // In the view's own coordinates, so the content stays under the finger even if the view is
    // scaled.
    const Point way = alongAxes(toLocal(touch.at) - toLocal(touch.previous));
    _speed.add(way);
    scrollBy(way);
    // From here on the touch no longer counts as a tap for what lies in the content, such as a
    // button.
    if (strayed.length() > TAP_SLIP) touch.markScrolled();
    showBars();
    report({Kind::Moved, touch.at});
}

void UIScrollView::release(const Touch& touch) {
    if (_dragging) {
        // Before the fling, whose last step would not bring the content back while `_dragging` is
        // set.
        endDrag();
        if (!fling()) elasticScroll();
        return report({Kind::Ended, touch.at});
    }
    // The touch may have stopped the content on its way back.
    if (alongAxes(wayBack()) != Point{}) elasticScroll();
    report({Kind::Clicked, touch.at});
}

bool UIScrollView::followWheel(double turn) {
    if (!_content || !_moveEnabled || _dragging) return false;
    const double length = turn * WHEEL_NOTCH;
    // One notch is 80, cut at the edge even with bounce: with 30 left the content goes 30, and the
    // next turn returns false. A vertical list moves down for a positive turn, towards its start.
    const Point way = cutAtEdges(_direction == Direction::Horizontal ? Point{length, 0} : Point{0, -length});
    if (longerSide(way) < ROUNDING) return false;
    scrollTo(_content->position() + way);
    elasticScroll();  // a list has only guessed where it ends
    showBars();
    for (const auto& bar : _bars) bar->fadeAway();
    return true;
}

void UIScrollView::showBars() {
    for (const auto& bar : _bars) bar->follow(getViewRect(), contentBox());
}

void UIScrollView::endDrag() {
    // Does its work once for each drag, so it may also be called when none is under way.
    if (!std::exchange(_dragging, false)) return;
    for (const auto& bar : _bars) bar->fadeAway();
}

}  // namespace ovri
