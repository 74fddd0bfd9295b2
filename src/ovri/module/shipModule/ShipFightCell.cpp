/*
 * Draws one carrier as a row and reports the player's choice of it. updateData decides between
 * three states at the right edge: the key to choose it, the mark for the one already chosen, or
 * nothing for a carrier that is away. choose() stores the berth in ShipManager first and then
 * tells the listeners by two events.
 */
#include "ovri/module/shipModule/ShipFightCell.h"

#include "ovri/event/EventName.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {

ShipFightCell::ShipFightCell(double width, int pageType, ShipAttackType atkType)
    : ListRow({.well = false, .width = width, .height = HEIGHT}), _pageType(pageType), _atkType(atkType) {
    constexpr double LEFT = 200;
    // With a width of 600 the key and the mark are centred at 522, and the texts get 380.
    const double side = width - 78;
    _picture = put<ShipPicture>(
        *this,
        {.name = "picture", .scale = 0.5, .x = LEFT / 2, .y = HEIGHT / 2, .width = LEFT - 12, .height = HEIGHT - 12});
    // The tap reads _ship when it happens, so a row that is filled again shows the tips of its
    // present carrier.
    onTap(_picture, [this] {
        the<AlertManager>().showShipTipsAlert(
            "ShipFightCell:showShipTip", {.shipId = _ship.id, .shipLv = _ship.level, .weaponList = _ship.weaponList});
    });
    _name = put<Text>(*this, {.style = Text::NAME, .x = LEFT, .fromTop = 26, .width = width - LEFT - 20});
    _figures = put<Text>(*this, {.x = LEFT, .fromTop = 56, .width = width - LEFT - 20});
    _slots = put<ShipSlots>(*this, {.count = ShipManager::MOST_EQUIPMENT,
                                    .columns = 5,
                                    .scale = 0.46,
                                    .hidesEmpty = true,
                                    .x = LEFT - 2,
                                    .y = 56,
                                    .anchor = CENTER_LEFT});
    _button = put<ButtonRow>(
        *this, {.buttons = {goldKey("fight", getLang("ship_fight"), [this] { choose(); })}, .x = side, .y = 56});
    _mark = put<Text>(
        *this,
        {.text = getLang("ship_chosen"), .style = Text::GOOD, .size = 22, .align = Align::Centre, .x = side, .y = 56});
}

void ShipFightCell::updateData(const ShipData& ship, int chosenIndex) {
    _ship = ship;
    const auto& ships = the<ShipManager>();
    auto* type = ships.getShipCfgById(ship.id);
    // Being busy only counts under FreeOnly; under Any a busy carrier is drawn as free and can be
    // chosen like the rest.
    const bool isAway = _atkType == ShipAttackType::FreeOnly && ship.status == ShipManager::BUSY;
    _name->setText(type ? ships.getShipName(*type) : "", qualityColour(type ? type->color : 0));
    _figures->setText(getLang("ship_lv_power", ship.level, shortNumber(ships.getShipPower(ship))));
    _picture->setVisible(type != nullptr);
    if (type) _picture->show(*type, isAway ? ShipManager::BUSY : ShipManager::FREE);
    _slots->show(ship.weaponList);
    _mark->setVisible(!isAway && ship.index == chosenIndex);
    _button->setVisible(!isAway && ship.index != chosenIndex);
}

void ShipFightCell::choose() const {
    the<ShipManager>().setSelectedIndex(_ship.index, _atkType);
    dispatchEvent(EventName::ARMY_SELECT_SHIP.of(_pageType), _ship.index);
    // This goes last, as ShipFightModule closes its window on it; the page has its berth by then.
    dispatchEvent(EventName::SHIP_FIGHT_CHANGE);
}

}  // namespace ovri
