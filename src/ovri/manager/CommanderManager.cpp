#include "ovri/manager/CommanderManager.h"

#include <algorithm>
#include <utility>

#include "ovri/core/request.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {

void CommanderManager::registerAll() {
    addEvent<PlayerBuffInfoRsp>([this](PlayerBuffInfoRsp& reply) { _state.buffs = reply.buffList; });
    addEvent<ChipSkillInfoRsp>([this](ChipSkillInfoRsp& reply) {
        _state.chips.merge(reply.skillInfoList);
        _state.activeAuras = reply.auraIdList;
    });
}

CommanderManager::Prosperity CommanderManager::getProsperityLevel(Int64 prosperity) const {
    int reached = 0;
    for (const auto& step : rows<FanRongDuLvLCfg>()) {
        if (step.fanrongdu <= prosperity) reached = std::max(reached, step.id);
    }
    const int level = std::min<int>(reached, the<RoleManager>().record().fanRongLv);
    auto* step = row<FanRongDuLvLCfg>(level);
    return {.level = level, .daibing = step ? step->daibing : 0};
}

void CommanderManager::reqChipSkillInfoReq() {
    request(ChipSkillInfoReq{});
}

const ChipSkill* CommanderManager::getChipSkillInfo(Int64 skillId) const {
    return std::in_range<UInt32>(skillId) ? _state.chips.find(static_cast<UInt32>(skillId)) : nullptr;
}

int CommanderManager::getChipSkillLv(Int64 skillId) const {
    auto* kind = row<XinPianSkillCfg>(skillId);
    auto* chip = getChipSkillInfo(skillId);
    if (!kind || !chip) return 0;
    const bool complete = chip->p1 == 1 && chip->p2 == 1 && chip->p3 == 1 && chip->p4 == 1;
    return complete || kind->type == XinPianSkillCfg::COMMON ? chip->lv : 0;
}

void CommanderManager::reqGetSkillBuffInfo() {
    request(PlayerBuffInfoReq{});
}

MANAGER(CommanderManager)

}  // namespace ovri
