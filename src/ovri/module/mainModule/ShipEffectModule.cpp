/*
 * Draws a corner panel of clipped sea with the player's base in the middle and one ship moving
 * across it, then closes itself. The load data is first reduced to one voyage, which decides
 * between a ship that comes in to the centre and one that leaves it for its target. A heading
 * worked out once picks both the ship's picture and the point it moves to, so the two agree. The
 * panel closes early when a screen of the frame layer has loaded.
 */
#include "ovri/module/mainModule/ShipEffectModule.h"

#include "engine/animation.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/mainModule/ShipEffectData.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/util/Angles.h"
#include "ovri/util/Avatar.h"
#include "ovri/util/SeaWarUtil.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Size PANEL{239, 165};
constexpr double RIM = 8, SCALE = 0.5;
// From the centre to a corner of the clipped sea is about 134, so a move of 189 ends out of sight
// on any heading. The panel closes at 4 s, before the 5 s move is over.
constexpr double SHOW_TIME = 4, SAILING_TIME = 5, SAILING_DISTANCE = PANEL.width - 50;

void putBase(Node& sea) {
    const int level = the<RoleManager>().getProsperityLv();
    const WanJiaJiDiCfg* look = the<WorldManager>().getJiDiAvatarCfg(level);
    if (!look) return;
    const auto base = put<Picture>(sea, {.x = PANEL.width / 2, .y = PANEL.height / 2});
    createAvatar(base, level == 0 ? look->feixu_id : look->waixing_id);
    base->setScale(SCALE);
}

void sail(Node& sea, SeaWarUtil::Facing facing, Point from, Point to) {
    const String file = join("#seaWar/ship_big_", facing.image, ".png");
    put<Picture>(sea, {.file = file, .scale = SCALE, .flipX = facing.scaleX < 0, .x = from.x, .y = from.y})
        ->run(moveTo(SAILING_TIME, to));
}

double headingTo(UInt32 position) {
    const auto& map = the<WorldUtil>();
    return getAngleOrRadian(map.numToPix(the<WorldManager>().getSelfPos()), map.numToPix(static_cast<int>(position)));
}

// A troop record gives only the target, so it is drawn as leaving; data of neither type yields
// target 0 and a departure too.
ShipEffectData voyageOf(const LoadData& data) {
    if (const auto* voyage = data.as<ShipEffectData>()) return *voyage;
    const auto* troop = data.as<TaskTroopInfo>();
    return {.targetPos = troop ? troop->targetPos : 0};
}

}  // namespace

void ShipEffectModule::registerAll() {
    // It lies over everything, and would cover the keys of a window.
    addEvent(LOADED, [this](const String& screen) {
        const ModuleRow* opened = the<ModuleManager>().getModuleCfg(screen);
        if (opened && opened->onLayer == LAYER::FRAME_LAYER) close();
    });
}

void ShipEffectModule::doLoad(const LoadData& data) {
    const auto panel = putCornerPanel(_root, PANEL);
    const auto sea = put<Node>(panel);
    sea->setClip(Rect{RIM, RIM, PANEL.width - 2 * RIM, PANEL.height - 2 * RIM});
    put<Picture>(sea, {.file = "map/single_map.jpg", .anchor = BOTTOM_LEFT});
    putBase(*sea);

    if (const ShipEffectData voyage = voyageOf(data); voyage.isBack) {
        sail(*sea, {.image = 14, .scaleX = -1}, {PANEL.width, PANEL.height}, PANEL.centre());
    } else {
        const double angle = headingTo(voyage.targetPos);
        sail(*sea, SeaWarUtil::getFleetIndex(angle), PANEL.centre(),
             getPointByDistanceAndAngle(PANEL.centre(), angle, SAILING_DISTANCE));
    }
    // It hangs on the panel and not on the sea, whose clip would cut it off: it stands 16 above
    // the top edge.
    put<Armature>(panel, {.file = "armature/hangmuchuzheng.ExportJson", .x = PANEL.width / 2, .y = PANEL.height + 16})
        ->play("chuzheng", Play::Once);
    after("close", SHOW_TIME, [this] { close(); });
}

SCREEN(ShipEffectModule)

}  // namespace ovri
