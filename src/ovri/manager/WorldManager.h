#pragma once

#include <unordered_set>

#include "ovri/core/PendingRequest.h"
#include "ovri/data/Spot.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/util/TimeLeft.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

struct HangMuzuobiaoCfg;
struct KuangDianCfg;
struct MainZhuangShiWuCfg;
struct MapMineData;
struct MoXingCfg;
struct NanMinCfg;
struct WanJiaJiDiCfg;
struct WuQizuobiaoCfg;
struct ZhenchaXiaohaoCfg;
struct ZhuChengDongTaiCfg;

/// An enemy troop that is marching on the player.
struct Alarm : AtkAlarmInfo {
    double receiveTime = 0;  // on the device's clock

    TimeLeft left() const { return TimeLeft::from(timeLeft, receiveTime); }
};

/// The `state` of a garrison.
enum GarrisonState : Int16 { GARRISON_STANDING_BY, GARRISON_DEFENDING, GARRISON_GONE };

struct WorldState {
    int lastPos = 0;
    bool locked = false;
    bool mapPreloaded = false;
    bool resourcePreloaded = false;

    std::unordered_set<int> occupied;  // position numbers
    std::unordered_set<int> ownMines;  // where the player's troops gather, as last seen
    KeyedStore<TaskTroopInfo, &TaskTroopInfo::id> troops;
    std::unordered_set<Int64> announcedGatherings;              // troop ids
    KeyedStore<FriendGarrison, &FriendGarrison::id> garrisons;  // in the player's base
    std::vector<InvitePlayerInfo> invitations;
    std::vector<Alarm> alarms;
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
    const WanJiaJiDiCfg* getJiDiAvatarCfg(int prosperityLevel) const;

    /// The id of what the map has at that position; 0 for nothing.
    Int64 getKuangIdByPos(int position) const;
    /// The mine at that position, if there is one.
    const KuangDianCfg* getPosInfo(int position) const;
    /// The position of the first mine of these levels, on square rings with a radius below `maxLayer`.
    std::optional<int> getKuangDianNearBy(int position, int lv, int maxLv, int maxLayer = 10) const;

    /// The position number of the player's base.
    int getSelfPos() const;
    /// The position number at which the world map opens.
    int getLastPos() const { return _state.lastPos; }
    void setLastPos(int position) { _state.lastPos = position; }
    /// Goes to a scene. From one map to another only the view travels, and without a tile nothing does.
    void changeScene(SceneId id, std::optional<Tile> tile = {});

    enum class Relocation : UInt16 { Gold, Item };
    void reqBaseRelocate(int position, Relocation useType);
    void reqPlayerDetail(Int64 playerId);
    const ZhenchaXiaohaoCfg* getDetectCostCfg(int level) const;
    /// Whether one of the player's troops is on its way to the pirates there, or fights them.
    bool isAttackingPirate(int position) const;
    bool isMyMine(int position) const { return _state.ownMines.contains(position); }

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

    // These change nothing until the server has answered.
    void reqSetGarrisonState(Int64 id, GarrisonState state, Int16 gType = 0, UInt32 pos = 0);
    void reqRepatriateGarrison(Int64 id, Int16 gType = 0, UInt32 pos = 0);
    void reqRefugeeReward(UInt32 id);
    void reqTaskTroopDetail(Int64 id);
    void reqSpeedUpTroop(Int64 id);
    void reqReturnTroop(Int64 id);

    /// What a team of that size gains from a pirate, in percent.
    int getPirateRate(int members) const;

    /// From now on a beginner is told, once for each, of the troops that have gathered their load.
    void autoCheckHasGatherComplete();

    bool isOccupied(int position) const { return _state.occupied.contains(position); }
    const std::vector<TaskTroopInfo>& getTaskTroopList() const { return _state.troops.all(); }
    const TaskTroopInfo* getTaskTroop(Int64 id) const { return _state.troops.find(id); }
    const std::vector<FriendGarrison>& getGarrisonList() const { return _state.garrisons.all(); }
    Int64 getTaskTroopSize() const { return std::ssize(getTaskTroopList()); }
    const std::vector<InvitePlayerInfo>& invitations() const { return _state.invitations; }
    /// In the order of their arrival. One whose time is up stays until the server withdraws it.
    const std::vector<Alarm>& getAlarmList() const { return _state.alarms; }
    const std::vector<UInt32>& getNanMingList() const { return _state.refugees; }

private:
    void registerAll() override;
    void applyAlarm(const AtkAlarmInfo& alarm);
    void addRefugees(std::span<const UInt32> ids);
    void noteMines(std::span<const MapMineData> mines);
    void toViewPlayers(const std::optional<Spot>& focus);

    PendingRequest _troopDetail, _troopOrder;
};

}  // namespace ovri
