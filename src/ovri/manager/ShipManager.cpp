/*
 * Holds the player's carriers in a list sorted by berth, fills it from server messages, and works
 * out from the tables what a carrier is worth. The request methods change nothing here: a berth
 * changes when a listener set up in registerAll() gets the answer. Whole records go in through
 * store(), which keeps the order, while the other listeners look a berth up and change one field.
 * The figures for power, attributes and bonuses are computed afresh from a Carrier on each call. A
 * level change or a change of blueprints only marks the buyable set as stale, and setCanBuyInfos()
 * rebuilds it later.
 */
#include "ovri/manager/ShipManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/Carrier.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// Zero and negative figures drop out, so the callers may return fewer entries than they list; find
// an entry by its key, not by its position.
std::vector<AttributeValue> aboveZero(std::vector<AttributeValue> list) {
    std::erase_if(list, [](const AttributeValue& each) { return each.value <= 0; });
    return list;
}

// The last argument is both the minimum and, being a copy, the result. With a minimum of 30 and 4
// per level, level 5 gives 20 and stays at 30, while level 10 gives 40.
HangMuCfg::BarLengths barLengths(int level, const HangMuCfg::BarLengths& perLevel, HangMuCfg::BarLengths least) {
    for (std::size_t bar = 0; bar < least.size(); ++bar) least[bar] = std::max(least[bar], perLevel[bar] * level);
    return least;
}

}  // namespace

void ShipManager::registerAll() {
    // Berths are added or overwritten, not cleared first, so one that the reply leaves out keeps
    // its old data.
    addEvent<ShipInfoRsp>([this](ShipInfoRsp& reply) {
        for (const ShipData& ship : reply.infoList) store(ship);
    });
    addEvent<ShipInfoNotify>([this](ShipInfoNotify& push) {
        if (ShipData* ship = findBy(_state.ships, &ShipData::index, push.index)) ship->status = push.status;
    });
    addEvent<ShipUpgradeRsp>([this](ShipUpgradeRsp& reply) {
        if (ShipData* ship = findBy(_state.ships, &ShipData::index, reply.index)) ship->level = reply.level;
    });
    addEvent<ShipBuyRsp>([this](ShipBuyRsp& reply) { rspBuyShip(reply); });
    addEvent<ShipAddWeaponRsp>([this](ShipAddWeaponRsp& reply) { rspAddShipWeapon(reply); });
    // The |= keeps an earlier mark: a bag change without blueprints must not cancel a rebuild that
    // is still due.
    addEvent<BagChangeNotify>([this](BagChangeNotify& push) { _state.canBuyIsStale |= changesBlueprints(push); });
    addEvent({EventName::MAIN_ROLELEVEL_CHANGE}, [this] { _state.canBuyIsStale = true; });
}

// Inserting can move the whole list, so a pointer from getShipDataByIndex() must not be kept
// across this call.
void ShipManager::store(const ShipData& ship) {
    auto place = std::ranges::lower_bound(_state.ships, ship.index, {}, &ShipData::index);
    // With berths 1 and 3 held, a carrier for berth 2 is inserted before 3, while one for berth 3
    // overwrites it. bestBerth() relies on this order to settle ties.
    if (place == _state.ships.end() || place->index != ship.index) place = _state.ships.emplace(place);
    *place = ship;
}

void ShipManager::rspBuyShip(const ShipBuyRsp& reply) {
    store(reply.info);
    showKey(Purchase(reply.buyType) == Purchase::Buy ? "ship_buy_success" : "ship_change_success");
    for (const char* screen : {"ShipBuyMod", "ShipMod", "ShipBuyDetailMod"}) close(screen);
}

void ShipManager::rspAddShipWeapon(const ShipAddWeaponRsp& reply) {
    ShipData* ship = findBy(_state.ships, &ShipData::index, reply.index);
    // The slot counts from 1, so 0 has to be refused before the subtraction below, and the upper
    // bound limits how far the list can grow.
    if (!ship || reply.weaponIndex < 1 || reply.weaponIndex > MOST_EQUIPMENT) return;
    // Skipped slots are filled with 0: a list of two that gets slot 5 grows to five, with 0 in
    // slots 3 and 4.
    if (ship->weaponList.size() < reply.weaponIndex) ship->weaponList.resize(reply.weaponIndex);
    ship->weaponList[reply.weaponIndex - 1] = reply.id;
}

void ShipManager::reqUpgradeShip(int index) {
    requestOnce<ShipUpgradeRsp>(ShipUpgradeReq{.index = static_cast<UInt16>(index)});
}

void ShipManager::reqBuyShip(int index, Int64 shipId, Purchase buyType) {
    requestOnce<ShipBuyRsp>(ShipBuyReq{.index = static_cast<UInt16>(index),
                                       .id = static_cast<UInt32>(shipId),
                                       .buyType = static_cast<UInt16>(buyType)},
                            index);
}

void ShipManager::reqAddShipWeapon(int index, Int64 weaponId) {
    requestOnce<ShipAddWeaponRsp>(
        ShipAddWeaponReq{.index = static_cast<UInt16>(index), .weaponId = static_cast<UInt32>(weaponId)});
}

void ShipManager::reqShipInfo() {
    request(ShipInfoReq{});
}

String ShipManager::getShipName(const HangMuCfg& type) const {
    return type.name + getLang(join("ship_type_", type.type));
}

double ShipManager::getShipPower(Int64 shipId, int level, Equipment weaponList) const {
    auto* type = getShipCfgById(shipId);
    // This 0 is still above UNFIT, so bestBerth() can pick a carrier without a row if no other
    // scores higher.
    if (!type) return 0;
    const Carrier carrier(*type, level, weaponList);
    // Turns an equipment value into a fraction: one equal to FULL_RATE becomes 1.
    const auto share = [&](Effect effect) { return carrier.equipped(effect) / FULL_RATE; };
    const auto weight = [](int number) { return column(row<HMpingfenCfg>(number), "value"); };
    constexpr double FLEET_WEIGHT = 400;
    // The order of the terms and factors settles the last digit, and with it what a cut number shows.
    return (carrier.own("gongji") / 100 + share(Effect::Attack)) * weight(4) / 100 +
           (carrier.own("hp") / 100 + share(Effect::HitPoints)) * weight(5) / 100 + share(Effect::Pierce) * weight(10) +
           share(Effect::Protection) * weight(11) + share(Effect::Hit) * weight(6) / 100 +
           share(Effect::Dodge) * weight(7) / 100 + share(Effect::Crit) * weight(8) / 100 +
           share(Effect::CritResistance) * weight(9) / 100 +
           carrier.fleet("gongji") * (1 + share(Effect::FleetRating)) * weight(1) * carrier.fleetFactor() +
           carrier.fleet("mingzhong") * (1 + share(Effect::FleetHit)) * weight(2) / 100 * FLEET_WEIGHT +
           carrier.fleet("baoji") * (1 + share(Effect::FleetCrit)) * weight(3) / 100 * FLEET_WEIGHT;
}

std::vector<AttributeValue> ShipManager::getKeysAndValues(int level, const HangMuCfg& type,
                                                          Equipment weaponList) const {
    const Carrier carrier(type, level, weaponList);
    // Equipment is added here as it stands, not divided by FULL_RATE as in getShipPower().
    return aboveZero(
        {{.key = "gongji", .value = carrier.own("gongji") + carrier.equipped(Effect::Attack), .isPer = true},
         {.key = "hp", .value = carrier.own("hp") + carrier.equipped(Effect::HitPoints), .isPer = true},
         {.key = "sudu", .value = carrier.own("sudu"), .isPer = true}});
}

HangMuCfg::BarLengths ShipManager::getHeights(int level, const HangMuCfg& type) const {
    return barLengths(level, type.shuxingzhu_lv, type.shuxingzhu);
}

std::vector<AttributeValue> ShipManager::getFleetKeysAndValues(int level, const HangMuCfg& type,
                                                               Equipment weaponList) const {
    const Carrier carrier(type, level, weaponList);
    // Equipment scales the fleet's attack but is added to the other two. A base of 200 with a
    // bonus of a tenth of FULL_RATE shows 220.
    return aboveZero(
        {{.key = "gongji", .value = carrier.fleet("gongji") * (1 + carrier.equipped(Effect::FleetAttack) / FULL_RATE)},
         {.key = "mingzhong", .value = carrier.fleet("mingzhong") + carrier.equipped(Effect::FleetHit), .isPer = true},
         {.key = "baoji", .value = carrier.fleet("baoji") + carrier.equipped(Effect::FleetCrit), .isPer = true}});
}

HangMuCfg::BarLengths ShipManager::getFleetHeights(int level, const HangMuCfg& type) const {
    return barLengths(level, type.jianduizhu_lv, type.jianduizhu);
}

Bonuses ShipManager::getMaxShipAttObj() const {
    // Busy carriers count too, since the check for free ones is off by default. Without any
    // carrier the berth is 0, no record is found and the bonuses stay empty.
    const ShipData* best = getShipDataByIndex(getMaxPowerShipIndex());
    auto* type = best ? getShipCfgById(best->id) : nullptr;
    return type ? Carrier(*type, best->level, best->weaponList).bonuses() : Bonuses();
}

const HMgaijinCfg* ShipManager::nextLevel(const HangMuCfg& type, int level) const {
    // The limit belongs to the type, not to the table: with a maximum of 30, level 29 gets row 30
    // and level 30 gets none, even if the table goes on.
    return level < type.gaijin_max ? getUpgradeCfg(level + 1) : nullptr;
}

IdAmounts ShipManager::spareEquipment() const {
    constexpr Int64 IDS_OF_A_FAMILY = 100000, EQUIPMENT = 244;
    const auto& bag = the<BagManager>();
    std::map<Int64, Int64> counts;
    for (const auto& [pos, stack] : bag.getBaseBagData()) {
        // The integer division keeps ids from 24400000 to 24499999.
        if (stack.itemId / IDS_OF_A_FAMILY == EQUIPMENT) counts.emplace(stack.itemId, stack.count);
    }
    IdAmounts spare;
    for (const auto& [itemId, count] : counts) spare.push_back({itemId, count});
    // The negated quality puts the highest first: 5 sorts as -5, ahead of 3 as -3.
    sortBy(spare, [&](const IdAmount& piece) { return -column(bag.getItemConfig(piece[0]), "color"); });
    return spare;
}

std::pair<int, int> ShipManager::getFreeAndTotalNum() const {
    // The total is the number of carriers held, not of berths; for those see getTotalShipNum().
    return {std::ranges::count(_state.ships, FREE, &ShipData::status), std::ssize(_state.ships)};
}

const ShipData* ShipManager::getShipDataByIndex(int berth) const {
    return findBy(_state.ships, &ShipData::index, berth);
}

int ShipManager::getTotalShipNum() const {
    const auto* level = the<RoleManager>().getRoleUpLevelCfg();
    return (level ? level->xingJunDL : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_9);
}

std::optional<int> ShipManager::getNextVipOpen() const {
    const int added = the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_9);
    for (const VIPdengjiCfg& vip : rows<VIPdengjiCfg>()) {
        // The first match in table order wins. At VIP 3 with one extra berth, a row for VIP 4 that
        // also gives one is passed over, and VIP 5 with two is returned.
        if (vip.id > the<RoleManager>().getVipLevel() && vip.Gongneng_9 > added) return vip.id;
    }
    return std::nullopt;
}

MANAGER(ShipManager)

}  // namespace ovri
