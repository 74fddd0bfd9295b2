#include "ovri/module/quickBuildModule/QuickBuildModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/language.h"
#include "ovri/module/quickBuildModule/panel/QuickBuildPanel.h"
#include "ovri/module/quickBuildModule/view/BuildChangeUI.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr double PATIENCE = 3;  // for the state of automatic building; the list needs none of it

}  // namespace

void QuickBuildModule::initUI() {
    setTitle(getLang("task_1008"));
    hideBottomBg();
    for (const char* label : {"task_1009", "task_1010", "task_1011"}) addTab(getLang(label));
    putHeader();
    _panel = put<QuickBuildPanel>(_root, {.z = 1});
    _autoBuild = put<BuildChangeUI>(_root, {.z = 1});
    openCurtain();
}

void QuickBuildModule::putHeader() {
    const auto bar = put<Picture>(_root, {.file = "#common/bg3.png",
                                          .insets = CELL_SCALE9_2,
                                          .x = display::cx(),
                                          .fromTop = 193,
                                          .width = 632,
                                          .height = 82,
                                          .z = 1});
    const double y = bar->height() / 2;
    _queues = put<Text>(bar, {.style = Text::NAME, .size = 22, .x = 20, .y = y, .width = 190});
    _offer = put<Text>(bar, {.size = 22, .align = Align::Centre, .x = 340, .y = y, .width = 240});
    _buy = put<UIPushButton>(bar, goldKey("buyQueue", getLang("common_10011"),
                                          [] { the<BuildManager>().offerQueue("QuickBuildModule:onBuy"); }));
    _buy->setPosition({546, y});
}

void QuickBuildModule::registerAll() {
    addEvent<BuildAutoInfoRsp>([this] { hasTimer("patience") ? begin() : _autoBuild->updateInfo(); });
    addEvent<ErrCodeNotify>([this] {
        if (hasTimer("patience")) begin();
    });
    addEvent({{.opcode = BuildUpgrateRes::opcode},
              {.opcode = BuildUpgrateNotify::opcode},
              {.opcode = BuildAddQueueRsp::opcode},
              {.opcode = CorpsHelpNotify::opcode},
              EventName::BASE_RESOURCE_CHANGE},
             [this] { refresh(); });
    addEvent({{.opcode = BuildAutoSetRsp::opcode}, {.opcode = BuildAutoBuyRsp::opcode}, EventName::MONEY_AMOUNT_CHANGE},
             [this] {
                 if (!hasTimer("patience")) _autoBuild->updateInfo();
             });
    addEvent<PlayerAttrNotify>([this] { showQueues(); });
    addEvent(EventName::ARMORY_SHOW_CHANGE, [this](bool isOpen) { _panel->setScrollView(isOpen); });
}

void QuickBuildModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<TabData>();
    _firstTab = wanted ? wanted->index : 1;
    showQueues();
    rearm("patience", PATIENCE, [this] { begin(); });
    the<BuildManager>().reqGetBuildAutoInfo();
}

void QuickBuildModule::begin() {
    cancel("patience");
    openTab(_firstTab);
    _autoBuild->updateInfo();
}

void QuickBuildModule::onSelectedTabFun(int index) {
    _panel->changeSelectTab(index);
    showQueues();
}

void QuickBuildModule::refresh() {
    _panel->refresh();
    showQueues();
}

void QuickBuildModule::showQueues() {
    const auto& buildings = the<BuildManager>();
    const int busy = buildings.busyQueues();
    _queues->setText(getLang("task_1012", busy, busy + buildings.getFreeListNum()));
    _offer->setText(buildings.queuesOnSale() > 0 ? getLang("task_1026", buildings.queuesOnSale())
                                                 : getLang("task_1013"));
    _offer->setVisible(buildings.moreQueuesExist());
    _buy->setVisible(buildings.moreQueuesExist());
}

SCREEN(QuickBuildModule)

}  // namespace ovri
