/*
 * Shows a corner panel that looks for a mine near the player and offers to go there. The panel has
 * one action button, whose meaning hangs on _found: while that is empty a press runs search, which
 * turns the radar for a while and then calls showResult; once a mine is found a press runs
 * goThere, which changes to the world and closes the panel. A search that fails leaves _found
 * empty, so the same button tries again.
 */
#include "ovri/module/mainModule/SearchMineModule.h"

#include "ovri/data/WorldTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr int LEVEL_RANGE = 4, WHOLE_WORLD = 1000;
constexpr int GATHERING_GUIDE = 9006;
constexpr double SEARCH_TIME = 2;
constexpr Size PANEL{260, 250};

struct WantedMine {
    int index = 6;  // its lowest level
    // Lets the caller's data be read as this type by the name of its field.
    FIELDS(index)
};

}  // namespace

void SearchMineModule::doLoad(const LoadData& data) {
    close("TaskMod");
    const auto* tab = data.as<TabData>();
    const auto* written = data.as<WantedMine>();
    // An explicit wish goes first, then the index of a tab, and without either the default of 6.
    _level = written ? written->index : tab ? tab->index : WantedMine().index;

    const auto panel = putCornerPanel(_root, PANEL);
    panel->setTouchEnabled(true);
    const double middle = PANEL.width / 2;
    _radar = put<Picture>(panel, {.file = "image/common/radar.png", .scale = 0.85, .x = middle, .y = 180});
    _radar->setVisible(false);
    _tip = put<Text>(panel, {.text = getLang("main_1021"),
                             .style = Text::NAME,
                             .align = Align::Centre,
                             .x = middle,
                             .y = 150,
                             .width = 220});
    _place = put<Text>(panel, {.align = Align::Centre, .x = middle, .y = 80, .width = 220});
    // The click looks at _found when it is pressed, not when the button is made, so one handler
    // serves both uses.
    _action = put<UIPushButton>(panel, {.name = "action",
                                        .text = getLang("main_1024"),
                                        .skin = BUTTON_YELLOW,
                                        .x = middle,
                                        .y = 38,
                                        .width = 104,
                                        .height = 40,
                                        .click = [this] { _found ? goThere() : search(); }});
    put<UIPushButton>(
        panel,
        {.name = "close", .skin = "#common/btn_close3.png", .x = PANEL.width - 26, .fromTop = 26, .click = [this] {
             close();
         }});
}

void SearchMineModule::search() {
    _tip->setText(getLang("main_1022"), Text::NAME.colour);
    // Moves the words down to make room for the radar.
    _tip->setY(108);
    _radar->setVisible(true);
    _radar->run(forever(rotateBy(1, -360)));
    // Hidden until the result is there, so that no second search can be started meanwhile.
    _action->setVisible(false);
    // The wait is only for show: the mine is looked up in showResult, when the time is over.
    after("search", SEARCH_TIME, [this] { showResult(); });
}

void SearchMineModule::showResult() {
    const auto& world = the<WorldManager>();
    // Keeps the lower bound between 0 and MaxLv. A level of 6 asks for mines from 6 to 10, and one
    // of -3 for those from 0 to 4.
    const int lowest = std::clamp(_level, 0, GameDef::MaxLv);
    _found = world.getKuangDianNearBy(world.getSelfPos(), lowest, lowest + LEVEL_RANGE, WHOLE_WORLD);
    _radar->stopAll();
    _action->setVisible(true);
    // The button is back by now and keeps its old label, ready for another try.
    if (!_found) return _tip->setText(getLang("main_noMine"));

    // Relies on the position that was found having a mine in its info.
    const KuangDianCfg& mine = *world.getPosInfo(*_found).mine;
    _tip->setText(join(mine.name, " Lv.", mine.lvl), COLOR_6);
    _place->setText(getLang("main_1023", placeText(*_found)));
    _action->setButtonLabelString(getLang("bag_btn_goto"));
}

// Needs a value in _found; the button's handler sees to that.
void SearchMineModule::goThere() {
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(*_found));
    dispatchEvent(EventName::ADD_GUIDE, {.id = GATHERING_GUIDE});
    close("TaskMod");
    close();
}

SCREEN(SearchMineModule)

}  // namespace ovri
