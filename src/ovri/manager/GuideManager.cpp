#include "ovri/manager/GuideManager.h"

#include "ovri/core/request.h"
#include "ovri/data/GuideTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/common/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Guide.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void GuideManager::setGuideId(int id, int index, int isOut) {
    _state.curId = id == 0 ? FIRST_GUIDE : id;
    _state.curIndex = id == 0 ? 1 : index;
    _state.isOut = isOut == 1;
}

void GuideManager::saveCurGuideId(int id) {
    _state.curId = id;
    _state.curIndex = 1;
}

std::optional<int> GuideManager::getYinDaoFuncCfg(GuideTrigger trigger, Int64 id) const {
    const auto* cfg = row<YinDaogongnengCfg>(static_cast<int>(trigger));
    if (!cfg) return {};
    for (const auto& [key, guide] : cfg->gongneng) {
        if (key == id) return guide;
    }
    return {};
}

void GuideManager::changePosToSelf() {
    XSCaiwanjiaCfg* base = the<WorldManager>().getXSCPosInfo(GameDef::NEW_SELF_POS);
    if (!base) return;
    const auto& role = the<RoleManager>().record();
    base->playerName = getLang("guide_16");
    base->playerId = the<RoleManager>().getRoleId().value_or(0);
    base->junTuanID = XSCaiwanjiaCfg::ALLIED;
    base->junTuan = getLang("guide_30");
    base->fanRong = role.fanRong;
    base->fanRongMax = role.fanRongMax;
    base->lv = static_cast<UInt16>(the<RoleManager>().getLevel());
    base->power = role.zhanDouLi;
    base->junXian = 1;
    base->vip = static_cast<UInt16>(role.vip);
    base->head = static_cast<UInt16>(role.touXiang);
    dispatchEvent(EventName::NOVICE_BASE_CHANGE, GameDef::NEW_SELF_POS);
}

void GuideManager::reqOut() {
    request(GuideOutVillageReq{.type = 1});
    _state.isOut = true;
}

void GuideManager::reqRandomName(Gender gender) {
    request(RandomNameReq{.gender = static_cast<UInt16>(gender)});
}

void GuideManager::reqChangeName(const String& name, Gender gender) {
    request(NamingReq{.name = name, .gender = static_cast<UInt16>(gender)});
}

void GuideManager::toOpenNewBuilding(int buildType) {
    if (_state.curId == NO_GUIDE) {
        openIfPresent("NewBuildingMod", TabData{buildType});
    } else {
        _state.newBuilding = buildType;
    }
}

MANAGER(GuideManager)

}  // namespace ovri
