// Every widget in every state, on one page that scrolls. The line at the bottom tells what a touch has set off.
//
//     build/gallery [--shot FILE]

#include "engine/files.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/manager/ResManager.h"
#include "start/Client.h"
#include "start/Manifest.h"
#include "tools/gallery/page.h"

namespace ovri {
namespace {

constexpr double WINDOW_HEIGHT = 960;

/// A picture shows the whole page at once.
int gallery(std::optional<String> shot) {
    if (!shot && !hasDisplay()) {
        consoleLine("There is no display; --shot FILE draws a picture without one.");
        return 1;
    }
    Client game({.engine = {.frame = {GALLERY_WIDTH, shot ? galleryHeight() : WINDOW_HEIGHT},
                            .window = !shot,
                            .title = "Gallery",
                            .writablePath = userDataPath("gallery")}});
    game.readContent();
    for (const Import& service : manifest()) registry().require(service.name);
    bool loaded = false;
    the<ResManager>().beginLoad([&loaded](int current, int total) { loaded = current == total; });
    while (!loaded) engine().step(GAME_RENDER_INTERVAL);

    showGallery();
    if (!shot) {
        engine().run();
        return 0;
    }
    for (int frame = 0; frame < GAME_FRAME_RATE; ++frame) engine().step(GAME_RENDER_INTERVAL);
    return engine().shot(*shot) ? 0 : 1;
}

}  // namespace
}  // namespace ovri

int main(int count, char** arguments) {
    if (count == 1) return ovri::gallery({});
    if (count == 3 && arguments[1] == std::string_view("--shot")) return ovri::gallery(arguments[2]);
    ovri::consoleLine("usage: gallery [--shot FILE]");
    return 2;
}
