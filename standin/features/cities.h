#pragma once

#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/Map.h"
#include "standin/features/raids.h"
#include "standin/features/troopTasks.h"

// The cities of the world map, which all accounts share, and the war for them.

namespace ovri {

struct ChengShiCfg;
struct ZhanLingShiJianCfg;
struct Legion;

/// A city, or one of its strongholds. The first garrison in the list defends it first.
struct Fort : CityMapInfo {
    Int64 id = 0;
    UInt32 time = 0;  // of `hpCur`, and since when the legion has it
    std::vector<FriendGarrison> garrisons;

    const ChengShiCfg& row() const;
    const ZhanLingShiJianCfg& kind() const;
    bool isCity() const;
    /// Not while that legion is still taking it.
    bool isHeldBy(Int64 legionId) const;
};

/// `worlds.shared<Cities>()`
struct Cities {
    explicit Cities(Worlds& worlds);

    bool atWar = false;
    UInt32 peaceSince = 0;          // whoever set out for the war before then comes too late
    bool hasClock = false;          // some account's time begins and ends the war
    std::map<UInt32, Fort> forts;   // by position
    std::map<Int64, Int64> merit;   // in this war, or else in the last, by player
    std::vector<String> champions;  // of the last war, the first three by merit
    std::vector<CityReport> reports;

    /// Empty where no city stands.
    Fort* at(UInt32 position);
    /// Without strongholds.
    std::vector<Fort*> heldBy(Int64 legionId);
};

/// The cities as they are for that account. The legion that a veteran joins has some from the first look on, unless
/// that of another account has them.
Cities& citiesOf(World& world);
/// All who have earned merit.
std::vector<RankData> rankByMerit(Worlds& worlds);

// What a troop does there

/// Refuses an order that the state of the war forbids.
void requireFitting(const AddTaskTroopReq& order, const Fort& fort, World& world);
/// Announces a troop that is on its way to guard a city of its legion.
void expectGarrison(World& world, const Troop& troop);
/// It guards its legion's city, fights for another in the war, or plunders it between the wars.
void reachCity(World& world, Troop& troop, const Target& city);
/// Its owner has called it back.
void leaveCity(World& world, const Troop& troop);
/// All that the account has there come home, since it is no longer in their legion.
void leaveCities(World& world);

// The garrisons of the city on that tile, as their messages want them
std::vector<FriendGarrison> cityGarrisons(World& world, UInt32 position);
GarrisonStateNotify orderGarrison(World& world, const SetGarrisonStateReq& request);
GarrisonStateNotify sendGarrisonHome(World& world, const RepatriateGarrisonReq& request);

/// Their rows.
std::vector<Int64> officesHeldBy(World& world);
/// From 1, the president's, to 5.
bool holdsOffice(World& world, int level);

/// Whether the account can collect its share of what the cities yield.
bool dividendWaits(World& world);

}  // namespace ovri
