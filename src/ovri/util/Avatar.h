#pragma once

#include "engine/picture.h"
#include "ovri/data/ModelTables.h"

namespace ovri {

/// A still model shows the first frame of all that would move.
enum class Pace { Animated, Still };

/// Dresses a picture as a model: its look, its scale and its effects.
void createAvatar(Borrowed<Picture> picture, const MoXingCfg& model, Pace pace = Pace::Animated);
/// The same by model id; false, and nothing changes, if there is no such model.
bool createAvatar(Borrowed<Picture> picture, Int64 modelId, Pace pace = Pace::Animated);

/// Shows a picture when `rate` is 0, else the frames that `path` names after its "|", if it has one.
void showLook(Borrowed<Picture> picture, std::string_view path, double rate, Pace pace = Pace::Animated);
Ref<Picture> addAvatarEffect(Borrowed<Picture> avatar, const AvatarEffect& effect, Pace pace = Pace::Animated);

}  // namespace ovri
