/*
 * Plays the announcement of an icon: the icon pops up over a burst, a caption fades in, and a tap
 * ends it. The icon and the effect share a parent, while a shield on another layer takes the
 * touches and runs the timing. When the shield goes, it fades the effect out and removes it; the
 * icon itself stays.
 */
#include "ovri/util/OpenIconEffect.h"

#include "engine/log.h"
#include "ovri/data/Layer.h"
#include "ovri/util/OvriUtil.h"
#include "widgets/Shield.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr UInt64 BURST_MOVIE = 0x94100001;
constexpr int RAISED_ICON = 101;
constexpr double RAISE = 20;
constexpr double POP_TIME = 0.3, DESCRIPTION_DELAY = 0.8, FADE_TIME = 0.3, REMOVAL_DELAY = 0.4;
constexpr auto SHIELD_NAME = "openIconShield";

/// Holds the player's touches while the effect shows, and takes the effect with it when it goes.
class AnnouncementShield : public Shield {
public:
    AnnouncementShield(Ref<Node> effect, String description, Callback dismissed)
        : Shield({.dim = 0, .filter = [this](const Touch& touch) { return touched(touch); }}),
          _effect(std::move(effect)),
          _dismissed(std::move(dismissed)) {
        setName(SHIELD_NAME);
        after("MainIcon_DelayShowDesc", DESCRIPTION_DELAY, [this, description] { describe(description); });
        // No screen owns the shield: it would go on blocking, unseen, after the icon's screen has closed.
        onUpdate([this](double) {
            if (!_effect->inScene()) dispose();
        });
    }

private:
    void describe(const String& description) {
        const auto caption = put<Node>(_effect, {.z = -1});
        put<Picture>(caption, {.file = "image/common/task_gongnengkaiqi.png", .y = -35});
        put<UIRichText>(caption, {.text = description, .size = 20, .y = -50, .anchor = CENTER});
        // The opacity is set on the caption alone, so it must cascade for the picture and the text
        // to fade with it.
        caption->setCascade(true);
        caption->setOpacity(0);
        caption->run(fadeIn(FADE_TIME));
        // Set when the fade begins, not when it ends, so a tap counts from 0.8 seconds on.
        _described = true;
    }

    bool touched(const Touch& touch) {
        if (touch.phase == Phase::Ended && _described) {
            dispose();
            if (_dismissed) _dismissed();
        }
        // Claims each touch, also those before the description, so none of them ends the show
        // early or reaches what lies below.
        return true;
    }

    void onCleanup() override {
        // The effect is not a child of the shield and has to remove itself. It leaves at 0.4
        // seconds, after the fade of 0.3 has finished.
        _effect->run(together({fadeOut(FADE_TIME), sequence({wait(REMOVAL_DELAY), leave()})}));
    }

    Ref<Node> _effect;
    Callback _dismissed;
    bool _described = false;
};

}  // namespace

void showOpenIconEffect(std::string_view funcDesc, const Ref<Node>& icon, Callback dismissed, int iconIndex) {
    if (!icon) return consoleLine("target is nil");
    if (!icon->parent()) return;

    // Positions are relative to the parent, so the screen's centre is converted first. An icon
    // without a parent has no such space and is left alone.
    const Point middle = icon->parent()->toLocal(screenSize().centre());
    const double raise = iconIndex == RAISED_ICON ? RAISE : 0;
    icon->setPosition(middle + Point{0, raise});
    icon->setScale(0);
    icon->run(scaleTo(POP_TIME, 1));

    const auto effect = put<Node>(*icon->parent(), {.x = middle.x, .y = middle.y, .z = -2});
    effect->setCascade(true);
    OvriUtil::playMovie(effect, {.data = {.movieName = OvriUtil::getAnimationPath(BURST_MOVIE)}, .y = raise});

    Node& top = layer(LAYER::PLOT_LAYER);
    // Must run before the new shield is added, since both carry the same name. The earlier one
    // goes without calling its own callback.
    if (Node* earlier = top.find(SHIELD_NAME)) earlier->dispose();
    top.add(make<AnnouncementShield>(effect, String(funcDesc), std::move(dismissed)));
}

}  // namespace ovri
