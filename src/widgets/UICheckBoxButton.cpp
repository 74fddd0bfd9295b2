#include "widgets/UICheckBoxButton.h"

namespace ovri {
namespace {

constexpr double TEXT_GAP = 8, SWITCH_TEXT_OFFSET = 20;

}  // namespace

UICheckBoxButton::UICheckBoxButton(const Options& options)
    : UIButton(
          {.stretch = options.stretch || options.insets, .insets = options.insets, .labelAnchor = options.labelAnchor},
          options.anchor.value_or(CENTER)) {
    setName(options.name);
    setSkins(options.skins);
    if (options.width > 0 && options.height > 0) setButtonSize({options.width, options.height});
    if (options.text) {
        setButtonLabel(
            placed<Label>({.text = *options.text, .size = options.labelSize, .colour = options.labelColour}));
    }
    const Point beside{getButtonSize().width / 2 + TEXT_GAP, 0};
    setButtonLabelOffset(options.labelOffset.value_or(options.labelAnchor == CENTER_LEFT ? beside : Point{}));
    setButtonClickedAudioId(options.audioId);
    setButtonSelected(options.selected);

    onButtonClicked(options.click);
    if (!options.changed) return;
    // Enabling and disabling are changes of state too, but no news to whoever waits for the value.
    onButtonStateChanged([this, changed = options.changed, told = std::make_shared<bool>(options.selected)] {
        if (std::exchange(*told, selected()) != selected()) changed(selected());
    });
}

Ref<UICheckBoxButton> UICheckBoxButton::clone() const {
    auto copy = placed<UICheckBoxButton>({.name = name(), .skins = {}});
    copy->copyFrom(*this);
    return copy;
}

void UICheckBoxButton::setSkins(const CheckBoxSkins& skins) {
    using enum ButtonState;
    const std::pair<ButtonState, const Skin&> given[] = {{Normal, skins.off},           {Pressed, skins.offPressed},
                                                         {Disabled, skins.offDisabled}, {On, skins.on},
                                                         {OnPressed, skins.onPressed},  {OnDisabled, skins.onDisabled}};
    for (const auto& [state, skin] : given) {
        if (!skin.empty()) setButtonImage(state, skin);
    }
}

void UICheckBoxButton::clicked(const Touch& touch) {
    if (clickAudioId() != NO_SOUND) dispatchEvent(WIDGET_SOUND, clickAudioId());
    select(!selected());
    UIButton::clicked(touch);
}

void updateCheckBoxButtonLabel(UICheckBoxButton& box) {
    const bool on = box.isButtonSelected();
    box.setButtonLabelString(on ? "开" : "关");
    box.setButtonLabelOffset({on ? SWITCH_TEXT_OFFSET : -SWITCH_TEXT_OFFSET, 0});
}

}  // namespace ovri
