#include "ovri/module/commanderListModule/CommanderDetailModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {
namespace {

constexpr Int64 LEVEL_UP_SOUND = 3036;

}  // namespace

void CommanderDetailModule::registerAll() {
    addEvent<GeneralUpgradeRsp>([this](GeneralUpgradeRsp&) {
        _panel->refreshData();
        showKey("team_1124");
        playAudio(LEVEL_UP_SOUND);
    });
    addEvent<GeneralUpQualRsp>([this](GeneralUpQualRsp&) {
        _panel->refreshData();
        showKey("commanderList_1030");
        _panel->playEffect();
    });
    addEvents<GeneralAppointRsp, BagChangeNotify>(*this, [this] { _panel->refreshData(); });
    addEvent(UNLOADED, [this](const String& screen) {
        if (screen == "SkillLvUpMod" || screen == "SkillJiHuoMod" || screen == "QualUpSuccessMod")
            _panel->refreshData();
    });
}

void CommanderDetailModule::initUI() {
    setTitle(getLang("commanderList_1008"));
    _panel = make<CommanderDetailPanel>(body());
    body().add(_panel);
}

void CommanderDetailModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<CommanderDetailData>();
    if (!wanted || !the<CommanderListManager>().getCommanderDetailInfo(wanted->id)) return close();
    _panel->show(*wanted);
}

SCREEN(CommanderDetailModule)

}  // namespace ovri
