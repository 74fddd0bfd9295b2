/*
 * Fills a tips plate for a building with its name and with the building time, description and
 * costs of the level after `buildLv`. The cost rows are made first, because their height decides
 * that of the plate, to which they are added near the end.
 */
#include "ovri/module/common/alerts/BuildInfoTipsAlert.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double WIDTH = 600, MARGIN = 30, AROUND_COSTS = 180, COSTS_FROM_TOP = 135;

}  // namespace

BuildInfoTipsAlert::BuildInfoTipsAlert(Int64 buildType, int buildLv) {
    auto* type = the<BuildManager>().getBuildingTypeCfg(buildType);
    // Without a type the node stays empty.
    if (!type) return;
    // May be null, in which case the time is worked out from 0 and the description is empty.
    const BuildLevelCfg* next = the<BuildManager>().getBuildCostCfg(buildType, Int64{buildLv} + 1);
    const auto costs = placed<CostRows>({.gap = 30, .x = MARGIN, .width = WIDTH - 2 * MARGIN});
    costs->setData(next);
    const auto plate = putTipsBackground(*this, {WIDTH, costs->getHeight() + AROUND_COSTS});

    const auto name = put<Label>(
        plate, {.text = type->name, .colour = COLOR_MILK_WHITE, .x = MARGIN, .fromTop = MARGIN, .anchor = CENTER_LEFT});
    const double seconds = static_cast<double>(getRealNeedTime(next ? next->time : 0, Work::Building));
    put<Picture>(plate, {.file = "#common/icon_clock.png", .x = name->box().right() + 30, .fromTop = MARGIN});
    put<Label>(plate,
               {.text = formatTime(seconds), .x = name->box().right() + 60, .fromTop = MARGIN, .anchor = CENTER_LEFT});
    put<UIRichText>(plate, {.text = next ? next->des : String(),
                            .size = 20,
                            .x = MARGIN,
                            .fromTop = 50,
                            .width = 350,
                            .anchor = TOP_LEFT});
    // Rows 100 high give a plate of 280, so they are placed at y 145, which is 135 below its top.
    costs->setY(plate->height() - COSTS_FROM_TOP);
    plate->add(costs);
    put<Label>(plate, {.text = getLang("common_build_tip"), .colour = LABEL_COLOR_2, .x = WIDTH / 2, .y = 25});
}

}  // namespace ovri
