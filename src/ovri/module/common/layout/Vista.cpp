#include "ovri/module/common/layout/Vista.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/module/common/layout/Arranged.h"

namespace ovri {

Vista::Vista(const Options& options) {
    constexpr double SHADE = 24;
    setSize({options.width, options.height});
    setAnchor(BOTTOM_LEFT);
    setClip(Rect{0, 0, width(), height()});
    put<Picture>(*this, {.file = join("image/place/", options.place, ".jpg"), .x = width() / 2, .y = height() / 2});
    put<GradientLayer>(*this, {.toOpacity = 0, .along = {0, 1}, .width = width(), .height = SHADE});
}

void Vista::putAbove(Node& content, const String& place) {
    constexpr double GAP = 4;
    if (auto* arranged = dynamic_cast<Arranged*>(&content)) arranged->arrange();  // for its true height
    Node& page = *content.parent();
    const double room = std::min(content.box().y - GAP, HIGHEST);
    if (room < LEAST) return;
    content.setY(content.y() - room);
    put<Vista>(page, {.place = place, .y = page.height() - room, .width = page.width(), .height = room});
}

}  // namespace ovri
