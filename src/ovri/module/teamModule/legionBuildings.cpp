#include "ovri/module/teamModule/legionBuildings.h"

#include "ovri/module/common/askAsMember.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

struct BuildingRules {
    TeamManager::Building building;
    Int64 JianzhuShengjiCfg::*cost;
    const char* questionType;
    const char* question;
    const char* tooHigh;  // the tip when it has reached the legion's level; none for the legion itself
};

constexpr BuildingRules RULES[] = {
    {TeamManager::LEGION_HALL, &JianzhuShengjiCfg::juntuandengji, "TeamDonateModule:onBtnClick", "team_1127", nullptr},
    {TeamManager::TECHNOLOGY_HALL, &JianzhuShengjiCfg::kejidating, "TechModule:onBtnClick", "team_1128", "team_1116"},
    {TeamManager::WELFARE_HOUSE, &JianzhuShengjiCfg::fuliyuan, "TeamWelfareTab2Panel:onUpLevelClick",
     "team_WelfareUpLevel", "team_WelfareLvTips"},
};

const BuildingRules& rulesOf(TeamManager::Building building) {
    return *findBy(RULES, &BuildingRules::building, building);
}

}  // namespace

int levelOf(TeamManager::Building building) {
    const auto& team = the<TeamManager>();
    if (building == TeamManager::LEGION_HALL) return team.getTeamLevel();
    if (building == TeamManager::TECHNOLOGY_HALL) return team.getKeJiLevel();
    return team.getWelfareData() ? team.getWelfareData()->level : 0;
}

std::optional<Int64> costOfNextLevel(TeamManager::Building building) {
    const auto* next = the<TeamManager>().getTeamCfg(levelOf(building) + 1);
    return next ? std::optional(next->*rulesOf(building).cost) : std::nullopt;
}

void askToRaise(TeamManager::Building building) {
    const BuildingRules& rules = rulesOf(building);
    const auto cost = costOfNextLevel(building);
    if (!cost || !the<TeamManager>().checkLeader()) return;
    if (rules.tooHigh && levelOf(building) >= the<TeamManager>().getTeamLevel()) return showKey(rules.tooHigh);
    const auto box = askAsMember({.type = rules.questionType, .text = getLang(rules.question, *cost), .today = true},
                                 [building] { the<TeamManager>().reqCorpsLvUpReq(building); });
    // The next level has another price.
    if (box) box->addEvent<CorpsLvUpRsp>([box = box.get()] { box->dispose(); });
}

}  // namespace ovri
