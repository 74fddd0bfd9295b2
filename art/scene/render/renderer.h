#pragma once

#include "render/picture.h"
#include "render/scene.h"

namespace ovri::art {

/// The scene as the view shows it, with `scale` pixels for each pixel of the view.
Picture render(const Scene& scene, View view, int scale);

}  // namespace ovri::art
