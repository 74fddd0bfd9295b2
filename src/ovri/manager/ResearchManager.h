#pragma once

#include <set>

#include "ovri/data/Bonuses.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct ResearchState {
    KeyedStore<ResearchListInfo, &ResearchListInfo::id> technologies, agents;
    int agentRemainNum = 0;
    std::set<Int64> scientists;  // the active ones
};

/// The research institute as the server reports it: technologies and their queue, agents and scientists.
class ResearchManager : public Manager<ResearchState> {
public:
    struct Technology {
        const YJSjinengCfg* cfg = nullptr;
        ResearchListInfo info;
        bool canUpgrade = false;
    };
    enum class ScientistState { Active, Ready, TechnologiesShort, BooksShort };

    void reqResearchList();
    // While one of these awaits its answer, a second tap does nothing.

    /// False if it was not sent.
    bool reqTech(UInt32 skillId);
    void reqTechSpeed(UInt32 skillId);
    void reqTechCancel(UInt32 skillId);
    void reqAgent(UInt16 id);
    void reqReceiveAgent(UInt16 id);
    void reqActiveScientist(UInt16 id, ScientistPay pay = ScientistPay::Books);

    void reqExchangeReward(UInt16 agentId, UInt32 rewardId, OfferAnswer answer);

    // Technologies

    /// All of them, as things stand now: the running one, those that wait, those that could be raised, the rest.
    std::vector<Technology> getTechList() const;
    /// Empty for one that was never researched. The legion's help changes a record in place.
    const ResearchListInfo* getTechInfo(Int64 skillId) const { return _state.technologies.find(skillId); }
    ResearchListInfo* getTechInfo(Int64 skillId) { return _state.technologies.find(skillId); }
    const ResearchListInfo* runningTech() const;
    /// 0 for none.
    UInt32 getCurTechId() const;
    /// The technologies that are being researched, or wait for it.
    int getCurListNum() const;
    int getListMax() const;
    /// What it takes to reach that level; empty above the highest.
    const YJSjinengxiaohaoCfg* getTechCostCfg(Int64 skillId, int level) const;
    /// Whether the player has all that the next level asks for, whatever the queue holds.
    bool canUpgrade(const YJSjinengCfg& technology) const;
    /// The seconds that the research of a level takes with the player's bonuses.
    Int64 getNeedTime(double seconds, int level) const;
    /// In gold.
    Int64 speedUpPrice(const ResearchListInfo& running) const;
    /// Whether the legion can still be asked to help with the running research.
    bool isTechCanHelp() const;
    double getSkillAddValue(Int64 skillId, int level) const;
    /// What the attack and hit-point technologies of a category add to its units.
    Bonuses getAddProperty(int category) const;

    // The laboratory

    /// 0 for a level without a row.
    Int64 getLabUpgradeNeed(int level) const;
    /// An agent without a record is idle.
    const ResearchListInfo* getAngentInfo(Int64 id) const { return _state.agents.find(id); }
    /// The agent who is away or back; 0 none.
    UInt32 getCurAngentId() const;
    bool hasAgentBack() const;
    int getAgentRemainNum() const { return _state.agentRemainNum; }
    /// How many agents wait for the player: to be received, or one to be sent.
    int getAgentCount() const;

    // Scientists

    bool isScientistActived(Int64 id) const { return _state.scientists.contains(id); }
    /// Whether `count` technologies have reached the level.
    bool isScientistCanActive(int count, int level) const;
    ScientistState getActiveState(const KeXueJiaCfg& scientist) const;
    /// The gold for the skill books that the player lacks now.
    Int64 missingBooksPrice(const KeXueJiaCfg& scientist) const;

private:
    void registerAll() override;
    void rspResearchList(const ResearchListRsp& reply);
    void notifyResearchList(const ResearchListNotify& push);
    void onTechnology(const ResearchListInfo& changed);
    int levelOf(Int64 skillId) const;
};

/// Of a running research, or of an agent's mission.
TimeLeft timeLeftOf(const ResearchListInfo& record);

}  // namespace ovri
