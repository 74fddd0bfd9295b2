#pragma once

#include "widgets/UIButton.h"

namespace ovri {

/// The button of every screen. A finger that lifts on it, or near it, clicks; one that has scrolled a list does not.
/// It makes no sound of its own.
///
///     put<UIPushButton>(root, {.text = getLang("armory_speed"), .skin = BUTTON_YELLOW, .x = 480, .y = 55,
///                              .click = [this] { speedUp(); }});
///     put<UIPushButton>(root, {.name = "close", .skin = "#common/btn_close.png", .x = 608, .fromTop = 34, ...});
class UIPushButton : public UIButton {
public:
    struct Options {
        String name;
        std::optional<String> text;
        Skin skin = BUTTON_BLUE;  // the three keys are nine-slices by themselves
        Skin pressedSkin;
        Skin disabledSkin;
        std::optional<ButtonSize> size;  // or width and height; else BUTTON_SIZE_3 for a key with a text
        bool stretch = false;            // as for a Picture
        std::optional<Rect> insets;
        String icon;
        Point iconAt;
        std::optional<double> labelSize;
        Colour labelColour = COLOR_TAB_ON;
        Point labelOffset;
        double scale = 1;
        std::optional<double> downScale;  // 0.98 for the keys, else 0.95
        bool flipX = false;
        bool flipY = false;
        bool touchInSprite = false;
        Int64 audioId = CLICK_SOUND;
        PLACE
        ButtonListener click;
    };

    explicit UIPushButton(const Options& options);
    /// One that looks the same, without a parent and without listeners.
    Ref<UIPushButton> clone() const;

    /// One picture for all states.
    void setButtonImageAll(const Skin& skin);

    /// Hears of a release further than `distance` from where the touch began.
    ListenerId onButtonTouchMove(double distance, ButtonListener listener);

private:
    static Look lookOf(const Options& options);

    bool holds(const Touch& touch) const override { return inTouchArea(touch.start) && inTouchArea(touch.at); }
    void released(const Touch& touch) override;

    std::optional<double> _touchMoveLength;
};

}  // namespace ovri
