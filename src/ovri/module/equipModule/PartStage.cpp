/*
 * Draws a unit of a category before a background, fitted to whatever room it is given.
 */
#include "ovri/module/equipModule/PartStage.h"

#include "engine/format.h"
#include "ovri/data/EquipTables.h"

namespace ovri {

namespace {

constexpr Int64 SHOWN_UNITS[PART_CATEGORIES] = {11040002, 12050001, 13030002, 14030001};
constexpr double PICTURE_HEIGHT = 300, LARGEST_UNIT = 1.35;

}  // namespace

PartStage::PartStage(const Options& options)
    : _foot(options.foot),
      _light(put<Picture>(*this, {.file = "image/armory/armory_bg.jpg"})),
      _unit(put<Picture>(*this, {})) {
    setAnchor(BOTTOM_LEFT);
}

void PartStage::show(int category, Size room) {
    setSize(room);
    _light->setPosition(room.centre());
    // Only the height is stretched to the room.
    _light->setScale(1, room.height / PICTURE_HEIGHT);
    // A category out of range takes the nearest valid one.
    _unit->setPicture(join("icon/wuqi/max_", SHOWN_UNITS[std::clamp(category, 1, PART_CATEGORIES) - 1], ".png"));
    // The unit is centred between the foot and the top: with a room 400 high and a foot of 100, it
    // stands at y 250 with scale 300 / 300 = 1.
    _unit->setPosition({room.width / 2, (room.height + _foot) / 2});
    _unit->setScale(std::min((room.height - _foot) / PICTURE_HEIGHT, LARGEST_UNIT));
}

}  // namespace ovri
