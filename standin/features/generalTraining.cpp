/*
 * Raises a recruited general's level, quality or skills against payment. The three handlers share
 * one pattern: find the general in the account's roster, check the limits, pay, add to the role's
 * zhanDouLi, then change the general through the reference and answer with the new value.
 */
#include "ovri/data/GameDef.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/generals.h"

namespace ovri {
namespace {

// Flat sums for each step, whoever the general is: three levels add 480.
constexpr Int64 POWER_OF_LEVEL = 160, POWER_OF_QUALITY = 1800, POWER_OF_SKILL = 240;

GeneralUpgradeRsp raiseLevel(const GeneralUpgradeReq& request, World& world) {
    GeneralInfo& general = generalOf(world, request.id);
    const auto cost = generalLevelCost(general.lv);
    require(cost.has_value(), Refusal::TOP_LEVEL);
    // The building's level is the ceiling. At building level 10 a general of level 9 can still
    // rise to 10, and is then refused.
    require(general.lv < world.levelOf(GameDef::BUILDING_CONMMANDER), Refusal::BUILDING_TOO_LOW);
    world.pay(IdAmounts{*cost});
    world.role.zhanDouLi += POWER_OF_LEVEL;
    return {.id = general.id, .lv = ++general.lv};
}

GeneralUpQualRsp raiseQuality(const GeneralUpQualReq& request, World& world) {
    GeneralInfo& general = generalOf(world, request.id);
    const JunguanCfg& person = found(row<JunguanCfg>(general.id));
    const int next = general.qual + 1;
    require(next <= highestGeneralQuality(), Refusal::TOP_LEVEL);
    world.pay(generalQualityCost(person, next));
    world.role.zhanDouLi += POWER_OF_QUALITY;
    // Adds just the difference between the two qualities, as the old share is already in the
    // maximum. It must run before general.qual goes up in the return.
    world.role.fanRongMax += prosperityOfQuality(person, next) - prosperityOfQuality(person, general.qual);
    return {.id = general.id, .qual = ++general.qual};
}

GeneralUpSkillRsp raiseSkill(const GeneralUpSkillReq& request, World& world) {
    GeneralInfo& general = generalOf(world, request.id);
    const JunguanCfg& person = found(row<JunguanCfg>(general.id));
    const Int64 skills[] = {person.skill1, person.skill2, person.skill3, person.skill_zhanlve};
    // skillId is a slot from 1 to 4, not a row of the skill table. The check keeps the index below
    // inside the array.
    require(request.skillId >= 1 && request.skillId <= std::size(skills));
    const auto slot = static_cast<UInt16>(request.skillId);
    KeyUInt16* learnt = findBy(general.skill, &KeyUInt16::key, slot);
    // A slot without an entry counts as not learnt, so its first step is level 1 and the entry is
    // added after payment.
    const auto level = static_cast<UInt16>(learnt ? learnt->value + 1 : 1);
    const JinengShengjiCfg& step = found(skillStep(skills[slot - 1], level));
    // The lookup may yield a step of another level; unless it is exactly the one wanted, the skill
    // is at its top.
    require(step.lvl == level, Refusal::TOP_LEVEL);
    require(general.qual >= step.pinzhi, Refusal::CONDITION_UNMET);
    world.pay(step.item);
    world.role.zhanDouLi += POWER_OF_SKILL;
    (learnt ? *learnt : general.skill.emplace_back()) = {slot, level};
    return {.id = general.id, .skillId = slot, .skillLv = level};
}

}  // namespace

void serveGeneralTraining(Worlds& worlds) {
    worlds.answer<GeneralUpgradeReq>(raiseLevel);
    worlds.answer<GeneralUpQualReq>(raiseQuality);
    worlds.answer<GeneralUpSkillReq>(raiseSkill);
}

}  // namespace ovri
