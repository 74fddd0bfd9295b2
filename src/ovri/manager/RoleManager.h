#pragma once

#include "ovri/data/AvatarTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/PlayerAttributes.h"
#include "ovri/net/Proto/Rank.h"

namespace ovri {

struct ChatPlayerInfo;
struct PlayerAttrNotify;

/// The ids of the attributes that the client acts on.
namespace Attribute {
enum : Int32 {
    NAME = 1,
    LEGION_NAME = 4,
    LEVEL = 8,
    PRESTIGE_LEVEL = 13,
    PRESTIGE = 14,
    PROSPERITY = 15,
    PROSPERITY_MAX = 16,
    PROSPERITY_LEVEL = 17,
    POWER = 21,
    RANK = 22,
    BUILD_QUEUES = 39,
    GOLD = 93,
    VIP = 102,
    MERIT_TODAY = 104,
    LEGION_ID = 107,
    LEGION_POST = 124,
    MORALE = 139,
    LEGION_EMBLEM = 142,
};
}

/// The data of ROLE_POWER_CHANGE.
struct PowerChange {
    Int64 oldPower = 0;
    Int64 newPower = 0;
    FIELDS(oldPower, newPower)
};

/// Why the channel is told about the player; the data of ROLE_REPORT_DUE.
enum class RoleReport : Int32 { Named = 1, LoggedIn = 2, Level = 3 };

struct RoleState {
    std::optional<PlayerAttributes> attributes;  // from the login reply on
    std::optional<Int64> roleId;
    String listedName;
    bool isNewPlayer = false;
    std::map<int, TopPlayerInfo> firstPlaces;
    std::vector<Int64> mostPowerful;
    std::map<String, Int32, std::less<>> attributeIds;
};

/// The player's own attributes. They come with the login reply; pushes keep them current and become named events.
class RoleManager : public Manager<RoleState> {
public:
    static constexpr Int32 DEFAULT_LOGO_ICON = 24001001, DEFAULT_LOGO_BORDER = 24002001;

    /// In percent.
    struct RankBonus {
        double hp = 0;
        double gongji = 0;
    };

    // What the login tells, in this order
    void setRoleId(Int64 id);
    void setRoleName(String name) { _state.listedName = std::move(name); }
    void setIsNewPlayer(int newCreate) { _state.isNewPlayer = newCreate == 1; }
    void setRoleData(const PlayerData& record);
    void setPowerRank3Arr(std::vector<Int64> roleIds) { _state.mostPowerful = std::move(roleIds); }

    void reqTopPlayerInfoReq();
    void reqPowerRank3ArrReq();

    bool hasRecord() const { return _state.attributes.has_value(); }
    /// All attributes as fields. Before the login reply each is 0 or empty, as are the getters below that name no
    /// default.
    const PlayerData& record() const;

    /// By name or id. Nothing without a record, or for an attribute that is unknown or of the other kind.
    std::optional<Int64> getProperty(std::string_view name) const;
    std::optional<Int64> getProperty(Int64 id) const;
    std::optional<String> getTextProperty(std::string_view name) const;
    std::optional<String> getTextProperty(Int64 id) const;
    /// For managers whose own replies change an attribute. Dispatches nothing.
    void updateProperty(Int64 id, Int64 value);
    void updateProperty(Int64 id, String value);

    std::optional<Int64> getRoleId() const { return _state.roleId; }
    const String& getRoleName() const { return hasRecord() ? record().jueSeMing : _state.listedName; }
    bool isNewPlayer() const { return _state.isNewPlayer; }
    int getLevel() const { return hasRecord() ? record().dengJi : 1; }
    Int64 getCurExp() const { return record().jingYan; }
    Int64 getCurMaxExp() const { return record().jingYanMax; }
    int getVipLevel() const { return record().vip; }
    Int64 getVipExp() const { return record().vipExp; }
    const String& getGroupName() const { return record().junTuan; }
    Int64 getGroupId() const { return record().junTuanId; }
    bool isInGroup() const { return getGroupId() != 0; }
    const String& getSignature() const { return record().qianMing; }
    Int64 getJinBi() const { return record().jinBi; }
    Int64 getPower() const { return record().zhanDouLi; }
    Int64 getRoleBaoShi() const { return record().baoShi; }
    /// The level of prosperity that is in effect.
    int getProsperityLv() const;
    Int32 getLogoIconId() const { return record().huiZhang != 0 ? record().huiZhang : DEFAULT_LOGO_ICON; }
    Int32 getLogoBorderId() const { return record().bianKuang != 0 ? record().bianKuang : DEFAULT_LOGO_BORDER; }

    // The avatar: head, pendant, cap, glasses and frame
    Int32 getHeadId() const { return record().touXiang; }
    Int32 getNewHeadId() const { return row<TouXiangCfg>(getHeadId()) ? getHeadId() : DEFAULT_HEAD_ID; }
    Int64 getGuaJianId() const { return record().guaJian; }
    Int64 getMaoZiId() const { return record().maoZi; }
    Int64 getYanJingId() const { return record().yanJing; }
    Int64 getBianKuangId() const { return record().touBianKuang; }
    /// The file of a piece, or without an id of the one that the player wears; see avatarPiecePath().
    String getRoleHeadPath(std::optional<Int64> id = {}) const;
    String getRoleGuaJianPath(std::optional<Int64> id = {}) const;
    String getRoleMaoziPath(std::optional<Int64> id = {}) const;
    String getRoleYanjingPath(std::optional<Int64> id = {}) const;
    String getRoleBianKuangPath(std::optional<Int64> id = {}) const;

    // Tables. What has no row is an empty pointer or an empty text.
    const ShuXingBiaoCfg* getPropertyCfgById(Int64 id) const { return row<ShuXingBiaoCfg>(id); }
    const ShuXingBiaoCfg* getPropertyCfgByKey(std::string_view name) const;
    std::optional<FieldRef> getCommonCfg(std::string_view column) const;
    String getCommonTipsCfg(std::string_view key) const;
    const JunXianCfg* getJunXianCfg(int level) const { return row<JunXianCfg>(level); }
    String getGradeName(int level) const;
    int getMaxGradeLv() const;
    /// Of the player's level unless one is given; a level above the highest counts as the highest.
    const ShengJiCfg* getRoleUpLevelCfg(std::optional<int> level = {}) const;
    const ShiQiCfg* getMoraleKey() const;
    /// What the military rank adds to all units, less what low morale takes away.
    RankBonus getJunxianAtt() const;

    const TopPlayerInfo* getRankFirstInfo(int rankType) const;
    const std::vector<Int64>& getPowerRank3Arr() const { return _state.mostPowerful; }

    ChatPlayerInfo createChatPlayerInfo() const;

private:
    void registerAll() override;
    void setUp() override;
    void tearDown() override;

    void onAttributes(const PlayerAttrNotify& push);
    void announceComing(Int32 id, Int64 value);
};

/// The common settings as fields.
const CommonCfg& commonSettings();
/// A number of the common settings by its column; 0 for any other name.
double commonSetting(std::string_view column);

}  // namespace ovri
