#pragma once

#include <unordered_set>

#include "ovri/data/Spot.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

struct HangMuzuobiaoCfg;
struct MainZhuangShiWuCfg;
struct MoXingCfg;
struct NanMinCfg;
struct WuQizuobiaoCfg;
struct ZhuChengDongTaiCfg;

struct WorldState {
    int lastPos = 0;
    bool locked = false;
    bool mapPreloaded = false;
    bool resourcePreloaded = false;

    std::unordered_set<int> occupied;  // position numbers
    std::vector<TaskTroopInfo> troops;
    std::vector<FriendGarrison> garrisons;  // in the player's base
    std::vector<InvitePlayerInfo> invitations;
    std::vector<AtkAlarmInfo> alarms;
    std::vector<UInt32> refugees;
};

/// The hub of the world map: where the player looks, and the tables that the scenes are made from.
class WorldManager : public Manager<WorldState> {
public:
    const ChangJingCfg* getSceneCfg(SceneId id) const;
    const MoXingCfg* getAvatarCfg(Int64 modelId) const;
    const WuQizuobiaoCfg* getWeaponPosById(Int64 weaponId) const;
    const HangMuzuobiaoCfg* getShipPosByIndex(int berth) const;
    std::span<const MainZhuangShiWuCfg> getDecorateCfg() const;
    const NanMinCfg* getNanMinById(Int64 refugeeId) const;
    const ZhuChengDongTaiCfg* getMoveCfg(Int64 groupId) const;

    /// The position number of the player's base.
    int getSelfPos() const;
    /// The position number at which the world map opens.
    int getLastPos() const { return _state.lastPos; }
    void setLastPos(int position) { _state.lastPos = position; }
    /// Goes to a scene. From one map to another only the view travels, and without a tile nothing does.
    void changeScene(SceneId id, std::optional<Tile> tile = {});

    /// The tutorial holds the camera: drags do nothing.
    void lockMap(bool locked) { _state.locked = locked; }
    bool isLock() const { return _state.locked; }

    /// Loads the tiles of the home base ahead, a row at a time. These two work once.
    void preLoadMap();
    void preLoadResource();

    // Steps of the initial load
    /// Notes the tiles on which nothing can stand: the edge of the world, and the ground of the world boss.
    void initZuoBiaoCfg();
    void reqTaskTroop();
    /// Of the player's base, or with type 1 of the city at `pos`.
    void reqGarrisonInfo(Int16 gType = 0, UInt32 pos = 0);
    void reqTeamInviteInfo();
    void reqAlarmInfo();
    void reqRefugeeList();

    bool isOccupied(int position) const { return _state.occupied.contains(position); }
    const std::vector<TaskTroopInfo>& troops() const { return _state.troops; }
    const std::vector<FriendGarrison>& garrisons() const { return _state.garrisons; }
    const std::vector<InvitePlayerInfo>& invitations() const { return _state.invitations; }
    const std::vector<AtkAlarmInfo>& alarms() const { return _state.alarms; }
    const std::vector<UInt32>& refugees() const { return _state.refugees; }

private:
    void registerAll() override;
    void toViewPlayers(const std::optional<Spot>& focus);
};

}  // namespace ovri
