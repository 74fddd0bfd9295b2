#pragma once

#include <map>

#include "engine/picture.h"
#include "ovri/data/MapTables.h"

namespace ovri {

class Viewport;

/// The ground of the scene: those of its tiles that the view covers, and no others. Tiles of the sea all look alike,
/// so one that leaves the view waits, with its moving water, to be the next that enters.
class TileScene : public Node {
public:
    /// Empties the ground and makes it that of another scene.
    void setCfg(const ChangJingCfg& scene);
    /// Puts the view on the screen, with the tiles that it covers.
    void render(const Viewport& viewport);
    void removeAllTile();

private:
    /// Rows and columns from the first up to, not including, the end.
    struct Block {
        int firstRow = 0, endRow = 0, firstColumn = 0, endColumn = 0;

        bool contains(int row, int column) const {
            return row >= firstRow && row < endRow && column >= firstColumn && column < endColumn;
        }
        bool operator==(const Block&) const = default;
    };

    Block blockUnder(const Rect& view) const;
    void showOnly(const Block& block);
    void renderTile(int row, int column);
    Ref<Picture> takeSeaTile(const String& file);
    void moveWater();
    void showWater(Node& tile) const;
    bool isSea() const { return SceneId(_scene.id) != SceneId::Home; }

    ChangJingCfg _scene;
    Block _shown;
    std::map<std::pair<int, int>, Ref<Picture>> _tiles;  // by row and column
    std::vector<Ref<Picture>> _spareSea;
    int _waterStep = 0;
    Frame _water;
};

}  // namespace ovri
