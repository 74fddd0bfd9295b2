/*
 * Derives a background's tile grid from its pixel sizes and names the picture for each tile.
 */
#include "ovri/data/MapTables.h"

#include <cmath>

#include "engine/format.h"

namespace ovri {

TABLE_KIND(ChangJingCfg)

namespace {

int tilesAlong(double length, double tile) {
    // A started tile counts as a whole one: 1000 over 256 gives 4. A tile size of 0 gives 0
    // instead of a division by zero.
    return tile > 0 ? static_cast<int>(std::ceil(length / tile)) : 0;
}

}  // namespace

int ChangJingCfg::rowCount() const {
    return tilesAlong(height, tileH);
}

int ChangJingCfg::columnCount() const {
    return tilesAlong(width, tileW);
}

String ChangJingCfg::tileFile(int row, int column) const {
    return singleMap == 1 ? "map/single_map.jpg" : join("map/", id, "/", id, "_", row, "_", column, ".jpg");
}

}  // namespace ovri
