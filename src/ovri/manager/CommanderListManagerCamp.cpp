#include "ovri/core/request.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/net/Proto/Hunter.h"

namespace ovri {

void CommanderListManager::listenToCamp() {
    addEvent<HunterItemRsp>([this](HunterItemRsp& reply) { _state.camp.itemCount = reply.count; });
    addEvent<HunterPanelRsp>([this](HunterPanelRsp&) { _state.camp.itemCount = 0; });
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

void CommanderListManager::HunterSkillUpReq(UInt32 skillId) {
    request(ovri::HunterSkillUpReq{.id = skillId});
}

void CommanderListManager::HunterTalentActReq(UInt32 talentId) {
    request(ovri::HunterTalentActReq{.id = talentId});
}

}  // namespace ovri
