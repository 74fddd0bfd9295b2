/*
 * Runs a training camp in which stages are challenged, monsters killed, and the experience from
 * both spent on skills and talents. A challenge moves the camp up a stage and marks the wave as
 * begun; the end of the wave clears that mark and, if it was lost, moves the camp back down.
 * Killed monsters may also leave drops, which pile up to a limit until the panel request turns
 * them into items. All of this works on one record per account, which is also the reply to the
 * client.
 */
#include "ovri/data/BuildTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/TrainingTables.h"
#include "ovri/net/Proto/Hunter.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

// Chances are given in ten-thousandths.
constexpr Int64 DROP = 24000023, CERTAIN = 10'000;
constexpr int ACADEMY_TYPE = 12;
constexpr UInt32 EXPERIENCE_SHORT = 12600;

/// The training camp of an account. `wave` is 0 once the stage has been won: the next one may then be challenged.
struct TrainingGround {
    explicit TrainingGround(const World& world) {
        if (!world.isVeteran) return;
        record = {.lv = 9,
                  .exp = 60'000,
                  .few = 9,
                  .skillList = {{1, 120}, {2, 90}, {3, 60}, {4, 12}},
                  .talentList = {1, 2, 6, 7, 11}};
        drops = 46;
    }

    HunterInfoRsp record{.lv = 1, .few = 1};
    Int64 drops = 0;

    // Refuses before it subtracts, so callers can spend first and change the skill or talent
    // afterwards.
    void spend(Int64 experience) {
        require(record.exp >= experience, EXPERIENCE_SHORT);
        record.exp -= experience;
    }
};

HunterWaveEndRsp endWave(const HunterWaveEndReq& request, World& world) {
    HunterInfoRsp& camp = world.state<TrainingGround>().record;
    const auto& monster = found(row<XunLianYing_MonsterCfg>(camp.few));
    const bool isWon = request.result == 1;
    // Grows with the highest stage reached: at `lv` 9, a monster worth 50 gives 2 * 9 * 50 = 900.
    // A lost wave gives nothing.
    const auto reward = static_cast<UInt32>(isWon ? 2 * camp.lv * monster.nengliang : 0);
    camp.exp += reward;
    camp.wave = 0;
    // Takes back the step that challenge() made, so the same stage can be tried again, but never
    // goes below 1. `lv` keeps its height.
    if (!isWon && camp.few > 1) --camp.few;
    return {.few = camp.few, .wave = camp.wave, .lv = camp.lv, .addExp = reward};
}

HunterChallengeRsp challenge(const HunterChallengeReq&, World& world) {
    HunterInfoRsp& camp = world.state<TrainingGround>().record;
    // No new challenge while a wave is on, nor past the last stage in the table.
    require(camp.wave == 0 && row<XunLianYingCfg>(camp.few + 1), Refusal::LOCKED);
    // The stage is raised first and then compared: from stage 9 with `lv` 9, both become 10. After
    // a defeat `lv` may already be as high.
    camp.lv = std::max(camp.lv, ++camp.few);
    camp.wave = 1;
    return {.few = camp.few, .wave = camp.wave};
}

HunterKillMonsterRsp reward(const HunterKillMonsterReq& request, World& world) {
    // Bound by position, so the order of the two fields in TrainingGround matters.
    auto& [camp, drops] = world.state<TrainingGround>();
    const auto& monster = found(row<XunLianYing_MonsterCfg>(request.monsterId));
    camp.exp += monster.nengliang;
    HunterKillMonsterRsp reply{.monsterId = request.monsterId, .addExp = static_cast<UInt32>(monster.nengliang)};

    const auto* academy = buildLevel(ACADEMY_TYPE, world.levelOf(GameDef::BUILDING_CONMMANDER));
    // What still fits under the limit of the building table. Without a row for that level nothing
    // can be salvaged, and drops already over the limit give 0, not a negative number.
    const Int64 room = academy ? std::max<Int64>(academy->cunchushangxian - drops, 0) : 0;
    const auto& [item, count, chance] = monster.daoju.front();
    const bool isLucky = world.random(1, CERTAIN) <= chance % CERTAIN;
    // A chance above 10,000 gives sure drops and a draw for one more: 25,000 means 2, or 3 if the
    // draw is at most 5,000. That is multiplied by `count` and cut to the room left.
    const Int64 salvaged = std::min(room, count * (chance / CERTAIN + isLucky));
    if (salvaged == 0) return reply;
    drops += salvaged;
    reply.itemList = {{static_cast<UInt32>(item), salvaged}};
    return reply;
}

HunterSkillUpRsp raiseSkill(const HunterSkillUpReq& request, World& world) {
    TrainingGround& ground = world.state<TrainingGround>();
    auto& skills = ground.record.skillList;
    const auto& skill = found(row<XunLianYing_JiNengCfg>(request.id));
    require(isOpen(skill, skills), Refusal::LOCKED);
    const auto level = static_cast<UInt16>(campSkillLevel(skills, skill.id) + 1);
    // Asked with the level he has now; no cost means that there is no level above it.
    const auto cost = skill.costAfter(level - 1);
    require(cost.has_value(), Refusal::TOP_LEVEL);
    ground.spend(*cost);
    // A skill that he has not learnt yet has no entry, so one is added.
    KeyUInt16* raised = findBy(skills, &KeyUInt16::key, skill.id);
    (raised ? *raised : skills.emplace_back()) = {skill.id, level};
    return {.id = request.id, .lv = level, .subExp = *cost};
}

HunterTalentActRsp learnTalent(const HunterTalentActReq& request, World& world) {
    TrainingGround& ground = world.state<TrainingGround>();
    auto& talents = ground.record.talentList;
    const auto& talent = found(row<TianFuCfg>(request.id));
    require(std::ranges::count(talents, talent.id) == 0, Refusal::ALREADY_ACTIVE);
    // Each skill may demand a level of its own for this talent. All are checked before anything is
    // spent.
    for (const auto& skill : rows<XunLianYing_JiNengCfg>()) {
        const auto needed = skill.levelFor(talent.id);
        require(!needed || campSkillLevel(ground.record.skillList, skill.id) >= *needed, Refusal::LOCKED);
    }
    ground.spend(talent.xiaohao);
    talents.push_back(static_cast<UInt16>(talent.id));
    return {.id = request.id, .subExp = talent.xiaohao};
}

}  // namespace

void serveTraining(Worlds& worlds) {
    worlds.answer<HunterInfoReq>([](auto&, World& world) { return world.state<TrainingGround>().record; });
    worlds.answer<HunterItemReq>(
        [](auto&, World& world) { return HunterItemRsp{static_cast<Int32>(world.state<TrainingGround>().drops)}; });
    worlds.answer<HunterAsstAttackReq>([](auto&, World&) { return HunterAsstAttackRsp{}; });
    worlds.answer<HunterWaveEndReq>(endWave);
    worlds.answer<HunterChallengeReq>(challenge);
    worlds.answer<HunterKillMonsterReq>(reward);
    worlds.answer<HunterSkillUpReq>(raiseSkill);
    worlds.answer<HunterTalentActReq>(learnTalent);
    worlds.answer<HunterPanelReq>([](auto&, World& world) {
        // The drops are set to 0 as they are handed over, so a second request does not pay them
        // again.
        world.give(DROP, std::exchange(world.state<TrainingGround>().drops, 0));
        return HunterPanelRsp{};
    });
    // Replaces the record as a whole but leaves the drops alone.
    worlds.onCue<HunterInfoRsp>(
        "camp", [](const HunterInfoRsp& record, World& world) { world.state<TrainingGround>().record = record; });
}

}  // namespace ovri
