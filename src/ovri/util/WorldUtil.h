#pragma once

#include "ovri/core/Service.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/MapTables.h"

namespace ovri {

/// A tile of a diamond map. On the screen x runs to the lower right and y to the upper right.
struct Tile {
    int x = 0;
    int y = 0;
    FIELDS(x, y)

    bool operator==(const Tile&) const = default;
};

/// The map that was chosen last.
struct DiamondMap {
    int maxX = GameDef::WORLD_MAX_X;
    int maxY = GameDef::WORLD_MAX_Y;
    Point origin{200, 70000};  // the centre of tile (0, 0)
};

/// The one place that knows the geometry of the world map and the novice map. A position number is x times 1000 plus
/// y; pixels are unscaled scene pixels.
class WorldUtil : public WithState<DiamondMap> {
public:
    static constexpr Tile numToTile(int position) { return {position / POSITION_BASE, position % POSITION_BASE}; }
    static constexpr int tileToNum(Tile tile) { return tile.x * POSITION_BASE + tile.y; }
    /// In the unit of marches: half tiles, rounded down.
    static int getTileDistance(Tile from, Tile to);

    /// Chooses the map that the rest speaks of. Any scene but the world counts as the novice map.
    void setSceneId(SceneId scene);

    /// The centre of a tile.
    Point tileToPix(Tile tile) const;
    Point numToPix(int position) const { return tileToPix(numToTile(position)); }
    /// The box around a block of `wNum` tiles along x and `hNum` along y that begins at that position.
    Rect getRect(int position, int wNum, int hNum) const;

    // With a tile size, these two speak of the whole world drawn that small, as on the overview map.
    Tile pixToTile(Point pixel, std::optional<double> tileSize = {}) const;
    /// Whether the pixel lies on the map; its edges do.
    bool isInIso(Point pixel, std::optional<double> tileSize = {}) const;

private:
    static constexpr int POSITION_BASE = 1000;

    /// The way from the map's left corner along its two axes, in tiles.
    Point alongAxes(Point pixel, std::optional<double> tileSize) const;
    int tilesAlongX(std::optional<double> tileSize) const { return tileSize ? GameDef::WORLD_MAX_X : _state.maxX; }
};

}  // namespace ovri
