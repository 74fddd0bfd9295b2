/*
 * Finds out from the server whether the pirates at a position still yield booty, then either puts
 * the question of the item or goes straight on to the army window. doLoad sets the state that the
 * reply handler, the box and confirm share, and only then sends the request. The box changes
 * nothing but _useItem, and confirm turns the state into an ArmyData.
 */
#include "ovri/module/pirateModule/PirateKillModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

constexpr int USE_ITEM = 1, NO_ITEM = 2;
constexpr double LEFT = 80;

}  // namespace

void PirateKillModule::registerAll() {
    addEvent<PirateProfitStateRsp>([this](PirateProfitStateRsp& reply) {
        // The old value tells a repeated reply from the first, so a second one with state 0 does
        // not lay another box over the open one.
        const bool wasShown = std::exchange(_profitable, reply.state == 0);
        if (!_profitable) return confirm();
        if (!wasShown) showBox();
    });
    // Nobody could close a screen that is not to be seen.
    addEvent<ErrCodeNotify>([this] {
        if (!_profitable) close();
    });
}

void PirateKillModule::doLoad(const LoadData& data) {
    const auto* target = data.as<PirateKillData>();
    if (!target) return close();
    _target = *target;
    _owned = the<BagManager>().getBaseItemAmount(GameDef::ITEM_PIRATE);
    // Whoever has the item starts with its use ticked; with 0 owned the box opens on NO_ITEM.
    _useItem = _owned > 0;
    // Has to be reset before the request: a true left from an earlier target would make the reply
    // look like a repeat, and no box would appear.
    _profitable = false;
    the<WorldManager>().reqPirateProfitState(_target.pos);
}

void PirateKillModule::showBox() {
    Popup& box = popup({.title = getLang("world_pirate_kill"), .width = 582, .height = 342});
    put<UICheckBoxButtonGroup>(box, {.name = "choice",
                                     .labels = {getLang("world_pirate_use_item"), getLang("world_pirate_not_use_item")},
                                     .skins = CheckBoxSkins::tick(),
                                     .flow = Flow::TopToBottom,
                                     .spacing = 30,
                                     .selected = _useItem ? USE_ITEM : NO_ITEM,
                                     .labelSize = 20,
                                     .onColour = Text::NAME.colour,
                                     .offColour = Text::BODY.colour,
                                     .labelAnchor = CENTER_LEFT,
                                     .x = LEFT,
                                     .fromTop = 66,
                                     .anchor = TOP_LEFT,
                                     .changed = [this](int choice) { _useItem = choice == USE_ITEM; }});
    put<Text>(box, {.text = getLang("world_own", join(_owned > 0 ? COLOR_2_STR : COLOR_6_STR, _owned)),
                    .size = 20,
                    .align = Align::Centre,
                    .x = box.width() / 2,
                    .y = 112});
    put<ButtonRow>(box, {.buttons = {redKey("cancel", getLang("world_pirate_cancel"), [this] { close(); }),
                                     goldKey("sure", getLang("world_pirate_to_kill"), [this] { confirm(); })},
                         .x = box.width() / 2,
                         .y = 50,
                         .width = box.width()});
}

void PirateKillModule::confirm() {
    // Stops a player who owns 0 and ticks the item all the same; the box stays open for another
    // choice.
    if (_useItem && _owned <= 0) return showKey("common_not_enough_item");
    // The income flag needs both conditions: with 3 items owned and no booty left, _useItem is
    // true since doLoad, yet income is false.
    open("ArmyMod", ArmyData{.enemyType = EnemyType::Pirate,
                             .attackType = _target.attackType,
                             .type = GameDef::TROOP_PIRATE,
                             .targetXY = _target.pos,
                             .name = _target.name,
                             .income = _useItem && _profitable});
    close();
}

SCREEN(PirateKillModule)

}  // namespace ovri
