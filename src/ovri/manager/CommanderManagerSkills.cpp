// The part of CommanderManager that uses active skills.

#include <algorithm>

#include "ovri/core/requestOnce.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/language.h"

namespace ovri {

// The cooldown is stored when the server's reply arrives, not when reqToUseSkill() sends the
// request. A reply about a skill without a row changes nothing and shows no tip.
void CommanderManager::registerActiveSkills() {
    addEvent<PlayerSkillUseRsp>([this](PlayerSkillUseRsp& reply) {
        const SkillCfg* skill = getSkillCfg(reply.id);
        if (!skill) return;
        _state.cooldowns.put({.key = static_cast<decltype(KeyUInt32::key)>(reply.id), .value = reply.time});
        showKey("commander_10034", skill->name);
    });
}

std::vector<Int64> CommanderManager::getZhuDongSkillIdArr() const {
    std::vector<Int64> ids;
    for (const SkillCfg& skill : rows<SkillCfg>()) {
        if (skill.type == SkillCfg::ACTIVE) ids.push_back(skill.id);
    }
    // Makes the ids ascend, whatever the order of the rows.
    std::ranges::sort(ids);
    return ids;
}

std::optional<Int64> CommanderManager::getSkillBuffId(Int64 skillId) const {
    const SkillCfg* skill = getSkillCfg(skillId);
    const int level = getChipSkillLv(skillId);
    // Levels count from 1 and the list from 0, so level 3 reads entry 2. Level 0, or a level
    // beyond the list, has no buff; without this check the index would run outside it.
    if (!skill || level < 1 || level > std::ssize(skill->show_buff)) return {};
    const auto [_, buffId] = skill->show_buff[level - 1];
    return buffId;
}

void CommanderManager::reqToUseSkill(Int64 skillId) {
    requestOnce<PlayerSkillUseRsp>(PlayerSkillUseReq{static_cast<Int32>(skillId)});
}

}  // namespace ovri
