/*
 * Reads four values from the unit's row and puts each into an attribute line, in a grid of two
 * columns and two rows. Everything is done in the constructor, so the unit is not needed
 * afterwards and a different one takes a new node.
 */
#include "ovri/module/common/view/UnitAttributes.h"

#include "engine/format.h"
#include "ovri/data/UnitTables.h"
#include "ovri/module/common/view/AttributeLine.h"

namespace ovri {

UnitAttributes::UnitAttributes(const Options& options) {
    setSize({540, 104});
    const WuQiCfg& unit = options.unit;
    const std::pair<String, String> attributes[] = {{"gongji", join(unit.gongji)},
                                                    {"hp", join(unit.hp)},
                                                    {"zaizhong", join(unit.zaizhong)},
                                                    {"skillmiaoshu", unit.skillmiaoshu}};
    for (int place = 0; const auto& [key, value] : attributes) {
        // The remainder picks the column and the half picks the row: place 1 lands at 280, 58 in
        // the upper row, place 2 at 20, 6 below.
        put<AttributeLine>(*this, {.x = 20.0 + 260 * (place % 2), .y = place < 2 ? 58.0 : 6.0, .width = 240})
            ->updateData(key, value);
        ++place;
    }
}

}  // namespace ovri
