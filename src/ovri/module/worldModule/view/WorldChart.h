#pragma once

#include <map>

#include "engine/picture.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

struct ChengShiCfg;

/// The whole world as one picture, wider than the screen, with the player's base and the cities on it. A drag moves it
/// sideways; a tap on it or on a city chooses a tile.
class WorldChart : public Picture {
public:
    struct Options {
        Tile home;
        Tile chosen;  // at first
        PLACE         // its height is that of the whole chart
        std::function<void(Tile)> chose;
    };

    explicit WorldChart(const Options& options);

    void centreOn(Tile tile);

private:
    double tileStep() const { return width() / GameDef::WORLD_MAX_TILE; }
    Point pointOf(Tile tile) const;
    void putCity(const ChengShiCfg& city);
    void follow(const Touch& touch);
    void scrollTo(double x);
    void mark(Point point);
    void choose(Point point, Picture* city);

    std::function<void(Tile)> _chose;
    Ref<Picture> _marker;
    std::map<Int64, Ref<Picture>> _cities;
    Picture* _highlighted = nullptr;  // these two are among its children
    Picture* _touchedCity = nullptr;
    bool _dragged = false;
};

}  // namespace ovri
