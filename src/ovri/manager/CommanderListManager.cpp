#include "ovri/manager/CommanderListManager.h"

#include <cmath>

#include "ovri/core/request.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {

void CommanderListManager::registerAll() {
    addEvent<GeneralInfoRsp>([this](GeneralInfoRsp& reply) { _state.generals = reply.infoList; });
    addEvent<GeneralDrawPrizesRsp>([this](GeneralDrawPrizesRsp& reply) { _state.drawPool = reply; });
}

void CommanderListManager::GeneralInfoReq() {
    request(ovri::GeneralInfoReq{});
}

void CommanderListManager::GeneralDrawPrizesReq() {
    request(ovri::GeneralDrawPrizesReq{});
}

std::vector<AttributeValue> CommanderListManager::getPropertyList(Int64 generalId, int level, int quality) const {
    std::vector<AttributeValue> list;
    for (const std::string_view key : GENERAL_ATTRIBUTES) {
        const double base = column(row<JunguanCfg>(generalId), key);
        const double rate = column(row<JunGuanShengJiCfg>(level), key) + column(row<ShengPinCfg>(quality), key);
        if (base != 0) list.push_back({.key = String(key), .value = std::ceil(base * rate / FULL_RATE), .isPer = true});
    }
    return list;
}

std::vector<Int64> CommanderListManager::getSkillList(Int64 generalId) const {
    auto* general = row<JunguanCfg>(generalId);
    if (!general) return {};
    std::vector skills{general->skill1, general->skill2, general->skill3, general->skill_zhanlve};
    std::erase(skills, 0);
    return skills;
}

MANAGER(CommanderListManager)

}  // namespace ovri
