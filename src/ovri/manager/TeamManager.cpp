#include "ovri/manager/TeamManager.h"

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/TeamTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/common/language.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

bool isFromOther(const TeamHelpInfo& call) {
    return call.playerId != the<RoleManager>().getRoleId();
}

}  // namespace

void TeamManager::registerAll() {
    hearBrowsing();
    hearMembers();
    hearApplications();
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& push) { onTimeTrigger(push.hours); });
    addEvent<CorpsInfoRsp>([this](CorpsInfoRsp& reply) { _state.legion = reply; });
    addEvent<CorpsTechInfoRsp>([this](CorpsTechInfoRsp& reply) {
        _state.technologies.merge(reply.techInfoList);
        _state.donationsToday = reply.donateVarList;
    });
    addEvent<CorpsHelpInfoRsp>([this](CorpsHelpInfoRsp& reply) { _state.callsForHelp = reply.helpList; });
    addEvent<CorpsWelfareInfoRsp>([this](CorpsWelfareInfoRsp& reply) {
        _state.welfare = reply;
        setHasFuli(reply.dWelfareStatus == 0);
    });
    addEvent<CorpsWelfareReceiveRsp>([this] { setHasFuli(false); });
    addEvent<CorpsAddHelpNotify>([this](CorpsAddHelpNotify& push) { _state.callsForHelp.push_back(push.helpInfo); });
    addEvent<CorpsHelpNotify>([](CorpsHelpNotify& push) {
        if (push.type == HELP_BUILDING) return the<BuildManager>().setLeftTime(push.buildId, push.time);
        if (auto* research = the<ResearchManager>().getTechInfo(push.buildId)) research->beginTime = push.time;
    });
    addEvent<CorpsCopyRewardNotify>(
        [this](CorpsCopyRewardNotify& push) { _state.copyRewards = std::ssize(push.idList); });
    addEvent<CorpsCopyGetAllRewardRsp>([this] { _state.copyRewards = 0; });
}

void TeamManager::onTimeTrigger(int hour) {
    if (hour == 0) _state.copiesAreRefreshing = true;
}

void TeamManager::reqCorpsHelpInfo() {
    request(CorpsHelpInfoReq{});
}

void TeamManager::reqCorpselfareInfoReq() {
    request(CorpsWelfareInfoReq{});
}

void TeamManager::reqCorpsHelp(UInt32 buildId, HelpType helpType) {
    request(CorpsHelpReq{.buildId = buildId, .type = helpType});
    if (helpType != HELP_BUILDING) return dispatchEvent(EventName::TECH_HELPED);
    the<BuildManager>().markHelped(buildId);
    dispatchEvent(EventName::BUILD_HELPED, buildId);
}

void TeamManager::reqCorpsCopyRewardListReq() {
    request(CorpsCopyRewardListReq{});
}

void TeamManager::reqCorpsTechInfoReq() {
    request(CorpsTechInfoReq{});
}

void TeamManager::reqCorpsHelpOther() {
    request(CorpsHelpOtherReq{.isOneKey = 1, .type = 1});
    dispatchEvent(EventName::BUILD_HELP_OTHER);
    showKey("team_1176");
}

Int64 TeamManager::othersToHelp() const {
    return std::ranges::count_if(_state.callsForHelp, isFromOther);
}

void TeamManager::removeHelpByIndex() {
    std::erase_if(_state.callsForHelp, isFromOther);
}

void TeamManager::resetAllInfo() {
    forgetMembership();
    _state.technologies = {};
    _state.donationsToday.clear();
    _state.copyRewards = 0;
    setHasFuli(false);
}

void TeamManager::setHasFuli(bool waiting) {
    _state.hasFuli = waiting;
    dispatchEvent(EventName::UPDATE_TEAM_FULI);
}

Int64 TeamManager::copyRed() const {
    const Int64 challenges = the<ChapterManager>().getCorpsCopyLeftCount();
    return challenges > 0 ? challenges : getTeamCopyRed();
}

int TeamManager::checkCityWarRed() const {
    const int marked = the<MainManager>().getModOpTips(GameDef::MOD_CITYWAR) ? 1 : 0;
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"TeamCityMod", 1, marked});
    return marked;
}

void TeamManager::checkTeamTotalRed() const {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"TeamMod", 1, getHasFuli() + checkCityWarRed() + copyRed()});
}

Int64 TeamManager::getTodayDonateNum() const {
    Int64 sum = 0;
    for (const KeyUInt16& kind : _state.donationsToday) sum += kind.value;
    return sum;
}

Bonuses TeamManager::getTechJiaCheng() const {
    Bonuses bonuses;
    for (const int technology : {1, 2, 3, 4, 10}) {
        auto* known = _state.technologies.find(technology);
        auto* level = known ? row<KeJiCfg>(KeJiCfg::keyOf(technology, known->lv)) : nullptr;
        if (level && level->shuzhi > 0)
            bonuses[String(attributeKeyOf(level->shuxing_id))] = rateToPercent(level->shuzhi);
    }
    return bonuses;
}

double TeamManager::getTechnologyZZDS() const {
    constexpr int LOAD_TECHNOLOGY = 10;
    auto* known = _state.technologies.find(LOAD_TECHNOLOGY);
    auto* level = known ? row<KeJiCfg>(KeJiCfg::keyOf(LOAD_TECHNOLOGY, known->lv)) : nullptr;
    return level ? static_cast<double>(known->lv) * level->shuzhi / FULL_RATE : 0;
}

MANAGER(TeamManager)

}  // namespace ovri
