#pragma once

#include <map>
#include <set>

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/WorldRecords.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/util/SeaWarUtil.h"
#include "ovri/world/effect/Assault.h"
#include "ovri/world/effect/SeaWarEvents.h"

namespace ovri {

class BombContainer;
class SeaWarMovie;

struct SeaWarState {
    std::map<MarchKey, Ref<SeaWarMovie>> movies;
    std::map<int, Ref<BombContainer>> bombs;  // by target
    std::set<MarchKey> pirateAttackers;       // as last told
};

/// Decides where the world map shows a battle: in the last seconds of a march, at pirates under attack, and around the
/// world boss. Each attacker gets one of the four sides of his target, and each target a layer for what falls on it.
class SeaWarEffectManager : public Manager<SeaWarState> {
public:
    // The map screen calls these when it opens and closes.
    void start();
    void stop();
    /// Begins the battles of the marches that are due, and sets their countdowns. It runs once a second.
    void checkXingJun();

    SeaWarMovie* getMovie(Int64 playerId, Int64 teamId) const;
    /// Empty if nothing stands on the target, or all its sides are taken. It replaces the attacker's earlier battle.
    SeaWarMovie* addEffect(const Assault& assault);
    /// Ends that battle, if there is one, with its land army.
    void removeEffect(Int64 playerId, Int64 teamId);
    bool hasEmpty(int pos) const { return !freeSides(pos).empty(); }

private:
    void registerAll() override;
    void tearDown() override { stop(); }

    std::vector<SeaWarUtil::Side> freeSides(int pos) const;
    std::optional<SeaWarUtil::Side> chooseSide(const Assault& assault) const;
    SeaWarMovie* ensureBattle(const Assault& assault, std::span<const WeaponUnit> units);
    void showPirateAttackers(std::span<const PirateInfo> pirates);
    void assaultBoss(const BossAssault& assault);
    void checkWorldBoss();
    BombContainer* findBombs(int pos) const;
    BombContainer& bombsAt(int pos);
};

}  // namespace ovri
