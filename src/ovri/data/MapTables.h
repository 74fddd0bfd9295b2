#pragma once

#include "engine/tables.h"

namespace ovri {

/// The scenes that the player can move about in.
enum class SceneId { Home = 1001, World = 1002, Novice = 1003 };

/// A background: a tiled scene, or the one picture behind a fight.
struct ChangJingCfg {
    Int64 id = 0;
    String name;  // for the makers
    String path;  // the picture, or the folder of the tiles
    double width = 0;
    double height = 0;
    double tileW = 0;  // 0 for one picture
    double tileH = 0;
    int canScale = 0;    // 1: the player may zoom
    int singleMap = 0;   // 1: all tiles show the same piece of sea
    int showEffect = 0;  // not read: the water moves everywhere but at home
    String music;        // not read
    TABLE("ChangJingCfg", id, name, path, width, height, tileW, tileH, canScale, singleMap, showEffect, music)

    int rowCount() const;
    int columnCount() const;
    /// Rows count from the bottom, columns from the left, both from 0.
    String tileFile(int row, int column) const;
};

}  // namespace ovri
