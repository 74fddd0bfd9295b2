/*
 * Narrows the position number to int and writes the x and y of its tile.
 */
#include "ovri/util/placeText.h"

#include "engine/format.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

String placeText(Int64 position) {
    const Tile tile = WorldUtil::numToTile(static_cast<int>(position));
    return join("(", tile.x, ", ", tile.y, ")");
}

}  // namespace ovri
