#pragma once

#include <span>

#include "engine/picture.h"
#include "engine/wheel.h"
#include "widgets/DragSpeed.h"
#include "widgets/Handler.h"
#include "widgets/Margins.h"

namespace ovri {

class ScrollBar;

enum class Direction { Both, Vertical, Horizontal };

struct ScrollEvent {
    /// ScrollEnd: the content has sprung back to an edge. The last three come from lists only.
    enum class Kind { Began, Moved, Ended, Clicked, ScrollEnd, ItemAppear, ItemAppearChange, ItemDisappear };

    Kind kind = Kind::Began;
    Point at;  // of the finger, on the screen
};

/// What lies behind the content of a scroll view. Each is fitted to the window.
struct ScrollBackground {
    std::optional<ColourLayer::Options> colour;
    std::optional<GradientLayer::Options> gradient;
    std::optional<Picture::Options> picture;
};

/// How UIScrollView::fill() lays out its nodes.
struct ScrollGrid {
    Size itemSize{50, 50};
    std::optional<int> across;  // nodes side by side; as many as fit unless given
    std::optional<Size> gap;    // the room left over, shared evenly, unless given
};

/// Shows one node through a window. The player drags and flings it, and it springs back when an end was pulled into
/// the window. For long content that a screen builds whole; rows of a kind belong in a ListOf.
///
///     auto view = put<UIScrollView>(root, {.direction = Direction::Vertical, .y = 90, .width = 640, .height = 700});
///     view->addScrollNode(content).scrollToStart();
class UIScrollView : public Node, public WheelTarget {
public:
    struct Options {
        String name;
        Direction direction = Direction::Both;
        std::optional<Rect> viewRect;  // or width and height; with neither, the box of the content
        bool bounce = true;
        ScrollBackground background;
        String scrollbarImgV;
        String scrollbarImgH;
        PLACE
    };

    /// Only its owner knows how to copy what a view shows.
    using CopyContent = std::function<Ref<Node>(const Node&)>;

    explicit UIScrollView(const Options& options);
    /// A view with the same window and settings, without a parent and without listeners.
    Ref<UIScrollView> clone(const CopyContent& copyContent) const;

    /// The window, in the view's own coordinates.
    virtual UIScrollView& setViewRect(const Rect& rect);
    Rect getViewRect() const { return clip().value_or(Rect{}); }
    Rect getViewRectInWorldSpace() const { return worldTransform().bounds(getViewRect()); }
    bool isItemInViewRect(Borrowed<Node> item) const { return item->worldBox().intersects(getViewRectInWorldSpace()); }

    /// Makes `node` the content, where it stands. It is as large as all that is visible in it.
    UIScrollView& addScrollNode(Ref<Node> node);
    const Ref<Node>& getScrollNode() const { return _content; }
    /// Makes a new content of nodes in a grid.
    void fill(std::span<const Ref<Node>> nodes, const ScrollGrid& grid = {});

    UIScrollView& setDirection(Direction direction);
    Direction getDirection() const { return _direction; }
    /// Off, drags and flings stop at the edges.
    UIScrollView& setBounceable(bool bounce);
    /// On, as at first, only touches that begin on the content are taken.
    UIScrollView& setTouchType(bool onContentOnly);
    /// Off, touches are still taken but drag nothing.
    void setMoveEnabled(bool enabled) { _moveEnabled = enabled; }

    UIScrollView& onScroll(Handler<const ScrollEvent&> listener);
    /// Hears the way of each spring-back as it starts: up after a pull at the top, down after one at the bottom.
    UIScrollView& onElasticScroll(Handler<Point> listener);

    /// Puts the content there at once, without events. A glide ends.
    void scrollTo(Point position);
    /// Puts the top left corner of the content into that of the window, along the axes that scroll.
    void scrollToStart();
    /// Moves the content as a drag does.
    void scrollBy(Point way);
    /// Glides by `way`, unless the content is at that end of a horizontal view already.
    void actionMove(Point way);
    /// Vertical views only. It compares the window's own top with the content's top on the screen, so the two meet only
    /// in a view that stands at the screen's origin; screens are laid out around that. See scrollToStart().
    void resetPosition() { realign(0); }
    /// The same, but 145 higher.
    void resetPosition1();

    /// A rectangle that the owner keeps on the view; every drag shifts it.
    void setActualRect(const Rect& rect) { _actualRect = rect; }
    const std::optional<Rect>& getActualRect() const { return _actualRect; }
    UIScrollView& setLayoutPadding(const Margins& padding);
    const Margins& getLayoutPadding() const { return _layoutPadding; }
    /// Takes the padding from the room between the actual rectangle and the content.
    void calcLayoutPadding();

    bool followWheel(double turn) override;

protected:
    /// In the view's own coordinates.
    virtual Rect contentBox() const;
    virtual void report(const ScrollEvent& event) { _listener(event); }

    void copySettingsTo(UIScrollView& other) const;
    /// The way that brings the content back to the edges of the window.
    Point wayBack() const;
    virtual void elasticScroll();
    /// Whether a finger or a fling moves the content, so that a spring-back is still to come.
    bool inMotion() const { return _dragging || gliding(); }

private:
    void addBackground(const ScrollBackground& background);
    bool follow(const Touch& touch);
    bool take(const Touch& touch);
    void takeFromOuterViews();
    void drag(const Touch& touch);
    void release(const Touch& touch);
    void endDrag();
    void showBars();
    bool fling();
    void glide(Point way);
    bool gliding() const { return _content && _content->running(_glide); }
    bool isSideShow() const;
    Point alongAxes(Point way) const;
    Point cutAtEdges(Point way, Size overshoot = {}) const;
    void realign(double extra);

    Options _made;  // what a clone starts from
    Ref<Node> _content;
    std::vector<Ref<ScrollBar>> _bars;
    Direction _direction;
    bool _bounce;
    bool _touchOnContent = true;
    bool _moveEnabled = true;
    bool _dragging = false;
    std::optional<UInt64> _yieldedIn;  // the frame in which a view inside this one took a touch
    DragSpeed _speed;
    ActionId _glide = ActionId::None;
    ActionId _return = ActionId::None;
    std::optional<Rect> _actualRect;
    Margins _layoutPadding;
    Handler<const ScrollEvent&> _listener;
    Handler<Point> _elasticListener;
};

}  // namespace ovri
