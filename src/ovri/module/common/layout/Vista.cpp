#include "ovri/module/common/layout/Vista.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/module/common/layout/Arranged.h"
#include "ovri/module/common/layout/Body.h"
#include "widgets/UIListView.h"

namespace ovri {
namespace {

constexpr double LEAST = 120;  // that is worth a picture

}  // namespace

Vista::Vista(const Options& options) {
    constexpr double SHADE = 24;
    setSize({options.width, options.height});
    setAnchor(BOTTOM_LEFT);
    setClip(Rect{0, 0, width(), height()});
    const auto picture =
        put<Picture>(*this, {.file = join("image/place/", options.place, ".jpg"), .x = width() / 2, .y = height() / 2});
    if (picture->height() > 0) picture->setScale(std::max(1.0, height() / picture->height()));
    put<GradientLayer>(*this, {.toOpacity = 0, .along = {0, 1}, .width = width(), .height = SHADE});
}

void Vista::putAbove(Node& content, const String& place) {
    constexpr double GAP = 4;
    if (auto* arranged = dynamic_cast<Arranged*>(&content)) arranged->arrange();  // for its true height
    Node& page = *content.parent();
    const double room = content.box().y - GAP;
    if (room < LEAST) return;
    content.setY(content.y() - room);
    put<Vista>(page, {.place = place, .y = page.height() - room, .width = page.width(), .height = room});
}

void Vista::putOver(Body& body, double content, const String& place) {
    const double room = body.height() - content;
    if (room >= LEAST) put<Vista>(body.top(room), {.place = place, .width = body.width(), .height = room});
}

void Vista::putUnder(Node& page, double content, const String& place) {
    for (const auto& child : std::vector(page.children())) {
        if (dynamic_cast<const Vista*>(child.get())) child->dispose();
    }
    const double room = page.height() - content;
    if (room >= LEAST) put<Vista>(page, {.place = place, .width = page.width(), .height = room});
}

void Vista::putUnder(const UIListView& list, const String& place) {
    Node& page = *list.parent();
    double rows = 0;
    for (const auto& row : list.getItems()) rows += row->height();
    putUnder(page, rows > 0 ? rows : page.height(), place);
}

}  // namespace ovri
