/*
 * Requests the data for the panel on opening and redraws it whenever one of four replies arrives.
 * The panel reads from the managers, so the replies themselves are not passed on.
 */
#include "ovri/module/powerUpModule/PowerUpModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/net/Proto/Commander.h"

namespace ovri {

PowerUpModule::PowerUpModule() {
    openCurtain();
}

void PowerUpModule::registerAll() {
    addEvents<PowerPromoteRsp, CorpsTechInfoRsp, CaptainUpgradeRsp, PlayerSkillUpgradeRsp>(*this, [this] {
        _panel->getDataInfo();
        dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
    });
}

void PowerUpModule::initUI() {
    setTitle(getLang("powerUp_title"));
    _panel.emplace(body());
}

void PowerUpModule::doLoad(const LoadData&) {
    // Research belongs to a legion, so a player without one does not ask for it.
    if (the<RoleManager>().isInGroup()) the<TeamManager>().reqCorpsTechInfoReq();
    the<PowerUpManager>().PowerPromoteReqInfoList();
}

SCREEN(PowerUpModule)

}  // namespace ovri
