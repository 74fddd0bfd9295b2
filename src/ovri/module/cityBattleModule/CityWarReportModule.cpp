#include "ovri/module/cityBattleModule/CityWarReportModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/cityBattleModule/view/CityWarReportCell.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

/// Either list, the newest first. A battle that ends while it is in view joins it with the next look.
class ReportPage : public TabPage {
public:
    ReportPage(Borrowed<Node> window, CityWarManager::Reports which, const bool& isKnown)
        : TabPage(window), _isKnown(isKnown) {
        _reports = put<ListOf<CityWarReportCell, CityReport>>(body(),
                                                              {.name = "reports", .empty = getLang("arena_noReports")});
        _reports->source = [which] {
            std::vector<CityReport> reports = the<CityWarManager>().getWarReportInfo(which);
            sortBy(reports, descending(&CityReport::time));
            return reports;
        };
    }

    void refresh() override {
        if (_isKnown) _reports->reload();
    }

private:
    const bool& _isKnown;
    Ref<ListOf<CityWarReportCell, CityReport>> _reports;
};

}  // namespace

void CityWarReportModule::registerAll() {
    addEvent<CityReportRsp>([this] {
        _isKnown = true;
        openTab(CityWarManager::ALL_REPORTS);
    });
}

void CityWarReportModule::initUI() {
    setTitle(getLang("mail_tabLabel_text3"));
    hideBottomBg();
    addTab(getLang("cityBattle_1030"), [this] { return makePage<ReportPage>(CityWarManager::ALL_REPORTS, _isKnown); });
    addTab(getLang("arena_1005"), [this] { return makePage<ReportPage>(CityWarManager::OWN_REPORTS, _isKnown); });
}

void CityWarReportModule::doLoad(const LoadData&) {
    openTab(CityWarManager::ALL_REPORTS);
    the<CityWarManager>().reqCityReportReq();
}

SCREEN(CityWarReportModule)

}  // namespace ovri
