#include "engine/statistics.h"

#include "engine/load.h"
#include "engine/loop.h"

namespace ovri {

FrameStatistics::FrameStatistics() : Label({.size = 18, .outline = Outline{}}) {
    constexpr double REFRESH_SECONDS = 0.5;
    setAnchor(BOTTOM_LEFT);
    setPosition({6, 4});
    every("refresh", REFRESH_SECONDS, {.delay = 0}, [this] { refresh(); });
}

void FrameStatistics::refresh() {
    constexpr double MEGABYTE = 1 << 20;
    setText(fixed(loop().getAvgFrameRate(), 1) + " fps  " + fixed(loop().getAvgFrameTime() * 1000, 1) + " ms\n" +
            std::to_string(textures().textureCount()) + " textures  " + fixed(textures().textureBytes() / MEGABYTE, 1) +
            " MB");
}

}  // namespace ovri
