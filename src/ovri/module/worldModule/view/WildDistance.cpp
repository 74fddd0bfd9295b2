#include "ovri/module/worldModule/view/WildDistance.h"

#include <numbers>

#include "ovri/data/Layer.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double BELOW_FRAME = 160, ABOVE_FRAME = 140;  // the bars of the main screen
constexpr double COVERED_HEIGHT = 200;
constexpr std::string_view PLACE_ANEW = "place";

Tile homeTile() {
    return WorldUtil::numToTile(the<WorldManager>().getSelfPos());
}

void goHome() {
    the<SceneTouchManager>().clearMoveDistance();
    the<SceneTouchManager>().stopScroll();
    the<WorldManager>().jumpToTile(homeTile());
}

/// Where the ray from the middle of the frame meets its border.
Point onFrame(Point way) {
    const Point half{screenSize().width / 2, (screenSize().height - BELOW_FRAME - ABOVE_FRAME) / 2};
    return Point{half.x, half.y + BELOW_FRAME} + way / std::max(std::abs(way.x) / half.x, std::abs(way.y) / half.y);
}

}  // namespace

WildDistance::WildDistance(const Options& /*options*/)
    : Picture({.file = "image/wildWorld/distance_bg.png"}),
      _text(put<Label>(*this, {.size = 16, .x = 60, .y = height() / 2})) {
    setName("distance");
    setAnchor(CENTER_LEFT);
    setVisible(false);
    onTap(*this, {.swallow = false}, goHome);
}

void WildDistance::updateDistance(Tile centre) {
    _way = the<WorldUtil>().tileToPix(homeTile()) - the<SceneManager>().getFocusPoint();
    const bool isInSight =
        std::abs(_way.x) <= screenSize().width / 2 && std::abs(_way.y) <= (screenSize().height - COVERED_HEIGHT) / 2;
    // The tutorial's map has another home, and leads there by itself.
    setVisible(!isInSight && the<SceneManager>().getSceneId() == SceneId::World);
    if (!visible()) return cancel(PLACE_ANEW);
    const double angle = std::atan2(_way.y, -_way.x) * 180 / std::numbers::pi;
    setRotation(angle);
    _text->setText(getLang("world_distance", WorldUtil::getTileDistance(homeTile(), centre)));
    _text->setRotation(std::abs(angle) < 90 ? 0 : 180);
    place();
    // Icons and marches come and go.
    every(PLACE_ANEW, 1, [this] { shown() ? place() : cancel(PLACE_ANEW); });
}

/// On the frame, or as far inside as it takes to leave all keys free.
void WildDistance::place() {
    setPosition(onFrame(_way));
    constexpr double STEP = 10, FARTHEST = 400;
    const std::vector<Rect> keys = keysOfScreen();
    const auto coversKey = [&] {
        return std::ranges::any_of(keys, [own = worldBox()](const Rect& key) { return own.intersects(key); });
    };
    for (double moved = 0; moved < FARTHEST && coversKey(); moved += STEP)
        setPosition(position() - _way * (STEP / _way.length()));
}

/// Whatever takes taps there, but for what watches the whole screen.
std::vector<Rect> WildDistance::keysOfScreen() const {
    std::vector<Rect> keys;
    layer(LAYER::MAIN_LAYER).forTree([&](Node& node) {
        if (&node == this || !node.touchEnabled() || !node.shown()) return;
        if (const Rect box = node.worldBox(); box.height < screenSize().height / 2) keys.push_back(box);
    });
    return keys;
}

}  // namespace ovri
