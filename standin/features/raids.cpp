/*
 * Works out who stands at a map position, fights for it and carries the outcome to accounts and
 * legions. targetAt turns a position into a Target with a guard; survey describes it for a scout,
 * and skirmish fights it and fills in a report from the attacker's side. raid then settles that
 * report with both accounts, giving the defender a turned copy. Players without a world get an
 * army and stock derived from their level, so one path serves accounts, other players and guards.
 */
#include "standin/features/raids.h"

#include "ovri/data/CityTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/ScoutTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/data/morale.h"
#include "ovri/data/worldMap.h"
#include "ovri/util/findBy.h"
#include "standin/features/armory.h"
#include "standin/features/bonuses.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/formations.h"
#include "standin/features/generals.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"
#include "standin/features/prison.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr Int64 RESOURCES[] = {ITEM_GEM, ITEM_IRON, ITEM_PETROLEUM, ITEM_COPPER, ITEM_SILICON};
constexpr Int64 ONE_EXPOSED_IN = 20;  // of what the storehouse doesn't protect
constexpr Int64 ITEM_MERIT = 20000012, POWER_A_MERIT = 2000;
constexpr UInt32 BAD_POSITION = 10107;

/// More, larger and better stacks with each level. `seed` mixes the kinds.
Army armyOfLevel(String name, int level, double share, Int64 seed) {
    // At level 30 with a share of 0.5 the grade is 30 / 7 = 4, each stack has 45 units, and 1 + 30
    // / 4 = 8 stacks are cut to 6. The grade stops at 8, and a stack has at least one unit.
    constexpr int LEVELS_A_GRADE = 7, BEST_GRADE = 8, LEVELS_A_STACK = 4, UNITS_A_LEVEL = 3, KINDS = 4;
    const int grade = std::min(level / LEVELS_A_GRADE, BEST_GRADE);
    const auto amount = static_cast<UInt32>(std::max(1.0, level * UNITS_A_LEVEL * share));
    Army army{.leader = {.level = static_cast<UInt16>(level), .name = std::move(name)}};
    for (Int16 slot = 1; slot <= std::min(1 + level / LEVELS_A_STACK, 6); ++slot) {
        // The first stack is tanks and the others step through four kinds from the seed, so one
        // seed gives the same army each time. The id carries the grade in its lower digits: grade
        // 4 ends in 30001, grade 5 in 30002.
        const auto kind = static_cast<UInt32>(WuQiCfg::TANK + (slot == 1 ? 0 : (seed + slot) % KINDS));
        army.stacks.push_back({slot, 10'000'000 + kind * 1'000'000 + (1 + grade / 2) * 10'000 + 1 + grade % 2, amount});
    }
    return army;
}

/// One more for each twelve levels.
std::vector<GeneralUnit> generalsOf(const Neighbour& player) {
    constexpr int LEVELS_A_GENERAL = 12, LEVELS_A_QUALITY = 10, CANDIDATES = 14;
    std::vector<GeneralUnit> generals;
    // Level 36 gives three. Their third value is 1 + 3 / slot, so 4, 2 and 2, and their last is 36
    // / (1 + slot), so 18, 12 and 9: the first is the strongest.
    for (UInt16 slot = 1; slot <= player.level / LEVELS_A_GENERAL; ++slot) {
        generals.push_back({slot, static_cast<UInt32>(1 + (player.roleId + slot) % CANDIDATES),
                            static_cast<UInt16>(1 + player.level / LEVELS_A_QUALITY / slot),
                            static_cast<UInt16>(player.level / (1 + slot))});
    }
    return generals;
}

// Serves mines, cities and pirates, whose rows share these columns. The position is the seed, so a
// place keeps the same guard from one look to the next.
template <class Row>
Target guarded(MapObjectKind kind, const Row& place, UInt32 position, double share) {
    return {kind,
            place.id,
            place.name,
            static_cast<UInt16>(place.lvl),
            {.id = place.id, .position = position, .army = armyOfLevel(place.name, place.lvl, share, position)},
            static_cast<UInt32>(place.waixing_id)};
}

/// Between the wars its own guard defends it, and a winner takes of what it yields in an hour.
Target guardedCity(World& viewer, const ChengShiCfg& city, UInt32 position) {
    constexpr double CITY_GUARD = 0.5;
    Target target = guarded(MAP_CITY, city, position, CITY_GUARD);
    const Fort* fort = citiesOf(viewer).at(position);
    const auto* yields = row<ZhuChengShuXingCfg>(city.id);
    // A city that no legion holds yields nothing. pop_back relies on goods() listing the classics
    // last, and listResources on only the five resources staying in the stock.
    if (yields && fort && fort->corpsId != 0) {
        target.guard.stock = yields->goods();
        target.guard.stock.pop_back();  // the classics stay with the legion
    }
    return target;
}

Int64 sumOf(std::span<const WeaponUnit> stacks, Int64 WuQiCfg::*column) {
    Int64 sum = 0;
    for (const WeaponUnit& stack : stacks) sum += found(row<WuQiCfg>(stack.id)).*column * stack.amount;
    return sum;
}

Int64 powerLost(std::span<const FightLoseUnit> losses) {
    Int64 sum = 0;
    for (const auto [id, num] : losses) sum += found(row<WuQiCfg>(id)).zhanli * num;
    return sum;
}

Int64 totalOf(const IdAmounts& goods) {
    Int64 sum = 0;
    for (const auto [id, amount] : goods) sum += amount;
    return sum;
}

/// The same share of each resource, however much there is.
IdAmounts carryOff(IdAmounts stock, Int64 load) {
    const Int64 total = totalOf(stock);
    if (total <= load) return stock;
    // Reckoned in long double because amount times load could overflow 64 bits. Stocks of 600 and
    // 300 against a load of 450 give 300 and 150; cutting off fractions keeps the sum within the
    // load. An empty stock has returned above, so nothing is divided by zero.
    for (auto& [id, amount] : stock) amount = static_cast<Int64>(static_cast<long double>(amount) * load / total);
    return stock;
}

// The ids must be the five consecutive ones from ITEM_GEM on, in the order of the fields, since
// the difference is used as an index.
template <class Report>
void listResources(Report& report, const IdAmounts& goods) {
    Int64* const fields[] = {&report.baoshi, &report.tie, &report.you, &report.tong, &report.gui};
    for (const auto [id, amount] : goods) *fields[id - ITEM_GEM] = amount;
}

/// Of the fallen, a share is dead and the rest waits for repair. More die while morale is low.
void tendWounded(World& world, std::span<const FightLoseUnit> losses, UInt16 kind) {
    constexpr int ON_THE_MAP = 2;
    const auto& battle = found(row<SunBingLvCfg>(kind == TROOP_FIGHT_CITY ? FOR_A_CITY : ON_THE_MAP));
    const Int64 fallen = battle.sunbinglv + found(moraleBand(world.role.shiQi)).sunbinglv;
    const Int64 deathRate = std::clamp<Int64>(fallen - world.role.sibingXFLRate, 0, FULL_RATE);
    std::vector<WeaponInfo> injured;
    // The dead are rounded down and left off the list: of 7 fallen at half of FULL_RATE, 3 die and
    // 4 wait for repair.
    for (const auto [id, num] : losses) injured.push_back({id, static_cast<UInt32>(num - num * deathRate / FULL_RATE)});
    if (!injured.empty()) injure(world, injured);
}

/// Empty for a guard.
MapViewData profileOf(Worlds& worlds, const Party& party) {
    const auto player = worlds.player(party.id);
    return player ? baseOf(worlds, *player) : MapViewData{};
}

/// Reports name what stands there by the kind of march that fights for it.
UInt16 reportedKind(const Target& target) {
    // Later code reads the kind from report.type, so a city appears there as TROOP_FIGHT_CITY, and
    // tendWounded picks its death rate by that.
    return target.kind == MAP_CITY ? UInt16{TROOP_FIGHT_CITY} : UInt16{target.kind};
}

/// All that is known before the first shot.
ReportFightInfo openReport(Worlds& worlds, const Party& attacker, const Target& target) {
    const Party& defender = target.guard;
    // A guard's profile is empty, so its playerId of 0 selects the target's model as avatar. Name
    // and level come from the leader of the army, which a guard has too.
    const MapViewData own = profileOf(worlds, attacker), other = profileOf(worlds, defender);
    return {.atkId = attacker.id,
            .atkName = own.playerName,
            .atkAvatar = own.head,
            .atkLv = own.lv,
            .atkJTName = own.junTuan,
            .atkLoc = attacker.position,
            .defId = defender.id,
            .defName = defender.army.leader.name,
            .defAvatar = other.playerId != 0 ? other.head : target.model,
            .defLoc = defender.position,
            .defJTName = other.junTuan,
            .defLv = defender.army.leader.level,
            .atkPower = powerOf(attacker.army.stacks),
            .defPower = powerOf(defender.army.stacks),
            .atkGeneral = attacker.army.leader.generals,
            .defGeneral = defender.army.leader.generals,
            .atkList = attacker.army.stacks,
            .defList = defender.army.stacks,
            .type = reportedKind(target),
            .atkVipLv = static_cast<Int16>(own.vip),
            .defVipLv = static_cast<Int16>(other.vip),
            .atkShipId = static_cast<Int32>(attacker.army.carrier.id),
            .defShipId = static_cast<Int32>(defender.army.carrier.id),
            .atkShipLv = attacker.army.carrier.level,
            .defShipLv = defender.army.carrier.level,
            .atkCurFanrong = own.fanRong,
            .atkFanrongMax = own.fanRongMax,
            .defCurFanrong = other.fanRong,
            .defFanrongMax = other.fanRongMax};
}

/// Between players: the winner takes some of the beaten, honour for his legion from another, and prosperity out of a
/// base that has fallen. Each VIP level adds a fifth to that.
void settleFeud(ReportFightInfo& report) {
    constexpr Int32 HONOUR_A_LEVEL = 2, ONE_CAPTURED_IN = 10, ONE_RAZED_IN = 20, ONE_ADDED_IN = 5;
    const bool won = report.result == 1;
    // Seen from the attacker: beating a level 25 defender gives 50, losing at level 20 gives -40.
    // Both sides need a legion, and not the same one.
    if (!report.atkJTName.empty() && !report.defJTName.empty() && report.atkJTName != report.defJTName)
        report.honor = HONOUR_A_LEVEL * (won ? static_cast<Int32>(report.defLv) : -static_cast<Int32>(report.atkLv));
    for (const auto [id, num] : won ? report.defLoseList : report.atkLoseList) {
        // Of 25 lost units 2 are captured, and fewer than 10 yield none. The loser's own list of
        // prisoners stays empty.
        if (const auto captured = num / ONE_CAPTURED_IN; captured > 0)
            (won ? report.atkPrisonerList : report.defPrisonerList).push_back({id, captured});
    }
    if (!won || report.type != MAP_PLAYER) return;
    // A maximum of 1000 costs 1000 * 5 / 100 = 50 at VIP 0 and 1000 * 10 / 100 = 100 at VIP 5. The
    // attacker gains only what he has room for. Both current values are updated below because
    // tellAccount copies them into the role.
    const Int32 due = report.defFanrongMax * (ONE_ADDED_IN + report.atkVipLv) / (ONE_ADDED_IN * ONE_RAZED_IN);
    const Int32 razed = std::min(report.defCurFanrong, due);
    report.defAddFanrong = -razed;
    report.atkAddFanrong = std::min(razed, std::max(report.atkFanrongMax - report.atkCurFanrong, 0));
    report.defCurFanrong += report.defAddFanrong;
    report.atkCurFanrong += report.atkAddFanrong;
}

// `own` and `enemy` are relative to the reader of the report, which is why defendersCopy calls
// this again with the lists swapped. An enemy loss of 9999 power earns 4 merits.
void weighLosses(ReportFightInfo& report, std::span<const FightLoseUnit> own, std::span<const FightLoseUnit> enemy) {
    report.zhansun = powerLost(own);
    report.exploit = static_cast<Int32>(powerLost(enemy) / POWER_A_MERIT);
}

// Settles the report with one side, which reportType selects: 0 is the attacker.
void tellAccount(World& world, ReportFightInfo report) {
    const bool attacked = report.reportType == 0;
    world.give(ITEM_MERIT, report.exploit);
    world.role.fanRong = static_cast<UInt16>(attacked ? report.atkCurFanrong : report.defCurFanrong);
    tendWounded(world, attacked ? report.atkLoseList : report.defLoseList, report.type);
    // `result` is the attacker's in both copies, so the comparison is true for whichever side won:
    // a defender has `attacked` false and wins when result isn't 1.
    endBattle(world, attacked == (report.result == 1));
    if (const auto enemy = world.worlds.player(attacked ? report.defId : report.atkId)) {
        const char* battle = report.type != MAP_PLAYER ? "矿点争夺战" : attacked ? "基地突袭战" : "基地保卫战";
        imprison(world, attacked ? report.atkPrisonerList : report.defPrisonerList, *enemy, battle);
    }
    fileReport(world, std::move(report));
}

void tellLegions(Worlds& worlds, const ReportFightInfo& report, Int64 loot) {
    constexpr Int16 ATTACKED = 1, WAS_ATTACKED = 2;
    // The result is told from each legion's side, but loot and losses are the same in both: `lost`
    // counts the defender's units.
    const Int64 lost = powerLost(report.defLoseList);
    if (Legion* legion = legionOf(worlds, report.atkId)) {
        postNews(*legion, {ATTACKED, report.atkId, report.atkName, report.defId, report.defName, report.result == 1,
                           loot, lost, report.defJTName});
    }
    if (Legion* legion = legionOf(worlds, report.defId)) {
        postNews(*legion, {WAS_ATTACKED, report.defId, report.defName, report.atkId, report.atkName, report.result != 1,
                           loot, lost, report.atkJTName});
    }
}

ReportScoutInfoRsp scout(const ScoutReq& request, World& world) {
    const std::optional<Target> target = targetAt(world, request.pos);
    // Checked before the payment, so an empty position or the account's own base costs nothing.
    require(target && target->id != world.roleId, BAD_POSITION);
    world.pay(ITEM_GEM, found(row<ZhenchaXiaohaoCfg>(target->level)).baoshi);
    return {fileReport(world, survey(world.worlds, *target))};
}

}  // namespace

// An account with a world defends with the army from defenceOf and exposes a share of its goods.
// For another player all is derived from his own record, mostly level and roleId, so repeated
// calls agree.
Party partyOf(Worlds& worlds, const Neighbour& player) {
    constexpr UInt32 LIGHT_CARRIER = 51000001;
    constexpr Int64 STOCK = 30;  // times the square of his level
    constexpr double TRAINING_A_LEVEL = 0.02;
    Party party{.id = player.roleId, .position = player.position};
    if (World* world = worlds.worldOf(player.roleId)) {
        party.army = defenceOf(*world);
        for (const Int64 id : RESOURCES) {
            // With 1000 owned and 600 protected, 400 / 20 = 20 can be taken. The max keeps a store
            // below its protection from turning negative.
            const Int64 exposed = std::max<Int64>(world->owned(id) - world->role.chanChuSafe, 0);
            party.stock.push_back({id, exposed / ONE_EXPOSED_IN});
        }
        return party;
    }
    party.army = armyOfLevel(player.name, player.level, 1, player.roleId);
    party.army.roleId = player.roleId;
    party.army.leader.avatarId = player.head;
    party.army.leader.generals = generalsOf(player);
    party.army.leader.xianshou = found(row<ShengJiCfg>(player.level)).xianShouJi;
    party.army.strength = 1 + TRAINING_A_LEVEL * player.level;
    party.army.carrier = {.id = LIGHT_CARRIER + player.level / 8, .level = static_cast<UInt16>(player.level / 2)};
    for (const Int64 id : RESOURCES) party.stock.push_back({id, STOCK * player.level * (player.level + id % 7)});
    return party;
}

std::optional<Target> targetAt(World& viewer, UInt32 position) {
    constexpr double MINE_GUARD = 0.5, PIRATE_CREW = 0.8;
    if (const auto player = playerAt(viewer, position))
        return Target{MAP_PLAYER, player->roleId, player->name, player->level, partyOf(viewer.worlds, *player)};
    const PosInfo object = objectAt(position);
    if (object.pirate) return guarded(MAP_PIRATE, *object.pirate, position, PIRATE_CREW);
    if (object.city) return guardedCity(viewer, *object.city, position);
    if (!object.mine) return std::nullopt;

    Target mine = guarded(MAP_MINE, *object.mine, position, MINE_GUARD);
    const std::vector<Int64> gatherers = gatherersAt(viewer.worlds, position);
    // The first gatherer holds the mine and defends it in place of its own guard. The party keeps
    // his id, so raid settles with him, but stands at the mine, and its stock is cleared so that a
    // fight here can't loot his base. If he isn't among the neighbours, the guard stays.
    if (const auto* holder =
            gatherers.empty() ? nullptr : findBy(viewer.worlds.neighbours, &Neighbour::roleId, gatherers[0])) {
        mine.guard = partyOf(viewer.worlds, *holder);
        mine.guard.position = position;
        mine.guard.stock.clear();
    }
    return mine;
}

Int64 powerOf(std::span<const WeaponUnit> stacks) {
    return sumOf(stacks, &WuQiCfg::zhanli);
}

Int64 loadOf(Worlds& worlds, const Party& party) {
    Int64 rate = FULL_RATE + attributesIn(worlds, party.army, 0).zaiZhongRate;
    if (World* world = worlds.worldOf(party.army.roleId)) {
        for (const GeneralUnit& seat : party.army.leader.generals)
            rate += strategyRate(generalOf(*world, seat.id), ArmyRate::Load);
    }
    return sumOf(party.army.stacks, &WuQiCfg::zaizhong) * rate / FULL_RATE;
}

ReportScoutInfo survey(Worlds& worlds, const Target& target) {
    const Party& guard = target.guard;
    const MapViewData holder = profileOf(worlds, guard);
    ReportScoutInfo report{.pos = guard.position,
                           .generalList = guard.army.leader.generals,
                           .unitList = guard.army.stacks,
                           .avatar = target.model,
                           .type = reportedKind(target),
                           .name = target.name,
                           .lv = target.level,
                           .targetPower = powerOf(guard.army.stacks),
                           .targetId = target.id,
                           .shipId = static_cast<Int32>(guard.army.carrier.id),
                           .shipLv = guard.army.carrier.level};
    listResources(report, guard.stock);
    // For a place other than a base, the legion of a player who holds it replaces this one below.
    if (const Fort* city = worlds.shared<Cities>().at(guard.position)) report.zjTeamName = city->corpsName;
    if (target.kind == MAP_PLAYER) {
        report.frMax = holder.fanRongMax;
        report.frCur = holder.fanRong;
        report.teamName = holder.junTuan;
    } else if (holder.playerId != 0) {
        report.zjTeamName = holder.junTuan;
        report.zjList = {{holder.playerId, holder.playerName, holder.lv}};
    }
    return report;
}

Skirmish skirmish(World& dice, Party& attacker, Target target) {
    // Opened before the fight, so it holds both armies as they stood then.
    ReportFightInfo report = openReport(dice.worlds, attacker, target);
    FightResV2 record = fightOut(dice, attacker.army, target.guard.army);
    record.beAtkId = report.defId;  // even if a friend has fought for him
    const Raid outcome{record.result == 1,
                       carryOff(target.guard.stock, record.result == 1 ? loadOf(dice.worlds, attacker) : 0)};
    report.result = outcome.won;
    report.atkLoseList = record.atkerLoseUnit;
    report.defLoseList = record.beatkerLoseUnit;
    report.btlId = keepReplay(dice.worlds, record);
    listResources(report, outcome.loot);
    weighLosses(report, report.atkLoseList, report.defLoseList);
    if (dice.worlds.player(target.guard.id)) settleFeud(report);
    return {outcome, report, std::move(target.guard.army.stacks)};
}

ReportFightInfo defendersCopy(ReportFightInfo report) {
    report.reportType = 1;
    // The sign turns because honour was reckoned for the attacker, while `result` stays as it is.
    report.honor = -report.honor;
    weighLosses(report, report.defLoseList, report.atkLoseList);
    return report;
}

Raid raid(World& dice, Party& attacker, Target target) {
    Worlds& worlds = dice.worlds;
    // The target goes in as a copy, because its guard's id is needed below.
    const auto [outcome, report, defenders] = skirmish(dice, attacker, target);
    if (World* world = worlds.worldOf(attacker.id)) tellAccount(*world, report);
    if (World* world = worlds.worldOf(target.guard.id)) {
        // The defender's fallen and the loot are taken from his goods here. The loot isn't handed
        // to the attacker but returned in the outcome.
        for (const auto [id, num] : report.defLoseList) world->pay(id, num);
        world->pay(outcome.loot);
        tellAccount(*world, defendersCopy(report));
    }
    // Also done for a defender without a world. The attacker must be a player here, since value()
    // throws on an empty optional.
    if (const auto defender = worlds.player(target.guard.id)) {
        tellLegions(worlds, report, totalOf(outcome.loot));
        passHonour(worlds, worlds.player(attacker.id).value(), *defender, report.honor);
    }
    return outcome;
}

void serveRaids(Worlds& worlds) {
    worlds.answer<ScoutReq>(scout);
}

}  // namespace ovri
