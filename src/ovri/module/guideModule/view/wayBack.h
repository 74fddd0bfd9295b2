#pragma once

#include "ovri/data/MapTables.h"
#include "ovri/util/WorldUtil.h"

// How a lesson takes the player along, wherever he is.

namespace ovri {

/// Shows a scene, and in it that place: a tile of a map, or pixels at home. With `panTime` the camera travels there, if
/// the scene is on show.
void enterScene(SceneId id, std::optional<Tile> place = {}, std::optional<double> panTime = {});

/// Closes the windows and questions that lie over that screen. False if there were none.
bool uncover(std::string_view screen);
bool closeQuestions();

}  // namespace ovri
