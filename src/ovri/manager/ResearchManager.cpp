#include "ovri/manager/ResearchManager.h"

#include "ovri/core/request.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {
namespace {

constexpr UInt16 TECHNOLOGY = 1;

/// The technology of the hit points follows it.
Int64 attackTechnologyOf(int category) {
    switch (category) {
        case WuQiCfg::TANK: return 63000006;
        case WuQiCfg::SPECIAL_FORCES: return 63000008;
        case WuQiCfg::HELICOPTER: return 63000012;
        default: return 63000010;
    }
}

}  // namespace

void ResearchManager::registerAll() {
    addEvent<ResearchListRsp>([this](ResearchListRsp& reply) { _state.research = reply; });
    addEvent<ResearchListNotify>([this](ResearchListNotify& push) {
        for (const ResearchListInfo& changed : push.researchList) onChanged(changed);
    });
}

void ResearchManager::reqResearchList() {
    request(ResearchListReq{});
}

void ResearchManager::onChanged(const ResearchListInfo& changed) {
    auto& list = _state.research.researchList;
    std::erase_if(list, [&](const ResearchListInfo& old) { return old.id == changed.id && old.type == changed.type; });
    list.push_back(changed);
}

double ResearchManager::getSkillAddValue(Int64 techId) const {
    auto* skill = row<SkillCfg>(techId);
    if (!skill || skill->xiaoguo.empty()) return 0;
    for (const ResearchListInfo& known : _state.research.researchList) {
        if (known.type == TECHNOLOGY && known.id == techId)
            return effectValue(skill->xiaoguo.back(), known.lv).value_or(0);
    }
    return 0;
}

Bonuses ResearchManager::getAddProperty(int category) const {
    const Int64 attack = attackTechnologyOf(category);
    return {{"gongji", getSkillAddValue(attack)}, {"hp", getSkillAddValue(attack + 1)}};
}

int ResearchManager::getCurListNum() const {
    const auto isQueued = [](const ResearchListInfo& tech) { return tech.type == 1 && tech.status != 0; };
    return static_cast<int>(std::ranges::count_if(research().researchList, isQueued));
}

const ResearchListInfo* ResearchManager::runningTech() const {
    const ResearchListInfo* running = nullptr;
    for (const ResearchListInfo& tech : research().researchList) {
        if (tech.type == 1 && tech.status == 2) running = &tech;
    }
    return running;
}

bool ResearchManager::isTechCanHelp() const {
    const ResearchListInfo* tech = runningTech();
    return tech && tech->isHelped == 0 && the<RoleManager>().isInGroup();
}

bool ResearchManager::hasAgentBack() const {
    constexpr UInt16 AGENT_BACK = 3;
    return std::ranges::count(_state.research.researchList, AGENT_BACK, &ResearchListInfo::status) > 0;
}

MANAGER(ResearchManager)

}  // namespace ovri
