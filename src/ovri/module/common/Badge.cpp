#include "ovri/module/common/Badge.h"

namespace ovri {
namespace {

constexpr double TEXT_MARGINS = 14;

}  // namespace

Badge::Badge(const Options& options)
    : Picture({.file = "#common/duiDieShu_bg.png", .stretch = true, .scale = options.scale}),
      _label(put<Label>(*this, {.size = 16})),
      _autoHide(options.autoHide),
      _cap(options.capped ? options.cap : INT64_MAX) {
    setCascade(true);
    updateNum(options.count);
}

void Badge::updateNum(Int64 count) {
    if (_autoHide) setVisible(count > 0);
    _label->setText(count > _cap ? join(_cap, "+") : join(count));
    setSize({std::max(naturalSize().width, _label->width() + TEXT_MARGINS), naturalSize().height});
    _label->setPosition(size().centre());
}

}  // namespace ovri
