/*
 * Lines widgets up along one axis, grows some of them into spare room and sizes itself around
 * them. applyLayout() runs in a fixed order: drop widgets that have left, measure, set its own
 * size, grow, then place. Slots are held from the left or the bottom whatever the flow, so placing
 * needs one direction. It runs after each added widget; later changes to a widget need a call by
 * hand.
 */
#include "widgets/UIBoxLayout.h"

#include <algorithm>

#include "widgets/UIButton.h"
#include "widgets/UIImage.h"

namespace ovri {
namespace {

/// What a widget covers in its parent. A button has no size of its own, and its label counts if it stands beside it.
Rect extentOf(const Node& widget) {
    if (const auto* image = dynamic_cast<const UIImage*>(&widget)) return image->layoutBox();
    const auto* button = dynamic_cast<const UIButton*>(&widget);
    if (!button) return widget.box();
    Rect extent = button->getSprite() ? button->getSprite()->box() : Rect{};
    const Label* label = button->getButtonLabel();
    if (label && button->getButtonLabelAlignment() != CENTER) extent = extent.united(label->box());
    return {extent.x + widget.x(), extent.y + widget.y(), extent.width, extent.height};
}

void resize(Node& widget, Size size) {
    if (auto* image = dynamic_cast<UIImage*>(&widget)) return image->setLayoutSize(size);
    if (auto* button = dynamic_cast<UIButton*>(&widget)) return button->setButtonSize(size);
    widget.setSize(size);
}

}  // namespace

// The given size is kept apart, since applyLayout() overwrites the node's own, and a side of 0
// must be worked out anew each time.
UIBoxLayout::UIBoxLayout(const Options& options)
    : Node({.name = options.name, .width = options.width, .height = options.height}),
      _flow(options.flow),
      _padding(options.padding),
      _given(size()) {
    setCascade(true);
}

UIBoxLayout& UIBoxLayout::addWidget(Ref<Node> widget, const LayoutRoom& room) {
    add(widget);
    const bool backwards = _flow == Flow::RightToLeft || _flow == Flow::TopToBottom;
    // Widgets A then B from right to left are stored as B, A, which leaves A at the right end.
    _slots.insert(backwards ? _slots.begin() : _slots.end(), {std::move(widget), room});
    applyLayout();
    return *this;
}

UIBoxLayout& UIBoxLayout::addStretch() {
    return addWidget(make<Node>(), {SizePolicy::Auto, SizePolicy::Auto});
}

void UIBoxLayout::applyLayout() {
    std::erase_if(_slots, [this](const Slot& slot) { return slot.widget->parent() != this; });
    const Size needed = neededSize();
    setSize({_given.width > 0 ? _given.width : needed.width, _given.height > 0 ? _given.height : needed.height});
    growWidgets(needed);

    // Room that no widget takes stays free at the end of the flow.
    Point corner{_padding.left, _padding.bottom};
    // A growing widget uses up the spare room, so the shift applies without one: 300 wide with 200
    // needed starts 100 further right.
    const bool full = std::ranges::any_of(_slots, [this](const Slot& slot) { return growsAlong(slot.room); });
    if (!full && _flow == Flow::RightToLeft) corner.x += width() - needed.width;
    if (!full && _flow == Flow::TopToBottom) corner.y += height() - needed.height;
    for (const auto& [widget, room] : _slots) {
        const Rect extent = extentOf(*widget);
        // Moves by the difference, since a box need not start at its widget's position: at 50 with
        // a box from 30, a corner of 10 and a margin of 5 give 35, and the box starts at 15.
        widget->setPosition(widget->position() + corner + Point{room.margin.left, room.margin.bottom} -
                            extent.origin());
        corner +=
            isRow() ? Point{extent.width + room.margin.across(), 0} : Point{0, extent.height + room.margin.upright()};
    }
}

bool UIBoxLayout::growsAlong(const LayoutRoom& room) const {
    return (isRow() ? room.horizontal : room.vertical) == SizePolicy::Auto;
}

Size UIBoxLayout::neededSize() const {
    Size all;
    for (const auto& [widget, room] : _slots) {
        const Rect extent = extentOf(*widget);
        // A growing side counts with its margin alone; its present size comes from the last layout
        // and would keep the box from shrinking.
        const double wide = (room.horizontal == SizePolicy::Fixed ? extent.width : 0) + room.margin.across();
        const double high = (room.vertical == SizePolicy::Fixed ? extent.height : 0) + room.margin.upright();
        all = isRow() ? Size{all.width + wide, std::max(all.height, high)}
                      : Size{std::max(all.width, wide), all.height + high};
    }
    return {all.width + _padding.across(), all.height + _padding.upright()};
}

void UIBoxLayout::growWidgets(Size needed) {
    const auto growing = std::ranges::count_if(_slots, [this](const Slot& slot) { return growsAlong(slot.room); });
    const double spare = isRow() ? width() - needed.width : height() - needed.height;
    // A row of 640 that needs 240 gives two growing widgets 200 each; where room is short they get
    // 0.
    const double share = growing > 0 ? std::max(spare, 0.0) / static_cast<double>(growing) : 0;
    for (const auto& [widget, room] : _slots) {
        const Size before = extentOf(*widget).size();
        Size size = before;
        if (room.horizontal == SizePolicy::Auto)
            size.width = isRow() ? share : width() - _padding.across() - room.margin.across();
        if (room.vertical == SizePolicy::Auto)
            size.height = isRow() ? height() - _padding.upright() - room.margin.upright() : share;
        if (size != before) resize(*widget, size);
    }
}

}  // namespace ovri
