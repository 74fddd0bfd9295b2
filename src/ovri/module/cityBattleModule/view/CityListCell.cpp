/*
 * Fills one row of a legion's city list and answers its two keys, one for the city's yields and
 * one for travelling there. The row stores just the city's id; table rows and war state are looked
 * up again at each show or press, so a reused row acts on the city it shows now. The mode given at
 * construction picks the headings and decides whether show() writes level and time, or level and
 * holder.
 */
#include "ovri/module/cityBattleModule/view/CityListCell.h"

#include "engine/format.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/cityBattleModule/panel/FinancialDetailsAlert.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double PITCH = 120, KEY_HEIGHT = 48, KEY_GAP = 12;
constexpr Colour OWN = rgb(0x75fb5e), FOREIGN = rgb(0xff4f4f);

// Works on its own copy of the options, so the colour and callback of the key stay as given and
// just the size changes.
UIPushButton::Options slim(UIPushButton::Options key, double width) {
    key.width = width;
    key.height = KEY_HEIGHT;
    return key;
}

}  // namespace

// The mode changes the first three headings; columns 3 and 4 are the same in both, and the
// constructor places its keys there by index. Moving a column means changing those indices too.
TableColumns CityListCell::columns(Shows shows) {
    const bool time = shows == Shows::Time;
    return {{{getLang(time ? "cityBattle_1024" : "cityBattle_1018"), 1.2},
             {getLang(time ? "cityBattle_1025" : "cityBattle_1019"), 0.8},
             {getLang(time ? "cityBattle_1026" : "cityBattle_1020"), 1.5},
             {getLang("cityBattle_1001"), 1.05},
             {getLang("cityBattle_1008"), 1.25}}};
}

CityListCell::CityListCell(Shows shows) : TableRow(columns(shows), PITCH - GAP), _shows(shows) {
    const TableColumns places = columns(shows);
    put<UIPushButton>(
        *this, slim(blueKey("yields", getLang("cityBattle_1001"), [this] { showYields(); }), places.widthOf(3) - KEY_GAP))
        ->setPosition({places.middleOf(3), height() / 2});
    // Kept in a member, unlike the yields key, because its label changes with the city shown.
    _go = put<UIPushButton>(
        *this, slim(goldKey("go", getLang("cityBattle_1008"), [this] { travel(); }), places.widthOf(4) - 2 * KEY_GAP));
    _go->setPosition(lastColumn());
}

void CityListCell::show(Int64 cityId) {
    _cityId = cityId;
    _shows == Shows::Time ? showTime() : showHolder();
}

void CityListCell::showTime() {
    const ChengShiCfg* city = the<WorldManager>().getCityCfg(_cityId);
    const CityState* state = the<CityWarManager>().getWarCityInfo(_cityId);
    if (!city || !state) return showCells({});
    // The level is appended to the text key: level 3 looks up "cityBattle_1053". Each level in the
    // table therefore needs its own text.
    showCells({city->name, getLang(join("cityBattle_105", city->jibie)), localTime("%m月%d日 %H:%M", state->time2)});
    _go->setButtonLabelString(getLang("main_1012"));
}

void CityListCell::showHolder() {
    const ChengShiCfg* city = the<WorldManager>().getCityCfg(_cityId);
    if (!city) return showCells({});
    const CityState* state = the<CityWarManager>().getWarCityInfo(_cityId);
    // Status 0 alone does not mean held: a legion id must be there as well. With id 0 the row
    // falls through to the last branch below.
    const bool isHeld = state && state->status == 0 && state->corpsId != 0;
    const bool isOwn = isHeld && CityWarManager::isOwnLegion(state->corpsId);
    const bool isContested = state && state->status == 1;

    // Has a meaning just when the city is held; the uses below check that first.
    const Colour holder = isOwn ? OWN : FOREIGN;
    showCells({city->name, getLang("common_role_level", city->lvl)}, isHeld        ? holder
                                                                     : isContested ? FOREIGN
                                                                                   : Colour(WHITE));
    if (isHeld) {
        cell(2).setText(verbatim(state->corpsName), holder);
    } else if (isContested) {
        cell(2).setText(getLang("cityBattle_1022"), FOREIGN);
    } else if (state && state->status == 2) {
        cell(2).setText(getLang("cityBattle_1068"), OWN);
    } else {
        // Reached without state, with status 0 and no legion, or with a status above 2. The first
        // two read as not yet open, the last stays blank.
        cell(2).setText(state && state->status != 0 ? "" : "尚未开放", WHITE);
    }
    // Changes the wording alone; a press runs travel() in both cases.
    _go->setButtonLabelString(getLang(isOwn ? "main_1012" : "cityBattle_1008"));
}

void CityListCell::showYields() const {
    if (const auto* city = the<CityWarManager>().getCityShuXingCfg(_cityId))
        showFinances(Finances::City, city->goods());
}

void CityListCell::travel() const {
    const ChengShiCfg* city = the<WorldManager>().getCityCfg(_cityId);
    // Checked before any screen closes, so a city without a full pair of coordinates leaves
    // everything as it was.
    if (!city || city->zuobiao.size() != 2) return;
    for (const char* screen : {"TeamMod", "ChatMod"}) close(screen);
    the<WorldManager>().changeScene(SceneId::World, Tile{city->zuobiao[0], city->zuobiao[1]});
    close("TeamCityMod");
}

// Takes its columns from the same function as the rows, which keeps headings and cells in line.
void putCityHead(Node& strip, CityListCell::Shows shows) {
    put<TableHead>(strip, {.columns = CityListCell::columns(shows), .x = strip.width() / 2, .y = strip.height() / 2});
}

}  // namespace ovri
