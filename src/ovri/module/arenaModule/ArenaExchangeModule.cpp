#include "ovri/module/arenaModule/ArenaExchangeModule.h"

#include "ovri/manager/ArenaManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/arenaModule/panel/ExchangePanel.h"

namespace ovri {

void ArenaExchangeModule::registerAll() {
    refreshOn<ArenaInfoRsp, ArenaExchangeRsp>();
}

void ArenaExchangeModule::initUI() {
    setTitle(getLang("arena_1003"));
    for (int tab = 0; const char* label : {"arena_1007", "bag_tab_resources", "arena_1008"})
        addTab(getLang(label), [this, tab = ++tab] { return makePage<ExchangePanel>(tab); });
}

void ArenaExchangeModule::doLoad(const LoadData& data) {
    the<ArenaManager>().reqArenaInfoReq();
    openTab(data);
}

SCREEN(ArenaExchangeModule)

}  // namespace ovri
