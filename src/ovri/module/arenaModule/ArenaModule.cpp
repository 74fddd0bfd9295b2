#include "ovri/module/arenaModule/ArenaModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/module/arenaModule/panel/ChallengePanel.h"
#include "ovri/module/arenaModule/panel/SetFormationPanel.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

void askForNews() {
    the<ArenaManager>().reqArenaInfoReq();
    the<ArenaManager>().reqArenaReportReq();
}

}  // namespace

void ArenaModule::registerAll() {
    addEvent(EventName::AREAN_CHANGESELECTED_TAB, [this] { openTab(FORMATION); });
    addEvent<TimeTriggerNotify>([](const TimeTriggerNotify& push) {
        if (push.hours == 0) askForNews();
    });
    // The window stays beneath the fight, whose result tells nothing of the new ranks and the attempts left.
    addEvent<FightResV2>([] { askForNews(); });
}

void ArenaModule::initUI() {
    setTitle(getLang("arena_1001"));
    hideBottomBg();
    addTab(getLang("arena_1010"), [this] { return makePage<ChallengePanel>(); });
    addTab(getLang("arena_1011"), [this] { return makePage<SetFormationPanel>(); });
}

void ArenaModule::doLoad(const LoadData&) {
    askForNews();
    the<ArenaManager>().reqArenaFormationReq();
    openTab(CHALLENGE);
}

ArmySettingPage* ArenaModule::formationPage() const {
    return static_cast<ArmySettingPage*>(page(FORMATION));
}

Ref<UIPushButton> ArenaModule::getMaxBtn() const {
    return formationPage() ? formationPage()->getMaxBtn() : nullptr;
}

Ref<UIPushButton> ArenaModule::getJiangLingBtn() const {
    return formationPage() ? formationPage()->getJiangLingBtn() : nullptr;
}

SCREEN(ArenaModule)

}  // namespace ovri
