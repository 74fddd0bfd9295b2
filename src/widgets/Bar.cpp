#include "widgets/Bar.h"

#include <algorithm>

namespace ovri {
namespace {

std::string_view imageOfLevel(double percent) {
    if (percent >= 70) return "#common/progress_jingYan.png";
    return percent >= 30 ? "#common/progress_nengLiang.png" : "#common/progress_red.png";
}

std::optional<Rect> insetsOf(const Bar::Options& options) {
    const bool standard = options.background == Bar::Options{}.background && !options.levelColours &&
                          options.image.starts_with("#common/progress");
    return standard ? options.insets.value_or(BAR_INSETS) : options.insets;
}

}  // namespace

double percent(double value, double total) {
    return total > 0 && value > 0 ? std::min(100 * value / total, 100.0) : 0;
}

Bar::Bar(const Options& options) : _levelColours(options.levelColours) {
    setName(options.name);
    setAnchor(CENTER);
    setCascade(true);
    setSize({options.width > 0 ? options.width : DEFAULT_SIZE.width,
             options.height > 0 ? options.height : DEFAULT_SIZE.height});

    const auto insets = insetsOf(options);
    if (!options.background.empty()) {
        put<Picture>(*this, {.file = options.background,
                             .stretch = true,
                             .insets = insets,
                             .width = width(),
                             .height = height(),
                             .anchor = BOTTOM_LEFT});
    }
    _fill = put<UILoadingBar>(*this, {.image = options.image,
                                      .insets = insets,
                                      .fill = options.fill,
                                      .x = options.padding.x,
                                      .y = options.padding.y,
                                      .width = width() - 2 * options.padding.x,
                                      .height = height() - 2 * options.padding.y});
    const Point labelAt = options.labelAt.value_or(size().centre());
    _label = put<Label>(
        *this,
        {.text = options.text, .size = options.labelSize, .colour = LABEL_COLOR_new, .x = labelAt.x, .y = labelAt.y});
    setPercent(options.percent);

    if (!options.touched) return;
    onTouch([touched = options.touched](const Touch&) {
        touched();
        return false;
    });
}

void Bar::setPercent(double percent) {
    _fill->setPercent(percent);
    if (_levelColours) setBarImage(imageOfLevel(getPercent()));
}

void Bar::show(Int64 value, Int64 total) {
    setPercent(percent(static_cast<double>(value), static_cast<double>(total)));
    setLabel(join(value, "/", total));
}

}  // namespace ovri
