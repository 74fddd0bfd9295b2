#include "ovri/manager/LoginManager.h"

#include "ovri/event/EventName.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/Player.h"
#include "start/Client.h"

namespace ovri {

void LoginManager::registerAll() {
    addEvent<FetchServerTimeRsp>([this](FetchServerTimeRsp& reply) { rspFetchServerTime(reply.serverTime); });
}

void LoginManager::rspFetchServerTime(double time) {
    _state.serverAhead = time - now();
    _state.awaitsHeartbeat = false;
}

void LoginManager::logout() {
    if (client().net()) client().net()->close();
}

void LoginManager::backToLogin(bool isSwitch) {
    close("NetErrorMod");
    cleanAll();
    open("LoginMod", isSwitch);
}

void LoginManager::cleanAll() {
    the<ModuleManager>().disposeAllModules({"CheatMod", "WaitMod"});
    registry().reinitAll();
}

MANAGER(LoginManager)

}  // namespace ovri
