/*
 * Puts three pages of the city war under one window and keeps them up to date. initUI adds the
 * tabs, each with a function that makes its page, doLoad sends the requests and opens the wanted
 * tab, and the messages named in registerAll refresh what is shown. The pages thus read from the
 * managers and need not listen for these messages themselves.
 */
#include "ovri/module/cityBattleModule/TeamCityModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/TabData.h"
#include "ovri/module/cityBattleModule/panel/CityListPanel.h"
#include "ovri/module/cityBattleModule/panel/CurOccupyPanel.h"
#include "ovri/module/cityBattleModule/panel/OfficePanel.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"

namespace ovri {

void TeamCityModule::registerAll() {
    refreshOn<CityStateListRsp, CityOwnBonusRsp, CityTaxRsp, CityAllOfficeListRsp, CitySetOffcieRsp,
              ModuleRewardsAddNotify, ModuleRewardsDelNotify>();
}

void TeamCityModule::initUI() {
    setTitle(getLang("cityBattle_1023"));
    // The help key opens the detail window at tab 3 from the list of cities, and at tab 1 from the
    // other two pages.
    put<UIPushButton>(
        _root, {.name = "help", .skin = "#common/btn_tip.png", .x = 592, .fromTop = 108, .z = 100, .click = [this] {
                    open("CityDetailMod", TabData{selectedIndex() == CITIES ? 3 : 1});
                }});
    // The order must be that of the Tab enum, which counts from 1, as selectedIndex() is compared
    // with it.
    addTab(getLang("cityBattle_1005"), [this] { return makePage<CurOccupyPanel>(); });
    addTab(getLang("cityBattle_1006"), [this] { return makePage<OfficePanel>(); });
    addTab(getLang("cityBattle_1007"), [this] { return makePage<CityListPanel>(); });
}

void TeamCityModule::doLoad(const LoadData& data) {
    auto& war = the<CityWarManager>();
    war.reqCityStateListReq();
    war.reqCityOwnBonusRep();
    war.reqCityAllOfficeListReq();
    openTab(data);
    the<TeamManager>().checkCityWarRed();
}

SCREEN(TeamCityModule)

}  // namespace ovri
