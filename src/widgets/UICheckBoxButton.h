#pragma once

#include "widgets/UIButton.h"

namespace ovri {

/// A pressed or disabled form without a picture shows the plain one.
struct CheckBoxSkins {
    Skin off;
    Skin on;
    Skin offPressed;
    Skin onPressed;
    Skin offDisabled;
    Skin onDisabled;

    static CheckBoxSkins tick() { return {"#common/tongyong_gouxuankuang.png", "#common/tongyong_gouxuan.png"}; }
    static CheckBoxSkins tab() { return {"#common/tab_normal.png", "#common/tab_selected.png"}; }
    static CheckBoxSkins dot() { return {"image/common/slider_off.png", "image/common/slider_on.png"}; }
    static CheckBoxSkins onOff() { return {"image/common/btn_OFF.png", "image/common/btn_ON.png"}; }
};

/// A button with two values: a tap sounds, toggles it, and then clicks. Unless told otherwise it is a tick box with
/// its text to the right.
///
///     put<UICheckBoxButton>(root, {.text = getLang("alert_today"), .x = 47, .y = 90, .changed = [](bool on) {...}});
class UICheckBoxButton : public UIButton {
public:
    struct Options {
        String name;
        std::optional<String> text;
        CheckBoxSkins skins = CheckBoxSkins::tick();
        bool selected = false;
        bool stretch = false;  // as for a Picture
        std::optional<Rect> insets;
        double labelSize = 18;
        Colour labelColour = COLOR_MILK_WHITE;
        Point labelAnchor = CENTER_LEFT;
        std::optional<Point> labelOffset;  // unless given, a text that is anchored left begins beside the picture
        Int64 audioId = CLICK_SOUND;
        PLACE
        Handler<bool> changed;  // by a tap or by setButtonSelected()
        ButtonListener click;
    };

    explicit UICheckBoxButton(const Options& options);
    /// One that looks the same, without a parent and without listeners.
    Ref<UICheckBoxButton> clone() const;

    bool isButtonSelected() const { return selected(); }
    /// Also works on a disabled box. Nothing is sent if the value stays.
    void setButtonSelected(bool selected) { select(selected); }

private:
    void setSkins(const CheckBoxSkins& skins);
    void clicked(const Touch& touch) override;
};

/// For a switch whose pictures bear no word: writes "开" right of its middle, or "关" left of it.
void updateCheckBoxButtonLabel(UICheckBoxButton& box);

}  // namespace ovri
