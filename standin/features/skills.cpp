#include "ovri/data/SkillTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/bag.h"
#include "standin/features/chips.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

PlayerSkillUseRsp useSkill(const PlayerSkillUseReq& request, World& world) {
    const SkillCfg& skill = found(row<SkillCfg>(request.id));
    Chips& mine = world.state<Chips>();
    const int level = mine.levelOf(skill.id);
    require(level >= 1 && level <= std::ssize(skill.show_buff), Refusal::LOCKED);

    const auto id = static_cast<UInt32>(skill.id);
    KeyUInt32* cooldown = findBy(mine.cooldowns, &KeyUInt32::key, id);
    require(!cooldown || cooldown->value <= wholeSeconds(), Refusal::CONDITION_UNMET);
    grantOnce(world, static_cast<UInt32>(skill.show_buff[level - 1][1]));

    const UInt32 readyAt = wholeSeconds() + skill.time;
    (cooldown ? *cooldown : mine.cooldowns.emplace_back()) = {.key = id, .value = readyAt};
    return {.id = request.id, .time = readyAt};
}

}  // namespace

void serveSkills(Worlds& worlds) {
    worlds.answer<PlayerSkillUseReq>(useSkill);
}

}  // namespace ovri
