#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

/// The picture of a box together with a label that stands beside it, counted from the box's position.
Rect extentOf(const UICheckBoxButton& box) {
    Rect extent = box.getSprite() ? box.getSprite()->box() : Rect{};
    const Label* label = box.getButtonLabel();
    if (label && box.getButtonLabelAlignment() != CENTER) extent = extent.united(label->box());
    return extent;
}

}  // namespace

UICheckBoxButtonGroup::UICheckBoxButtonGroup(const Options& options) : _options(options), _selected(options.selected) {
    setName(options.name);
    setCascade(true);
    for (const String& text : options.labels) addButton(text);
}

UICheckBoxButton& UICheckBoxButtonGroup::addButton(const String& text) {
    const int index = getButtonsCount() + 1;
    const Size size = _options.buttonSize.value_or(Size{});
    auto box = put<UICheckBoxButton>(*this, {.name = name().empty() ? "" : join(name(), index),
                                             .skins = _options.skins,
                                             .selected = index == _selected,
                                             .stretch = _options.buttonSize.has_value(),
                                             .labelAnchor = _options.labelAnchor,
                                             .labelOffset = _options.labelOffset,
                                             .audioId = _options.audioId,
                                             .width = size.width,
                                             .height = size.height,
                                             .anchor = BOTTOM_CENTER,
                                             .changed = bind([this, index] { boxChanged(index); })});
    if (!text.empty()) {
        const auto label = [&](Colour colour, std::optional<Outline> outline) {
            return placed<Label>({.text = text, .size = _options.labelSize, .colour = colour, .outline = outline});
        };
        box->setButtonLabel(label(_options.onColour, _options.onOutline), ButtonState::On);
        box->setButtonLabel(label(_options.offColour, _options.offOutline), ButtonState::Normal);
    }
    box->setButtonEnabled(_options.enabled);
    _buttons.push_back(box);
    layOut();
    return *box;
}

UICheckBoxButton* UICheckBoxButtonGroup::getButtonAtIndex(int index) const {
    return index >= 1 && index <= getButtonsCount() ? _buttons[index - 1].get() : nullptr;
}

void UICheckBoxButtonGroup::setSelectedIndex(int index) {
    if (index == _selected || !getButtonAtIndex(index)) return;
    if (auto* before = getButtonAtIndex(std::exchange(_selected, index))) before->setButtonSelected(false);
    getButtonAtIndex(index)->setButtonSelected(true);
    _options.changed(index);
}

void UICheckBoxButtonGroup::boxChanged(int index) {
    UICheckBoxButton& box = *getButtonAtIndex(index);
    if (box.isButtonSelected()) {
        setSelectedIndex(index);
    } else if (index == _selected) {
        box.setButtonSelected(true);  // a second tap on the selected box
    }
}

void UICheckBoxButtonGroup::layOut() {
    const Flow flow = _options.flow;
    const bool row = flow == Flow::LeftToRight || flow == Flow::RightToLeft;
    auto boxes = _buttons;
    if (flow == Flow::RightToLeft || flow == Flow::TopToBottom) std::ranges::reverse(boxes);

    double along = 0, across = 0;
    for (const auto& box : boxes) {
        const Rect extent = extentOf(*box);
        const double start = along + _options.spacing / 2;
        box->setPosition((row ? Point{start, 0} : Point{0, start}) - extent.origin());
        along += (row ? extent.width : extent.height) + _options.spacing;
        across = std::max(across, row ? extent.height : extent.width);
    }
    setSize(row ? Size{along, across} : Size{across, along});
}

}  // namespace ovri
