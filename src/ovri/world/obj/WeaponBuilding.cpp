/*
 * Puts a unit figure on display with its amount on a plate. The first setData makes the figure,
 * and later ones just rewrite the amount. Special forces run through fidget, which calls itself
 * again after a rest; other units show their avatar directly.
 */
#include "ovri/world/obj/WeaponBuilding.h"

#include "engine/loop.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/common/manager/AlertManager.h"

namespace ovri {
namespace {

constexpr double SCALE = 0.6;
constexpr Size FOOTPRINT{140, 90}, SMALLEST_PLATE{50, 25};
constexpr int SOUND_BEFORE_KINDS = 3076;
constexpr Point THIRD_MAN{0, -30};
constexpr int SHORTEST_REST = 1, LONGEST_REST = 5;

}  // namespace

WeaponBuilding::WeaponBuilding() {
    setScale(SCALE);
    _delayOpen = true;
    addGroundListener(FOOTPRINT);
    initUI({.snug = SMALLEST_PLATE});
    _nameContainer->setVisible(false);
}

void WeaponBuilding::setData(const WeaponInfo& stock, const WuQizuobiaoCfg& spot) {
    _buildId = stock.id;
    // If the avatar row was missing, _figure is still null and the next call tries again.
    if (!_figure) createFigure(spot);
    updateName({.name = join(stock.amount)});
    _nameContainer->setX(0);
}

void WeaponBuilding::createFigure(const WuQizuobiaoCfg& spot) {
    _avatarCfg = the<WorldManager>().getAvatarCfg(spot.model);
    if (!_avatarCfg) return;
    // Shifts the figure so that the model's centre falls on the object's own position.
    const Point at = -_avatarCfg->centerPos;
    _figure = put<UnitFigure>(
        *this, {.unit = spot.id, .mirrored = spot.fanzhuan < 0, .thirdMan = THIRD_MAN, .x = at.x, .y = at.y});
    const auto* unit = the<ArmoryManager>().getWeaponCfgById(spot.id);
    if (unit && unit->leixing == WuQiCfg::SPECIAL_FORCES) return fidget();
    _figure->show(_avatarCfg->path, _avatarCfg->isAnimation);
}

void WeaponBuilding::fidget() {
    // The next round is set once the figure reports back, so rounds never overlap; the random rest
    // of 1 to 5 keeps neighbours out of step.
    _figure->fidget([this] { after("rest", loop().random(SHORTEST_REST, LONGEST_REST), [this] { fidget(); }); });
}

void WeaponBuilding::setAvatarFilter(double brightness) {
    if (_figure) setTint(_figure, brightness);
}

void WeaponBuilding::toOpen() {
    if (const auto* unit = the<ArmoryManager>().getWeaponCfgById(_buildId))
        playAudio(SOUND_BEFORE_KINDS + unit->leixing);
    the<AlertManager>().showWeaponTipsAlert("WeaponBuilding:toOpen", {.weaponId = _buildId});
}

void WeaponBuilding::setNameVisible(NameShowing showing) {
    // alwaysShow is ignored here: amounts show during a drag alone.
    _nameContainer->setVisible(showing.visible);
}

}  // namespace ovri
