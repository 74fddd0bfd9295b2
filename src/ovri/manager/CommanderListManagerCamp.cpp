/*
 * Keeps the player's training camp in step with the server and answers lookups on its monsters.
 * The request methods only send; `_state.camp` changes when a reply reaches the handlers that
 * listenToCamp sets up. An info reply lays down the base values, and the later replies then adjust
 * experience, wave, skills, talents and waiting items on top of them. The monster lookups read the
 * tables alone and so don't depend on that state.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/util/Amounts.h"
#include "ovri/util/findBy.h"

namespace ovri {

void CommanderListManager::listenToCamp() {
    addEvent<HunterInfoRsp>([this](HunterInfoRsp& reply) {
        // The cast assigns only the base part, so itemCount, which TrainingCamp adds itself, keeps
        // its value.
        static_cast<HunterInfoRsp&>(_state.camp) = reply;
        _state.camp.addExp = 0;
    });
    addEvent<HunterWaveEndRsp>([this](HunterWaveEndRsp& reply) {
        _state.camp.few = reply.few;
        _state.camp.wave = reply.wave;
        _state.camp.lv = reply.lv;
        // Stage, wave and level arrive as new values and replace the old ones, but experience
        // arrives as a gain and has to be added.
        _state.camp.exp = cappedSum(_state.camp.exp, reply.addExp);
    });
    addEvent<HunterChallengeRsp>([this](HunterChallengeRsp& reply) {
        _state.camp.few = reply.few;
        _state.camp.wave = reply.wave;
    });
    addEvent<HunterKillMonsterRsp>([this](HunterKillMonsterRsp& reply) {
        _state.camp.addExp = reply.addExp;
        _state.camp.exp = cappedSum(_state.camp.exp, reply.addExp);
        // A kill may bring no items; front() on an empty list would be undefined, so this return
        // must come first.
        if (reply.itemList.empty()) return;
        _state.camp.itemCount = cappedSum(_state.camp.itemCount, reply.itemList.front().count);
    });
    addEvent<HunterSkillUpRsp>([this](HunterSkillUpRsp& reply) {
        _state.camp.exp = cappedDifference(_state.camp.exp, reply.subExp);
        auto& skills = _state.camp.skillList;
        // A known skill is overwritten in place and a new one appended: with {7, 2} held, a reply
        // of id 7 and level 3 leaves {7, 3}, not a second entry.
        KeyUInt16* skill = findBy(skills, &KeyUInt16::key, static_cast<Int32>(reply.id));
        (skill ? *skill : skills.emplace_back()) = {static_cast<Int32>(reply.id), reply.lv};
    });
    addEvent<HunterTalentActRsp>([this](HunterTalentActRsp& reply) {
        _state.camp.exp = cappedDifference(_state.camp.exp, reply.subExp);
        auto& talents = _state.camp.talentList;
        const auto id = static_cast<UInt16>(reply.id);
        // A talent has no level, only presence, so a repeated reply must not list it twice.
        if (std::ranges::count(talents, id) == 0) talents.push_back(id);
    });
    addEvent<HunterItemRsp>([this](HunterItemRsp& reply) { _state.camp.itemCount = reply.count; });
    addEvent<HunterPanelRsp>([this](HunterPanelRsp&) { _state.camp.itemCount = 0; });
}

const XunLianYing_MonsterCfg* CommanderListManager::getMonsterInfo(int stage, int place) {
    // This check also protects the next line: an unknown stage has a count of 0, so no place
    // passes and its missing row is not dereferenced. With three monsters, place 3 reads index 2
    // and place 4 gives null.
    if (place < 1 || place > getMonsterCount(stage)) return nullptr;
    return row<XunLianYing_MonsterCfg>(row<XunLianYingCfg>(stage)->monster_id[place - 1]);
}

int CommanderListManager::getMonsterCount(int stage) {
    const auto* wave = row<XunLianYingCfg>(stage);
    return wave ? static_cast<int>(wave->monster_id.size()) : 0;
}

Int64 CommanderListManager::getMaxHp(int stage) {
    Int64 hp = 0;
    for (int place = 1; place <= getMonsterCount(stage); ++place) {
        // A monster without a row adds nothing, and an unknown stage totals 0.
        if (const auto* monster = getMonsterInfo(stage, place)) hp += monster->hp;
    }
    return hp;
}

void CommanderListManager::HunterInfoReq() {
    request(ovri::HunterInfoReq{});
}

void CommanderListManager::HunterItemReq() {
    request(ovri::HunterItemReq{});
}

void CommanderListManager::HunterChallengeReq() {
    request(ovri::HunterChallengeReq{});
}

void CommanderListManager::HunterWaveEndReq(UInt16 stage, UInt16 wave, bool won) {
    request(ovri::HunterWaveEndReq{.few = stage, .wave = wave, .result = won});
}

void CommanderListManager::HunterAsstAttackReq(UInt16 taps) {
    request(ovri::HunterAsstAttackReq{.attTime = taps});
}

void CommanderListManager::HunterKillMonsterReq(UInt32 monsterId) {
    request(ovri::HunterKillMonsterReq{.monsterId = monsterId});
}

// The experience is not deducted here but when the reply arrives with its subExp.
void CommanderListManager::HunterSkillUpReq(UInt32 skillId) {
    requestOnce<HunterSkillUpRsp>(ovri::HunterSkillUpReq{.id = skillId});
}

void CommanderListManager::HunterTalentActReq(UInt32 talentId) {
    requestOnce<HunterTalentActRsp>(ovri::HunterTalentActReq{.id = talentId});
}

}  // namespace ovri
