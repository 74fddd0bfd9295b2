#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {

UICheckBoxButtonGroup::UICheckBoxButtonGroup(const Options& options)
    : UIBoxLayout({.name = options.name, .flow = options.flow}), _options(options), _selected(options.selected) {
    for (const String& text : options.labels) addButton(text);
}

UICheckBoxButton& UICheckBoxButtonGroup::addButton(const String& text, const OwnLabelLook& own) {
    const int index = getButtonsCount() + 1;
    const Size size = _options.buttonSize.value_or(Size{});
    auto box = put<UICheckBoxButton>(*this, {.name = name().empty() ? "" : join(name(), index),
                                             .skins = _options.skins,
                                             .selected = index == _selected,
                                             .stretch = _options.buttonSize.has_value(),
                                             .labelAnchor = _options.labelAnchor,
                                             .labelOffset = _options.labelOffset ? _options.labelOffset : own.offset,
                                             .audioId = _options.audioId,
                                             .width = size.width,
                                             .height = size.height,
                                             .anchor = BOTTOM_CENTER,
                                             .changed = bind([this, index] { boxChanged(index); })});
    if (!text.empty()) {
        const auto label = [&](Colour colour, std::optional<Outline> outline) {
            return placed<Label>(
                {.text = text, .size = own.size.value_or(_options.labelSize), .colour = colour, .outline = outline});
        };
        box->setButtonLabel(label(_options.onColour, _options.onOutline), ButtonState::On);
        box->setButtonLabel(label(_options.offColour, _options.offOutline), ButtonState::Normal);
    }
    box->setButtonEnabled(_options.enabled);
    _buttons.push_back(box);
    const double half = _options.spacing / 2;
    addWidget(box, {.margin = isRow() ? Margins{.left = half, .right = half} : Margins{.top = half, .bottom = half}});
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

}  // namespace ovri
