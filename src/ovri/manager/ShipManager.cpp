#include "ovri/manager/ShipManager.h"

#include "ovri/core/request.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

/// A carrier at a level, with those pieces of its equipment that take effect.
class Carrier {
public:
    Carrier(const HangMuCfg& type, int level, ShipManager::Equipment weaponList) : _type(type), _level(level) {
        for (const UInt32 itemId : weaponList) {
            auto* piece = row<HangMuSkillCfg>(itemId);
            if (!piece) continue;
            auto& best = _bestOfKind[piece->leixing2];
            if (!best || piece->pinzhi > best->pinzhi) best = piece;
        }
    }

    double own(std::string_view key) const { return column(&_type, key) * rate(key); }
    double fleet(std::string_view key) const { return column(&_type, join("jiandui", key)) * rate(join("jd", key)); }

    /// Pieces do not add up: the last kind counts.
    double equipped(Effect effect) const {
        Int64 given = 0;
        for (const auto& [kind, piece] : _bestOfKind) {
            for (const auto [raised, value] : piece->shuxing) {
                if (Effect(raised) == effect) given = value;
            }
        }
        return static_cast<double>(given);
    }

    double fleetFactor() const {
        Int32 largest = 0;
        for (const auto& [kind, piece] : _bestOfKind) {
            if (auto* factor = row<HMpingfenCfg>(piece->id)) largest = std::max(largest, factor->value);
        }
        return largest > 0 ? static_cast<double>(largest) / FULL_RATE : 1;
    }

private:
    double rate(std::string_view key) const {
        return column(row<HMgaijinCfg>(_level), join(key, "_", _type.color)) / FULL_RATE;
    }

    const HangMuCfg& _type;
    int _level;
    std::map<Int32, const HangMuSkillCfg*> _bestOfKind;
};

std::vector<AttributeValue> aboveZero(std::vector<AttributeValue> list) {
    std::erase_if(list, [](const AttributeValue& each) { return each.value <= 0; });
    return list;
}

HangMuCfg::BarLengths barLengths(int level, const HangMuCfg::BarLengths& perLevel, HangMuCfg::BarLengths least) {
    for (std::size_t bar = 0; bar < least.size(); ++bar) least[bar] = std::max(least[bar], perLevel[bar] * level);
    return least;
}

}  // namespace

void ShipManager::registerAll() {
    addEvent<ShipInfoRsp>([this](ShipInfoRsp& reply) { _state.ships = reply.infoList; });
    addEvent<ShipInfoNotify>([this](ShipInfoNotify& push) {
        if (ShipData* ship = findBy(_state.ships, &ShipData::index, push.index)) ship->status = push.status;
    });
    addEvent<ShipUpgradeRsp>([this](ShipUpgradeRsp& reply) {
        if (ShipData* ship = findBy(_state.ships, &ShipData::index, reply.index)) ship->level = reply.level;
    });
    addEvent<ShipBuyRsp>([this](ShipBuyRsp& reply) {
        ShipData* ship = findBy(_state.ships, &ShipData::index, reply.info.index);
        (ship ? *ship : _state.ships.emplace_back()) = reply.info;
    });
}

void ShipManager::reqShipInfo() {
    request(ShipInfoReq{});
}

String ShipManager::getShipName(const HangMuCfg& type) const {
    return type.name + getLang(join("ship_type_", type.type));
}

double ShipManager::getShipPower(Int64 shipId, int level, Equipment weaponList) const {
    auto* type = getShipCfgById(shipId);
    if (!type) return 0;
    const Carrier carrier(*type, level, weaponList);
    const auto share = [&](Effect effect) { return carrier.equipped(effect) / FULL_RATE; };
    // In the order of their weights' rows.
    const double terms[] = {
        carrier.fleet("gongji") * (1 + share(Effect::FleetRating)) * carrier.fleetFactor(),
        carrier.fleet("mingzhong") * (1 + share(Effect::FleetHit)) * 4,
        carrier.fleet("baoji") * (1 + share(Effect::FleetCrit)) * 4,
        (carrier.own("gongji") / 100 + share(Effect::Attack)) / 100,
        (carrier.own("hp") / 100 + share(Effect::HitPoints)) / 100,
        share(Effect::Hit) / 100,
        share(Effect::Dodge) / 100,
        share(Effect::Crit) / 100,
        share(Effect::CritResistance) / 100,
        share(Effect::Pierce),
        share(Effect::Protection),
    };
    double power = 0;
    int weightRow = 0;
    for (const double term : terms) power += term * column(row<HMpingfenCfg>(++weightRow), "value");
    return power;
}

std::vector<AttributeValue> ShipManager::getKeysAndValues(int level, const HangMuCfg& type,
                                                          Equipment weaponList) const {
    const Carrier carrier(type, level, weaponList);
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
    return aboveZero(
        {{.key = "gongji", .value = carrier.fleet("gongji") * (1 + carrier.equipped(Effect::FleetAttack) / FULL_RATE)},
         {.key = "mingzhong", .value = carrier.fleet("mingzhong") + carrier.equipped(Effect::FleetHit), .isPer = true},
         {.key = "baoji", .value = carrier.fleet("baoji") + carrier.equipped(Effect::FleetCrit), .isPer = true}});
}

HangMuCfg::BarLengths ShipManager::getFleetHeights(int level, const HangMuCfg& type) const {
    return barLengths(level, type.jianduizhu_lv, type.jianduizhu);
}

Bonuses ShipManager::getMaxShipAttObj() const {
    const auto best = std::ranges::max_element(_state.ships, {}, [this](const ShipData& ship) {
        return std::pair(getShipPower(ship.id, ship.level, ship.weaponList), -ship.index);
    });
    auto* type = best == _state.ships.end() ? nullptr : getShipCfgById(best->id);
    if (!type) return {};

    Bonuses bonuses;
    for (const auto& each : getKeysAndValues(best->level, *type, best->weaponList))
        bonuses[each.key] = rateToPercent(each.value);
    const Carrier carrier(*type, best->level, best->weaponList);
    for (const Effect effect :
         {Effect::Hit, Effect::Dodge, Effect::Crit, Effect::CritResistance, Effect::Pierce, Effect::Protection}) {
        const String key(attributeKeyOf(static_cast<Int64>(effect)));
        if (const double value = carrier.equipped(effect); value > 0)
            bonuses[key] = countsInPoints(key) ? value : rateToPercent(value);
    }
    return bonuses;
}

const ShipData* ShipManager::shipIn(int berth) const {
    return findBy(_state.ships, &ShipData::index, berth);
}

int ShipManager::getTotalShipNum() const {
    const auto* level = the<RoleManager>().getRoleUpLevelCfg();
    return (level ? level->xingJunDL : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_9);
}

std::optional<int> ShipManager::getNextVipOpen() const {
    const int added = the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_9);
    for (const VIPdengjiCfg& vip : rows<VIPdengjiCfg>()) {
        if (vip.id > the<RoleManager>().getVipLevel() && vip.Gongneng_9 > added) return vip.id;
    }
    return std::nullopt;
}

MANAGER(ShipManager)

}  // namespace ovri
