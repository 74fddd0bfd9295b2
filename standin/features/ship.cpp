#include "ovri/data/RoleTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/data/VipTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt32 CARRIER_AWAY = 12100;
constexpr UInt16 CHANGE = 1;
constexpr Int64 POWER_OF_LEVEL = 380;

ShipData& carrierIn(World& world, UInt16 berth) {
    return found(findBy(world.carriers, &ShipData::index, berth), Refusal::BAD_REQUEST);
}

int berthsOf(const World& world) {
    return found(row<ShengJiCfg>(world.role.dengJi)).xingJunDL + found(row<VIPdengjiCfg>(world.role.vip)).Gongneng_9;
}

ShipUpgradeRsp improve(const ShipUpgradeReq& request, World& world) {
    ShipData& carrier = carrierIn(world, request.index);
    const HangMuCfg& type = found(row<HangMuCfg>(carrier.id));
    require(carrier.level < type.gaijin_max, Refusal::TOP_LEVEL);
    world.pay(found(row<HMgaijinCfg>(carrier.level + 1), Refusal::TOP_LEVEL).cost(type.color));
    world.role.zhanDouLi += POWER_OF_LEVEL;
    return {.index = carrier.index, .level = ++carrier.level};
}

/// A carrier that is given in exchange hands on its level, and its equipment goes back to the bag.
ShipBuyRsp buy(const ShipBuyReq& request, World& world) {
    const HMshangchengCfg& offer = found(row<HMshangchengCfg>(request.id));
    const HangMuCfg& type = found(row<HangMuCfg>(request.id));
    ShipData* old = findBy(world.carriers, &ShipData::index, request.index);
    require(request.index >= 1 && request.index <= berthsOf(world), Refusal::LOCKED);
    require(request.buyType == CHANGE ? old && old->id != request.id : !old);
    require(!old || old->status == 0, CARRIER_AWAY);
    require(std::cmp_greater_equal(world.role.dengJi, offer.zhihui_lv), Refusal::ROLE_LEVEL_TOO_LOW);
    world.pay(offer.cost_item);

    ShipData& carrier = old ? *old : world.carriers.emplace_back();
    IdAmounts dismounted;
    for (const UInt32 piece : carrier.weaponList) dismounted.push_back({piece, 1});
    award(world, dismounted);
    carrier = {.index = request.index,
               .id = request.id,
               .level = static_cast<UInt16>(std::min<int>(carrier.level, type.gaijin_max)),
               .weaponList = type.bianduijineng};
    return {.buyType = request.buyType, .info = carrier};
}

/// A piece takes a free place; on a full carrier it takes that of another, which is lost.
ShipAddWeaponRsp mount(const ShipAddWeaponReq& request, World& world) {
    ShipData& carrier = carrierIn(world, request.index);
    const int places = found(row<HangMuCfg>(carrier.id)).jinengshangxian;
    world.pay(found(row<HangMuSkillCfg>(request.weaponId)).id, 1);

    std::vector<UInt32>& mounted = carrier.weaponList;
    const bool isFull = std::ssize(mounted) >= places;
    if (!isFull) mounted.emplace_back();
    const auto place = static_cast<UInt16>(isFull ? world.random(1, places) : std::ssize(mounted));
    mounted[place - 1] = request.weaponId;
    return {.index = carrier.index, .weaponIndex = place, .id = request.weaponId};
}

}  // namespace

void serveShip(Worlds& worlds) {
    worlds.answer<ShipInfoReq>([](auto&, World& world) { return ShipInfoRsp{world.carriers}; });
    worlds.answer<ShipUpgradeReq>(improve);
    worlds.answer<ShipBuyReq>(buy);
    worlds.answer<ShipAddWeaponReq>(mount);
}

}  // namespace ovri
