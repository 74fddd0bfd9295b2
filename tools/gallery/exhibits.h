#pragma once

#include <span>

#include "engine/node.h"

namespace ovri {

/// One panel of the gallery. `build` fills a node that is as wide as the screen and `height` high.
struct Exhibit {
    const char* title;
    double height;
    void (*build)(Node& panel);
};

std::span<const Exhibit> exhibits();

/// Carries a line about what the visitor has just done.
inline constexpr Event<String> GALLERY_NEWS{"GALLERY_NEWS"};

}  // namespace ovri
