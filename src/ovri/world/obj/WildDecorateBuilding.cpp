#include "ovri/world/obj/WildDecorateBuilding.h"

#include "engine/animation.h"
#include "engine/load.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double UNDER_ALL = -99999999;
constexpr double EDGE_SCALE = 2.4;

/// A piece of the edge, as long as one side of its tile.
struct Side {
    Point at;
    bool mirrored = false;
};

/// The sides of the tile beyond which the world ends: two in a corner.
std::vector<Side> outerSides(Tile tile, Tile last) {
    if (tile.y == 0) {
        if (tile.x == 0) return {{{-87, -23}}, {{-87, 64}, true}};
        if (tile.x == last.x) return {{{-87, -23}}, {{87, -23}, true}};
        return {{{-87, -23}}};
    }
    if (tile.x == 0) {
        if (tile.y == last.y) return {{{-90, 64}, true}, {{87, 64}}};
        return {{{-90, 64}, true}};
    }
    if (tile.y == last.y) {
        if (tile.x == last.x) return {{{87, 64}}, {{87, -23}, true}};
        return {{{87, 64}}};
    }
    if (tile.x == last.x) return {{{90, -23}, true}};
    return {};
}

}  // namespace

void WildDecorateBuilding::setData(const ZhuangShiWuCfg& decoration, int pos) {
    removeChildren();
    // The edge covers no tile, but it shows as long as any part of its own does.
    _area = the<WorldUtil>().getRect(pos, std::max(decoration.kuan, 1), std::max(decoration.gao, 1));
    decoration.id == ZhuangShiWuCfg::EDGE_ID ? showEdge(pos) : setAvatar(decoration.waixing_id);
}

void WildDecorateBuilding::setAvatar(Int64 modelId) {
    const auto* model = the<WorldManager>().getAvatarCfg(modelId);
    if (!model) return;
    // It is made far out of view, and land is large: decoding it at first sight would stall a drag.
    loadImage(model->path, [](bool) {});
    const Point at = -model->centerPos;
    put<Picture>(*this, {.file = model->path, .scale = model->scale, .x = at.x, .y = at.y, .z = -1});
}

void WildDecorateBuilding::showEdge(int pos) {
    const Tile last = the<SceneManager>().getSceneId() == SceneId::World
                          ? Tile{GameDef::WORLD_MAX_X - 1, GameDef::WORLD_MAX_Y - 1}
                          : Tile{GameDef::NEW_MAX_X - 1, GameDef::NEW_MAX_Y - 1};
    for (const auto& [at, mirrored] : outerSides(WorldUtil::numToTile(pos), last)) {
        const auto piece = put<Picture>(*this, {.x = at.x, .y = at.y, .z = -1});
        piece->setScale(mirrored ? -EDGE_SCALE : EDGE_SCALE, EDGE_SCALE);
        playFrames(piece, "edge_effect", {.interval = 0.125, .loop = true});
    }
}

double WildDecorateBuilding::getLayerIndex() const {
    return UNDER_ALL - y();
}

}  // namespace ovri
