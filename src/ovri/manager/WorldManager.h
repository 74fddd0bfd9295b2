#pragma once

#include <map>
#include <unordered_set>

#include "ovri/data/worldMap.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/WorldRecords.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

struct HangMuzuobiaoCfg;
struct MainZhuangShiWuCfg;
struct MoXingCfg;
struct NanMinCfg;
struct WorldBossTroop;
struct WuQizuobiaoCfg;
struct ZhenchaXiaohaoCfg;
struct ZhuChengDongTaiCfg;

struct WorldState {
    int lastPos = 0;
    bool locked = false;
    bool mapPreloaded = false;
    bool resourcePreloaded = false;
    std::map<int, XSCaiwanjiaCfg> noviceBases;  // copies, since the tutorial writes into them

    // By position
    std::map<int, MapViewData> viewPlayers;
    std::map<int, MapMineData> mines;
    std::map<int, CityMapInfo> cities;
    std::vector<FriendsInfo> nearList;

    std::map<MarchKey, WorldMarch> marches;
    KeyedStore<TaskTroopInfo, &TaskTroopInfo::id> troops;
    std::unordered_set<Int64> announcedGatherings;  // troop ids

    std::optional<std::vector<WorldMarch>> bossMarches;
    std::map<Int64, WorldMarch> drawnBossMarches;
    std::optional<int> bossActState;

    std::vector<Alarm> alarms;
    KeyedStore<FriendGarrison, &FriendGarrison::id> garrisons;  // in the player's base
    std::vector<FriendGarrison> cityGarrisons;
    UInt32 garrisonedCity = 0;  // the position of the city where they are
    std::vector<UInt32> refugees;

    std::vector<InvitePlayerInfo> invitations;
};

/// The hub of the world map: its tables, what the server shows around the place where the player looks, all marches,
/// and what comes to the player's base. A position is x times 1000 plus y.
class WorldManager : public Manager<WorldState> {
public:
    // Tables and scenes: WorldManager.cpp

    const ChangJingCfg* getSceneCfg(SceneId id) const;
    const MoXingCfg* getAvatarCfg(Int64 modelId) const;
    const WanJiaJiDiCfg* getJiDiAvatarCfg(int prosperityLevel) const;
    const KuangDianCfg* getKuangDianById(Int64 id) const;
    const ChengShiCfg* getCityCfg(Int64 cityId) const;
    const HaiDaoCfg* getHaiDaoById(Int64 id) const;
    const ZhuangShiWuCfg* getWildDecorateById(Int64 id) const;
    const ZhenchaXiaohaoCfg* getDetectCostCfg(int level) const;
    const WuQizuobiaoCfg* getWeaponPosById(Int64 weaponId) const;
    const HangMuzuobiaoCfg* getShipPosByIndex(int berth) const;
    std::span<const MainZhuangShiWuCfg> getDecorateCfg() const;
    const NanMinCfg* getNanMinById(Int64 refugeeId) const;
    const ZhuChengDongTaiCfg* getMoveCfg(Int64 groupId) const;

    /// Reads the position table, so that the first look at the map need not wait for it.
    void initZuoBiaoCfg();
    enum class MapLayer { Decorations = 1, Objects };
    /// 0 for nothing.
    Int64 getKuangIdByPos(int position, MapLayer layer = MapLayer::Objects) const;
    PosInfo getPosInfo(int position) const { return objectAt(position); }
    /// The decoration that begins on that tile.
    const ZhuangShiWuCfg* getWildDecorateInfo(int position) const;
    /// The base on that tile of the novice map. What is written into it holds until the next login.
    XSCaiwanjiaCfg* getXSCPosInfo(int position);
    /// By an object of the table, a base in view or an island.
    bool isPosOccupied(int position) const;
    bool isLand(int position) const { return getLandBelongs(position).has_value(); }
    /// The position at which the land surface under that tile begins.
    std::optional<int> getLandBelongs(int position) const { return landUnder(position); }
    bool isBossOccupied(int position) const { return isBossGround(position); }
    /// The position of the first mine of these levels, on square rings with a radius below `maxLayer`.
    std::optional<int> getKuangDianNearBy(int position, int lv, int maxLv, int maxLayer = 10) const;

    /// Goes to a scene. From one map to another only the view travels, and without a place nothing does. The place is
    /// a tile of a map, or scene pixels at home. With `moveTime` the camera pans there, if it is in that scene.
    void changeScene(SceneId id, std::optional<Tile> place = {}, std::optional<double> moveTime = {});
    /// The tutorial holds the camera: drags do nothing.
    void lockMap(bool locked) { _state.locked = locked; }
    bool isLock() const { return _state.locked; }
    /// Loads the tiles of the home base ahead, a row at a time. These two work once.
    void preLoadMap();
    void preLoadResource();

    // The view: WorldManagerView.cpp

    /// Asking for this position tells the server that nobody looks at the map.
    static constexpr int NOWHERE = 999999;

    void reqMapViewPlayer(int position);
    void reqPlayerDetail(Int64 playerId);
    /// Around the last viewed position, unless one is given.
    void reqSearchMap(std::optional<int> position = {});
    /// Puts the camera of the map on show over a tile, and has all loaded that lies there.
    void jumpToTile(Tile tile);

    /// Bases and pirates, by position.
    const std::map<int, MapViewData>& getViewPlayers() const { return _state.viewPlayers; }
    const MapViewData* getViewPlayer(int position) const;
    // These two tell the last that was heard, wherever the view is now.
    const MapMineData* getMineData(int position) const;
    const CityMapInfo* getCityInfoByPos(int position) const;
    bool isMyMine(int position) const;
    const std::vector<FriendsInfo>& getNearList() const { return _state.nearList; }
    /// Of the player's base.
    int getSelfPos() const;
    /// Where the world map opens.
    int getLastPos() const { return _state.lastPos; }
    void setLastPos(int position) { _state.lastPos = position; }

    // Marches, and the player's own troops: WorldManagerMarches.cpp

    enum class Marches { All, Changed };
    /// Notes their time of receipt. Those that end by it are told with DELETE_XING_JUN.
    void setWorldXingJun(std::vector<WorldMarch> marches, Marches listed);
    /// The same for marches that only this client knows; they are drawn at once.
    void stageMarches(const std::vector<WorldMarch>& marches);
    /// Without an event.
    void clearAllXingJun() { _state.marches.clear(); }
    const std::map<MarchKey, WorldMarch>& getWorldXingJun() const { return _state.marches; }

    void reqTaskTroop();
    void reqTaskTroopDetail(Int64 id);
    void reqSpeedUpTroop(Int64 id);
    void reqReturnTroop(Int64 id);
    const std::vector<TaskTroopInfo>& getTaskTroopList() const { return _state.troops.all(); }
    const TaskTroopInfo* getTaskTroop(Int64 id) const { return _state.troops.find(id); }
    Int64 getTaskTroopSize() const { return std::ssize(getTaskTroopList()); }
    /// A troop that has gathered its load, and of which the player has not been told.
    std::optional<Int64> hasGatherComplete() const;
    /// From now on a beginner is told of each such troop.
    void autoCheckHasGatherComplete();

    // The marches to the world boss: WorldManagerBoss.cpp

    static constexpr std::size_t BOSS_LINE_COUNT = 20;
    static constexpr int BOSS_FIGHT_OPEN = 2;

    void reqWorldBossTroop();
    /// The shortest first; empty until the server has listed them.
    const std::optional<std::vector<WorldMarch>>& getWorldBossXingJun() const { return _state.bossMarches; }
    /// Those that are drawn, by player: the player's own, and the shortest.
    const std::map<Int64, WorldMarch>& getUsedWorldBossXingJun() const { return _state.drawnBossMarches; }
    std::optional<int> getBossActState() const { return _state.bossActState; }

    // What comes to the base, and its move: WorldManagerBase.cpp. No request changes anything before its answer.

    void reqAlarmInfo();
    /// In the order of their arrival. One whose time is up stays until the server withdraws it.
    const std::vector<Alarm>& getAlarmList() const { return _state.alarms; }

    /// `pos` is that of a city.
    void reqGarrisonInfo(GarrisonPlace gType = GARRISON_IN_BASE, UInt32 pos = 0);
    void reqSetGarrisonState(Int64 id, GarrisonState state, GarrisonPlace gType = GARRISON_IN_BASE, UInt32 pos = 0);
    void reqRepatriateGarrison(Int64 id, GarrisonPlace gType = GARRISON_IN_BASE, UInt32 pos = 0);
    const std::vector<FriendGarrison>& getGarrisonList() const { return _state.garrisons.all(); }
    /// Known only of the city that the server has listed last.
    std::vector<FriendGarrison> getCityWarGarList(int cityPos) const;

    enum class Relocation : UInt16 { Gold, Item };
    void reqBaseRelocate(int position, Relocation useType);

    void reqRefugeeList();
    void reqRefugeeReward(UInt32 id);
    const std::vector<UInt32>& getNanMingList() const { return _state.refugees; }

    // Invitations to a team: WorldManagerInvitations.cpp

    /// The InviteType that goes with a kind of troop.
    static UInt16 getInviteType(int troopKind);
    void reqTeamInviteMember(UInt16 inviteType, UInt32 minePos);
    void reqTeamInvite(const std::vector<Int64>& idList, UInt16 inviteType, UInt32 pos);
    void reqTeamInviteInfo();
    /// Follows a received invitation; InvitationLook tells what comes of it.
    void reqTeamInviteLook(UInt32 pos, UInt16 inviteType, Int64 roleId);
    void reqTeamInviteClear();
    /// Those received, the newest target first.
    const std::vector<InvitePlayerInfo>& getInviteList() const { return _state.invitations; }

    // Pirates: WorldManagerPirates.cpp

    /// The server tells of the fight there until reqClosePiratePanel().
    void reqPirateWarInfo(int position);
    void reqClosePiratePanel();
    void reqPirateProfitState(int position);
    /// Whether one of the player's troops is on its way to the pirates there, or fights them.
    bool isAttackingPirate(int position) const;
    /// What a team of that size gains from a pirate, in percent.
    int getPirateRate(int members) const;

private:
    void registerAll() override;
    void registerView();
    void registerMarches();
    void registerBossMarches();
    void registerBase();
    void registerInvitations();

    void toViewPlayers(const std::optional<Spot>& focus);
    void setBossMarches(std::span<const WorldBossTroop> troops);
    void mergeBossMarches(std::span<const WorldBossTroop> troops);
    void endBossMarches();
    void notifyTeamInvite(const InvitePlayerInfo& invitation);
    void rspTeamInviteLook(const TeamInviteLookRsp& reply);
};

}  // namespace ovri
