#pragma once

#include "engine/picture.h"
#include "ovri/data/Layer.h"
#include "widgets/Handler.h"

namespace ovri {

struct BackdropOptions {
    double dim = BACKDROP_DIM;  // its opacity; 0 is invisible
    double fadeTime = 0;
    Handler<const Touch&> touched;  // hears every phase
};

/// Darkens the screen behind `node` and keeps all touches from what lies there. It is a child of the node, and takes
/// the place of an earlier one.
Ref<Node> addBackdrop(Borrowed<Node> node, const BackdropOptions& options);
void removeBackdrop(Borrowed<Node> node);

struct ShowEffectOptions {
    double dim = BACKDROP_DIM;
    Handler<const Touch&> backdropTouched;
};

/// Pops a dialog in over a backdrop, which it returns. While the dialog grows, nothing can be touched.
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
