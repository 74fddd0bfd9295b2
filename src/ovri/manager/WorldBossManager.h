#pragma once

#include "ovri/data/BossTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/net/Proto/SocialRecords.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct WorldBossState {
    Formation formation;
    std::map<UInt32, RankData> topThree;  // by rank, as far as they were told
    Int64 rank = 0;                       // 0 none
    Int64 hurt = 0;
    bool autoFight = false;
    TimeLeft wait;
    std::optional<Int64> battleId;
    std::map<Int64, Int32> tactics;  // their levels
    std::optional<std::vector<RankData>> ranking;
};

/// The world boss: how the attacks on it go, with what army and what tactics, and who has dealt most damage. What
/// stands on the map is told to that alone.
class WorldBossManager : public Manager<WorldBossState> {
public:
    void reqWorldBossInfoReq();
    void reqWorldBossAutoFightReq(bool on);
    /// Ends the player's march or wait, for gold.
    void reqWorldBossAccReq();
    void reqWorldBossFightReq();
    void reqWorldBossTechInfoReq();
    void reqWorldBossTechLvReq(Int32 tactic);
    void reqWorldBossRankReq();
    void reqWorldBossFormationReq();
    void reqWorldBossFormationSetReq(const WeaponFormation& formation);
    /// The window has closed.
    void reqWorldBossCloseModReq();

    /// Empty until the server has sent it.
    const Formation& getFormationInfo() const { return _state.formation; }
    /// Empty where nobody is known.
    const RankData* getTopThreeInfo(UInt32 rank) const;
    Int64 getMyRank() const { return _state.rank; }
    Int64 getMyHurt() const { return _state.hurt; }
    bool getAutoStatus() const { return _state.autoFight; }
    /// Until the player can attack again.
    const TimeLeft& getLeftTime() const { return _state.wait; }
    /// The player's last battle.
    std::optional<Int64> getWarId() const { return _state.battleId; }
    /// By damage. Empty until the server has sent it.
    const std::optional<std::vector<RankData>>& getBossRankList() const { return _state.ranking; }

    /// The tactics, by their numbers.
    std::vector<Int32> tactics() const;
    int levelOf(Int32 tactic) const;
    const BossZhanShuCfg* getBossTechCfg(Int64 key) const { return row<BossZhanShuCfg>(key); }

    /// To the world map beside the boss, with its window open.
    void gotoWorldBoss();

private:
    void registerAll() override;
    void hearFights();
    void hearTactics();
    void onActivity(UInt16 status);
    void rank(const std::vector<RankData>& places);
};

}  // namespace ovri
