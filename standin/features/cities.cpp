#include "standin/features/cities.h"

#include <ranges>

#include "engine/format.h"
#include "ovri/data/CityTables.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/WarTables.h"
#include "ovri/data/WorldTables.h"
#include "ovri/data/worldMap.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"
#include "standin/features/sea.h"
#include "standin/hours.h"

namespace ovri {
namespace {

using namespace GameDef;

enum Status : UInt16 { QUIET, PROTECTED, RISING = 10, FALLING = 11 };
enum War : UInt16 { NONE, RUNS, NOT_YET };
constexpr UInt32 NOT_OURS = 10938;

constexpr UInt32 STRENGTH = 10'000;    // of the occupation bar
constexpr UInt32 SIEGE_SECONDS = 300;  // in which a neighbour's attack empties it
constexpr int ONE_BESIEGED_IN = 3;
constexpr UInt32 FASTER_THAN_TOLD = 8;                      // so that one can watch a city being taken
constexpr Int32 WAR_BEGINS = 2000;                          // o'clock
constexpr UInt32 BY_THE_BASE = 206240, EMBATTLED = 195370;  // where the cities of a veteran's legion lie

/// The legion for which cities were found when the account was first seen in it.
struct Estate {
    Int64 legionId = 0;
};

Fort fortOf(UInt32 position, const ChengShiCfg& row) {
    Fort fort;
    fort.pos = position;
    fort.hpMax = fort.hpCur = STRENGTH;
    fort.id = row.id;
    fort.time = wholeSeconds() - DAY;
    return fort;
}

/// The strongholds lie close around.
void layOut(Cities& cities, const ChengShiCfg& centre) {
    constexpr int REACH = 8;
    for (int x = centre.zuobiao[0] - REACH; x <= centre.zuobiao[0] + REACH; ++x) {
        for (int y = centre.zuobiao[1] - REACH; y <= centre.zuobiao[1] + REACH; ++y) {
            const auto position = static_cast<UInt32>(x * 1000 + y);
            const ChengShiCfg* row = objectAt(static_cast<int>(position)).city;
            if (row && row->id / 10 == centre.id / 10) cities.forts.emplace(position, fortOf(position, *row));
        }
    }
}

FriendGarrison garrisonOf(const Neighbour& player, Int64 troopId, Int64 arrival) {
    return {.id = player.roleId,
            .headId = player.head,
            .roleName = player.name,
            .lv = static_cast<Int16>(player.level),
            .arrivalTime = arrival,
            .startTime = wholeSeconds(),
            .troopId = troopId};
}

void handOver(Fort& fort, const Legion* legion) {
    fort.corpsId = legion ? legion->id : 0;
    fort.corpsName = legion ? legion->name : "";
    fort.logoId = legion ? static_cast<UInt32>(legion->emblem) : 0;
    fort.borderId = legion ? static_cast<UInt32>(legion->frame) : 0;
    fort.hpCur = STRENGTH;
    fort.hpSpeed = 0;
    fort.time = wholeSeconds();
    fort.garrisons.clear();
}

/// Empty for a neighbour's.
Troop* troopOf(Worlds& worlds, const FriendGarrison& garrison) {
    World* owner = worlds.worldOf(garrison.id);
    return owner ? findBy(troopsAway(*owner), &Troop::id, garrison.troopId) : nullptr;
}

void sendHome(Worlds& worlds, const FriendGarrison& garrison) {
    if (Troop* troop = troopOf(worlds, garrison)) turnHome(*worlds.worldOf(garrison.id), *troop);
}

/// With its strongholds, and with two members in each to defend them.
void giveCity(Worlds& worlds, Cities& cities, Int64 centreId, const Legion* legion, Status status) {
    for (auto& [position, fort] : cities.forts) {
        if (fort.id / 10 != centreId / 10) continue;
        for (const FriendGarrison& garrison : std::exchange(fort.garrisons, {})) sendHome(worlds, garrison);
        handOver(fort, legion);
        if (!cities.atWar) fort.time = static_cast<UInt32>(lastRunOf(GreatEvent::CityWar, now()).end);
        fort.status = fort.isCity() ? status : QUIET;
        fort.hpSpeed = fort.status == FALLING ? 100 * STRENGTH / SIEGE_SECONDS : 0;
        if (!legion) continue;
        for (const LegionMember& member : legion->members) {
            const Neighbour* neighbour = findBy(worlds.neighbours, &Neighbour::roleId, member.roleId);
            if (neighbour && fort.garrisons.size() < 2)
                fort.garrisons.push_back(garrisonOf(*neighbour, 1, wholeSeconds() - 600));
        }
    }
}

/// The greater a city, the fewer.
const std::vector<Int32>& warDaysOf(const Fort& fort) {
    return found(row<ChengShiKaiFangCfg>(fort.row().jibie)).time;
}

CityMapInfo atPresent(const Fort& fort, bool atWar) {
    CityMapInfo info = fort;
    const UInt64 moved = UInt64{fort.hpSpeed} * (wholeSeconds() - fort.time) / 100;
    if (fort.status == FALLING) info.hpCur = static_cast<UInt32>(fort.hpMax - std::min<UInt64>(moved, fort.hpMax));
    if (fort.status == RISING) info.hpCur = static_cast<UInt32>(std::min<UInt64>(fort.hpCur + moved, fort.hpMax));
    info.isAct = atWar ? RUNS : NONE;
    if (atWar && !isToday(warDaysOf(fort))) {
        info.isAct = NOT_YET;
        info.pTime = static_cast<UInt32>(timeOn(warDaysOf(fort), WAR_BEGINS, now()));
    }
    return info;
}

MapCityInfoNotify allForts(Worlds& worlds) {
    auto& cities = worlds.shared<Cities>();
    MapCityInfoNotify news;
    for (const auto& [position, fort] : cities.forts) news.infoList.push_back(atPresent(fort, cities.atWar));
    return news;
}

void tellFort(Worlds& worlds, const Fort& fort) {
    tellWatchers(worlds, MapCityInfoNotify{{atPresent(fort, worlds.shared<Cities>().atWar)}});
}

/// What the war centre promises beside the city's own reward, it brings once.
IdAmounts rewardFor(const Fort& city) {
    constexpr Int64 CITY_WAR = 2;
    IdAmounts reward = found(row<ZhuChengShuXingCfg>(city.id)).reward;
    for (const Int64 item : found(row<ZhanZhengCfg>(CITY_WAR)).reward.front()) {
        if (std::ranges::none_of(reward, [item](const IdAmount& good) { return good[0] == item; }))
            reward.push_back({item, 1});
    }
    return reward;
}

/// The legion has taken it.
void celebrate(Legion& legion, const Fort& city) {
    constexpr Int32 CAPITAL = 1, CAPITALS_EMBLEM = 24001014;
    addSpoils(legion, rewardFor(city));
    if (city.row().jibie == CAPITAL) lendEmblem(legion, CAPITALS_EMBLEM);
    postNews(legion, join("军团占领了", city.row().name, "，城市奖励已存入福利处"));
}

/// A legion keeps its greatest city; the lot decides between equals. The others go to legions that have none, but not
/// to those that accounts lead: these must fight for theirs.
void keepOneEach(World& dice, Cities& cities) {
    const std::vector<Legion*> legions = legionsByPower(dice.worlds);
    std::vector<Legion*> heirs = legions;
    std::erase_if(heirs, [&](const Legion* legion) {
        return !cities.heldBy(legion->id).empty() || dice.worlds.worldOf(legion->chiefId());
    });
    auto heir = heirs.begin();
    for (Legion* legion : legions) {
        std::vector<Fort*> held = cities.heldBy(legion->id);
        if (held.size() < 2) continue;
        std::ranges::rotate(held, held.begin() + dice.random(0, static_cast<int>(held.size()) - 1));
        const Fort* best = *std::ranges::min_element(held, {}, [](const Fort* city) { return city->row().jibie; });
        for (const Fort* city : held) {
            if (city == best) continue;
            postNews(*legion, join("军团只能拥有一座城市，让出了", city->row().name));
            Legion* taker = heir == heirs.end() ? nullptr : *heir++;
            giveCity(dice.worlds, cities, city->id, taker, QUIET);
            if (taker) celebrate(*taker, *city);
        }
    }
}

void calm(Fort& fort) {
    fort.status = QUIET;
    fort.hpCur = STRENGTH;
    fort.hpSpeed = 0;
}

void besiege(Fort& city) {
    city.status = FALLING;
    city.hpSpeed = 100 * STRENGTH / SIEGE_SECONDS;
    city.time = wholeSeconds();
}

String appointmentAt(const Fort& fort) {
    return join("city", fort.pos);
}

/// The bar is full, or the war is over: the place is the legion's.
void complete(Worlds& worlds, Fort& fort) {
    for (World* world : worlds.all()) world->cancel(appointmentAt(fort));
    calm(fort);
    if (fort.isCity()) fort.status = PROTECTED;
    tellFort(worlds, fort);
    Legion* legion = fort.isCity() ? legionWithId(worlds, fort.corpsId) : nullptr;
    if (legion) celebrate(*legion, fort);
}

/// Nobody is left there, or the legion has ended.
void abandon(Worlds& worlds, Fort& fort) {
    for (World* world : worlds.all()) world->cancel(appointmentAt(fort));
    const std::vector<FriendGarrison> garrisons = std::move(fort.garrisons);
    handOver(fort, nullptr);
    fort.status = QUIET;
    for (const FriendGarrison& garrison : garrisons) sendHome(worlds, garrison);
    tellFort(worlds, fort);
}

void nameChampions(Worlds& worlds) {
    constexpr std::size_t CHAMPIONS = 3;
    std::vector<String>& champions = worlds.shared<Cities>().champions;
    champions.clear();
    for (const RankData& place : rankByMerit(worlds) | std::views::take(CHAMPIONS)) champions.push_back(place.name);
}

/// By mail, to the accounts.
void rewardMerit(Worlds& worlds) {
    for (const RankData& place : rankByMerit(worlds)) {
        World* world = worlds.worldOf(place.id);
        if (!world) continue;
        for (const PaiHangJiangLiCfg& band : rows<PaiHangJiangLiCfg>()) {
            if (band.mingci[0] > place.rank || place.rank > band.mingci[1]) continue;
            sendPrize(*world, "城市战奖励",
                      join("你在城市争夺战中获得", place.value1, "点功勋，全服排名第", place.rank, "。"),
                      band.jiangling);
        }
    }
}

/// The neighbours besiege each other's cities only. Those of accounts would fall before anybody could come.
bool isSpared(Worlds& worlds, const Fort& fort) {
    const Legion* legion = legionWithId(worlds, fort.corpsId);
    return legion && !accountsIn(worlds, *legion).empty();
}

void setWar(World& dice, bool runs) {
    auto& cities = citiesOf(dice);
    if (std::exchange(cities.atWar, runs) == runs) return;
    Worlds& worlds = dice.worlds;
    if (runs) cities.merit.clear();
    for (int number = 0; auto& [position, fort] : cities.forts) {
        if (fort.status == RISING) complete(worlds, fort);
        calm(fort);
        const bool isAtStake =
            runs && fort.isCity() && fort.corpsId != 0 && !isSpared(worlds, fort) && isToday(warDaysOf(fort));
        if (isAtStake && number++ % ONE_BESIEGED_IN == 0) besiege(fort);
    }
    if (!runs) {
        cities.peaceSince = wholeSeconds();
        keepOneEach(dice, cities);
        nameChampions(worlds);
        rewardMerit(worlds);
    }
    for (World* world : worlds.all())
        runs ? startActivity(*world, ACTIVITY_CITYWAR_ID) : endActivity(*world, ACTIVITY_CITYWAR_ID);
    tellWatchers(worlds, allForts(worlds));
}

/// The war begins and ends at its hours. One through which everybody has slept is over.
void keepHours(World& clock) {
    const EventRun run = runOf(GreatEvent::CityWar);
    clock.after("hours of the city war", (run.isOn() ? run.end : run.begin) - now(), [&clock, ends = run.isOn()] {
        if (ends) setWar(clock, false);
        setWar(clock, runOf(GreatEvent::CityWar).isOn());
        keepHours(clock);
    });
}

Target soldier(Worlds& worlds, const Neighbour& player) {
    return {MAP_PLAYER, player.roleId, player.name, player.level, partyOf(worlds, player)};
}

/// Of the fallen only few are lost in this war; the others stand up again.
void recover(World& dice, std::vector<WeaponUnit>& survivors, std::vector<WeaponUnit> before) {
    const auto deathRate = static_cast<UInt32>(found(row<SunBingLvCfg>(FOR_A_CITY)).sunbinglv);
    for (WeaponUnit& stack : before) {
        const WeaponUnit* left = findBy(survivors, &WeaponUnit::index, stack.index);
        const UInt32 fallen = stack.amount - (left ? left->amount : 0);
        stack.amount -= (fallen * deathRate + static_cast<UInt32>(dice.random(0, FULL_RATE - 1))) / FULL_RATE;
    }
    survivors = std::move(before);
}

/// The defender is a garrison, or the guard that a place has while no legion holds it.
bool duel(World& dice, Party& attacker, const Fort& fort, Target& defender, bool isLast = false) {
    enum : UInt16 { LOST, WON = 2, TAKEN };
    Worlds& worlds = dice.worlds;
    auto& cities = worlds.shared<Cities>();
    const bool isPlayer = defender.kind == MAP_PLAYER;
    CityReport entry{.id = std::ssize(cities.reports) + 1,
                     .time = wholeSeconds(),
                     .atkId = attacker.id,
                     .atkName = worlds.player(attacker.id).value_or(Neighbour{}).name,
                     .defId = defender.id,
                     .defName = defender.name,
                     .cityId = static_cast<UInt32>(fort.id),
                     .side = worlds.worldOf(defender.id) != nullptr,
                     .atkCorpsName = legionNameOf(worlds, attacker.id),
                     .defCorpsName = isPlayer ? legionNameOf(worlds, defender.id) : "守军"};
    const std::vector<WeaponUnit> attackers = attacker.army.stacks;
    auto [outcome, report, defenders] = skirmish(dice, attacker, defender);
    recover(dice, attacker.army.stacks, attackers);
    recover(dice, defenders, std::exchange(defender.guard.army.stacks, {}));
    defender.guard.army.stacks = std::move(defenders);
    cities.merit[attacker.id] += report.exploit;
    if (isPlayer) cities.merit[entry.defId] += defendersCopy(report).exploit;
    entry.result = !outcome.won ? LOST : isLast ? TAKEN : WON;
    entry.btId = report.btlId;
    cities.reports.push_back(std::move(entry));
    return outcome.won;
}

void tellReport(Worlds& worlds) {
    for (World* world : worlds.all()) world->push(CityReportNotify{worlds.shared<Cities>().reports.back()});
}

/// The first of the place. An account defends it with the troop that it has sent there.
bool beatGarrison(World& dice, Party& attacker, const Fort& fort, bool isLast) {
    Worlds& worlds = dice.worlds;
    const FriendGarrison& garrison = fort.garrisons.front();
    const auto player = worlds.player(garrison.id);
    if (!player) return true;
    Target defender = soldier(worlds, *player);
    Troop* troop = troopOf(worlds, garrison);
    if (troop) defender.guard = troop->party;
    const bool won = duel(dice, attacker, fort, defender, isLast);
    if (troop) troop->party = defender.guard;
    tellReport(worlds);
    return won;
}

bool areRivals(Worlds& worlds, Int64 one, Int64 other) {
    const Legion *own = legionOf(worlds, one), *theirs = legionOf(worlds, other);
    return own && theirs && own != theirs;
}

/// The attacker's legion reads how it went, and so does the holder's if it was about the city itself.
void tellLegions(Worlds& worlds, const Neighbour& attacker, const Fort& fort, bool taken) {
    constexpr Int16 CITY_WAS_ATTACKED = 6, ATTACKED_CITY = 7;
    const Int64 city = fort.id / 10 * 10 + 1;
    Legion& besieger = found(legionOf(worlds, attacker.roleId));
    postNews(besieger,
             {ATTACKED_CITY, attacker.roleId, attacker.name, city, fort.row().name, taken, 0, 0, fort.corpsName});
    if (Legion* holder = fort.isCity() ? legionWithId(worlds, fort.corpsId) : nullptr)
        postNews(*holder, {CITY_WAS_ATTACKED, city, "", attacker.roleId, attacker.name, !taken, 0, 0, besieger.name});
}

/// The neighbours' legions make the war. A city whose bar is empty falls to another of them unless its garrison wins,
/// and the next one is besieged.
void wageWar(World& clock) {
    constexpr double WATCH_SECONDS = 10;
    clock.after("cityWar", WATCH_SECONDS, [&clock] { wageWar(clock); });
    Worlds& worlds = clock.worlds;
    auto& cities = worlds.shared<Cities>();
    std::vector<Fort*> held;
    for (auto& [position, fort] : cities.forts) {
        if (fort.isCity() && legionWithId(worlds, fort.corpsId)) held.push_back(&fort);
    }
    const auto fallen = std::ranges::find_if(
        held, [](const Fort* city) { return city->status == FALLING && wholeSeconds() >= city->time + SIEGE_SECONDS; });
    if (!cities.atWar || fallen == held.end()) return;

    std::ranges::rotate(held, fallen);
    Fort& city = *held.front();
    std::erase_if(held, [&](const Fort* other) { return other->corpsId == city.corpsId || isSpared(worlds, *other); });
    const Legion* besieger = held.empty() ? nullptr : legionWithId(worlds, held.front()->corpsId);
    const auto attacker = besieger ? worlds.player(besieger->chiefId()) : std::nullopt;
    bool falls = attacker.has_value();
    if (attacker && !city.garrisons.empty()) {
        Party besiegers = partyOf(worlds, *attacker);
        falls = beatGarrison(clock, besiegers, city, true);
    }
    if (attacker) tellLegions(worlds, *attacker, city, falls);
    falls ? giveCity(worlds, cities, city.id, besieger, PROTECTED) : calm(city);
    const auto next = std::ranges::find_if(
        held, [](const Fort* other) { return other->status == QUIET && isToday(warDaysOf(*other)); });
    if (next != held.end()) besiege(**next);
    tellWatchers(worlds, allForts(worlds));
}

/// What has been fought before anybody asked. A veteran had to defend a city at last.
void rememberBattles(World& world, Cities& cities) {
    constexpr std::size_t BATTLES = 9;
    Worlds& worlds = world.worlds;
    World dice(worlds, "new:dice", 0);  // leaves the account's own series alone
    std::vector<Neighbour> fighters = worlds.neighbours;
    std::erase_if(fighters, [&](const Neighbour& each) { return !legionOf(worlds, each.roleId); });
    const auto rivalOf = [&](Int64 player, std::size_t from) -> const Neighbour& {
        while (!areRivals(worlds, fighters.at(from).roleId, player)) ++from;
        return fighters[from];
    };
    const auto attack = [&](const Neighbour& attacker, const Fort& fort, const Neighbour& defender) {
        Party party = partyOf(worlds, attacker);
        Target target = soldier(worlds, defender);
        duel(dice, party, fort, target);
    };
    for (const auto& [position, fort] : cities.forts) {
        const std::size_t number = cities.reports.size();
        if (number == BATTLES) break;
        const Neighbour& attacker = fighters[number];
        if (fort.isCity() && fort.corpsId != 0) attack(attacker, fort, rivalOf(attacker.roleId, number + 1));
    }
    if (const Legion* legion = legionOf(worlds, world.roleId); world.isVeteran && legion && !legion->isYoung)
        attack(rivalOf(world.roleId, BATTLES), found(cities.at(BY_THE_BASE)), world.asOthersSeeIt());
    const EventRun war = lastRunOf(GreatEvent::CityWar, now());
    const auto interval = (std::min(now(), war.end) - war.begin) / static_cast<double>(cities.reports.size());
    for (double time = war.begin; CityReport & report : cities.reports)
        report.time = static_cast<UInt32>(std::exchange(time, time + interval));
    nameChampions(worlds);
}

/// The strongholds that the same legion holds speed it up.
UInt32 occupationSeconds(Cities& cities, const Fort& fort) {
    Int64 speed = 100;
    for (const auto& [position, other] : cities.forts) {
        if (fort.isCity() && other.id / 10 == fort.id / 10 && other.isHeldBy(fort.corpsId)) speed += other.kind().jiasu;
    }
    return static_cast<UInt32>(fort.kind().shijian * 100 / speed / FASTER_THAN_TOLD);
}

/// The last defender has fallen: the place is the legion's once the bar is full.
void occupy(World& world, Troop& troop, Fort& fort) {
    const Legion& legion = ownLegion(world);
    handOver(fort, &legion);
    fort.garrisons.push_back(garrisonOf(world.asOthersSeeIt(), troop.id, wholeSeconds()));
    const UInt32 seconds = occupationSeconds(citiesOf(world), fort);
    fort.status = RISING;
    fort.hpCur = 0;
    fort.hpSpeed = 100 * STRENGTH / seconds;
    world.after(appointmentAt(fort), seconds, [&worlds = world.worlds, &fort] { complete(worlds, fort); });
    setTask(world, troop, TROOP_FIGHT_CITY, 0, 0, 0);
    tellFort(world.worlds, fort);
}

/// The place has a guard of its own while no legion holds it.
void storm(World& world, Troop& troop, Target place, Fort& fort) {
    bool taken = true;
    if (fort.corpsId == 0) {
        taken = duel(world, troop.party, fort, place, true);
        tellReport(world.worlds);
    }
    while (taken && !fort.garrisons.empty()) {
        taken = beatGarrison(world, troop.party, fort, fort.garrisons.size() == 1);
        if (!taken) break;
        sendHome(world.worlds, fort.garrisons.front());
        fort.garrisons.erase(fort.garrisons.begin());
    }
    tellLegions(world.worlds, world.asOthersSeeIt(), fort, taken);
    taken ? occupy(world, troop, fort) : turnHome(world, troop);
}

/// The attackers of the legion's own city are beaten off. One that it is just taking gets a further garrison.
void relieve(World& world, Troop& troop, Fort& fort) {
    if (fort.status == FALLING) {
        const auto besieger =
            std::ranges::find_if(world.worlds.neighbours | std::views::reverse,
                                 [&](const auto& each) { return areRivals(world.worlds, each.roleId, world.roleId); });
        Target attacker = soldier(world.worlds, *besieger);
        const bool won = duel(world, troop.party, fort, attacker);
        tellReport(world.worlds);
        if (!won) return turnHome(world, troop);
        calm(fort);
    }
    fort.garrisons.push_back(garrisonOf(world.asOthersSeeIt(), troop.id, wholeSeconds()));
    setTask(world, troop, TROOP_FIGHT_CITY, 0, 0, 0);
    tellFort(world.worlds, fort);
}

CityScoutRsp scout(const CityScoutReq& request, World& world) {
    const Fort& fort = found(citiesOf(world).at(request.pos));
    const CityMapInfo info = atPresent(fort, true);
    const UInt32 way = info.status == RISING ? info.hpMax - info.hpCur : info.hpCur;
    CityScoutRsp reply{.pos = request.pos,
                       .remainTime = info.hpSpeed == 0 ? 0 : 100 * way / info.hpSpeed,
                       .hpCur = info.hpCur,
                       .hpMax = info.hpMax,
                       .status = info.status};
    for (const FriendGarrison& garrison : fort.garrisons) {
        const Legion* legion = legionOf(world.worlds, garrison.id);
        reply.troopList.push_back({garrison.id, garrison.roleName, static_cast<UInt32>(garrison.headId),
                                   legion ? legion->id : 0, legion ? legion->name : ""});
    }
    return reply;
}

CityStateListRsp tellStates(const CityStateListReq&, World& world) {
    enum Shown : UInt16 { HOLDER, CONTESTED, SPARED };
    CityStateListRsp reply;
    for (const auto& [position, fort] : citiesOf(world).forts) {
        if (!fort.isCity()) continue;
        const Shown shown = fort.corpsId != 0 ? HOLDER : fort.status == PROTECTED ? SPARED : CONTESTED;
        reply.infoList.push_back({.cityId = static_cast<UInt32>(fort.id),
                                  .corpsId = fort.corpsId,
                                  .corpsName = fort.corpsName,
                                  .status = shown,
                                  .time2 = fort.time});
    }
    return reply;
}

GarrisonStateNotify wholeList(const Fort& fort) {
    constexpr Int16 WHOLE_CITY_LIST = 2;
    return {fort.garrisons, WHOLE_CITY_LIST, fort.pos};
}

void tellGarrisons(World& world, const Fort& fort) {
    if (const Legion* legion = legionWithId(world.worlds, fort.corpsId)) {
        for (World* fellow : accountsIn(world.worlds, *legion)) fellow->push(wholeList(fort));
    }
}

}  // namespace

const ChengShiCfg& Fort::row() const {
    return found(ovri::row<ChengShiCfg>(id));
}

const ZhanLingShiJianCfg& Fort::kind() const {
    return found(ovri::row<ZhanLingShiJianCfg>(row().leix));
}

bool Fort::isCity() const {
    return row().leix == ChengShiCfg::CENTRE;
}

bool Fort::isHeldBy(Int64 legionId) const {
    return legionId != 0 && corpsId == legionId && status != RISING;
}

/// The stronger a legion, the greater its city. In the war they hold several, of which some are protected or under
/// attack; in peace one each.
Cities::Cities(Worlds& worlds) : atWar(runOf(GreatEvent::CityWar).isOn()) {
    constexpr std::size_t ONE_FREE_IN = 4;
    std::vector<Legion*> legions = legionsByPower(worlds);
    std::erase_if(legions, [](const Legion* legion) { return legion->id == Legions::WELL_FILLED; });
    for (std::size_t number = 0; const ChengShiCfg& city : rows<ChengShiCfg>()) {
        if (city.leix != ChengShiCfg::CENTRE) continue;
        layOut(*this, city);
        const bool isFree = number % ONE_FREE_IN == ONE_FREE_IN - 1 || (!atWar && number >= legions.size());
        const Status status = !atWar ? QUIET : number % 3 == 2 ? FALLING : number % 3 == 1 ? PROTECTED : QUIET;
        giveCity(worlds, *this, city.id, isFree ? nullptr : legions[number % legions.size()], isFree ? QUIET : status);
        ++number;
    }
}

Fort* Cities::at(UInt32 position) {
    return findIn(forts, position);
}

std::vector<Fort*> Cities::heldBy(Int64 legionId) {
    std::vector<Fort*> held;
    for (auto& [position, fort] : forts) {
        if (fort.isCity() && fort.corpsId == legionId && legionId != 0) held.push_back(&fort);
    }
    return held;
}

/// A legion that has just been founded finds a town within reach that nobody defends.
Cities& vacateTown(Worlds& worlds, Cities& cities) {
    const Fort& town = found(cities.at(BY_THE_BASE));
    if (!isSpared(worlds, town)) giveCity(worlds, cities, town.id, nullptr, QUIET);
    return cities;
}

Cities& citiesOf(World& world) {
    auto& cities = world.worlds.shared<Cities>();
    for (auto& [position, fort] : cities.forts) {
        if (fort.corpsId != 0 && !legionWithId(world.worlds, fort.corpsId)) abandon(world.worlds, fort);
    }
    const Legion* legion = legionOf(world.worlds, world.roleId);
    if (legion && std::exchange(world.state<Estate>().legionId, legion->id) != legion->id) {
        if (legion->isYoung) return vacateTown(world.worlds, cities);
        const std::pair<UInt32, Status> estate[] = {{BY_THE_BASE, QUIET}, {EMBATTLED, FALLING}};
        for (const auto& [position, status] : estate) {
            if (!world.isVeteran || (status == FALLING && !cities.atWar)) continue;
            const Fort& city = found(cities.at(position));
            if (!isSpared(world.worlds, city)) giveCity(world.worlds, cities, city.id, legion, status);
        }
    }
    if (cities.reports.empty()) rememberBattles(world, cities);
    return cities;
}

std::vector<RankData> rankByMerit(Worlds& worlds) {
    std::vector<RankData> ranking;
    for (const Neighbour& player : worlds.players()) {
        const Int64* merit = findIn(worlds.shared<Cities>().merit, player.roleId);
        if (merit && *merit > 0) ranking.push_back({player.roleId, player.name, player.level, player.power, 0, *merit});
    }
    sortBy(ranking, descending(&RankData::value1));
    for (UInt32 rank = 0; RankData & place : ranking) place.rank = ++rank;
    return ranking;
}

void requireFitting(const AddTaskTroopReq& order, const Fort& fort, World& world) {
    const Legion* legion = legionOf(world.worlds, world.roleId);
    const auto& cities = citiesOf(world);
    if (order.type == TROOP_GUARD) return require(legion && fort.corpsId == legion->id, NOT_OURS);
    require(order.type == TROOP_CITY && atPresent(fort, cities.atWar).isAct != NOT_YET, Refusal::LOCKED);
    require(!cities.atWar || legion, Refusal::CONDITION_UNMET);
    require(fort.status != PROTECTED, UNDER_PROTECTION);
    require(cities.atWar || fort.corpsId != 0, Refusal::CONDITION_UNMET);
    const bool isContested = fort.status == FALLING || fort.status == RISING;
    require(!legion || fort.corpsId != legion->id || isContested, Refusal::CONDITION_UNMET);
}

void expectGarrison(World& world, const Troop& troop) {
    Fort* fort = citiesOf(world).at(troop.targetPos);
    if (!fort) return;
    fort->garrisons.push_back(garrisonOf(world.asOthersSeeIt(), troop.id, wholeSeconds() + troop.way));
    tellGarrisons(world, *fort);
}

void reachCity(World& world, Troop& troop, const Target& city) {
    auto& cities = citiesOf(world);
    Fort& fort = found(cities.at(troop.targetPos));
    const Legion* legion = legionOf(world.worlds, world.roleId);
    const bool isOwn = legion && fort.corpsId == legion->id;
    if (troop.type == TROOP_GUARD) {
        const auto isHis = [&](const auto& each) { return each.id == world.roleId && each.troopId == troop.id; };
        const auto entry = std::ranges::find_if(fort.garrisons, isHis);
        if (!isOwn || entry == fort.garrisons.end()) return turnHome(world, troop);
        entry->arrivalTime = wholeSeconds() - 1;
        noteActivity(ownLegion(world), HuoYueDuHuoDeCfg::GARRISON);
        setTask(world, troop, TROOP_GUARDING, 0, 0, 0);
        return tellGarrisons(world, fort);
    }
    const bool isTooLate = cities.atWar ? !legion : troop.time < cities.peaceSince;
    if (fort.status == PROTECTED || isTooLate) return turnHome(world, troop);
    if (cities.atWar) return isOwn ? relieve(world, troop, fort) : storm(world, troop, city, fort);
    troop.loot = raid(world, troop.party, city).loot;
    turnHome(world, troop);
}

void leaveCity(World& world, const Troop& troop) {
    Fort* fort = citiesOf(world).at(troop.targetPos);
    if (!fort) return;
    std::erase_if(fort->garrisons,
                  [&](const auto& each) { return each.id == world.roleId && each.troopId == troop.id; });
    tellGarrisons(world, *fort);
    if (fort->status != RISING || !fort->garrisons.empty()) return;
    abandon(world.worlds, *fort);
}

void leaveCities(World& world) {
    for (Troop& troop : troopsAway(world)) {
        if (!citiesOf(world).at(troop.targetPos)) continue;
        leaveCity(world, troop);
        if (canBeRecalled(troop)) turnHome(world, troop);
    }
}

std::vector<FriendGarrison> cityGarrisons(World& world, UInt32 position) {
    const Fort& fort = found(citiesOf(world).at(position));
    require(fort.corpsId == ownLegion(world).id);
    return fort.garrisons;
}

/// One that shall defend goes to the head of the line.
GarrisonStateNotify orderGarrison(World& world, const SetGarrisonStateReq& request) {
    Fort& fort = found(citiesOf(world).at(request.pos));
    require(fort.corpsId == ownLegion(world, CORPS_POS_2).id);
    const auto chosen = std::ranges::find(fort.garrisons, request.id, &FriendGarrison::id);
    require(chosen != fort.garrisons.end());
    chosen->state = static_cast<Int16>(request.state);
    if (request.state == 1) std::rotate(fort.garrisons.begin(), chosen, chosen + 1);
    return wholeList(fort);
}

GarrisonStateNotify sendGarrisonHome(World& world, const RepatriateGarrisonReq& request) {
    Fort& fort = found(citiesOf(world).at(request.pos));
    require(fort.corpsId == ownLegion(world, CORPS_POS_2).id);
    const auto chosen = std::ranges::find(fort.garrisons, request.id, &FriendGarrison::id);
    require(chosen != fort.garrisons.end());
    const FriendGarrison garrison = *chosen;
    fort.garrisons.erase(chosen);
    sendHome(world.worlds, garrison);
    return wholeList(fort);
}

void serveCities(Worlds& worlds) {
    addActivity(worlds, {.id = ACTIVITY_CITYWAR_ID,
                         .begin = [](Activity& war, World& world) { war.runs = world.worlds.shared<Cities>().atWar; }});
    worlds.onLogin([](World& world) {
        if (std::exchange(world.worlds.shared<Cities>().hasClock, true)) return;
        keepHours(world);
        wageWar(world);
    });
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind != Deed::Kind::ReachMap) return;
        citiesOf(world);
        world.push(allForts(world.worlds));
    });
    worlds.answer<CityScoutReq>(scout);
    worlds.answer<CityStateListReq>(tellStates);
    worlds.answer<CityReportReq>([](auto&, World& world) { return CityReportRsp{citiesOf(world).reports}; });
    // 1 starts the war, 0 ends it.
    worlds.onCue<Int64>("cityWar", [](Int64 runs, World& world) { setWar(world, runs != 0); });
}

}  // namespace ovri
