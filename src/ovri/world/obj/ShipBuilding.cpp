/*
 * Shows one berth and opens the window that fits its state. setData copies the state, clears _look
 * and fills it again through showCarrier or showVacancy; toOpen later reads the same copies. runIn
 * and runOut slide _look, so setData must have run before them. The berth object itself stays
 * where it is, and so does its ground listener.
 */
#include "ovri/world/obj/ShipBuilding.h"

#include "engine/animation.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/module/vipModule/VipNeedData.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr Size QUAY{120, 440};
constexpr Point SWELL{0, 5}, ROADSTEAD{300, 200};
constexpr double SWELL_TIME = 1.5, SAILING_TIME = 5;

}  // namespace

ShipBuilding::ShipBuilding() {
    addGroundListener(QUAY);
    initUI();
    _nameContainer->setScale(1);
    _nameContainer->setVisible(false);
}

void ShipBuilding::setData(const ShipData* carrier, int index, std::optional<int> vipLevel) {
    _buildId = index;
    _carrier = carrier ? std::optional(*carrier) : std::nullopt;
    // A carrier outranks the VIP level, so a berth is never both taken and locked.
    _neededVip = carrier ? std::nullopt : vipLevel;
    _delayOpen = !_neededVip;
    // Cleared along with the old look, because a busy carrier sets no new picture and
    // setAvatarFilter would go on tinting the removed one.
    _picture = nullptr;
    if (_look) _look->remove();
    _look = put<Node>(*this);
    if (carrier) return showCarrier();
    if (vipLevel) return showVacancy("#common/img_lock.png", getLang("ship_lv_open", *vipLevel));
    showVacancy("image/wildWorld/ship_add_bg.png", getLang("ship_click_buy"));
}

/// The plate is kept current, but the berths lie too close together to show it.
void ShipBuilding::writePlate(const HangMuCfg& type) {
    constexpr double ICON_GAP = 18;
    updateName({.name = type.name, .level = _carrier->level, .colour = qualityColour(type.color)});
    if (!_typeIcon) _typeIcon = put<Picture>(_nameContainer);
    _typeIcon->setPicture(join("image/wildWorld/ship_icon_", type.type, ".png"));
    // Read after updateName, so that the new text counts: a plate 100 wide puts the icon at 68.
    _typeIcon->setX(_nameContainer->plateWidth() / 2 + ICON_GAP);
}

void ShipBuilding::showCarrier() {
    const auto* type = the<ShipManager>().getShipCfgById(_carrier->id);
    if (type) writePlate(*type);
    // A busy carrier gets a sign and a label but no avatar listener, so there is no model to hit.
    if (_carrier->status == ShipManager::BUSY) {
        put<Picture>(_look, {.file = "image/wildWorld/ship_state_bg1.png", .y = 10});
        put<Label>(_look, {.text = getLang("ship_state_1"), .size = 18, .y = 10});
        return;
    }
    _picture = put<Picture>(_look);
    if (type) createAvatar(_picture, type->model_1);
    addAvatarListener(*_picture);
    // Up by 5 and down by 5, so the rocking never drifts. It moves the picture, while sailing
    // moves its parent _look; the two add up without disturbing each other.
    _picture->run(forever(sequence({moveBy(SWELL_TIME, SWELL), moveBy(SWELL_TIME, -SWELL)})));
    put<Armature>(_look, {.file = "armature/zzz.ExportJson", .x = 20, .y = 50})->play("zzz", Play::Loop);
}

void ShipBuilding::showVacancy(const char* picture, const String& text) {
    _picture = put<Picture>(_look, {.file = picture, .y = 40});
    addAvatarListener(*_picture);
    put<Label>(_look, {.text = text, .size = 20, .outline = Outline{.width = 2}});
}

void ShipBuilding::runIn() {
    _look->setPosition(ROADSTEAD);
    // The target is the zero offset, which is the berth's own position.
    _look->run(moveTo(SAILING_TIME, {}));
}

void ShipBuilding::runOut() {
    const auto* berth = the<WorldManager>().getShipPosByIndex(static_cast<int>(_buildId));
    // _look is placed relative to the berth, so the goal is a difference: from (500, 300) to (800,
    // 500) it sails by (300, 200).
    if (berth) _look->run(moveTo(SAILING_TIME, berth->target_pos - berth->pos));
}

/// The open sea around a carrier is no part of it.
void ShipBuilding::doClick(const Touch& touch, Hit hit) {
    if (hit == Hit::Model) BaseBuilding::doClick(touch, hit);
}

void ShipBuilding::setAvatarFilter(double brightness) {
    if (_picture) setTint(_picture, brightness);
}

void ShipBuilding::toOpen() {
    // The order decides: without the ship building no window opens, whatever lies in the berth.
    // Then come the lock, the carrier and, for an empty berth, the purchase.
    if (the<BuildManager>().levelOf(GameDef::BUILDING_SHIP) == 0) return showKey("ship_build_not_open");
    if (_neededVip) return open("NoGoldMod", VipNeedData{*_neededVip});
    if (_carrier) return open("ShipUpgradeMod", *_carrier);
    open("ShipBuyMod", ShipBuyData{.buyType = ShipBuyData::FOR_EMPTY_BERTH, .shipIndex = static_cast<int>(_buildId)});
}

}  // namespace ovri
