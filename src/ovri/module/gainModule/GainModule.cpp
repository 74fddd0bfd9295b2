/*
 * Ties the buff list to its data: opening the window requests the buffs, and the reply and later
 * pushes redraw the list. Folding the bar reaches the list only as an event, and the handlers need
 * the panel that initUI() creates.
 */
#include "ovri/module/gainModule/GainModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/gainModule/GainBuffChangeUI.h"

namespace ovri {

void GainModule::initUI() {
    setTitle(getLang("bag_tab_gain"));
    hideBottomBg();
    _buffPanel = put<GainBuffPanel>(_root);
    put<GainBuffChangeUI>(_root, {.z = 2});
}

void GainModule::registerAll() {
    addEvents<PlayerBuffInfoRsp, PlayerBuffAddNotify, PlayerBuffRemoveNotify, PlayerBuffChangeNotify>(
        *this, [this] { _buffPanel->updatePanel(); });
    addEvent(EventName::ARMORY_SHOW_CHANGE, [this](bool isOpen) { _buffPanel->setScrollView(isOpen); });
}

void GainModule::doLoad(const LoadData&) {
    the<CommanderManager>().reqGetSkillBuffInfo();
}

SCREEN(GainModule)

}  // namespace ovri
