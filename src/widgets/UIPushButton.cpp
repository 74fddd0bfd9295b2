/*
 * Turns one set of options into a finished button on top of UIButton. The three key skins get
 * other defaults than plain pictures: they stretch, have insets, shrink less when pressed and,
 * with a text, take a standard size. The constructor applies the images before the size, because a
 * missing side is taken from the button's own size.
 */
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr double KEY_DOWN_SCALE = 0.98, PICTURE_DOWN_SCALE = 0.95;

bool isKey(const Skin& skin) {
    return skin == BUTTON_BLUE || skin == BUTTON_YELLOW || skin == BUTTON_RED;
}

/// A side of 0 follows the picture.
ButtonSize sizeOf(const UIPushButton::Options& options) {
    // The chosen size is only a base: width, height and label size each override their own part of
    // it.
    ButtonSize size = options.size.value_or(options.text && isKey(options.skin) ? BUTTON_SIZE_3 : ButtonSize{});
    if (options.width > 0) size.width = options.width;
    if (options.height > 0) size.height = options.height;
    if (options.labelSize) size.labelSize = *options.labelSize;
    return size;
}

}  // namespace

// Runs before the base class is constructed, so it may read only the options and no members.
UIButton::Look UIPushButton::lookOf(const Options& options) {
    const bool key = isKey(options.skin);
    return {.stretch = key || options.stretch || options.insets,
            .insets = key ? options.insets.value_or(BUTTON_INSETS) : options.insets,
            .flipX = options.flipX,
            .flipY = options.flipY,
            .downScale = options.downScale.value_or(key ? KEY_DOWN_SCALE : PICTURE_DOWN_SCALE),
            .touchInSprite = options.touchInSprite,
            .labelOffset = options.labelOffset};
}

UIPushButton::UIPushButton(const Options& options) : UIButton(lookOf(options), options.anchor.value_or(CENTER)) {
    setName(options.name);
    setNormalScale(options.scale);
    setButtonImage(ButtonState::Normal, options.skin);
    if (!options.pressedSkin.empty()) setButtonImage(ButtonState::Pressed, options.pressedSkin);
    if (!options.disabledSkin.empty()) setButtonImage(ButtonState::Disabled, options.disabledSkin);

    const ButtonSize size = sizeOf(options);
    if (size.width > 0 || size.height > 0) {
        const Size own = getButtonSize();
        // With a width of 200 and a height of 0, the button becomes 200 wide and keeps its own
        // height.
        setButtonSize({size.width > 0 ? size.width : own.width, size.height > 0 ? size.height : own.height});
    }
    if (options.text) {
        setButtonLabel(placed<Label>({.text = *options.text, .size = size.labelSize, .colour = options.labelColour}));
    }
    if (!options.icon.empty()) setIcon(options.icon, options.iconAt);
    setButtonClickedAudioId(options.audioId);
    onButtonClicked(options.click);
}

Ref<UIPushButton> UIPushButton::clone() const {
    auto copy = placed<UIPushButton>({.name = name(), .skin = {}});
    copy->copyFrom(*this);
    return copy;
}

void UIPushButton::setButtonImageAll(const Skin& skin) {
    for (const auto state : {ButtonState::Disabled, ButtonState::Pressed, ButtonState::Normal}) {
        setButtonImage(state, skin);
    }
}

ListenerId UIPushButton::onButtonTouchMove(double distance, ButtonListener listener) {
    // There is one distance for the whole button, so a later call also changes it for listeners
    // added earlier.
    _touchMoveLength = distance;
    return on(ButtonEvent::Kind::TouchMoved, std::move(listener));
}

void UIPushButton::released(const Touch& touch) {
    // Counts the straight line from start to release, not the path. With a distance of 50, a
    // release 30 across and 40 up is exactly 50 and sends nothing.
    if (_touchMoveLength && (touch.at - touch.start).length() > *_touchMoveLength) {
        send(ButtonEvent::Kind::TouchMoved, touch.at, true);
    }
}

}  // namespace ovri
