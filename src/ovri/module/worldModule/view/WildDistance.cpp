#include "ovri/module/worldModule/view/WildDistance.h"

#include <numbers>

#include "ovri/data/Layer.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/language.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double BELOW_FRAME = 160, ABOVE_FRAME = 140;  // the bars of the main screen
constexpr double COVERED_HEIGHT = 200;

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

bool WildDistance::coversIcon() const {
    bool covers = false;
    layer(LAYER::MAIN_LAYER).forTree([&covers, own = worldBox()](Node& node) {
        const auto* icon = dynamic_cast<MainIconCell*>(&node);
        covers |= icon && icon->shown() && own.intersects(icon->getBtn().worldBox());
    });
    return covers;
}

WildDistance::WildDistance(const Options& /*options*/)
    : Picture({.file = "image/wildWorld/distance_bg.png"}),
      _text(put<Label>(*this, {.size = 16, .x = 60, .y = height() / 2})) {
    setName("distance");
    setAnchor(CENTER_LEFT);
    setVisible(false);
    onTap(*this, {.limit = CELL_TAP_LIMIT, .swallow = false}, goHome);
}

void WildDistance::updateDistance(Tile centre) {
    const Point way = the<WorldUtil>().tileToPix(homeTile()) - the<SceneManager>().getFocusPoint();
    setVisible(std::abs(way.x) > screenSize().width / 2 ||
               std::abs(way.y) > (screenSize().height - COVERED_HEIGHT) / 2);
    if (!visible()) return;
    const double angle = std::atan2(way.y, -way.x) * 180 / std::numbers::pi;
    setRotation(angle);
    setPosition(onFrame(way));
    // Past the icons of the main screen.
    constexpr double STEP = 10, FARTHEST = 200;
    for (double moved = 0; moved < FARTHEST && coversIcon(); moved += STEP)
        setPosition(position() - way * (STEP / way.length()));
    _text->setText(getLang("world_distance", WorldUtil::getTileDistance(homeTile(), centre)));
    _text->setRotation(std::abs(angle) < 90 ? 0 : 180);
}

}  // namespace ovri
