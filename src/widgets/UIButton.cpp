/*
 * Draws a button as the face of its present state and turns touches into events for listeners.
 * Three flags, enabled, pressed and selected, decide the state, and after a change refresh() sets
 * scale, skin and labels from it. Touches run through follow() and the tracker, which says when a
 * press begins, ends or counts as a tap, and send() passes the outcome on. Skins and labels are
 * stored for each state, so a setter may change a face that is not on show.
 */
#include "widgets/UIButton.h"

#include <algorithm>

#include "engine/log.h"

namespace ovri {
namespace {

constexpr double IMAGE_Z = -100, LABEL_Z = 0, ICON_Z = 10;

using enum ButtonState;
using Kind = ButtonEvent::Kind;

}  // namespace

UIButton::UIButton(const Look& look, Point anchor) : _look(look) {
    setAnchor(anchor);
    setCascade(true);
    onTouch([this](const Touch& touch) { return follow(touch); });
}

void UIButton::copyFrom(const UIButton& other) {
    _look = other._look;
    _stretchedSize = other._stretchedSize;
    _normalScale = other._normalScale;
    _clickAudioId = other._clickAudioId;
    _selected = other._selected;
    for (std::size_t index = 0; index < _faces.size(); ++index) {
        const auto state = static_cast<ButtonState>(index);
        // Copied straight, as setButtonImage() would also fill the empty pressed and disabled
        // forms.
        face(state).skin = other.face(state).skin;
        if (const Label* label = other.getButtonLabel(state)) setButtonLabel(label->clone(), state);
    }
    if (other._icon) setIcon(other._icon->file(), other._icon->position());
    setPosition(other.position());
    setButtonEnabled(other._enabled);
    // Refreshes even when the enabled state did not change, and so brings the copied faces on
    // show; the size comes after, since plain pictures are scaled only while on show.
    align(other.anchor());
    if (_stretchedSize) setButtonSize(*_stretchedSize);
}

void UIButton::setButtonImage(ButtonState state, const Skin& skin) {
    face(state).skin = skin;
    if (state == Normal || state == On) {
        for (const ButtonState form : state == On ? std::array{OnPressed, OnDisabled} : std::array{Pressed, Disabled}) {
            // Forms filled here count as their own from then on: a second Normal skin leaves them
            // with the first.
            if (face(form).skin.empty()) face(form).skin = skin;
        }
    }
    refresh();
}

void UIButton::setButtonSize(Size size) {
    _stretchedSize = size;
    for (const auto& sprite : _sprites) {
        // A nine-slice takes the size itself, a plain picture a scale: 100 wide to 150 is 1.5. An
        // empty picture is left out, as it would divide by zero.
        if (_look.stretch) {
            sprite->setSize(size);
        } else if (!sprite->size().empty()) {
            sprite->setScale(size.width / sprite->width(), size.height / sprite->height());
        }
    }
    layOutLabels();
}

void UIButton::setFlippedX(bool flip) {
    _look.flipX = flip;
    for (const auto& sprite : _sprites) sprite->setFlipX(flip);
}

void UIButton::setFlippedY(bool flip) {
    _look.flipY = flip;
    for (const auto& sprite : _sprites) sprite->setFlipY(flip);
}

void UIButton::setNormalScale(double scale) {
    _normalScale = scale;
    applyScale();
}

void UIButton::align(Point anchor) {
    setAnchor(anchor);
    refresh();
}

void UIButton::setButtonLabel(Ref<Node> label, std::optional<ButtonState> state) {
    if (!label) throw Error("UIButton:setButtonLabel() - invalid label");
    Ref<Node>& slot = face(state.value_or(plainState())).label;
    if (slot) slot->remove();
    slot = std::move(label);
    // Keeps the label from taking touches meant for the button.
    slot->setTouchEnabled(false);
    add(slot, LABEL_Z);
    layOutLabels();
}

Label* UIButton::getButtonLabel(std::optional<ButtonState> state) const {
    return dynamic_cast<Label*>(face(state.value_or(plainState())).label.get());
}

void UIButton::setButtonLabelString(const String& text, std::optional<ButtonState> state) {
    forLabels(state, [&](Label& label) { label.setText(text); });
}

void UIButton::setButtonLabelColor(Colour colour, std::optional<ButtonState> state) {
    forLabels(state, [&](Label& label) { label.setColour(colour); });
}

void UIButton::forLabels(std::optional<ButtonState> state, const std::function<void(Label&)>& function) {
    for (const Face& each : _faces) {
        auto* label = dynamic_cast<Label*>(each.label.get());
        // No fallback here: a named state without a label of its own changes nothing.
        if (label && (!state || &each == &face(*state))) function(*label);
    }
}

void UIButton::setButtonLabelOffset(Point offset) {
    _look.labelOffset = offset;
    layOutLabels();
}

void UIButton::setButtonLabelAlignment(Point anchor) {
    _look.labelAnchor = anchor;
    layOutLabels();
}

void UIButton::setIcon(const String& file, std::optional<Point> position) {
    if (_icon) {
        _icon->setPicture(file);
    } else {
        _icon = put<Picture>(*this, {.file = file, .z = ICON_Z});
    }
    if (position) _icon->setPosition(*position);
}

ButtonState UIButton::state() const {
    // Disabled wins over pressed, and selection picks between the two sets of three.
    if (!_enabled) return _selected ? OnDisabled : Disabled;
    if (_pressed) return _selected ? OnPressed : Pressed;
    return plainState();
}

void UIButton::setButtonEnabled(bool enabled) {
    setTouchEnabled(enabled);
    if (std::exchange(_enabled, enabled) == enabled) return;
    _pressed = false;
    refresh();
    send(Kind::StateChanged);
}

void UIButton::setGray(bool gray, std::optional<bool> enabled) {
    setButtonEnabled(enabled.value_or(!gray));  // first, since it may bring another picture
    if (Picture* sprite = getSprite()) sprite->applyGray(gray);
}

void UIButton::select(bool selected) {
    if (std::exchange(_selected, selected) == selected) return;
    refresh();
    send(Kind::StateChanged);
}

ListenerId UIButton::on(Kind kind, ButtonListener listener, Int64 tag) {
    if (!listener) return ListenerId::None;
    // Counting before use makes the first id 1, as 0 is None.
    _listeners.push_back({ListenerId{++_lastListener}, kind, tag, std::move(listener)});
    return _listeners.back().id;
}

bool UIButton::hasListener(Kind kind) const {
    return std::ranges::count(_listeners, kind, &Listener::kind) > 0;
}

void UIButton::removeListener(ListenerId id) {
    std::erase_if(_listeners, [id](const Listener& listener) { return listener.id == id; });
}

void UIButton::removeListeners(Kind kind) {
    std::erase_if(_listeners, [kind](const Listener& listener) { return listener.kind == kind; });
}

void UIButton::removeListenersByTag(Int64 tag) {
    std::erase_if(_listeners, [tag](const Listener& listener) { return listener.tag == tag; });
}

void UIButton::send(Kind kind, Point at, bool touchInTarget) {
    // One event serves all listeners and its state is taken here, so a later listener still reads
    // the state at sending even if an earlier one changed the button.
    ButtonEvent event{.kind = kind, .target = *this, .state = state(), .at = at, .touchInTarget = touchInTarget};
    // All who listened at the start hear: the tutorial waits for the very click that closes the button's window.
    for (const Listener& listener : std::vector(_listeners)) {
        if (listener.kind != kind) continue;
        event.tag = listener.tag;
        listener.function(event);
        if (event.stopped) return;
    }
}

bool UIButton::inTouchArea(Point at) const {
    if (!_look.touchInSprite) return worldBox().grown(TOUCH_MARGIN).contains(at);
    return !_sprites.empty() && _sprites.front()->worldBox().contains(at);
}

bool UIButton::follow(const Touch& touch) {
    const bool inside = _enabled && shown() && !touch.scrolled() && holds(touch);
    // Only the beginning is refused outside; later phases must reach the tracker, or a finger that
    // slid off would leave the button pressed.
    if (touch.phase == Phase::Began && !inside) return false;

    const auto change = _tracker.follow(touch, inside);
    if (change.pressed) {
        setPressed(true);
        send(Kind::Pressed, touch.at, true);
    }
    if (change.released) {
        // Comes before the event goes out, so listeners already find the press over; a click
        // follows last.
        setPressed(false);
        send(Kind::Released, touch.at, inside);
        released(touch);
    }
    if (change.tapped && _enabled) clicked(touch);  // a listener of the release may have disabled it
    return true;
}

void UIButton::setPressed(bool pressed) {
    _pressed = pressed;
    refresh();
}

UIButton::Face UIButton::shownFace() const {
    Face shown;
    // Skin and label fall back separately. A pressed check box that is on tries OnPressed, On,
    // then Normal; one that is off tries Pressed, Normal, then On.
    for (const ButtonState candidate : {state(), plainState(), _selected ? Normal : On}) {
        if (shown.skin.empty()) shown.skin = face(candidate).skin;
        if (!shown.label) shown.label = face(candidate).label;
    }
    return shown;
}

void UIButton::refresh() {
    applyScale();
    // Sprites come first, since labels are placed by the box of the first one, which the anchor
    // moves.
    showSkin(shownFace().skin);
    for (const auto& sprite : _sprites) sprite->setAnchor(anchor());
    layOutLabels();
}

void UIButton::applyScale() {
    // A button at 0.5 with a downScale of 0.9 shrinks to 0.45 while pressed. Where the pressed
    // skin differs, the scale stays untouched. Running actions are stopped, as one that scales
    // would work against it.
    if (state() != Pressed || !_look.downScale) {
        setScale(_normalScale);
    } else if (face(Pressed).skin == face(Normal).skin) {
        stopAll();
        setScale(_normalScale * *_look.downScale);
    }
}

void UIButton::showSkin(const Skin& skin) {
    // The same skin keeps its sprites, so what was done to them, such as greying, stays.
    if (skin == _shownSkin) return;
    _shownSkin = skin;
    for (const auto& sprite : std::exchange(_sprites, {})) sprite->remove();
    for (const String& file : skin.layers) {
        auto sprite =
            put<Picture>(*this, {.file = file, .stretch = _look.stretch, .insets = _look.insets, .z = IMAGE_Z});
        sprite->setFlipX(_look.flipX);
        sprite->setFlipY(_look.flipY);
        if (_look.stretch) {
            // The first nine-slice's own size becomes the size for all later ones, until
            // setButtonSize() gives another.
            if (!_stretchedSize) _stretchedSize = sprite->size();
            sprite->setSize(*_stretchedSize);
        }
        _sprites.push_back(std::move(sprite));
    }
}

void UIButton::layOutLabels() {
    const Ref<Node> shown = shownFace().label;
    // Without a picture the labels gather at the button's own position.
    const Point middle = _sprites.empty() ? Point{} : _sprites.front()->box().centre();
    for (const Face& each : _faces) {
        if (!each.label) continue;
        each.label->setVisible(each.label == shown);
        each.label->setAnchor(_look.labelAnchor);
        each.label->setPosition(middle + _look.labelOffset);
    }
}

}  // namespace ovri
