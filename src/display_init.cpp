/*
 * Works out the size in which the game is laid out from the frame's size, the configured size and
 * the scaling mode. setUpDisplay settles the mode first, since the size depends on it, then writes
 * both back into the Config, passes the size to the engine and logs the result. As the Config is
 * overwritten, a second call starts from the computed size.
 */
#include "display_init.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "engine/app.h"
#include "engine/log.h"
#include "widgets/display.h"

namespace ovri {
namespace {

String scalingMode(String given, Size frame) {
    // Without a mode the shorter side is fixed: 1136x640 gives FIXED_HEIGHT, while 640x1136 or a
    // square gives FIXED_WIDTH.
    if (given.empty()) return frame.height < frame.width ? "FIXED_HEIGHT" : "FIXED_WIDTH";
    std::ranges::transform(given, given.begin(), [](unsigned char letter) { return std::toupper(letter); });
    return given;
}

Size designSize(const String& mode, Size wanted, Size frame) {
    // Keeps the frame's proportions: a width of 640 on a frame of 750x1334 gives a height of about
    // 1138.3. The frame's width must not be zero.
    if (mode == "FIXED_WIDTH") return {wanted.width, frame.height * wanted.width / frame.width};
    if (mode == "FIXED_HEIGHT") return {frame.width * wanted.height / frame.height, wanted.height};
    if (mode == "FILL_ALL") logLine("----------------------showall");
    if (mode == "FILL_ALL" || mode == "NONE") return frame;
    logLine("display - invalid CONFIG_SCREEN_AUTOSCALE \"" + mode + "\"");
    return wanted;
}

void logMetric(String name, const String& value) {
    constexpr std::size_t NAME_WIDTH = 28;
    // Pads short names so that the values line up, but would cut a name of more than 28 letters.
    // The longest here, "display.contentScaleFactor", has 26.
    name.resize(NAME_WIDTH, ' ');
    logLine("# " + name + " = " + value);
}

void logMetrics(const String& mode, Size frame) {
    const std::pair<const char*, double> metrics[] = {{"widthInPixels", frame.width},
                                                      {"heightInPixels", frame.height},
                                                      {"contentScaleFactor", frame.width / display::width()},
                                                      {"width", display::width()},
                                                      {"height", display::height()},
                                                      {"cx", display::cx()},
                                                      {"cy", display::cy()},
                                                      {"c_left", display::c_left()},
                                                      {"c_right", display::c_right()},
                                                      {"c_top", display::c_top()},
                                                      {"c_bottom", display::c_bottom()}};
    logMetric("CONFIG_SCREEN_AUTOSCALE", mode);
    for (const auto& [name, value] : metrics) logMetric(join("display.", name), fixed(value, 2));
}

}  // namespace

bool isFrameSize(Size size) {
    constexpr double LONGEST_SIDE = 8192;
    const auto isSide = [](double pixels) {
        // NaN fails these comparisons and infinity exceeds the limit, so neither passes as a side.
        return pixels >= 1 && pixels <= LONGEST_SIDE && pixels == std::trunc(pixels);
    };
    return isSide(size.width) && isSide(size.height);
}

void setUpDisplay(Config& config) {
    const Size frame = engine().frameSize();
    const Size wanted{config.CONFIG_SCREEN_WIDTH, config.CONFIG_SCREEN_HEIGHT};
    config.CONFIG_SCREEN_AUTOSCALE = scalingMode(config.CONFIG_SCREEN_AUTOSCALE, frame);

    // With the frame standing in for an empty size, either fixed mode gives back the frame's own
    // size.
    const Size design = designSize(config.CONFIG_SCREEN_AUTOSCALE, wanted.empty() ? frame : wanted, frame);
    config.CONFIG_SCREEN_WIDTH = design.width;
    config.CONFIG_SCREEN_HEIGHT = design.height;
    engine().setDesignSize(design);
    logMetrics(config.CONFIG_SCREEN_AUTOSCALE, frame);
}

}  // namespace ovri
