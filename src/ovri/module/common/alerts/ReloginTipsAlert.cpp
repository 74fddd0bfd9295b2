#include "ovri/module/common/alerts/ReloginTipsAlert.h"

#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr int COUNTDOWN_SECONDS = 5;
constexpr double KEYS_Y = -65;
constexpr const char* CONFIRM = "确定";

}  // namespace

ReloginTipsAlert::ReloginTipsAlert(const String& text, FinishHandler clickHandler)
    : AlertBox(ALERT_SIZE, std::move(clickHandler)) {
    putMessage(text, 45, KEYS_Y + KEY_ROOM);
    _yesBtn = putKey(AlertMode::YES, CONFIRM, KEYS_Y);
    // The box may come at any moment, and a press of the back key was meant for something else.
    putKey(AlertMode::NO, "离开", KEYS_Y, NoKey::Acts);
}

void ReloginTipsAlert::startCountdown() {
    showCount(COUNTDOWN_SECONDS);
    every("countdown", 1.0, {.count = COUNTDOWN_SECONDS}, [this](const Tick& tick) {
        showCount(COUNTDOWN_SECONDS - tick.count);
        if (tick.count == COUNTDOWN_SECONDS) onClick(AlertMode::YES);
    });
}

void ReloginTipsAlert::showCount(int seconds) {
    _yesBtn->setButtonLabelString(join(CONFIRM, "(", seconds, ")"));
}

void ReloginTipsAlert::onClick(AlertMode tag) {
    cancel("countdown");
    finish({tag});
}

}  // namespace ovri
