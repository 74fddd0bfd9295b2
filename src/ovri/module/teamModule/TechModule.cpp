#include "ovri/module/teamModule/TechModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/teamModule/TechDonateAlert.h"

namespace ovri {

void TechModule::registerAll() {
    addEvents<CorpsTechInfoRsp, CorpsTechDonateRsp, CorpsLvUpRsp>(*this, [this] {
        _isUpdate = true;
        updateDatas();
    });
    addEvent<CorpsInfoRsp>([this] { updateDatas(); });
    addEvent(EventName::TEAM_OPEN_TECH_ALERT, [this](Int64 technology) { showTechNodateAlert(technology); });
}

void TechModule::initUI() {
    setTitle(getLang("team_1118"));
    addTab(getLang("team_1045"));
    addTab(getLang("team_1046"));
    _header = put<BuildingHeader>(body().top(BuildingHeader::HEIGHT),
                                  {.building = TeamManager::TECHNOLOGY_HALL, .labels = "team_1122"});
    _list = put<ListOf<TechHallCell, Int32>>(body(), {.name = "technologies"});
    _list->source = [this] {
        return _isUpdate ? the<TeamManager>().getFightKeJiCfg(selectedIndex()) : std::vector<Int32>();
    };
}

void TechModule::doLoad(const LoadData& /*data*/) {
    _isUpdate = false;
    the<TeamManager>().reqCorpsInfoReq();
    the<TeamManager>().reqCorpsTechInfoReq();
    openTab(1);
}

void TechModule::onSelectedTabFun(int /*index*/) {
    showList(Keep::Nothing);
}

void TechModule::showList(Keep keep) {
    _list->reload(keep);
    Vista::putUnder(*_list, "legion");
}

void TechModule::updateDatas() {
    if (!_isUpdate) return;
    _header->refresh();
    showList(Keep::Place);
}

void TechModule::showTechNodateAlert(Int64 technology) {
    if (_donations && !_donations->isDisposed()) return;
    _donations = showPopup(getModuleName(), {.title = getLang("team_1120"), .width = TechDonateAlert::BOX_WIDTH});
    if (!_donations->isDisposed()) put<TechDonateAlert>(_donations->column(), {.technology = technology});
}

SCREEN(TechModule)

}  // namespace ovri
