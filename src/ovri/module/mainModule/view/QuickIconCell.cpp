/*
 * Draws a shortcut whose foot holds digits, a countdown or a pulsing offer. Each way of filling
 * the foot goes through showDigits(), which ends the countdown and the pulse first, so callers can
 * switch between them in any order and the last call wins. The badge and the lit background are
 * independent of the foot.
 */
#include "ovri/module/mainModule/view/QuickIconCell.h"

#include "engine/action.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr const char *PLAIN = "image/common/quick_bg1.png", *LIT = "image/common/quick_bg2.png";
constexpr const char* COUNTDOWN = "countdown";

}  // namespace

QuickIconCell::QuickIconCell(const Options& options) : Picture({.file = PLAIN}) {
    setName(options.name);
    const Point middle = size().centre();
    const auto icon = put<Picture>(*this, {.file = options.image, .x = middle.x, .y = middle.y});
    _badge = put<Badge>(*this, {.autoHide = true, .scale = 0.7, .x = width() - 5, .y = height() - 9});
    _digits = put<DigitRow>(*this, {.type = NumType::Main, .gap = {-1, 0}, .x = middle.x, .y = 6, .height = 17});
    _offer = put<Picture>(*this, {.x = middle.x, .y = 8});
    onTap(*this, {.press = Press::Shrink, .look = icon}, options.click);
}

void QuickIconCell::setStackValue(Int64 count) {
    _badge->updateNum(count);
}

void QuickIconCell::setLit(bool lit) {
    setPicture(lit ? LIT : PLAIN);
}

void QuickIconCell::showDigits(String text) {
    cancel(COUNTDOWN);
    _offer->stopAll();
    _offer->setVisible(false);
    _digits->setText(std::move(text));
    shrinkToWidth(_digits, width());
}

void QuickIconCell::showShare(const String& part, const String& whole) {
    showDigits(part + "f" + whole);  // the picture of "f" is the slash
}

void QuickIconCell::showCountdown(std::function<double()> secondsLeft) {
    // Clearing the foot also cancels an earlier countdown, which runs under the same name.
    showNothing();
    every(COUNTDOWN, 1, {.delay = 0}, [this, secondsLeft] {
        const double left = secondsLeft();
        // The last digits drawn stay until the foot is filled again; if no time is left at the
        // first tick, it remains empty.
        if (left <= 0) return cancel(COUNTDOWN);
        String text = formatColonTime(left);
        std::ranges::replace(text, 'm', 'b');  // the picture of the minutes' letter
        _digits->setText(std::move(text));
    });
}

void QuickIconCell::showOffer(std::string_view file) {
    showNothing();
    _offer->setPicture(file);
    _offer->setVisible(true);
    // The pulse has no end of its own; it runs until showDigits() stops it.
    _offer->run(forever(sequence({scaleTo(0.3, 1.2), scaleTo(0.5, 0.9)})));
}

}  // namespace ovri
