#include "ovri/event/EventName.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/prisonerCampModule/CapitulateAlert.h"
#include "ovri/module/prisonerCampModule/CapitulatePanel.h"
#include "ovri/module/prisonerCampModule/DealPrisonerAlert.h"
#include "ovri/module/prisonerCampModule/PrisonerPanel.h"

namespace ovri {
namespace {

enum PrisonTab { PRISONERS_TAB = 1, CAPITULATIONS_TAB };

}  // namespace

/// The prison: its groups of prisoners on one tab, those that are being won over on the other.
class PrisonerCampModule : public TabWindow {
private:
    void initUI() override {
        setTitle(getLang("prisonerCamp_1001"));
        addTab(getLang("prisonerCamp_1001"), [this] { return makePage<PrisonerPanel>(); });
        addTab(getLang("prisonerCamp_1019"), [this] { return makePage<CapitulatePanel>(); });
        put<HelpButton>(_root, {.help = "prisonerCamp_1025", .boxWidth = 600, .x = 592, .fromTop = 108, .z = 100});
    }

    void registerAll() override {
        addEvent(EventName::PRISONER_OPEN_DEALALERT, [this](const PrisonerInfo& group) { _dealAlert.show(group); });
        addEvent(EventName::PRISONER_OPEN_CAPITULATEALERT,
                 [this](const PrisonerInfo& group) { _capitulateAlert.show(group); });
        refreshOn<PrisonerInfoRsp>();
        addEvent({{.opcode = PrisonerInfoNotify::opcode},
                  {.opcode = PrisonerKillRsp::opcode},
                  {.opcode = PrisonerReleaseRsp::opcode}},
                 [this] { onGroupsChanged(); });
        addEvent<PrisonerCapitulateRsp>([this] {
            _capitulateAlert.hide();
            _dealAlert.closeAlert();
        });
        addEvent<PrisonerNotify>([this](PrisonerNotify& push) {
            if (push.type == PrisonerCampManager::CAPITULATION_BEGUN) return openTab(CAPITULATIONS_TAB);
            refreshIfShown(selectedIndex());
        });
    }

    void doLoad(const LoadData& /*data*/) override {
        the<PrisonerCampManager>().reqPrisonerInfoReq();
        openTab(PRISONERS_TAB);
    }

    void onGroupsChanged() {
        refreshIfShown(PRISONERS_TAB);
        if (!_dealAlert.isStillHeld()) _dealAlert.closeAlert();
        if (!_capitulateAlert.isStillHeld()) _capitulateAlert.hide();
    }

    void refreshIfShown(int tab) {
        if (tab == selectedIndex() && page(tab)) page(tab)->refresh();
    }

    CapitulateAlert _capitulateAlert;
    DealPrisonerAlert _dealAlert;
};

SCREEN(PrisonerCampModule)

}  // namespace ovri
