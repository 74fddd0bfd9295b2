#pragma once

#include "ovri/module/armyModule/view/UIDragItem.h"

namespace ovri {

class UIScrollView;

/// A layer over the screen on which the player picks up the object of one box and drops it on another, as in the army
/// setup. Its owner has a say at every step; all points that the hooks get are on the screen.
class UIDrag : public Node {
public:
    using Check = std::function<bool(UIDragItem& item, Point at)>;
    using Notice = std::function<void(UIDragItem& item, Point at)>;
    /// `dragPoint` is where the object now stands, in the layer.
    using DragNotice = std::function<void(UIDragItem& item, Node& object, Point at, Point dragPoint)>;
    /// Also called, with no target, for a release over no other box.
    using DropCheck = std::function<bool(UIDragItem& item, UIDragItem* target, Point at)>;
    using DropNotice = std::function<void(UIDragItem& item, UIDragItem& target, Point at)>;

    struct Options {
        std::vector<Ref<UIDragItem>> items;
        bool isExchangeModel = false;  // a drop on an occupied box swaps the two objects
        bool isISOModel = false;       // clone mode: each drag makes its object with the box's clone function
        PLACE
    };

    explicit UIDrag(const Options& options);

    /// May the box be picked? Yes unless set.
    void setOnDragUpBeforeEvent(Check check) { _mayPick = std::move(check); }
    void setOnDragUpAfterEvent(Notice notice) { _picked = std::move(notice); }
    /// Does the drag begin? Asked at each move until it does; without it nothing is ever dragged.
    void setOnDragMoveBeforeEvent(Check check) { _mayDrag = std::move(check); }
    void setOnDragMoveEvent(DragNotice notice) { _dragged = std::move(notice); }
    /// May the object be dropped there? Yes unless set. One that is not dropped leaves the screen.
    void setOnDragDownBeforeEvent(DropCheck check) { _mayDrop = std::move(check); }
    void setOnDragDownAfterEvent(DropNotice notice) { _dropped = std::move(notice); }
    /// A release over the picked box itself.
    void setOnDragToSelfEvent(Notice notice) { _returned = std::move(notice); }
    /// The finger has gone, whether it was lifted or cancelled. After all other hooks.
    void setOnDragFinishedEvent(Callback notice) { _finished = std::move(notice); }

    /// Of boxes that overlap, the one added first wins.
    Ref<UIDragItem> addDragItem(Ref<UIDragItem> item);
    Ref<UIDragItem> addDragItem(Ref<Node> box, const UIDragItem::Options& options);
    void addDragList(const std::vector<Ref<UIDragItem>>& items);
    /// No box is picked through this node.
    void addHinder(Ref<Node> hinder) { _hinders.push_back(std::move(hinder)); }

    using Node::find;
    using Node::remove;
    UIDragItem* find(const Node& box) const;
    /// Forgets the box. Its object stays on the screen.
    void remove(const Node& box);
    /// Forgets all boxes and hinders, and takes the objects and the layer's children off the screen.
    void removeDragAll();

    /// From the anchor of the picked box to where the finger took it.
    Point getInnerPoint() const { return _grabOffset; }
    /// Whether the point lies on a part of the view's content that is scrolled out of sight.
    static bool handler_ScrollView(const UIScrollView& view, Point at);

private:
    bool follow(const Touch& touch);
    bool onTouchBegan(Point at);
    void onTouchMoved(const Touch& touch);
    void onTouchEnded(UIDragItem& item, Point at);
    void onTouchCancelled(UIDragItem& item);
    bool startDrag(UIDragItem& item, const Touch& touch);
    void drop(UIDragItem& item, UIDragItem& target, Point at);
    std::vector<Ref<UIDragItem>> itemsAt(Point at) const;

    std::vector<Ref<UIDragItem>> _items;
    std::vector<Ref<Node>> _hinders;
    bool _exchanges;
    bool _clones;
    Ref<UIDragItem> _current;
    bool _dragging = false;
    Point _grabOffset;
    Check _mayPick, _mayDrag;
    Notice _picked, _returned;
    DragNotice _dragged;
    DropCheck _mayDrop;
    DropNotice _dropped;
    Callback _finished;
};

}  // namespace ovri
