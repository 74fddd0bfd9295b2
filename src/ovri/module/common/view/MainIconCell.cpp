/*
 * Puts together a button, a badge for the count, a countdown on a plate and a glow that comes and
 * goes. A tap runs the callback if one is set, else it opens the screen of the module id. The
 * owner feeds in the count and the remaining seconds; the count can also start and stop the glow.
 * At most one glow exists at a time, held in _glow, and starting another removes the first.
 */
#include "ovri/module/common/view/MainIconCell.h"

#include "engine/animation.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double TIME_Y = -48;  // below the caption
constexpr double TIME_SIZE = 14, TIME_PADDING = 6;
constexpr Size TIME_PLATE{62, 20};
// Among the button's children the glow lies below the badge, so that the count stays readable.
constexpr double BEHIND_Z = -10, GLOW_Z = 1, BADGE_Z = 2;
constexpr double BETWEEN_FLASHES = 1;

// Plays the animation once, hides the light, waits a second and calls itself again, without end.
// The callbacks hold `light` by reference, so it must live as long as they can run, while the name
// is copied because the caller's string may be gone by then.
void keepFlashing(Picture& light, const String& animation) {
    light.setVisible(true);
    playFrames(
        light, animation, {.done = [&light, animation] {
            light.setVisible(false);
            light.run(sequence({wait(BETWEEN_FLASHES), call([&light, animation] { keepFlashing(light, animation); })}));
        }});
}

}  // namespace

MainIconCell::MainIconCell(const Options& options)
    : _modId(options.modId), _glowsWithCount(options.effect), _click(options.click) {
    setCascade(true);
    _button = put<UIPushButton>(
        *this, {.name = options.btnName, .skin = options.iconUrl, .click = [this] { onIconClickHandler(); }});
    _button->setSwallow(false);
    // Half the button's size leads from its middle to its upper right corner. On a button of 80 by
    // 80 the default offset puts the badge at 35, 35.
    const Point corner = _button->getButtonSize().centre() + options.offset;
    _badge = put<Badge>(_button, {.autoHide = true, .x = corner.x, .y = corner.y, .z = BADGE_Z});
    _timeBg = put<Picture>(*this, {.file = "#common/bg6.png",
                                   .stretch = true,
                                   .y = TIME_Y,
                                   .width = TIME_PLATE.width,
                                   .height = TIME_PLATE.height});
    _timeLabel = put<UIRichText>(*this, {.y = TIME_Y, .anchor = CENTER});
    // Hides the plate and the label until the owner reports a time above 0.
    updateTime(0);
}

void MainIconCell::onIconClickHandler() const {
    // The call runs on a copy, so a callback may replace _click through onIconClickCallBack()
    // without destroying itself while it runs. Without a callback, a screen that has no module
    // entry brings up a message instead.
    if (const Callback click = _click) return click();
    const std::string_view name = ScreenName(_modId).name;
    if (!the<ModuleManager>().getModuleCfg(name)) return showKey("common_10019");
    open(name);
}

// With _glowsWithCount, counts of 3, 5 and 0 start the glow, leave it running and remove it. The
// test of _glow keeps each new count from starting the animation over. At 0 or less a glow started
// by other means goes as well.
MainIconCell& MainIconCell::setStackValue(Int64 count) {
    _badge->updateNum(count);
    if (_glowsWithCount && count <= 0) cleanEffect();
    if (_glowsWithCount && count > 0 && !_glow) playRewardEffect();
    return *this;
}

void MainIconCell::updateTime(double seconds) {
    _timeBg->setVisible(seconds > 0);
    _timeLabel->setVisible(seconds > 0);
    if (seconds <= 0) return;
    _timeLabel->setString(formatTime(seconds), TIME_SIZE);
    // The plate grows with the text but keeps its least width: a label of 70 gives 76, one of 40
    // gives 62. The text must be set before it is measured.
    _timeBg->setSize({std::max(TIME_PLATE.width, _timeLabel->width() + TIME_PADDING), TIME_PLATE.height});
}

// Both animations hang below one node, so cleanEffect() takes them away together. A glow behind is
// a child of the cell and lies under the button; the other kind is a child of the button itself.
void MainIconCell::playEffect(const Glow& glow) {
    cleanEffect();
    Node& holder = glow.behind ? static_cast<Node&>(*this) : *_button;  // a button's skin lies under all its children
    _glow = put<Node>(holder, {.name = "glow", .x = glow.at.x, .y = glow.at.y, .z = glow.behind ? BEHIND_Z : GLOW_Z});
    playFrames(put<Picture>(_glow, {.scale = glow.steadyScale}), glow.steady, {.loop = true, .additive = true});
    keepFlashing(*put<Picture>(_glow, {.scale = glow.flashScale}), String(glow.flash));
}

void MainIconCell::cleanEffect() {
    if (const auto glow = std::exchange(_glow, nullptr)) glow->remove();
}

MainIconCell& MainIconCell::onIconClickCallBack(Callback click) {
    _click = std::move(click);
    return *this;
}

MainIconCell& MainIconCell::setTouchMusic(Int64 audioId) {
    _button->setButtonClickedAudioId(audioId);
    return *this;
}

MainIconCell& MainIconCell::setTouchSwallow(bool swallow) {
    _button->setSwallow(swallow);
    return *this;
}

MainIconCell& MainIconCell::addIcon(const String& file, std::optional<Point> at) {
    _button->setIcon(file, at);
    return *this;
}

}  // namespace ovri
