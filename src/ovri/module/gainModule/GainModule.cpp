#include "ovri/module/gainModule/GainModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/gainModule/GainBuffChangeUI.h"

namespace ovri {
namespace {

Rect listArea(bool isBarOpen) {
    const double bottom = isBarOpen ? 130 : 45;
    return {4, bottom, 632, display::height() - 70 - bottom};
}

}  // namespace

void GainModule::initUI() {
    setTitle(getLang("bag_tab_gain"));
    hideBottomBg();
    _list = put<ListOf<GainBuffCell, Int32>>(_root, {.name = "buffs"});
    _list->source = [] { return the<CommanderManager>().getBuffTypeList(); };
    _list->setViewRect(listArea(true));
    put<GainBuffChangeUI>(_root, {.z = 2});
}

void GainModule::registerAll() {
    addEvents<PlayerBuffInfoRsp, PlayerBuffAddNotify, PlayerBuffRemoveNotify, PlayerBuffChangeNotify>(
        *this, [this] { _list->reload(Keep::Place); });
    addEvent(EventName::ARMORY_SHOW_CHANGE, [this](bool isOpen) {
        _list->setViewRect(listArea(isOpen));
        _list->reload();
    });
}

void GainModule::doLoad(const LoadData&) {
    the<CommanderManager>().reqGetSkillBuffInfo();
}

SCREEN(GainModule)

}  // namespace ovri
