#include "ovri/manager/CommanderManager.h"

#include <algorithm>
#include <numeric>

#include "ovri/core/request.h"
#include "ovri/data/BuffTables.h"
#include "ovri/data/Rate.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

/// A buff without a row is a group of its own.
Int64 groupOf(const BuffInfo& buff) {
    const auto* kind = row<BuffCfg>(buff.id);
    return kind ? kind->fugai_type : -Int64{buff.id};
}

}  // namespace

void CommanderManager::registerAll() {
    addEvent<PlayerBuffInfoRsp>([this](PlayerBuffInfoRsp& reply) { _state.buffs = reply.buffList; });
    addEvent<PlayerBuffAddNotify>([this](PlayerBuffAddNotify& push) { putBuff(push.info); });
    addEvent<PlayerBuffChangeNotify>([this](PlayerBuffChangeNotify& push) { putBuff(push.info); });
    addEvent<PlayerBuffRemoveNotify>([this](PlayerBuffRemoveNotify& push) {
        std::erase_if(_state.buffs, [&](const BuffInfo& held) { return groupOf(held) == groupOf({.id = push.id}); });
    });
    registerChips();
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

const FanRongDuLvLCfg* CommanderManager::getProsperityCfg(int level) const {
    return row<FanRongDuLvLCfg>(level);
}

const FanRongDuLvLCfg* CommanderManager::currentProsperityCfg() const {
    return getProsperityCfg(getProsperityLevel(the<RoleManager>().record().fanRong).level);
}

int CommanderManager::getProsperityMaxLv() const {
    return largest(&FanRongDuLvLCfg::id);
}

bool CommanderManager::checkNextCanActivate(int level) const {
    const PlayerData& role = the<RoleManager>().record();
    auto* step = getProsperityCfg(level);
    if (!step || level <= role.fanRongLv || role.fanRongMax < step->fanrongdu) return false;
    const auto& buildings = the<BuildManager>();
    return std::ranges::all_of(step->jianzhu, [&](const IdAmount& need) {
        const auto [type, least] = need;
        return type == FanRongDuLvLCfg::PROSPERITY ||
               buildings.levelOf(buildings.getTaskBuildObjByType(type).value_or(0)) >= least;
    });
}

void CommanderManager::reqGetSkillBuffInfo() {
    request(PlayerBuffInfoReq{});
}

const BuffInfo* CommanderManager::getSkillBuffInfo(Int64 buffId) const {
    return findBy(_state.buffs, &BuffInfo::id, buffId);
}

void CommanderManager::showRoleExpTips() const {
    the<AlertManager>().showPureTextTipsAlert({.text = getLang("commander_10064"), .width = 500});
}

void CommanderManager::showRoleEnergyTips() const {
    const Int64 bought = the<RoleManager>().record().nengLiangBuyCount;
    const Int32 allowed = the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_2);
    the<AlertManager>().showPureTextTipsAlert({.text = getLang("commander_10065", bought, allowed), .width = 500});
}

void CommanderManager::putBuff(const BuffInfo& buff) {
    BuffInfo* held = findBy(_state.buffs, groupOf, groupOf(buff));
    (held ? *held : _state.buffs.emplace_back()) = buff;
}

const BuffInfo* CommanderManager::getBuffInfoByType(Int32 group) const {
    return findBy(_state.buffs, groupOf, group);
}

const ZengYixianshiCfg* CommanderManager::getBuffTypeCfg(Int32 group) const {
    return row<ZengYixianshiCfg>(group);
}

MANAGER(CommanderManager)

}  // namespace ovri
