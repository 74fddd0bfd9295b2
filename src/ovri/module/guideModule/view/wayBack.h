#pragma once

#include "ovri/data/MapTables.h"
#include "ovri/util/WorldUtil.h"

// How a lesson takes the player along, wherever he is.

namespace ovri {

/// Shows a scene, and in it that place: a tile of a map, or pixels at home. With `panTime` the camera travels there, if
/// the scene is on show.
void enterScene(SceneId id, std::optional<Tile> place = {}, std::optional<double> panTime = {});

/// None over a screen that is not open.
std::vector<String> windowsOver(std::string_view screen);
/// Closes them, and all questions. False if there was neither.
bool uncover(std::string_view screen);
bool closeQuestions();

}  // namespace ovri
