/*
 * Lays the badge out as a row of pictures, rebuilt by each setLevel(), which the constructor calls
 * too. The node's own width is the cursor: append() starts at its right end and then widens it.
 */
#include "ovri/module/vipModule/VipBadge.h"

#include "engine/format.h"
#include "engine/picture.h"

namespace ovri {
namespace {

constexpr int HIGHEST_SHOWN = 12;
constexpr double HEIGHT = 28;
constexpr double KERNING = 4;  // the pictures have clear margins

}  // namespace

VipBadge::VipBadge(const Options& options) : _options(options) {
    setAnchor(CENTER);
    setCascade(true);
    setLevel(options.level);
}

void VipBadge::setLevel(int level) {
    // A level of 15 shows as 12, in shownText() as well.
    _options.level = std::clamp(level, 0, HIGHEST_SHOWN);
    removeChildren();
    setSize({0, HEIGHT * _options.scale});
    append("#common/vip_name.png");
    for (const char digit : std::to_string(_options.level)) append("#common/vip_" + String(1, digit) + ".png");
    if (_options.privilege) append("#common/vip_tequan.png");
}

void VipBadge::append(const String& file) {
    // At scale 1, after a first picture 50 wide, the next starts at 46.
    const double x = children().empty() ? 0 : width() - KERNING * _options.scale;
    const auto picture =
        put<Picture>(*this, {.file = file, .scale = _options.scale, .x = x, .y = height() / 2, .anchor = CENTER_LEFT});
    setSize({x + picture->box().width, height()});
}

String VipBadge::shownText() const {
    return join("VIP", _options.level);
}

}  // namespace ovri
