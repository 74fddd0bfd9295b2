/*
 * Builds the figure of a unit for a formation cell. The location decides its side and colours, the
 * unit's kind its scale and its offset from the ground.
 */
#include "ovri/module/common/view/ArmyCellUtil.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/data/UnitTables.h"
#include "ovri/module/common/UnitFigure.h"

namespace ovri::ArmyCellUtil {
namespace {

constexpr double FIGURE_SCALE = 0.85;
constexpr double LONE_SOLDIER_SCALE = 0.68;  // or he reaches into the slot behind him

/// From the ground on which a figure stands to its position.
Point liftOf(const WuQiCfg& unit, const UnitFigure& figure) {
    // Tested first, so a helicopter gets this offset whatever the figure says of a squad.
    if (unit.leixing == WuQiCfg::HELICOPTER) return {5, 28};
    if (figure.isSquad()) return {-12, 12};
    return {0, 12};
}

}  // namespace

Ref<UnitFigure> createArmyCellEntity(Borrowed<Node> parent, int location, Int64 unitId, Colours colours) {
    const auto* unit = row<WuQiCfg>(unitId);
    if (!unit) {
        logLine(join("no figure for the unit ", unitId));
        return nullptr;
    }
    // Location 3 faces away and is never hostile; location 9 is hostile unless the caller asks for
    // the unit's own colours.
    auto figure = put<UnitFigure>(parent, {.unit = unitId,
                                           .away = location < ENEMY_SIDE,
                                           .hostile = location >= ENEMY_SIDE && colours == Colours::OfItsSide,
                                           .thirdMan = {0, 22}});
    // Asks the finished figure, which therefore has to exist before its scale and position are
    // set.
    const bool standsAlone = unit->leixing == WuQiCfg::SPECIAL_FORCES && !figure->isSquad();
    figure->setScale(standsAlone ? LONE_SOLDIER_SCALE : FIGURE_SCALE);
    figure->setPosition(liftOf(*unit, *figure));
    return figure;
}

Action pulse() {
    return sequence({scaleTo(0.1, 1.1), scaleTo(0.1, 1)});
}

}  // namespace ovri::ArmyCellUtil
