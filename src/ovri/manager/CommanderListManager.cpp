#include "ovri/manager/CommanderListManager.h"

#include <cmath>

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/util/findBy.h"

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

bool CommanderListManager::getCanRecruitInfo() const {
    return std::ranges::any_of(rows<JunguanCfg>(), [this](const JunguanCfg& general) {
        return !findBy(_state.generals, &GeneralInfo::id, general.xuhao) &&
               general.jianzhu_lvl <= the<BuildManager>().levelOf(GameDef::BUILDING_CONMMANDER) &&
               general.junxian_lvl <= the<RoleManager>().record().junXian &&
               (general.zhanyi_id == 0 || the<ChapterManager>().isChapterPass(general.zhanyi_id));
    });
}

MANAGER(CommanderListManager)

}  // namespace ovri
