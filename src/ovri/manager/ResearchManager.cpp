#include "ovri/manager/ResearchManager.h"

#include <cmath>

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/Requirement.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

/// The technology of the hit points follows it.
Int64 attackTechnologyOf(int category) {
    switch (category) {
        case WuQiCfg::TANK: return 63000006;
        case WuQiCfg::SPECIAL_FORCES: return 63000008;
        case WuQiCfg::HELICOPTER: return 63000012;
        default: return 63000010;
    }
}

int instituteLevel() {
    return the<BuildManager>().levelOf(GameDef::BUILDING_RESEARCH);
}

Int64 missingBooks(const KeXueJiaCfg& scientist) {
    return std::max<Int64>(scientist.jinengshu - the<BagManager>().getBaseItemAmount(GameDef::ITEM_SKILL), 0);
}

}  // namespace

void ResearchManager::registerAll() {
    addEvent<ResearchListRsp>([this](ResearchListRsp& reply) { rspResearchList(reply); });
    addEvent<ResearchListNotify>([this](ResearchListNotify& push) { notifyResearchList(push); });
    addEvent<ResearchAgentRsp>([this](ResearchAgentRsp& reply) { _state.agentRemainNum = reply.agentRemainNum; });
    addEvent<ActiveScientistRsp>([this](ActiveScientistRsp& reply) { _state.scientists.insert(reply.id); });
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& time) {
        if (time.hours == 0) _state.agentRemainNum = AGENT_SENDS_A_DAY;
    });
}

void ResearchManager::reqResearchList() {
    request(ResearchListReq{});
}

bool ResearchManager::reqTech(UInt32 skillId) {
    return requestOnce<ResearchListNotify>(ResearchTechReq{skillId}, ONE_AT_A_TIME);
}

// A research may end while the player is still asked whether to hurry or to cancel it.

void ResearchManager::reqTechSpeed(UInt32 skillId) {
    if (skillId == getCurTechId()) requestOnce<ResearchListNotify>(ResearchTechSpeedReq{skillId});
}

void ResearchManager::reqTechCancel(UInt32 skillId) {
    auto* tech = getTechInfo(skillId);
    if (tech && tech->status != RESEARCH_IDLE) requestOnce<ResearchListNotify>(ResearchTechCancelReq{skillId});
}

void ResearchManager::reqAgent(UInt16 id) {
    requestOnce<ResearchAgentRsp>(ResearchAgentReq{id}, ONE_AT_A_TIME);
}

void ResearchManager::reqReceiveAgent(UInt16 id) {
    requestOnce<ResearchReceiveRsp>(ResearchReceiveReq{id});
}

void ResearchManager::reqExchangeReward(UInt16 agentId, UInt32 rewardId, OfferAnswer answer) {
    const ResearchRewardReq message{agentId, rewardId, static_cast<UInt16>(answer)};
    answer == OfferAnswer::Accept ? requestOnce<ResearchRewardRsp>(message) : request(message);  // no other is answered
}

void ResearchManager::reqActiveScientist(UInt16 id, ScientistPay pay) {
    requestOnce<ActiveScientistRsp>(ActiveScientistReq{id, static_cast<Int16>(pay)}, id);
}

void ResearchManager::rspResearchList(const ResearchListRsp& reply) {
    for (const ResearchListInfo& record : reply.researchList) {
        (record.type == RESEARCH_TECH ? _state.technologies : _state.agents).put(record);
    }
    _state.agentRemainNum = reply.agentRemainNum;
    _state.scientists = {reply.scientistList.begin(), reply.scientistList.end()};
}

void ResearchManager::notifyResearchList(const ResearchListNotify& push) {
    bool hasTechnologies = false, hasAgents = false;
    for (const ResearchListInfo& record : push.researchList) {
        if (record.type == RESEARCH_TECH) {
            onTechnology(record);
            hasTechnologies = true;
        } else {
            _state.agents.put(record);
            hasAgents = true;
        }
    }
    if (hasTechnologies) dispatchEvent(EventName::RESEARCH_TECH_LIST_CHANGE);
    if (hasAgents) dispatchEvent(EventName::RESEARCH_AGENT_LIST_CHANGE);
}

void ResearchManager::onTechnology(const ResearchListInfo& changed) {
    const auto* known = getTechInfo(changed.id);
    const bool wasRunning = known && known->status == RESEARCH_RUNNING;
    const bool hasRisen = changed.lv > levelOf(changed.id);  // a cancelled research ends too
    _state.technologies.put(changed);
    auto* skill = row<SkillCfg>(changed.id);
    // Once the next one runs, it is no news.
    if (skill && wasRunning && hasRisen && !runningTech()) showKey("research_tech_complete", skill->name);
}

const ResearchListInfo* ResearchManager::runningTech() const {
    return findBy(_state.technologies.all(), &ResearchListInfo::status, RESEARCH_RUNNING);
}

UInt32 ResearchManager::getCurTechId() const {
    auto* tech = runningTech();
    return tech ? tech->id : 0;
}

UInt32 ResearchManager::getCurAngentId() const {
    const auto isIdle = [](const ResearchListInfo& agent) { return agent.status == RESEARCH_IDLE; };
    auto* agent = findBy(_state.agents.all(), isIdle, false);
    return agent ? agent->id : 0;
}

int ResearchManager::levelOf(Int64 skillId) const {
    auto* record = getTechInfo(skillId);
    return record ? record->lv : 0;
}

std::vector<ResearchManager::Technology> ResearchManager::getTechList() const {
    std::vector<Technology> list;
    for (const YJSjinengCfg& cfg : rows<YJSjinengCfg>()) {
        const ResearchListInfo untouched{.id = static_cast<UInt32>(cfg.skill_id), .type = RESEARCH_TECH};
        auto* record = getTechInfo(cfg.skill_id);
        list.push_back({&cfg, record ? *record : untouched, canUpgrade(cfg)});
    }
    const auto status = [](const Technology& each) { return each.info.status; };
    const auto canStart = [](const Technology& each) { return each.info.status == RESEARCH_IDLE && each.canUpgrade; };
    sortBy(list, descending(status), descending(canStart), [](const Technology& each) { return each.cfg->id; });
    return list;
}

int ResearchManager::getCurListNum() const {
    const auto isQueued = [](const ResearchListInfo& tech) { return tech.status != RESEARCH_IDLE; };
    return static_cast<int>(std::ranges::count_if(_state.technologies.all(), isQueued));
}

int ResearchManager::getListMax() const {
    return the<RoleManager>().record().keJiDL + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_1);
}

const YJSjinengxiaohaoCfg* ResearchManager::getTechCostCfg(Int64 skillId, int level) const {
    auto* cost = row<YJSjinengxiaohaoCfg>(YJSjinengxiaohaoCfg::keyOf(skillId, level));
    return cost && cost->skill == skillId ? cost : nullptr;
}

bool ResearchManager::canUpgrade(const YJSjinengCfg& technology) const {
    auto* cost = getTechCostCfg(technology.skill_id, levelOf(technology.skill_id) + 1);
    return instituteLevel() >= technology.lv_kaiqi && cost && missing(*cost).empty();
}

Int64 ResearchManager::getNeedTime(double seconds, int level) const {
    Int64 speed = FULL_RATE;
    speed += the<RoleManager>().record().keJiRate;
    speed += the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_15);
    if (auto* institute = the<BuildManager>().getResearchCfg(instituteLevel())) speed += institute->speed_percent;
    if (auto* leading = _state.scientists.empty() ? nullptr : row<KeXueJiaCfg>(*_state.scientists.rbegin()))
        speed += leading->speedAt(level);
    return std::llround(std::ceil(speed > 0 ? seconds * FULL_RATE / static_cast<double>(speed) : seconds));
}

Int64 ResearchManager::speedUpPrice(const ResearchListInfo& running) const {
    return timeLeftOf(running).startedMinutes() * commonSettings().yanjiu_jinBi;
}

bool ResearchManager::isTechCanHelp() const {
    const ResearchListInfo* tech = runningTech();
    return tech && tech->isHelped == 0 && the<RoleManager>().isInGroup();
}

double ResearchManager::getSkillAddValue(Int64 skillId, int level) const {
    auto* skill = row<SkillCfg>(skillId);
    if (!skill || skill->xiaoguo.empty() || level < 1) return 0;
    return effectValue(skill->xiaoguo.back(), level).value_or(0);
}

Bonuses ResearchManager::getAddProperty(int category) const {
    const Int64 attack = attackTechnologyOf(category), hitPoints = attack + 1;
    return {{"gongji", getSkillAddValue(attack, levelOf(attack))},
            {"hp", getSkillAddValue(hitPoints, levelOf(hitPoints))}};
}

Int64 ResearchManager::getLabUpgradeNeed(int level) const {
    auto* laboratory = row<SYSshengjiCfg>(level);
    return laboratory ? laboratory->kejidian : 0;
}

bool ResearchManager::hasAgentBack() const {
    auto* agent = getAngentInfo(getCurAngentId());
    return agent && agent->status == RESEARCH_AGENT_BACK;
}

int ResearchManager::getAgentCount() const {
    const auto back = std::ranges::count_if(_state.agents.all(), [](const ResearchListInfo& agent) {
        return agent.status == RESEARCH_AGENT_BACK && row<TeGongCfg>(agent.id);
    });
    return static_cast<int>(back) + (getCurAngentId() == 0 && _state.agentRemainNum > 0);
}

bool ResearchManager::isScientistCanActive(int count, int level) const {
    const auto hasReached = [level](const ResearchListInfo& tech) { return tech.lv >= level; };
    return std::ranges::count_if(_state.technologies.all(), hasReached) >= count;
}

ResearchManager::ScientistState ResearchManager::getActiveState(const KeXueJiaCfg& scientist) const {
    const auto [count, level] = scientist.kejiyaoqiu;
    if (isScientistActived(scientist.id)) return ScientistState::Active;
    if (!isScientistCanActive(count, level)) return ScientistState::TechnologiesShort;
    return missingBooks(scientist) > 0 ? ScientistState::BooksShort : ScientistState::Ready;
}

Int64 ResearchManager::missingBooksPrice(const KeXueJiaCfg& scientist) const {
    return missingBooks(scientist) * commonSettings().jinengshu;
}

TimeLeft timeLeftOf(const ResearchListInfo& record) {
    return TimeLeft::until(static_cast<double>(record.beginTime) + record.totalTime, serverTime);
}

MANAGER(ResearchManager)

}  // namespace ovri
