/*
 * Shows a carrier's equipment slots beside the piece picked for mounting, and sends the request to
 * mount it. A tap on a slot to fill or on the piece raises SHIP_OPEN_SELECT_BOX; ShipModule opens
 * the choice and hands the picked id to setSkillData. mount() asks ShipManager, and once the reply
 * is in, ShipModule calls updateData and then showMounted, which empties the choice.
 */
#include "ovri/module/shipModule/ShipFormationUI.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/shipModule/ShipFleetUI.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 48;

void choose() {
    dispatchEvent(EventName::SHIP_OPEN_SELECT_BOX);
}

}  // namespace

ShipFormationUI::ShipFormationUI(const Options& options) {
    setSize({options.width, options.height});
    put<Section>(
        *this,
        {.title = getLang("ship_formation"), .x = width() / 2, .fromTop = 0, .width = width(), .height = height()});
    put<UIPushButton>(
        *this,
        {.name = "closeFormation", .skin = "#common/btn_close3.png", .x = width() - 36, .fromTop = 26, .click = [] {
             dispatchEvent(EventName::SHIP_FORMATION_CHANGE, ShipFleetUI::FLEET_VIEW);
         }});
    put<HelpButton>(*this, {.help = "hangmubd", .boxWidth = 600, .x = width() - 92, .fromTop = 26});
    _slots = put<ShipSlots>(*this, {.scale = 1.1, .x = 175, .y = (height() - HEAD_HEIGHT) / 2, .fill = choose});
    putChoice(width() - 155, 260);
}

void ShipFormationUI::putChoice(double x, double room) {
    // The middle of the room below the head, from which the rest is placed: at a height of 430 it
    // is 191, so the piece lies at 255 and the key at 137.
    const double y = (height() - HEAD_HEIGHT) / 2;
    put<Text>(*this, {.text = getLang("ship_equip_label_1"),
                      .style = Text::NAME,
                      .align = Align::Centre,
                      .x = x,
                      .y = y + 130,
                      .width = room});
    _chosen = put<ShipSkillItem>(*this, {.name = "chosen", .x = x, .y = y + 64});
    _chosen->setCallBack([] { choose(); });
    // A child of the piece's cell, so it is placed at the middle of that cell and not by this
    // node's measures.
    _hint = put<Text>(_chosen, {.text = getLang("ship_equip_label_4"),
                                .style = Text::GOOD,
                                .align = Align::Centre,
                                .x = ShipSkillItem::SIDE / 2,
                                .y = ShipSkillItem::SIDE / 2,
                                .width = 68});
    _name = put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .x = x, .y = y + 2, .width = room});
    put<ButtonRow>(
        *this,
        {.buttons = {goldKey("mount", getLang("ship_equip_label_2"), [this] { mount(); })}, .x = x, .y = y - 54});
    put<Text>(*this, {.text = getLang("ship_equip_label_3"),
                      .style = Text::BAD,
                      .align = Align::Centre,
                      .wrap = true,
                      .x = x,
                      .y = y - 96,
                      .width = room});
}

void ShipFormationUI::updateData(const ShipData& ship) {
    _index = ship.index;
    // The slots also depend on the type's jinengshangxian; an unknown type leaves them as they
    // were.
    if (auto* type = row<HangMuCfg>(ship.id)) _slots->show(ship.weaponList, type->jinengshangxian);
}

void ShipFormationUI::showMounted(int position) {
    // The slot should hold the new piece by now, so updateData has to come before this call.
    _slots->flash(position);
    clearSelectedSkill();
}

void ShipFormationUI::setSkillData(Int64 itemId) {
    auto* piece = the<ShipManager>().getShipSkillCfg(itemId);
    // An unknown id keeps the former choice.
    if (!piece) return;
    _chosen->updateData(itemId);
    _name->setText(piece->name, qualityColour(piece->pinzhi));
    _hint->setVisible(false);
}

void ShipFormationUI::clearSelectedSkill() {
    _chosen->clear();
    _name->setText("");
    _hint->setVisible(true);
}

void ShipFormationUI::mount() const {
    // Id 0 means that nothing is chosen, so the key leads to the choice instead. The piece isn't
    // cleared on sending; it stays until showMounted.
    if (_chosen->getSkillId() == 0) return choose();
    if (_index > 0) the<ShipManager>().reqAddShipWeapon(_index, _chosen->getSkillId());
}

}  // namespace ovri
