/*
 * Converts between tiles, position numbers and scene pixels of a diamond map. setSceneId() stores
 * the size and origin that the member conversions then read; given a tile size, pixToTile() and
 * isInIso() use the world's size instead. tileToPix() starts from the centre of tile (0, 0), but
 * alongAxes() from the map's left corner, half a tile away on both axes.
 */
#include "ovri/util/WorldUtil.h"

namespace ovri {
namespace {

constexpr double TILE_WIDTH = GameDef::WORLD_TILE_WIDTH;
constexpr double HALF_WIDTH = TILE_WIDTH / 2;
constexpr double HALF_HEIGHT = TILE_WIDTH / 4;

/// The map's lowest corner lies one tile's width above the scene's lower edge.
constexpr double leftCornerHeight(int tilesAlongX, double tileWidth) {
    return tilesAlongX * tileWidth / 4 + tileWidth;
}

}  // namespace

int WorldUtil::getTileDistance(Tile from, Tile to) {
    const double across = to.x - from.x, up = to.y - from.y;
    // 3 across and 4 up are 5 tiles and give 10; a diagonal neighbour is at 2.83 and gives 2.
    return static_cast<int>(2 * std::sqrt(across * across + up * up));
}

void WorldUtil::setSceneId(SceneId scene) {
    const bool world = scene == SceneId::World;
    _state.maxX = world ? GameDef::WORLD_MAX_X : GameDef::NEW_MAX_X;
    _state.maxY = world ? GameDef::WORLD_MAX_Y : GameDef::NEW_MAX_Y;
    _state.origin = {HALF_WIDTH, leftCornerHeight(_state.maxX, TILE_WIDTH)};
}

Point WorldUtil::tileToPix(Tile tile) const {
    return _state.origin + Point{HALF_WIDTH * (tile.x + tile.y), HALF_HEIGHT * (tile.y - tile.x)};
}

Rect WorldUtil::getRect(int position, int wNum, int hNum) const {
    const Point first = numToPix(position);
    const int span = wNum + hNum;
    // The lowest corner belongs to the last tile along x, hence `wNum` alone in y.
    return {first.x - HALF_WIDTH, first.y - wNum * HALF_HEIGHT, span * HALF_WIDTH, span * HALF_HEIGHT};
}

Point WorldUtil::alongAxes(Point pixel, std::optional<double> tileSize) const {
    const double width = tileSize.value_or(TILE_WIDTH);
    const double rise = 2 * (pixel.y - leftCornerHeight(tilesAlongX(tileSize), width));
    // The centre of tile (0, 0) comes out as {0.5, 0.5} and that of (1, 0) as {1.5, 0.5}, so
    // dropping the fraction gives the tile.
    return Point{pixel.x - rise, pixel.x + rise} / width;
}

Tile WorldUtil::pixToTile(Point pixel, std::optional<double> tileSize) const {
    const Point way = alongAxes(pixel, tileSize);
    // A negative way is folded back, -2.3 to tile 2, so the result is meaningful only for pixels
    // that isInIso() accepts.
    return {static_cast<int>(std::abs(way.x)), static_cast<int>(std::abs(way.y))};
}

bool WorldUtil::isInIso(Point pixel, std::optional<double> tileSize) const {
    return Rect{0, 0, 1.0 * tilesAlongX(tileSize), 1.0 * (tileSize ? GameDef::WORLD_MAX_Y : _state.maxY)}.contains(
        alongAxes(pixel, tileSize));
}

MANAGER(WorldUtil)

}  // namespace ovri
