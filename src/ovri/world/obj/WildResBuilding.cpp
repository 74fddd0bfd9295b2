/*
 * Shows one mine as a name plate with a resource icon and a row of flags. The constructor makes
 * the flag node and the icon, setData() fills them from the table, and update() rebuilds the flags
 * from a record of the gatherers. update() looks the mine up by _pos, so setData() has to come
 * first.
 */
#include "ovri/world/obj/WildResBuilding.h"

#include "engine/format.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/Map.h"

namespace ovri {
namespace {

constexpr std::string_view ROOM_FOR_ICON = "     ";
constexpr double FLAG_SPACING = 40, FLAGS_BELOW_NAME = 35;
constexpr int MOST_FLAGS = 10;  // as many as the tile is wide

}  // namespace

WildResBuilding::WildResBuilding() : _flags(put<Node>(*this, {.name = "flags", .z = 2})) {
    initUI();
    _icon = put<Picture>(_nameContainer, {.scale = 0.8, .x = 12, .z = 3});
}

void WildResBuilding::setData(const KuangDianCfg& mine, int pos) {
    _info = MapObjectInfo::of(mine);
    _pos = pos;
    setAvatar(mine.waixing_id);
    _icon->setPicture(join("#main/resource_icon_", mine.leixing, ".png"));
    setNameType(NameType::Short);
}

void WildResBuilding::setNameType(NameType type) {
    const bool named = type == NameType::Full;
    _icon->setVisible(!named);
    updateName({.name = named ? _info.name : String(ROOM_FOR_ICON), .level = _info.lv});
}

void WildResBuilding::update(const MapMineData& gatherers) {
    _flags->removeChildren();
    const bool own = the<WorldManager>().isMyMine(_pos);
    // The old flags are gone by now, so a mine that nobody of the player's side works ends up
    // bare. The test for 0 keeps a player without a group from matching gatherers without one.
    if (!own && (gatherers.groupId == 0 || gatherers.groupId != the<RoleManager>().getGroupId())) return;

    const int count = std::min<int>(gatherers.playerNum, MOST_FLAGS);
    // The row is centred: three flags get offsets of -40, 0 and 40, two get -20 and 20. Only the
    // first can be green, and only on the player's own mine.
    for (int i = 0; i < count; ++i) {
        put<Picture>(_flags, {.file = join("image/wildWorld/flag_", own && i == 0 ? "green" : "yellow", ".png"),
                              .x = (i - (count - 1) / 2.0) * FLAG_SPACING - model().headPos.x,
                              .y = model().footPos.y - FLAGS_BELOW_NAME});
    }
}

void WildResBuilding::toOpen() {
    openRing(_info);
}

}  // namespace ovri
