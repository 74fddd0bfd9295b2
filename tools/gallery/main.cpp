// Every widget in every state, on one page that scrolls. The line at the bottom tells what a touch has set off.
//
//     build/gallery [--shot FILE]

#include "engine/app.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/picture.h"
#include "tools/gallery/exhibits.h"
#include "widgets/UIScrollView.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Size WINDOW{640, 960};
constexpr double TITLE_HEIGHT = 38, NEWS_HEIGHT = 36, GAP = 5;

double pageHeight() {
    double height = GAP;
    for (const Exhibit& exhibit : exhibits()) height += exhibit.height + TITLE_HEIGHT + GAP;
    return height;
}

Ref<Node> buildPage() {
    auto page = placed<Node>({.width = WINDOW.width, .height = pageHeight()});
    double bottom = page->height();
    for (const Exhibit& exhibit : exhibits()) {
        const double height = exhibit.height + TITLE_HEIGHT;
        bottom -= height + GAP;
        auto panel = put<Node>(page, {.y = bottom, .width = WINDOW.width, .height = height});
        put<Picture>(panel, {.file = "#common/bg3.png",
                             .insets = CELL_SCALE9_2,
                             .x = GAP,
                             .width = WINDOW.width - 2 * GAP,
                             .height = height,
                             .anchor = BOTTOM_LEFT});
        put<Label>(panel, {.text = exhibit.title,
                           .size = 18,
                           .colour = LABEL_COLOR_1,
                           .x = 25,
                           .fromTop = 22,
                           .anchor = CENTER_LEFT});
        exhibit.build(*panel);
    }
    return page;
}

void buildScreen() {
    put<ColourLayer>(layer(0), {.colour = rgb(0x0e151b)});
    auto view = put<UIScrollView>(layer(1), {.direction = Direction::Vertical,
                                             .y = NEWS_HEIGHT,
                                             .width = display::width(),
                                             .height = display::height() - NEWS_HEIGHT});
    view->addScrollNode(buildPage()).scrollToStart();

    auto news = put<Label>(layer(1), {.colour = LABEL_COLOR_BLUE, .x = display::cx(), .y = NEWS_HEIGHT / 2});
    news->addEvent(GALLERY_NEWS, [&news = *news](const String& text) { news.setText(text); });
}

/// A picture shows the whole page at once.
int gallery(std::optional<String> shot) {
    if (!shot && !hasDisplay()) {
        consoleLine("There is no display; --shot FILE draws a picture without one.");
        return 1;
    }
    Engine engine({.frame = shot ? Size{WINDOW.width, pageHeight() + NEWS_HEIGHT} : WINDOW,
                   .window = !shot,
                   .title = "Gallery",
                   .writablePath = userDataPath("gallery")});
    for (const char* sheet : {"ui/ui_0", "ui/num_0"}) textures().addSheet(sheet);
    buildScreen();
    if (!shot) {
        engine.run();
        return 0;
    }
    for (int frame = 0; frame < GAME_FRAME_RATE; ++frame) engine.step(GAME_RENDER_INTERVAL);
    return engine.shot(*shot) ? 0 : 1;
}

}  // namespace
}  // namespace ovri

int main(int count, char** arguments) {
    if (count == 1) return ovri::gallery({});
    if (count == 3 && arguments[1] == std::string_view("--shot")) return ovri::gallery(arguments[2]);
    ovri::consoleLine("usage: gallery [--shot FILE]");
    return 2;
}
