/*
 * Keeps the ground under the view filled with tiles. render() places the node and turns the view
 * into a block of rows and columns, and showOnly() drops the tiles outside that block and adds
 * those it lacks. Sea tiles that are dropped wait in a spare list, from which takeSeaTile() serves
 * itself before it makes a new one.
 */
#include "ovri/world/scene/TileScene.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "engine/load.h"
#include "ovri/world/render/Viewport.h"

namespace ovri {
namespace {

constexpr std::string_view WATER = "water_effect";
constexpr double WATER_INTERVAL = 1.0 / 12;
constexpr double WATER_SCALE = 2;  // a frame then fills a quarter of a tile exactly; any overlap would show as a line
// The centres of the four quarters of a tile 360 pixels wide and high.
constexpr Point WATER_PLACES[] = {{90, 90}, {90, 270}, {270, 90}, {270, 270}};

/// The first tile and the end of those that cover the stretch from `from` to `to`.
std::pair<int, int> tilesCovering(double from, double to, double tile, int count) {
    if (count == 0) return {};
    // With tiles of 360, a stretch from 400 to 1000 gives 1 and 3, so tiles 1 and 2. Both ends are
    // held to the scene, so a view past its edge asks for no tile that does not exist.
    return {std::max(0, static_cast<int>(std::floor(from / tile))),
            std::min(count, static_cast<int>(std::ceil(to / tile)))};
}

}  // namespace

void TileScene::setCfg(const ChangJingCfg& scene) {
    // This has to run while _scene is still the old one: showOnly() asks isSea() whether the tiles
    // it drops may be kept as spares, and tiles of the home scene must not get among them.
    removeAllTile();
    _scene = scene;
    if (isSea()) every("water", WATER_INTERVAL, {.delay = 0}, [this] { moveWater(); });
}

void TileScene::render(const Viewport& viewport) {
    setScale(viewport.scale());
    // The view's corner is in scaled pixels, like the node's position. The tiles lie unscaled
    // inside the node, so their block is worked out from sceneRect().
    setPosition(-viewport.viewRect().origin());
    showOnly(blockUnder(viewport.sceneRect()));
}

void TileScene::removeAllTile() {
    showOnly({});
    cancel("water");
}

TileScene::Block TileScene::blockUnder(const Rect& view) const {
    const auto [firstRow, endRow] = tilesCovering(view.y, view.top(), _scene.tileH, _scene.rowCount());
    const auto [firstColumn, endColumn] = tilesCovering(view.x, view.right(), _scene.tileW, _scene.columnCount());
    return {firstRow, endRow, firstColumn, endColumn};
}

void TileScene::showOnly(const Block& block) {
    if (std::exchange(_shown, block) == block) return;
    // Dropping comes before adding, so a sea tile that leaves on one side can enter on the other
    // in the same call.
    std::erase_if(_tiles, [&](const auto& entry) {
        const auto& [place, tile] = entry;
        if (block.contains(place.first, place.second)) return false;
        tile->detach();
        if (isSea()) _spareSea.push_back(tile);
        return true;
    });
    for (int row = block.firstRow; row < block.endRow; ++row) {
        for (int column = block.firstColumn; column < block.endColumn; ++column) renderTile(row, column);
    }
}

void TileScene::renderTile(int row, int column) {
    // A new place gets an empty entry here, which is filled below; a tile that is already there
    // stays as it is.
    Ref<Picture>& tile = _tiles[{row, column}];
    if (tile) return;
    const String file = _scene.tileFile(row, column);
    tile = isSea() ? takeSeaTile(file) : placed<Picture>({.file = file});
    tile->setAnchor(BOTTOM_LEFT);
    tile->setPosition({column * _scene.tileW, row * _scene.tileH});
    add(tile);
}

Ref<Picture> TileScene::takeSeaTile(const String& file) {
    Ref<Picture> tile;
    if (_spareSea.empty()) {
        tile = placed<Picture>({});
        for (const Point place : WATER_PLACES) put<Picture>(tile, {.scale = WATER_SCALE, .x = place.x, .y = place.y});
    } else {
        tile = std::move(_spareSea.back());
        _spareSea.pop_back();
    }
    tile->setPicture(file);
    // moveWater() passes over the spares, so a tile taken from them still shows an old frame and
    // must get the current one at once.
    showWater(*tile);
    return tile;
}

/// One clock moves all the water: with a clock for each tile, the waves would break at the borders.
void TileScene::moveWater() {
    const int frames = countFrames(WATER);
    // Without frames the remainder below would divide by zero.
    if (frames == 0) return;
    // The files count from 1: with four frames the steps 0 to 4 give 1, 2, 3, 4 and 1 again.
    _water = textures().find(join(WATER, "_", _waterStep++ % frames + 1, ".png")).value_or(Frame{});
    for (const auto& [place, tile] : _tiles) showWater(*tile);
}

void TileScene::showWater(Node& tile) const {
    // The cast holds because the only children of a sea tile are the pictures that takeSeaTile()
    // put into it.
    for (const Ref<Node>& water : tile.children()) static_cast<Picture&>(*water).setFrame(_water);
}

}  // namespace ovri
