#pragma once

#include <span>

#include "ovri/data/AttributeValue.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/TrainingTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/General.h"
#include "ovri/net/Proto/Hunter.h"

namespace ovri {

/// A general of the table, with what he has become in the player's service. It is a copy.
struct GeneralRow : JunguanCfg {
    static constexpr UInt32 FREE = 0, MARCHING = 1, DEFENDING = 2;

    Int64 id = 0;
    bool recruit = false;  // he has been recruited
    bool jihuo = false;    // he has not, and the player meets his conditions
    int lv = 1, qual = 1;
    UInt32 status = FREE;  // of a civil general: the building in which he serves
    std::vector<KeyUInt16> skill;
};

/// A skill slot of a general.
struct GeneralSkill {
    static constexpr int STRATEGY = 4;

    Int64 id = 0;
    int pos = 0;
    Int64 commanderId = 0;
    FIELDS(id, pos, commanderId)
};

/// Which of a general's three conditions the player meets.
struct RecruitConditions {
    bool academy = false, chapter = false, rank = false;

    bool met() const { return academy && chapter && rank; }
};

/// What the server keeps of the training camp.
struct TrainingCamp : HunterInfoRsp {
    Int64 addExp = 0;     // from the last kill
    Int64 itemCount = 0;  // waiting to be collected
};

struct CommanderListState {
    KeyedStore<GeneralInfo, &GeneralInfo::id> generals;
    Int64 lastRecruited = 0;
    GeneralDrawPrizesRsp drawPool;
    bool isDrawKnown = false;
    TrainingCamp camp;
};

/// The player's generals, their daily draw and their training camp.
class CommanderListManager : public Manager<CommanderListState> {
public:
    void GeneralInfoReq();
    void GeneralDrawPrizesReq();
    void GeneralAppointReq(Int64 generalId, Int64 buildId, Int16 apType);

    const std::vector<GeneralInfo>& generals() const { return _state.generals.all(); }
    /// Empty for one who is not recruited.
    const GeneralInfo* getUnitData(Int64 generalId) const { return _state.generals.find(generalId); }
    /// All generals of the table, by id.
    std::vector<GeneralRow> getCommanderListInfo() const;
    std::optional<GeneralRow> getCommanderDetailInfo(Int64 generalId) const;
    /// The small portrait; empty for a general without a row.
    static String getCommanderHeadUrl(Int64 generalId);

    /// All zeros until the server has sent it.
    const GeneralDrawPrizesRsp& getJunguanDrawInfo() const { return _state.drawPool; }
    bool isDrawKnown() const { return _state.isDrawKnown; }
    /// The academy has come far enough for it.
    static bool isDrawOpen();
    /// Those that the player can really use.
    Int32 freeDraws() const { return isDrawOpen() ? _state.drawPool.jinbiFreeTimes : 0; }
    bool getJunguanDrawHasFree() const { return freeDraws() > 0; }

    RecruitConditions conditionsOf(const JunguanCfg& general) const;
    /// Whether the player meets the conditions of a general whom he does not have yet.
    bool getCanRecruitInfo() const;
    /// Those who can be recruited, then the recruited by quality, then the locked.
    static void sortTable(std::vector<GeneralRow>& generals);
    /// By id; those on a march last, by quality.
    static void sortCanFightCommander(std::vector<GeneralRow>& generals);

    // For an army

    /// The ids of the six best who are at hand, the best first.
    std::vector<UInt32> getCommanderCanFightList(bool isFromDefense) const;
    /// Whether he is bound elsewhere.
    bool getCommanderRenMingData(Int64 generalId, bool isFromDefense) const;
    /// The units that these generals add to each slot.
    Int64 getCommanderDaiBingCount(std::span<const UInt32> generalIds) const;
    /// What they add to the march speed, in 1/10000.
    Int64 getCommanderSuDu(std::span<const UInt32> generalIds) const;

    /// The attributes that a general has, at a level and quality.
    std::vector<AttributeValue> getPropertyList(Int64 generalId, int level, int quality) const;
    /// The slots that hold a skill, the strategy last.
    std::vector<GeneralSkill> getSkillList(Int64 generalId) const;
    /// 0 until the skill has been activated.
    int getJunGuanSkillLv(Int64 generalId, int slot) const;
    int getMaxSkillLevel(Int64 skillId) const;
    double scoreOf(const GeneralRow& general) const;

    // The training camp

    /// All zeros until the server has sent it.
    const TrainingCamp& getSmallGameInfo() const { return _state.camp; }
    CampAttacks getDps1AndDps2() const { return campAttacks(_state.camp.skillList, _state.camp.talentList); }
    /// The monster in that place of a stage's wave, from 1; empty beyond the last.
    static const XunLianYing_MonsterCfg* getMonsterInfo(int stage, int place);
    static int getMonsterCount(int stage);
    /// Of all monsters of the stage together.
    static Int64 getMaxHp(int stage);

    void HunterInfoReq();
    void HunterItemReq();
    void HunterChallengeReq();
    void HunterWaveEndReq(UInt16 stage, UInt16 wave, bool won);
    void HunterAsstAttackReq(UInt16 taps);
    void HunterKillMonsterReq(UInt32 monsterId);
    void HunterSkillUpReq(UInt32 skillId);
    void HunterTalentActReq(UInt32 talentId);

private:
    void registerAll() override;
    void listenToDraw();
    void listenToCamp();
    /// Hands the reply and the record of the general whom it names to `change`, if there is such a record.
    template <class Reply>
    void changeOn(void (*change)(GeneralInfo&, const Reply&));
    void onRecruited(UInt32 generalId);
    GeneralRow rowOf(const JunguanCfg& general) const;
};

}  // namespace ovri
