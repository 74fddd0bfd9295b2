/*
 * Follows one touch from press to release and moves the object of the box it began on. A press
 * picks the first box under the finger, moves ask the owner until the drag may begin, and a
 * release looks for a box to drop on. The hooks may change the layer while they run, so the steps
 * hold their own references to the item and test again what a hook may have cleared.
 */
#include "ovri/module/armyModule/view/UIDrag.h"

#include <algorithm>

#include "ovri/util/findBy.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

bool covers(const Node& node, Point at) {
    return node.shown() && node.worldBox().contains(at);
}

const Node* boxOf(const Ref<UIDragItem>& item) {
    return &item->getDragBox();
}

}  // namespace

UIDrag::UIDrag(const Options& options)
    : _items(options.items), _exchanges(options.isExchangeModel), _clones(options.isISOModel) {
    setSize(screenSize());
    setSwallow(false);  // until a drag begins, the touch may as well be a tap or a scroll
    onTouch([this](const Touch& touch) { return follow(touch); });
}

Ref<UIDragItem> UIDrag::addDragItem(Ref<UIDragItem> item) {
    return _items.emplace_back(std::move(item));
}

Ref<UIDragItem> UIDrag::addDragItem(Ref<Node> box, const UIDragItem::Options& options) {
    return addDragItem(std::make_shared<UIDragItem>(std::move(box), options));
}

void UIDrag::addDragList(const std::vector<Ref<UIDragItem>>& items) {
    _items.insert(_items.end(), items.begin(), items.end());
}

UIDragItem* UIDrag::find(const Node& box) const {
    auto* item = findBy(_items, boxOf, &box);
    return item ? item->get() : nullptr;
}

void UIDrag::remove(const Node& box) {
    if (const auto found = std::ranges::find(_items, &box, boxOf); found != _items.end()) _items.erase(found);
}

void UIDrag::removeDragAll() {
    for (const auto& item : std::exchange(_items, {})) item->setDragObj(nullptr);
    _hinders.clear();
    _current.reset();
    removeChildren();
}

bool UIDrag::handler_ScrollView(const UIScrollView& view, Point at) {
    return view.getScrollNode() && view.getScrollNode()->worldBox().contains(at) &&
           !view.getViewRectInWorldSpace().contains(at);
}

std::vector<Ref<UIDragItem>> UIDrag::itemsAt(Point at) const {
    // A copy in the order of adding, which holds the items even if a hook empties the list.
    auto found = _items;
    std::erase_if(found, [at](const auto& item) { return !covers(item->getDragBox(), at); });
    return found;
}

bool UIDrag::follow(const Touch& touch) {
    if (touch.phase == Phase::Began) return onTouchBegan(touch.at);
    if (!_current) return false;
    if (touch.over()) {
        // Cleared before the hooks run, so that they find the layer free; the local reference
        // keeps the item alive until the last of them is done.
        const Ref<UIDragItem> item = std::exchange(_current, nullptr);
        touch.phase == Phase::Ended ? onTouchEnded(*item, touch.at) : onTouchCancelled(*item);
        if (_finished) _finished();
    } else {
        onTouchMoved(touch);
    }
    return true;
}

bool UIDrag::onTouchBegan(Point at) {
    if (std::ranges::any_of(_hinders, [at](const auto& hinder) { return covers(*hinder, at); })) return false;
    const auto items = itemsAt(at);
    if (items.empty() || (_mayPick && !_mayPick(*items.front(), at))) return false;

    _current = items.front();
    _dragging = false;
    const Node& box = _current->getDragBox();
    // Both points are in the layer. With the anchor at (100, 100) and the finger at (110, 95) this
    // is (10, -5), and a move to (200, 200) puts the object at (190, 205).
    _grabOffset = toLocal(at) - toLocal(box.toWorld({box.anchor().x * box.width(), box.anchor().y * box.height()}));
    if (_picked) _picked(*items.front(), at);
    return true;
}

bool UIDrag::startDrag(UIDragItem& item, const Touch& touch) {
    // _current is tested after the hook, which may have called removeDragAll.
    if (!_mayDrag || !_mayDrag(item, touch.at) || !_current) return false;
    touch.takeAlone();
    if (const Ref<Node> clone = _clones ? item.cloneDragObj() : nullptr) item.setDragObj(clone);
    return true;
}

void UIDrag::onTouchMoved(const Touch& touch) {
    const Ref<UIDragItem> item = _current;
    // Once true, the owner is not asked again during this touch.
    _dragging = _dragging || startDrag(*item, touch);
    const Ref<Node> object = item->getDragObj();
    if (!_dragging || !object || !object->parent()) return;
    const Point dragPoint = toLocal(touch.at) - _grabOffset;
    // The object may hang under another parent than the layer, so the point goes by way of the
    // world.
    object->setPosition(object->parent()->toLocal(toWorld(dragPoint)));
    if (_dragged) _dragged(*item, *object, touch.at, dragPoint);
}

void UIDrag::onTouchEnded(UIDragItem& item, Point at) {
    const bool onOwnBox = covers(item.getDragBox(), at);
    if (onOwnBox && _returned) _returned(item, at);
    // Reached by taps too, as _dragging is not tested. A release over the item's own box counts as
    // one without a target.
    const auto targets = onOwnBox ? std::vector<Ref<UIDragItem>>{} : itemsAt(at);
    if (targets.empty() && _mayDrop) _mayDrop(item, nullptr, at);
    for (const auto& target : targets) {
        // A refusal ends the search, while an occupied box is merely passed over unless objects
        // are exchanged. The hook may also have taken the object away.
        if ((_mayDrop && !_mayDrop(item, target.get(), at)) || !item.getDragObj()) break;
        if (_exchanges || !target->getDragObj()) return drop(item, *target, at);
    }
    item.setDragObj(nullptr);
}

void UIDrag::drop(UIDragItem& item, UIDragItem& target, Point at) {
    item._object->setOpacity(OPAQUE);
    // The clone function goes along with the object: two occupied boxes swap theirs, an empty
    // target gets a copy and the source keeps its own.
    if (_clones && target._object) {
        std::swap(item._clone, target._clone);
    } else if (_clones) {
        target._clone = item._clone;
    }
    // Swapped directly, because setDragObj would take the replaced object off the screen.
    std::swap(item._object, target._object);
    item.placeObject();
    target.placeObject();
    if (_dropped) _dropped(item, target, at);
}

/// The player has decided nothing: a clone goes, and a box's own object returns to it.
void UIDrag::onTouchCancelled(UIDragItem& item) {
    if (_dragging) item.setDragObj(_clones ? nullptr : item.getDragObj());
}

}  // namespace ovri
