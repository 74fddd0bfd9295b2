/*
 * Turns the command line into Arguments and makes a Client from them, which either plays in a
 * window or draws one picture to a file. parse() reads the options in pairs through take(), and
 * main() picks takeShot() if a file was named, otherwise play(). The exit status is 0 for success,
 * 1 for a failed run and 2 for options that cannot be read.
 */
#include <ctime>
#include <span>

#include "display_init.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/storage.h"
#include "start/Client.h"
#include "start/ContentManifest.h"

namespace ovri {
namespace {

constexpr std::string_view USAGE = R"(usage: client [OPTION]...
  --size WxH        the frame in pixels (640x1136)
  --data FOLDER     where the device's data are kept
  --set NAME=VALUE  a switch of src/config.h, such as DEBUG=1
  --shot FILE       draws the first screen without a display, as PNG, and ends)";

constexpr double SECONDS_BEFORE_SHOT = 3;  // the logo has gone and the first screen stands

struct Arguments {
    Client::Options client{.engine = {.frame = {640, 1136}, .window = true, .title = "远岛战线"},
                           .INSTALL_VERSION = RELEASE};
    String shot;
};

// Takes "640x1136" apart into 640 and 1136. A side that is no number counts as 0, and
// isFrameSize() has the last word.
std::optional<Size> parseFrame(std::string_view text) {
    const auto sides = split(text, "x");
    if (sides.size() != 2) return std::nullopt;
    const Size frame{parseNumber(sides[0]).value_or(0), parseNumber(sides[1]).value_or(0)};
    return isFrameSize(frame) ? std::optional(frame) : std::nullopt;
}

// A known option with a malformed value falls through to false, just like an unknown one.
bool take(std::string_view option, const String& value, Arguments& into) {
    const auto frame = parseFrame(value);
    const auto equals = value.find('=');
    if (option == "--size" && frame) {
        into.client.engine.frame = *frame;
    } else if (option == "--data") {
        into.client.engine.writablePath = value;
    } else if (option == "--set" && equals != String::npos) {
        // Cut at the first sign, so "A=B=C" sets A to "B=C".
        into.client.settings.push_back({value.substr(0, equals), value.substr(equals + 1)});
    } else if (option == "--shot") {
        into.shot = value;
    } else {
        return false;
    }
    return true;
}

std::optional<Arguments> parse(std::span<char*> words) {
    Arguments arguments;
    for (std::size_t i = 0; i < words.size(); i += 2) {
        // An option needs its value: a lone "--shot" makes i + 1 equal to the size, 1, and the
        // whole line is refused.
        if (i + 1 == words.size() || !take(words[i], words[i + 1], arguments)) return std::nullopt;
    }
    // This also replaces an empty value given with --data.
    if (auto& folder = arguments.client.engine.writablePath; folder.empty()) folder = userDataPath("ovri");
    return arguments;
}

void start(Client& game) {
    storage().setText(INSTALL_VERSION_KEY, game.installVersion());
    game.start();
}

// Steps the frames itself instead of calling run(), until the loop has counted three seconds.
bool takeShot(Client::Options options, const String& file) {
    options.engine.window = false;
    options.engine.manualClock = static_cast<double>(std::time(nullptr));
    Client game(std::move(options));
    start(game);
    while (loop().elapsed() < SECONDS_BEFORE_SHOT) engine().step(GAME_RENDER_INTERVAL);
    if (engine().shot(file)) return true;
    consoleLine("The picture could not be written to " + file + ".");
    return false;
}

bool play(Client::Options options) {
    // Asked before the Client is made, since its options want a window.
    if (!hasDisplay()) {
        consoleLine("There is no display to open a window on; --shot FILE draws a picture without one.");
        return false;
    }
    Client game(std::move(options));
    start(game);
    engine().run();
    return true;
}

}  // namespace
}  // namespace ovri

int main(int count, char** words) {
    using namespace ovri;
    const auto arguments = parse(std::span(words, count).subspan(1));
    if (!arguments) {
        consoleLine(USAGE);
        return 2;
    }
    // Stays false if the run throws, which gives the status 1.
    bool fine = false;
    guarded([&] {
        fine = arguments->shot.empty() ? play(arguments->client) : takeShot(arguments->client, arguments->shot);
    });
    return fine ? 0 : 1;
}
