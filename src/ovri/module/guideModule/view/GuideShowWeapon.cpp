/*
 * Sets up nine figures in three rows, one unit to a row, and moves the whole node while it fades
 * in. Touches stay blocked from start() until the march ends; then the block goes first and the
 * event follows.
 */
#include "ovri/module/guideModule/view/GuideShowWeapon.h"

#include "ovri/data/SceneryTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/UnitFigure.h"

namespace ovri {
namespace {

constexpr Int64 ROWS[] = {12030001, 11010002, 14050003};
constexpr Point BESIDE{50, -25}, BEHIND{50, 25};
constexpr double FIGURE_SCALE = 0.5;

}  // namespace

void GuideShowWeapon::start() {
    _block.show("GuideShowWeapon");
    for (int row = 0; const Int64 unit : ROWS) {
        const auto* looks = the<WorldManager>().getMoveCfg(unit);
        for (const int column : {-1, 0, 1}) {
            // Row 1, column -1 stands at (-50, 25) + (50, 25) = (0, 50) with z = -50, so figures
            // higher up are drawn behind lower ones.
            const Point at = BESIDE * column + BEHIND * row;
            const auto figure = put<UnitFigure>(*this, {.unit = unit, .x = at.x, .y = at.y, .z = -at.y});
            figure->setScale(FIGURE_SCALE);
            if (looks) figure->show(looks->skins[0], looks->isAnimation);
        }
        ++row;
    }
    setCascade(true);
    setOpacity(0);
    run(sequence({wait(0.5), together({fadeIn(1), moveBy(2, {-100, -50})}), call([this] {
                      _block.hide("GuideShowWeapon");
                      dispatchEvent(EventName::GUIDE_SHOW_WEAPON_COMPLETE);
                  })}));
}

}  // namespace ovri
