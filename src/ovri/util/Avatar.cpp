/*
 * Dresses a picture as a model from the configuration, still or moving, and hangs its effects on
 * it as child pictures that go through the same showLook().
 */
#include "ovri/util/Avatar.h"

#include "engine/animation.h"
#include "engine/format.h"

namespace ovri {

void createAvatar(Borrowed<Picture> picture, const MoXingCfg& model, Pace pace) {
    // isAnimation serves as the frame rate, so 0 means a still picture.
    showLook(picture, model.path, model.isAnimation, pace);
    picture->setScale(model.scale);
    for (const AvatarEffect& effect : model.effects) addAvatarEffect(picture, effect, pace);
}

// An unknown model id leaves the picture untouched and returns false.
bool createAvatar(Borrowed<Picture> picture, Int64 modelId, Pace pace) {
    const auto* model = row<MoXingCfg>(modelId);
    if (model) createAvatar(picture, *model, pace);
    return model != nullptr;
}

void showLook(Borrowed<Picture> picture, std::string_view path, double rate, Pace pace) {
    // Frames still playing from an earlier look would otherwise replace the new picture.
    stopFrames(picture);
    if (rate <= 0) {
        picture->setPicture(path);
        return;
    }
    const auto bar = path.find('|');
    // Only what follows the first bar names the frames: "a|walk" shows "#walk_1.png".
    const auto frames = bar == path.npos ? path : path.substr(bar + 1);
    // Also when it will move: whoever measures or touches it needs its size at once.
    picture->setPicture(join("#", frames, "_1.png"));
    if (pace == Pace::Animated) playFrames(picture, frames, {.interval = 1 / rate, .loop = true});
}

Ref<Picture> addAvatarEffect(Borrowed<Picture> avatar, const AvatarEffect& effect, Pace pace) {
    auto picture = put<Picture>(*avatar, {.scale = effect.scale, .x = effect.x, .y = effect.y});
    showLook(picture, effect.name, effect.rate, pace);
    return picture;
}

}  // namespace ovri
