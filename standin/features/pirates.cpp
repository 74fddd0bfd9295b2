/*
 * Runs the sieges of pirate strongholds, whose state is shared by all Worlds. `hpCur` counts the
 * damage upwards, from 0 for a whole stronghold to `hpMax` for a fallen one. A troop that wins in
 * besiege stays, and recountSiege settles the damage so far, adds up the new speed and sets a
 * timer in the World of each besieger. The first timer to fire calls fall, which cancels the
 * others, hands out loot and sends the troops home. Ten minutes later the stronghold is whole
 * again.
 */
#include "standin/features/pirates.h"

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/worldMap.h"
#include "standin/features/features.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

constexpr UInt32 HP_A_LEVEL = 12'000;
// Each attacker adds `hpMax` / 120 a second. Level 10 has 120,000 points, so one alone does 1,000
// a second and needs 120 seconds; two need 60.
constexpr UInt32 SIEGE_SECONDS = 120, REBUILDING_SECONDS = 600;  // the siege of a single troop
constexpr Int16 AT_PEACE = 0, BESIEGED = 1, DESTROYED = 3;
constexpr int RICH_HOURS[] = {10, 12, 15, 19};  // the war centre counts down to them

struct Stronghold : PirateInfo {
    UInt32 time = 0;  // of `hpCur`

    // Carries the damage on from `time` to now: 30,000 at a speed of 1,000 is 50,000 after 20
    // seconds. The product is taken in 64 bits so that a long gap can't wrap before the cap
    // applies. While `hpSpeed` is 0, `time` doesn't matter.
    PirateInfo atPresent() const {
        PirateInfo info = *this;
        info.hpCur = static_cast<UInt32>(std::min<UInt64>(hpCur + UInt64{hpSpeed} * (wholeSeconds() - time), hpMax));
        return info;
    }
};

/// Those that anybody has touched.
struct Strongholds {
    explicit Strongholds(Worlds&) {}

    // Nothing here erases an entry, and a map's elements keep their place, so references from
    // strongholdAt stay good; the rebuilding timer in fall relies on that.
    std::map<UInt32, Stronghold> byPosition;
};

// Asking is enough to create an entry; an existing one is left as it is. The position has to hold
// pirates.
Stronghold& strongholdAt(Worlds& worlds, UInt32 position) {
    const Stronghold whole{{.pos = position, .hpMax = found(objectAt(position).pirate).lvl * HP_A_LEVEL}};
    return worlds.shared<Strongholds>().byPosition.try_emplace(position, whole).first->second;
}

MapPirateInfoNotify allStrongholds(Worlds& worlds) {
    MapPirateInfoNotify news;
    for (const auto& [position, each] : worlds.shared<Strongholds>().byPosition)
        news.pirateList.push_back(each.atPresent());
    return news;
}

void forEachBesieger(Worlds& worlds, UInt32 position, const std::function<void(World&, Troop&)>& visit) {
    for (World* world : worlds.all()) {
        for (Troop& troop : troopsAway(*world)) {
            if (troop.targetPos == position && isFightingPirate(troop)) visit(*world, troop);
        }
    }
}

/// In percent of what one alone would get.
Int64 teamRate(const Troop& troop) {
    const auto rates = rows<RenShuXiuZhengCfg>();
    return rates[std::min(troop.corpsMembers.size(), rates.size() - 1)].name;
}

/// Resources of every kind, and crates or a treasure; the greater strongholds also hold skill books, and the greatest
/// scrap for weapon parts. In some hours there is twice as much.
IdAmounts incomeOf(World& world, const Troop& troop) {
    constexpr IdAmount CRATES{24000090, 3}, TREASURE{24000096, 1};
    constexpr Int64 EACH_A_LEVEL = 3000, BOOK = 24000001, SCRAP = 21600001, BOOKS_ABOVE = 10, SCRAP_ABOVE = 20;
    const bool isRich = std::ranges::count(RICH_HOURS, Date::at(now()).hour) > 0;
    // At level 11 and a rate of 100 this is 11, which makes 11 / 5 = 2 books, no scrap and 33,000
    // of each resource, before any doubling. Level 10 brings no books; a kind not earned stays in
    // the list with amount 0.
    const Int64 worth = troop.targetLv * teamRate(troop) / 100;
    IdAmounts income{{BOOK, troop.targetLv > BOOKS_ABOVE ? worth / 5 : 0},
                     {SCRAP, troop.targetLv > SCRAP_ABOVE ? worth * 10 : 0}};
    income.push_back(world.random(1, 100) <= troop.targetLv ? TREASURE : CRATES);
    // Relies on the ids of the resources being consecutive.
    for (Int64 id = GameDef::ITEM_GEM; id <= GameDef::ITEM_SILICON; ++id) income.push_back({id, EACH_A_LEVEL * worth});
    for (auto& [id, amount] : income) amount *= isRich ? 2 : 1;
    return income;
}

void fall(World& conqueror, UInt32 position) {
    Worlds& worlds = conqueror.worlds;
    Stronghold& stronghold = strongholdAt(worlds, position);
    stronghold = {{.pos = position, .status = DESTROYED, .hpMax = stronghold.hpMax, .hpCur = stronghold.hpMax}};
    // Every besieging World has its own timer for this fall, so all are cancelled and it happens
    // once. The loot is set before the troop starts for home.
    forEachBesieger(worlds, position, [position](World& world, Troop& troop) {
        world.cancel(join("siege", position));
        if (troop.takesIncome) troop.loot = incomeOf(world, troop);
        turnHome(world, troop);
    });
    tellWatchers(worlds, allStrongholds(worlds));
    conqueror.after(join("rebuilding", position), REBUILDING_SECONDS, [&worlds, &stronghold] {
        stronghold.status = AT_PEACE;
        stronghold.hpCur = 0;
        tellWatchers(worlds, allStrongholds(worlds));
    });
}

MapPirateWarSituationRsp tellSituation(const MapPirateWarSituationReq& request, World& world) {
    constexpr UInt32 VOLLEY_SECONDS = 15;
    const HaiDaoCfg& pirate = found(objectAt(request.pos).pirate);
    // The wait runs from 15 down to 1 and is never 0: on the stroke of a volley it is the full 15.
    MapPirateWarSituationRsp reply{.pirateInfo = strongholdAt(world.worlds, request.pos).atPresent(),
                                   .waitTime = VOLLEY_SECONDS - wholeSeconds() % VOLLEY_SECONDS};
    if (reply.pirateInfo.status != DESTROYED) {
        reply.defTroopList.push_back({.playerName = pirate.name,
                                      .pos = request.pos,
                                      .lv = static_cast<UInt16>(pirate.lvl),
                                      .playerId = pirate.id,
                                      .type = MAP_PIRATE});
    }
    for (const PirateAttakerInfo& attacker : reply.pirateInfo.attackerInfoList)
        reply.atkTroopList.push_back(baseOf(world.worlds, *world.worlds.player(attacker.playerId)));
    return reply;
}

}  // namespace

// At a ruin there is no fight: raid isn't called, and a troop that takes income brings home a
// single ITEM_PIRATE.
void besiege(World& world, Troop& troop, const Target& stronghold) {
    const bool stands = strongholdAt(world.worlds, troop.targetPos).status != DESTROYED;
    if (!stands && troop.takesIncome) troop.loot = {{GameDef::ITEM_PIRATE, 1}};
    if (!stands || !raid(world, troop.party, stronghold).won) return turnHome(world, troop);
    troop.type = GameDef::TROOP_FIGHT;
    recountSiege(world.worlds, troop.targetPos);
}

void recountSiege(Worlds& worlds, UInt32 position) {
    if (!objectAt(position).pirate) return;
    Stronghold& stronghold = strongholdAt(worlds, position);
    // Settles the damage at the old speed and dates it now, then starts with no attackers and no
    // speed. If nobody is left to add any, the damage stays as it is.
    stronghold = {{.pos = position, .hpMax = stronghold.hpMax, .hpCur = stronghold.atPresent().hpCur}, wholeSeconds()};
    // Goes through all Worlds, since one whose troop has left still has its timer.
    for (World* world : worlds.all()) world->cancel(join("siege", position));

    const auto addAttacker = [&](const Party& party, Int64 troopId) {
        stronghold.status = BESIEGED;
        stronghold.hpSpeed += stronghold.hpMax / SIEGE_SECONDS;
        stronghold.attackerInfoList.push_back(
            {party.army.carrier.level, party.id, troopId, party.army.stacks, party.position});
    };
    forEachBesieger(worlds, position, [&](World&, Troop& troop) {
        addAttacker(troop.party, troop.id);
        for (const RoleInfo& ally : troop.corpsMembers) {
            if (const auto player = worlds.player(ally.roleId)) addAttacker(partyOf(worlds, *player), position);
        }
    });
    // A second round, because the time left depends on the speed of all together. At level 10, a
    // lone troop has done 60,000 after 60 seconds; when another joins, the speed is 2,000 and the
    // rest takes 30 seconds.
    forEachBesieger(worlds, position, [&](World& world, Troop& troop) {
        setTask(world, troop, GameDef::TROOP_FIGHT, stronghold.hpMax, stronghold.hpCur, stronghold.hpSpeed);
        world.after(join("siege", position), troop.progress().secondsLeft(),
                    [&world, position] { fall(world, position); });
    });
    tellWatchers(worlds, allStrongholds(worlds));
}

void servePirates(Worlds& worlds) {
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind != Deed::Kind::ReachMap) return;
        // Strongholds without an entry are not mentioned, and with no entries at all no message
        // goes out.
        if (const auto news = allStrongholds(world.worlds); !news.pirateList.empty()) world.push(news);
    });
    worlds.answer<MapPirateWarSituationReq>(tellSituation);
    worlds.answer<PiratePanelCloseReq>([](auto&, World&) {});
    worlds.answer<PirateProfitStateReq>([](const PirateProfitStateReq& request, World& world) {
        return PirateProfitStateRsp{request.pos, strongholdAt(world.worlds, request.pos).status == DESTROYED};
    });
}

}  // namespace ovri
