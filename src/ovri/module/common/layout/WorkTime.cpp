#include "ovri/module/common/layout/WorkTime.h"

#include "engine/picture.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double SIDE = 26, GAP = 6;

}  // namespace

WorkTime::WorkTime(const Options& options)
    : _time(put<Text>(*this, {.style = options.style, .x = SIDE + GAP, .y = SIDE / 2})) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER_LEFT);
    put<Picture>(*this, {.file = "#common/icon_clock.png", .x = SIDE / 2, .y = SIDE / 2});
    show(options.seconds);
}

void WorkTime::show(double seconds, std::string_view key) {
    const String time = formatTime(seconds);
    _time->setText(key.empty() ? time : getLang(key, time));
    setSize({_time->box().right(), SIDE});
}

}  // namespace ovri
