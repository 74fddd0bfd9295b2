#pragma once

#include "engine/picture.h"

namespace ovri {

struct ShowEffectOptions {
    double dim = 180;
    TouchHandler backdropTouched;
};

/// Pops a dialog in over a backdrop that darkens the screen and swallows its touches. While the dialog grows, nothing
/// can be touched. Returns the backdrop, which is a child of the dialog and takes the place of an earlier one.
Ref<Node> addShowEffect(Borrowed<Node> dialog, const ShowEffectOptions& options = {});
/// Shrinks it, again untouchable, and then calls `finished`.
void addCloseEffect(Borrowed<Node> dialog, Callback finished);

/// Four corner marks that pulse around a box of that size, which is centred on the node.
Ref<Node> createBtnEffect(Size size);

struct TintFactors {
    double r = 1;
    double g = 1;
    double b = 1;
};

/// Changes a picture's tint in that many steps, one a frame.
void toRGBFilter(Borrowed<Picture> picture, int steps, TintFactors from, TintFactors to);

}  // namespace ovri
