/*
 * Runs the carrier window: a row of berths, the portrait, and below that either the figures or the
 * equipment of the selected carrier. A selection in the list comes to updateIndex, which fills the
 * three views. Replies about a carrier redraw them only if it lies in the selected berth. The
 * views don't call each other but raise events, which are registered here.
 */
#include "ovri/module/shipModule/ShipModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {
namespace {

constexpr Int64 OPENING_SOUND = 3022, MOUNTING_SOUND = 3073;
constexpr double RIM = 5, LIST_HEIGHT = 102, LOWER_SHARE = 0.42, LEAST_LOWER = 430;

}  // namespace

void ShipModule::registerAll() {
    addEvent<ShipUpgradeRsp>([this](ShipUpgradeRsp& reply) { onUpgraded(reply); });
    addEvent<ShipAddWeaponRsp>([this](ShipAddWeaponRsp& reply) { onMounted(reply); });
    addEvent<ShipInfoNotify>([this](ShipInfoNotify& push) {
        // Carrier data is read from ShipManager and not from the message, so the manager must have
        // taken it in before this runs.
        if (const ShipData* ship = selectedIn(push.index)) _detail->updateData(*ship);
    });
    addEvent(EventName::VIP_LEVEL_CHANGE, [this] { _list->refresh(); });
    addEvent<BagChangeNotify>([](BagChangeNotify& push) {
        if (ShipManager::changesBlueprints(push)) the<ShipManager>().setCanBuyInfos();
    });
    addEvent({EventName::MAIN_ROLELEVEL_CHANGE}, [] { the<ShipManager>().setCanBuyInfos(); });
    addEvent(EventName::SHIP_FORMATION_CHANGE, [this](Int32 view) { showView(view); });
    addEvent(EventName::SHIP_OPEN_SELECT_BOX, [this] { _selectPanel.showPage(); });
    addEvent(EventName::SHIP_SELECTED_WEAPON, [this](Int64 itemId) { _formation->setSkillData(itemId); });
}

void ShipModule::initUI() {
    setTitle(getLang("ship_title"));
    _list = put<ShipListUI>(body().top(LIST_HEIGHT),
                            {.x = 2 * RIM, .y = RIM, .width = Section::WIDTH - 2 * RIM, .selected = [this](int index) {
                                 updateIndex(index);
                             }});
    // A body of 1200 gives 504, while one of 1000 would give 420 and is raised to 430. The
    // portrait gets the rest, at 1200 from 514 upwards.
    const double lower = std::max(LEAST_LOWER, std::round(body().height() * LOWER_SHARE));
    _fleet = put<ShipFleetUI>(body(), {.x = RIM, .y = RIM, .width = Section::WIDTH, .height = lower});
    // Takes the same place as _fleet; showView shows one of the two at a time.
    _formation = put<ShipFormationUI>(body(), {.x = RIM, .y = RIM, .width = Section::WIDTH, .height = lower});
    const double above = lower + 2 * RIM;
    _detail = put<ShipDetailUI>(
        body(), {.isMain = true, .x = RIM, .y = above, .width = Section::WIDTH, .height = body().height() - above});
}

void ShipModule::doLoad(const LoadData&) {
    the<ShipManager>().setCanBuyInfos();
    // Reaches updateIndex through the list's handler, so the views built in initUI must exist by
    // now.
    _list->load();
    showView(ShipFleetUI::FLEET_VIEW);
    playAudio(OPENING_SOUND);
}

const ShipData* ShipModule::selectedIn(int index) const {
    return index == _index ? the<ShipManager>().getShipDataByIndex(index) : nullptr;
}

void ShipModule::updateIndex(int index) {
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(index);
    // An empty berth, as when the player has no carrier, leaves _index and the views as they were.
    if (!ship) return;
    _index = index;
    _detail->updateData(*ship);
    _fleet->updateData(*ship);
    _formation->updateData(*ship);
}

void ShipModule::showView(Int32 view) {
    _fleet->setVisible(view == ShipFleetUI::FLEET_VIEW);
    _formation->setVisible(view != ShipFleetUI::FLEET_VIEW);
}

void ShipModule::onUpgraded(const ShipUpgradeRsp& reply) {
    showKey("ship_upgrade_success");
    const ShipData* ship = selectedIn(reply.index);
    if (!ship) return;
    // _formation is left out, as it draws nothing from the level.
    _fleet->updateData(*ship, ShipBars::Growth::Skipped);
    _detail->updateData(*ship);
}

void ShipModule::onMounted(const ShipAddWeaponRsp& reply) {
    showKey("ship_equip_success");
    playAudio(MOUNTING_SOUND);
    const ShipData* ship = selectedIn(reply.index);
    if (!ship) return;
    _detail->updateData(*ship);
    _fleet->updateData(*ship);
    _formation->updateData(*ship);
    // Comes after updateData, so that the slot is filled before it flashes.
    _formation->showMounted(reply.weaponIndex);
}

SCREEN(ShipModule)

}  // namespace ovri
