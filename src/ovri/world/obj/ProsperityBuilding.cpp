/*
 * Shows the current prosperity as rows of animated flags. setData takes the name from the building
 * type and then calls updateProsperity, which removes the old flags and raises a new set. _flags
 * holds what stands, so that tinting and the next rebuild reach the same pictures.
 */
#include "ovri/world/obj/ProsperityBuilding.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

struct FlagCounts {
    int centre, eachSide;
};

constexpr FlagCounts LAYOUTS[] = {{1, 0}, {3, 0}, {3, 1}, {3, 2}, {3, 3}};  // by `waixing2`, from 1
constexpr Point SIDE_GROUPS[] = {{-140, -25}, {45, 70}};
constexpr Point ROW_MIDDLE{-27, 68}, ROW_STEP{20, 10};
constexpr double FLAG_SCALE = 0.7, FLAG_RATE = 6;
constexpr double PLATE_X = -20;

}  // namespace

void ProsperityBuilding::setData(Int64 slot, const BuildData* record) {
    BaseBuilding::setData(slot, record);
    const auto* type = _cfg ? the<BuildManager>().getBuildingTypeCfg(_cfg->type) : nullptr;
    if (!type) return;
    _delayOpen = true;
    _avatarCfg = the<WorldManager>().getAvatarCfg(type->model_id);
    updateName({.name = type->name});
    _nameContainer->setX(PLATE_X);
    updateProsperity();
}

void ProsperityBuilding::updateProsperity() {
    updateTanHao();
    for (const auto& flag : std::exchange(_flags, {})) flag->remove();
    const auto* prosperity = the<CommanderManager>().currentProsperityCfg();
    // Outside 1 to 5 the square stays bare, since the old flags are gone by now.
    if (!prosperity || prosperity->waixing2 < 1 || prosperity->waixing2 > std::ssize(LAYOUTS)) return;

    const FlagCounts counts = LAYOUTS[prosperity->waixing2 - 1];
    raiseFlags({}, counts.centre);
    // At this point _flags holds just the centre row, so the side flags get no listener. The order
    // of these steps matters.
    for (const auto& flag : _flags) addAvatarListener(*flag);
    for (const Point group : SIDE_GROUPS) raiseFlags(group, counts.eachSide);
}

void ProsperityBuilding::raiseFlags(Point centre, int count) {
    for (int k = 0; k < count; ++k) {
        // The row is spread evenly about its middle: with centre {0, 0}, 3 flags get the factors
        // -1, 0 and 1 and stand at (-47, 58), (-27, 68) and (-7, 78). The falling z puts the
        // later, higher flags behind.
        const Point at = centre + ROW_MIDDLE + ROW_STEP * (k - (count - 1) / 2.0);
        _flags.push_back(put<Picture>(*this, {.scale = FLAG_SCALE, .x = at.x, .y = at.y, .z = -1.0 * k}));
        showLook(_flags.back(), "building/prosperity_flag", FLAG_RATE);
    }
}

void ProsperityBuilding::setNameVisible(NameShowing showing) {
    _nameContainer->setVisible(showing.visible || showing.alwaysShow);
}

void ProsperityBuilding::toOpen() {
    open("ProsperityMod");
}

void ProsperityBuilding::setAvatarFilter(double brightness) {
    for (const auto& flag : _flags) setTint(flag, brightness);
}

}  // namespace ovri
