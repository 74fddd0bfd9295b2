/*
 * Stacks the exhibits as titled panels on one tall page and shows that page in a scroll view above
 * a line of news. The exhibit list is walked twice, first to sum the heights and then to place the
 * panels, so both walks must use the same spacing. What is sent as GALLERY_NEWS ends up as the
 * text of the bottom line.
 */
#include "tools/gallery/page.h"

#include "ovri/data/Layer.h"
#include "tools/gallery/exhibits.h"
#include "widgets/UIScrollView.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double TITLE_HEIGHT = 38, NEWS_HEIGHT = 36, GAP = 5;

double pageHeight() {
    double height = GAP;
    for (const Exhibit& exhibit : exhibits()) height += exhibit.height + TITLE_HEIGHT + GAP;
    return height;
}

// Places panels from the top down, though y counts from the bottom. Exhibits 100 and 200 high make
// a page of 391: the first panel starts at 248, the second at 5, which leaves one GAP below it.
Ref<Node> buildPage() {
    auto page = placed<Node>({.width = GALLERY_WIDTH, .height = pageHeight()});
    double bottom = page->height();
    for (const Exhibit& exhibit : exhibits()) {
        const double height = exhibit.height + TITLE_HEIGHT;
        bottom -= height + GAP;
        auto panel = put<Node>(page, {.name = exhibit.title, .y = bottom, .width = GALLERY_WIDTH, .height = height});
        put<Picture>(panel, {.file = "#common/bg3.png",
                             .insets = CELL_SCALE9_2,
                             .x = GAP,
                             .width = GALLERY_WIDTH - 2 * GAP,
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

}  // namespace

// A frame this high leaves the scroll view exactly as high as the page.
double galleryHeight() {
    return pageHeight() + NEWS_HEIGHT;
}

void showGallery() {
    put<ColourLayer>(layer(LAYER::SCENE_LAYER), {.colour = rgb(0x0e151b)});
    auto view = put<UIScrollView>(layer(LAYER::MAIN_LAYER), {.name = "gallery",
                                                             .direction = Direction::Vertical,
                                                             .y = NEWS_HEIGHT,
                                                             .width = display::width(),
                                                             .height = display::height() - NEWS_HEIGHT});
    view->addScrollNode(buildPage()).scrollToStart();

    auto news =
        put<Label>(layer(LAYER::MAIN_LAYER), {.colour = LABEL_COLOR_BLUE, .x = display::cx(), .y = NEWS_HEIGHT / 2});
    // The capture refers to the label itself, as the local handle ends with this function.
    news->addEvent(GALLERY_NEWS, [&news = *news](const String& text) { news.setText(text); });
}

}  // namespace ovri
