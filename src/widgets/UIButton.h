#pragma once

#include <array>

#include "engine/picture.h"
#include "widgets/Handler.h"
#include "widgets/PressTracker.h"
#include "widgets/display.h"

namespace ovri {

class UIButton;

/// A push button has the first three states; to a check box these mean "off".
enum class ButtonState { Normal, Pressed, Disabled, On, OnPressed, OnDisabled };

/// The picture of a button in one state: a file, a frame, or several of them on top of each other.
struct Skin {
    Skin() = default;
    Skin(const char* file) : Skin(String(file)) {}
    Skin(String file) {
        if (!file.empty()) layers.push_back(std::move(file));
    }
    Skin(std::initializer_list<String> files) : layers(files) {}

    bool empty() const { return layers.empty(); }
    bool operator==(const Skin&) const = default;

    std::vector<String> layers;
};

struct ButtonEvent {
    enum class Kind { Clicked, Pressed, Released, StateChanged, TouchMoved };

    Kind kind;
    UIButton& target;
    ButtonState state;
    Point at;
    bool touchInTarget = false;
    Int64 tag = 0;         // of the listener that is being called
    bool stopped = false;  // a listener sets it to keep the event from those after it
};

/// Takes the ButtonEvent, or nothing.
using ButtonListener = Handler<ButtonEvent&>;
enum class ListenerId : UInt32 { None };

/// What push button and check box share: a picture and a label for each state, an icon, the touch and the listeners.
/// The node has no size of its own: the picture lies around its position, as the anchor says, and so do children.
class UIButton : public Node {
public:
    /// How far a finger may slide off the button and still be on it.
    static constexpr double TOUCH_MARGIN = 50;

    /// The picture of a plain state also serves its pressed and disabled forms where these have none yet.
    void setButtonImage(ButtonState state, const Skin& skin);
    /// The first layer on show, if any. It lives until the button shows another skin.
    Picture* getSprite() const { return _sprites.empty() ? nullptr : _sprites.front().get(); }
    /// Stretches nine-slices, also later ones; plain pictures are scaled, but only those on show.
    void setButtonSize(Size size);
    Size getButtonSize() const { return _sprites.empty() ? Size{} : _sprites.front()->size(); }
    void setFlippedX(bool flip);
    void setFlippedY(bool flip);
    bool isFlippedX() const { return _look.flipX; }
    bool isFlippedY() const { return _look.flipY; }
    /// The scale at rest. One set with setScale() lasts only until the next change of state.
    void setNormalScale(double scale);
    /// Sets the anchor and lays picture and label around it.
    void align(Point anchor);

    // A state without a label shows that of its plain state, which is also the one meant where none is named.
    void setButtonLabel(Ref<Node> label, std::optional<ButtonState> state = {});
    /// Empty also where the state's label is another kind of node.
    Label* getButtonLabel(std::optional<ButtonState> state = {}) const;
    /// These two change every label unless a state is named.
    void setButtonLabelString(const String& text, std::optional<ButtonState> state = {});
    void setButtonLabelColor(Colour colour, std::optional<ButtonState> state = {});
    /// From the middle of the picture.
    void setButtonLabelOffset(Point offset);
    Point getButtonLabelOffset() const { return _look.labelOffset; }
    void setButtonLabelAlignment(Point anchor);
    Point getButtonLabelAlignment() const { return _look.labelAnchor; }

    void setIcon(const String& file, std::optional<Point> position = {});
    Picture* getIcon() const { return _icon.get(); }

    ButtonState state() const;
    /// Disabling ends a press under way without a click.
    void setButtonEnabled(bool enabled);
    bool isButtonEnabled() const { return _enabled; }
    /// Greys the picture, not label and icon. A grey button is disabled unless `enabled` says otherwise.
    void setGray(bool gray, std::optional<bool> enabled = {});
    void disableForGray(bool gray) override { setButtonEnabled(!gray); }
    void setButtonClickedAudioId(Int64 id) { _clickAudioId = id; }
    Int64 clickAudioId() const { return _clickAudioId; }

    // Each adds one more listener. All of them go when the button is removed for good.
    ListenerId onButtonClicked(ButtonListener listener) { return on(ButtonEvent::Kind::Clicked, std::move(listener)); }
    ListenerId onButtonPressed(ButtonListener listener) { return on(ButtonEvent::Kind::Pressed, std::move(listener)); }
    ListenerId onButtonRelease(ButtonListener listener) { return on(ButtonEvent::Kind::Released, std::move(listener)); }
    ListenerId onButtonStateChanged(ButtonListener listener) {
        return on(ButtonEvent::Kind::StateChanged, std::move(listener));
    }
    ListenerId on(ButtonEvent::Kind kind, ButtonListener listener, Int64 tag = 0);
    bool hasListener(ButtonEvent::Kind kind) const;
    void removeListener(ListenerId id);
    void removeListeners(ButtonEvent::Kind kind);
    void removeListenersByTag(Int64 tag);
    void removeAllListeners() { _listeners.clear(); }

protected:
    struct Look {
        bool stretch = false;
        std::optional<Rect> insets;
        bool flipX = false;
        bool flipY = false;
        std::optional<double> downScale;  // while pressed, where the picture stays the same
        bool touchInSprite = false;       // the first layer alone takes touches, without a margin
        Point labelAnchor = CENTER;
        Point labelOffset;
    };

    UIButton(const Look& look, Point anchor);

    virtual bool holds(const Touch& touch) const { return inTouchArea(touch.at); }
    virtual void released(const Touch& /*touch*/) {}
    virtual void clicked(const Touch& touch) { send(ButtonEvent::Kind::Clicked, touch.at, true); }

    /// Takes over all that shows and the enabled state, but no listeners. Labels that are no Label are left out.
    void copyFrom(const UIButton& other);
    bool inTouchArea(Point at) const;
    void send(ButtonEvent::Kind kind, Point at = {}, bool touchInTarget = false);
    bool selected() const { return _selected; }
    void select(bool selected);

    void onEnter() override { refresh(); }
    void onCleanup() override { removeAllListeners(); }

private:
    struct Face {
        Skin skin;
        Ref<Node> label;
    };
    struct Listener {
        ListenerId id;
        ButtonEvent::Kind kind;
        Int64 tag;
        ButtonListener function;
    };

    bool follow(const Touch& touch);
    void setPressed(bool pressed);
    ButtonState plainState() const { return _selected ? ButtonState::On : ButtonState::Normal; }
    Face& face(ButtonState state) { return _faces[static_cast<std::size_t>(state)]; }
    const Face& face(ButtonState state) const { return _faces[static_cast<std::size_t>(state)]; }
    /// The skin and the label that stand for the present state.
    Face shownFace() const;
    void forLabels(std::optional<ButtonState> state, const std::function<void(Label&)>& function);
    void refresh();
    void applyScale();
    void showSkin(const Skin& skin);
    void layOutLabels();

    Look _look;
    std::array<Face, 6> _faces;
    Skin _shownSkin;
    std::vector<Ref<Picture>> _sprites;
    std::optional<Size> _stretchedSize;
    Ref<Picture> _icon;
    PressTracker _tracker;
    std::vector<Listener> _listeners;
    UInt32 _lastListener = 0;
    double _normalScale = 1;
    Int64 _clickAudioId = CLICK_SOUND;
    bool _enabled = true;
    bool _pressed = false;
    bool _selected = false;
};

}  // namespace ovri
