#pragma once

#include "engine/fields.h"

namespace ovri {

/// One entry of a movie's configuration file.
struct MovieCfg {
    String plistName;    // its sheet, in the movie's folder
    int totalFrame = 0;  // images, numbered from 0
    double frameRate = 0;
    std::vector<int> frameList;    // the order of play, by the images' positions from 1; empty: as they come
    std::array<double, 4> rect{};  // x, y, width and height around the movie's origin, before its scale
    std::array<double, 2> scale{1, 1};
    FIELDS(plistName, totalFrame, frameRate, frameList, rect, scale)
};

/// How a movie is played.
struct MovieData {
    String movieName;  // the path of an entry; see OvriUtil::getAnimationPath()
    int loopTime = 1;  // plays; 0 is endless
    bool playEndRemove = true;
    bool destroyWhenDispose = true;  // frees the sheet, unless another movie holds it
    bool sysPlay = false;            // the time runs even while the sheet loads
    double playTime = 0;             // seconds a frame; 0: as the entry says
    int movieType = 0;               // its group at the PlayManager
    bool useBlend = false;           // adds its light to what lies behind
};

}  // namespace ovri
