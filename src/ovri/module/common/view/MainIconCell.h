#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

class Badge;
class UIRichText;

/// A function icon of the main screen or of a panel: a button with a count, a countdown and a glow. A tap opens its
/// screen. The button lies around the cell's position.
class MainIconCell : public Node {
public:
    struct Options {
        String btnName;  // by which the tutorial finds it
        String iconUrl;
        int modId = 0;         // the screen that it opens
        bool effect = false;   // it glows while its count is above 0
        Point offset{-5, -5};  // of the count, from the upper right corner
        PLACE
        Callback click;  // in place of the screen
    };

    explicit MainIconCell(const Options& options);

    MainIconCell& setStackValue(Int64 count);
    /// The owner tells it every second; 0 or less hides the countdown.
    void updateTime(double seconds);
    Picture& getTimeBg() const { return *_timeBg; }
    UIRichText& getTimeLabel() const { return *_timeLabel; }

    /// Two animations on the button: one shines all the time, the other flashes.
    struct Glow {
        std::string_view steady;
        std::string_view flash;
        Point at;
        double steadyScale = 1;
        double flashScale = 1;
        bool behind = false;  // a ring would run through the caption
    };
    void playRewardEffect() { playEffect({"reward_star", "reward_light", {-1, 1}, 1.1, 2.1}); }
    void playActiveEffect() { playEffect({"active_round", "active_light", {-1, 4}, 1, 2, true}); }
    void playEffect(const Glow& glow);
    void cleanEffect();

    MainIconCell& onIconClickCallBack(Callback click);
    MainIconCell& setTouchMusic(Int64 audioId);
    MainIconCell& setTouchSwallow(bool swallow);
    void setIconImage(const Skin& skin) { _button->setButtonImageAll(skin); }
    MainIconCell& addIcon(const String& file, std::optional<Point> at = {});
    UIPushButton& getBtn() const { return *_button; }
    const String& getIconName() const { return _button->name(); }

private:
    void onIconClickHandler() const;

    int _modId;
    bool _glowsWithCount;
    Callback _click;
    Ref<UIPushButton> _button;
    Ref<Badge> _badge;
    Ref<Picture> _timeBg;
    Ref<UIRichText> _timeLabel;
    Ref<Node> _glow;
};

}  // namespace ovri
