/*
 * Puts the whole world on a chart, lets the player pick a tile on it and takes the map there at
 * the press of a button. initUI builds what surrounds the chart, while doLoad makes the chart
 * itself, as it depends on the player's own position and the one last looked at. First load and
 * taps on the chart both go through choose, which keeps the tile and its label in step. choose
 * writes to the label that initUI makes, so initUI has to come before doLoad.
 */
#include "ovri/module/worldModule/SmallWorldModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

// HINT_ROOM is kept free both above and below the chart. The colour under the bottom bar stops
// BAR_EDGE short of its top, at 135 - 9 = 126.
constexpr double BOTTOM_BAR = 135, BAR_EDGE = 9, TITLE_BAR = 70, CONTROLS_Y = 60, HINT_ROOM = 50;
constexpr Colour CHART_TABLE = rgb(0x10191f);

}  // namespace

void SmallWorldModule::initUI() {
    setTitle(getLang("world_small_world"));
    // The chart's table goes on above and below it, and the bar down to the screen's edge.
    setBottomBgY(BOTTOM_BAR - Footer::HEIGHT);
    put<ColourLayer>(_root, {.colour = CHART_TABLE, .y = BOTTOM_BAR, .anchor = BOTTOM_LEFT});
    put<ColourLayer>(
        _root,
        {.colour = CHART_TABLE, .width = screenSize().width, .height = BOTTOM_BAR - BAR_EDGE, .anchor = BOTTOM_LEFT});
    const double middle = screenSize().width / 2;
    put<Label>(
        _root,
        {.text = getLang("world_small_info"), .size = 20, .colour = COLOR_5, .x = middle, .fromTop = 100, .z = 2});
    const auto box = put<Picture>(_root, {.file = "#common/input_bg.png",
                                          .stretch = true,
                                          .x = middle,
                                          .y = CONTROLS_Y,
                                          .width = 140,
                                          .height = 40,
                                          .z = 2});
    _place = put<Label>(box, {.size = 22, .x = 70, .y = 20});
    put<UIPushButton>(_root, {.name = "go",
                              .text = getLang("bag_btn_goto"),
                              .skin = BUTTON_YELLOW,
                              .x = middle + 190,
                              .y = CONTROLS_Y,
                              .z = 2,
                              .click = [this] {
                                  // _chosen is read at the press, so the button needs no update
                                  // when another tile is picked.
                                  the<WorldManager>().jumpToTile(_chosen);
                                  close();
                              }});
    putLegend();
}

void SmallWorldModule::putLegend() {
    constexpr double BASE_Y = 88, CITIES_Y = 45, CITY_X[] = {124, 154, 180, 202, 220};
    const auto legend = put<Node>(_root, {.z = 2});
    put<Text>(legend, {.text = getLang("common_10008"), .x = 20, .y = BASE_Y});
    put<Picture>(legend, {.file = "image/wildWorld/self_arrow.png", .scale = 0.8, .x = CITY_X[0], .y = BASE_Y});
    put<Text>(legend, {.text = getLang("world_self_city"), .x = 20, .y = CITIES_Y});
    // The file number counts along with the positions: city_icon_1_1.png stands at 124 and
    // city_icon_1_5.png at 220. A further position needs an image with the next number.
    for (int grade = 1; const double x : CITY_X) {
        put<Picture>(
            legend,
            {.file = join("image/wildWorld/city_icon_1_", grade++, ".png"), .scale = 0.5, .x = x, .y = CITIES_Y});
    }
}

void SmallWorldModule::doLoad(const LoadData& /*data*/) {
    const Tile home = WorldUtil::numToTile(the<WorldManager>().getSelfPos());
    // Comes before the chart is made, since the chart takes its first mark from _chosen.
    choose(WorldUtil::numToTile(the<WorldManager>().getLastPos()));
    // A reload finds the chart of the last load still in place, and without this the new one would
    // lie over it.
    if (_chart) _chart->dispose();
    // What is left between the two bars. On a screen 960 high that is 960 - 135 - 70 = 755, so the
    // chart's middle is at 512.5 and its height is 655.
    const double room = screenSize().height - BOTTOM_BAR - TITLE_BAR;
    _chart = put<WorldChart>(_root, {.home = home,
                                     .chosen = _chosen,
                                     .y = BOTTOM_BAR + room / 2,
                                     .height = room - 2 * HINT_ROOM,
                                     .z = 1,
                                     .chose = [this](Tile tile) { choose(tile); }});
    _chart->centreOn(home);
    the<CityWarManager>().reqCityStateListReq();
}

// Changes the tile and the label together, so that the place shown is the one that the button
// jumps to.
void SmallWorldModule::choose(Tile tile) {
    _chosen = tile;
    _place->setText(placeText(WorldUtil::tileToNum(tile)));
}

SCREEN(SmallWorldModule)

}  // namespace ovri
