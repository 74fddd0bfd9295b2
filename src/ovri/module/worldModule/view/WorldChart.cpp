/*
 * Draws the world with its cities and the player's base, and turns a tap into a tile. pointOf()
 * maps tiles to chart pixels for the icons and the marker. City icons only note that a touch began
 * on them; follow() then scrolls, or on release hands the point to choose(), which moves the
 * marker and calls back with the tile.
 */
#include "ovri/module/worldModule/view/WorldChart.h"

#include "engine/format.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/WorldManager.h"

namespace ovri {
namespace {

constexpr double DRAG_LIMIT = 10, HIGHLIGHT = 4;

/// What stands lower is drawn in front.
double depthOf(Point point) {
    // A city at y 200 gets 99799 and covers one at y 500, which gets 99499.
    return 99999 - point.y;
}

/// Another for the cities of the player's legion.
String iconOf(const ChengShiCfg& city) {
    const CityState* state = the<CityWarManager>().getWarCityInfo(city.id);
    const bool isOurs = state && CityWarManager::isOwnLegion(state->corpsId);
    return join("image/wildWorld/city_icon_", isOurs ? 1 : 2, "_", city.jibie, ".png");
}

}  // namespace

WorldChart::WorldChart(const Options& options)
    : Picture({.file = "image/wildWorld/world_bg.jpg"}),
      _chose(options.chose),
      _marker(put<Picture>(*this, {.file = "image/wildWorld/self_select.png", .anchor = BOTTOM_CENTER})) {
    setName("chart");
    // A picture without height would make this a division by zero.
    if (height() > 0) setScale(options.height / height());
    for (const Int64 id : the<CityWarManager>().getCenterCityIdList()) {
        const ChengShiCfg* city = the<WorldManager>().getCityCfg(id);
        // putCity() reads two coordinates, so a city without exactly two gets no icon.
        if (city && city->zuobiao.size() == 2) putCity(*city);
    }
    addEvent<CityStateListRsp>([this] {
        for (const auto& [id, icon] : _cities) icon->setPicture(iconOf(*the<WorldManager>().getCityCfg(id)));
    });
    const Point home = pointOf(options.home);
    put<Picture>(*this, {.file = "image/wildWorld/self_arrow.png", .x = home.x, .y = home.y, .z = depthOf({})});
    mark(pointOf(options.chosen));
    onTouch([this](const Touch& touch) {
        follow(touch);
        return true;
    });
}

void WorldChart::centreOn(Tile tile) {
    // The tile's distance from the chart's middle is scaled, then taken from the screen's middle.
    // With width 2000, scale 0.5, screen 640 and a point at 1400 this asks for -200 + 320 = 120,
    // which scrollTo() may still limit.
    scrollTo((width() / 2 - pointOf(tile).x) * scaleX() + screenSize().width / 2);
}

/// The centre of the tile, as the scene has it.
Point WorldChart::pointOf(Tile tile) const {
    const double step = tileStep();
    // With a step of 8, tile (3, 1) lies at x 4 * 5 = 20, and 4 pixels lower than tiles whose x
    // and y are equal.
    return {step / 2 * (tile.x + tile.y + 1), step / 4 * (tile.y - tile.x) + width() / 4 + step};
}

void WorldChart::putCity(const ChengShiCfg& city) {
    const Point at = pointOf({city.zuobiao[0], city.zuobiao[1]});
    const auto icon = put<Picture>(*this, {.file = iconOf(city), .scale = 0.9, .x = at.x, .y = at.y, .z = depthOf(at)});
    icon->setName(std::to_string(city.id));
    _cities[city.id] = icon;
    // A drag may begin on a city, so the chart hears its touches too.
    icon->setSwallow(false);
    icon->onTouch([this, touched = icon.get()](const Touch& touch) {
        if (touch.phase == Phase::Began) _touchedCity = touched;
        return true;
    });
}

void WorldChart::follow(const Touch& touch) {
    if (touch.phase == Phase::Began) {
        // _touchedCity is left alone here, as the icon may have set it for this same touch.
        _dragged = false;
    } else if (touch.phase == Phase::Moved) {
        scrollTo(x() + touch.delta().x);
        // Once past the limit it stays a drag, even if the finger returns.
        _dragged = _dragged || std::abs(touch.at.x - touch.start.x) > DRAG_LIMIT;
    } else {
        // Cleared however the touch ends, or a later tap beside the cities would still choose this
        // one.
        Picture* city = std::exchange(_touchedCity, nullptr);
        if (touch.phase == Phase::Ended && !_dragged) choose(city ? city->position() : toLocal(touch.at), city);
    }
}

void WorldChart::scrollTo(double x) {
    const double half = box().width / 2;
    // Keeps the chart's edges from coming inside the screen: with half 500 and a screen of 640, x
    // stays within 140 to 500.
    setX(std::min(std::max(x, screenSize().width - half), half));
}

void WorldChart::mark(Point point) {
    _marker->setPosition(point);
    _marker->setZ(depthOf(point));
}

void WorldChart::choose(Point point, Picture* city) {
    if (!the<WorldUtil>().isInIso(point, tileStep())) return;
    // Done before the new tint, so that tapping the same city again leaves it highlighted.
    if (_highlighted) setTint(*_highlighted, 1);
    _highlighted = city;
    if (city) setTint(*city, HIGHLIGHT);
    mark(point);
    const Tile tile = the<WorldUtil>().pixToTile(point, tileStep());
    constexpr int LAST = GameDef::WORLD_MAX_TILE - 1;
    _chose({std::min(tile.x, LAST), std::min(tile.y, LAST)});
}

}  // namespace ovri
