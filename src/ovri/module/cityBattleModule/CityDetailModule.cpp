#include "ovri/module/cityBattleModule/CityDetailModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/cityBattleModule/panel/DetailHelpPanel.h"
#include "ovri/module/cityBattleModule/panel/DetailMeritPanel.h"
#include "ovri/module/cityBattleModule/panel/DetailRewardsPanel.h"

namespace ovri {

void CityDetailModule::initUI() {
    setTitle(getLang("cityBattle_1065"));
    addTab(getLang("cityBattle_1032"), [this] { return makePage<DetailMeritPanel>(); });
    addTab(getLang("common_10015"), [this] { return makePage<DetailRewardsPanel>(); });
    addTab(getLang("cityBattle_1033"), [this] { return makePage<DetailHelpPanel>(); });
}

void CityDetailModule::doLoad(const LoadData& data) {
    openTab(data);
    the<CityWarManager>().reqCityLastMeritListReq();
}

SCREEN(CityDetailModule)

}  // namespace ovri
