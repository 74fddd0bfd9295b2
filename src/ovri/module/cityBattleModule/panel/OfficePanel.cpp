/*
 * Shows the president at the top, the other offices in a grid and the player's own offices with
 * their summed bonus at the bottom. The constructor puts the widgets, and refresh() fills them
 * from the managers. The key to the settings also follows changes of the player's attributes, so
 * it is kept right between two refreshes.
 */
#include "ovri/module/cityBattleModule/panel/OfficePanel.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr double PRESIDENT_HEIGHT = 136, OWN_HEIGHT = 76, TEXT_X = 136, LEFT = 20;

// Puts a plate into a strip and returns it as the parent for the content. It is 6 lower than the
// strip, so the one of 76 for the player's own offices gets a plate of 70.
Node& plateIn(Node& strip) {
    const auto plate = put<Node>(strip, {.x = 5, .y = 2, .width = Section::WIDTH, .height = strip.height() - 6});
    putPlate(plate, plate->size());
    return *plate;
}

}  // namespace

OfficePanel::OfficePanel(Borrowed<Node> window) : TabPage(window) {
    // The strips at the bottom and top are taken from the body before the grid is put into the
    // rest.
    Node& own = plateIn(*body().bottom(OWN_HEIGHT));
    _ownOffices = put<Text>(own, {.size = 20, .x = LEFT, .fromTop = 22, .width = own.width() - 2 * LEFT});
    _ownBonus = put<Text>(own, {.size = 20, .x = LEFT, .y = 18, .width = own.width() - 2 * LEFT});
    putPresident(plateIn(*body().top(PRESIDENT_HEIGHT)));
    _offices = put<GridOf<OfficeCell, Int64>>(body(), {.name = "offices", .columns = 3, .gap = 6});
    _offices->source = [] { return the<CityWarManager>().getAllOfficeListCfg(); };
}

void OfficePanel::putPresident(Node& strip) {
    const double middle = strip.height() / 2;
    _president = put<OfficeHead>(strip, {.x = 76, .y = middle});
    _president->setName("president");
    put<Text>(strip, {.text = getLang("cityBattle_1029"), .style = {26, COLOR_5}, .x = TEXT_X, .y = middle + 20});
    _presidentName = put<Text>(strip, {.size = 22, .x = TEXT_X, .y = middle - 20, .width = 280});
    _settings =
        put<UIPushButton>(strip, goldKey("settings", getLang("cityBattle_1012"), [] { open("JobSettingMod"); }));
    _settings->setPosition({strip.width() - 100, middle});
}

/// Only the chief of a legion gives offices, and he may lose his post at any time.
void OfficePanel::registerAll() {
    addEvent<PlayerAttrNotify>([this] { showSettings(); });
}

// Called from refresh() as well as from the event, since no attribute need change before the page
// is first shown.
void OfficePanel::showSettings() {
    _settings->setVisible(the<RoleManager>().record().junTuanPos == GameDef::CORPS_POS_1);
}

void OfficePanel::refresh() {
    showSettings();
    _offices->reload(Keep::Place);
    showPresident();

    String names;
    // The rates are added as whole numbers and turned into a percentage once, after the loop.
    // Without an office the sum stays 0 and the bonus reads as zero percent.
    Int64 bonus = 0;
    for (const ChengShiGuanZhiCfg* office : the<CityWarManager>().ownOffices()) {
        // The separator goes before each name but the first: two offices A and B give "A、B".
        names += join(names.empty() ? "" : "、", office->name);
        bonus += office->jiacheng;
    }
    _ownOffices->setText(getLang("cityBattle_1013", names.empty() ? getLang("cityBattle_1059") : names));
    _ownBonus->setText(getLang("cityBattle_1014", shortest(rateToPercent(static_cast<double>(bonus)))));
}

// The office may be vacant: then there is no holder, and the name gives way to a fixed text in
// white. A holder from the player's own legion is set apart by colour. The head is given the
// office's id, not the holder.
void OfficePanel::showPresident() {
    const Int64 office = the<CityWarManager>().getPresidentId();
    const CityWarOffice* holder = the<CityWarManager>().getOfficeInfo(office);
    _president->show(office);
    _presidentName->setText(holder ? verbatim(holder->name) : getLang("cityBattle_1059"),
                            holder && CityWarManager::isOwnLegion(holder->corpsId) ? COLOR_2 : WHITE);
}

}  // namespace ovri
