#pragma once

#include <SDL_image.h>

#include "engine/files.h"
#include "engine/picture.h"
#include "tests/support/EngineTest.h"

namespace ovri {

inline constexpr Colour RED = rgb(0xff0000), GREEN = rgb(0x00ff00), BLUE = rgb(0x0000ff);

/// An engine whose only content is what the test writes.
class PictureTest : public EngineTest {
protected:
    /// Gives 0xAARRGGBB for a pixel, counted from the upper left.
    using Pattern = std::function<UInt32(int x, int y)>;

    explicit PictureTest(Engine::Options options = {}) : EngineTest(std::move(options)) {
        files().setSearchPaths({files().writablePath()});
    }

    static void write(const String& name, std::string_view bytes) {
        ASSERT_TRUE(files().write(name, bytes));
        files().purgeCache();
    }

    static void writeImage(const String& name, int width, int height, const Pattern& pattern) {
        std::vector<UInt32> pixels;
        for (int i = 0; i < width * height; ++i) pixels.push_back(pattern(i % width, i / width));
        const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
            SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, 4 * width, SDL_PIXELFORMAT_ARGB8888),
            SDL_FreeSurface);
        write(name, "");
        const String path = files().writablePath() + name;
        const int failed = name.ends_with(".jpg") ? IMG_SaveJPG(surface.get(), path.c_str(), 100)
                                                  : IMG_SavePNG(surface.get(), path.c_str());
        ASSERT_FALSE(failed);
    }

    static void writeImage(const String& name, int width, int height, UInt32 pixel) {
        writeImage(name, width, height, [pixel](int, int) { return pixel; });
    }

    /// Red and green above, blue and white below.
    static void writeQuarters(const String& name, int side) {
        constexpr UInt32 QUARTERS[2][2] = {{0xffff0000, 0xff00ff00}, {0xff0000ff, 0xffffffff}};
        writeImage(name, side, side, [&](int x, int y) { return QUARTERS[2 * y / side][2 * x / side]; });
    }

    /// The sheet "sheet" with the frames run_1.png (red), run_2.png (green), run_3.png (blue) and run_5.png, 4 x 4
    /// each.
    static void writeSheet() {
        writeImage("sheet.png", 16, 4, [](int x, int) { return 0xff000000 | 0xff0000 >> x / 4 * 8; });
        write("sheet.plist", "run_1.png 0 0 4 4\nrun_2.png 4 0 4 4\nrun_3.png 8 0 4 4\nrun_5.png 12 0 4 4\n");
    }

    static Colour at(double x, double y) { return engine().colourAt({x, y}); }
};

/// Off by no more than rounding in any channel.
MATCHER_P(looksLike, colour, "") {
    return std::max({std::abs(arg.r - colour.r), std::abs(arg.g - colour.g), std::abs(arg.b - colour.b)}) <= 2;
}

}  // namespace ovri
