/*
 * Holds two tabs, the list of generals and the draw, and keeps in _data what the window was opened
 * with. The list page reads _data through a callback, so doLoad stores it before it opens that
 * tab. Replies from the server and the unloading of the detail window lead to refreshList().
 */
#include "ovri/module/commanderListModule/CommanderListModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/commanderListModule/CommanderDrawPanel.h"
#include "ovri/module/commanderListModule/CommanderListPanel.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr int LIST_TAB = 1, DRAW_TAB = 2;

}  // namespace

void CommanderListModule::registerAll() {
    addEvent<GeneralRecruitRsp>([this](GeneralRecruitRsp& reply) {
        refreshList();
        presentRecruit(reply.id);
    });
    addEvent<GeneralAppointRsp>([this](GeneralAppointRsp& reply) {
        refreshList();
        showKey(reply.apType == 0 ? "commanderList_1047" : "commanderList_1046");
    });
    addEvent(UNLOADED, [this](const String& screen) {
        if (screen == "CommanderDetailMod") refreshList();
    });
}

void CommanderListModule::initUI() {
    setTitle(getLang("commanderList_1001"));
    addTab(getLang("commanderList_1002"), [this] { return makePage<CommanderListPanel>([this] { return _data; }); });
    addTab(getLang("commanderList_drawTab"), [this] { return makePage<CommanderDrawPanel>(); });
}

void CommanderListModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<CommanderListData>();
    // Opened with nothing, it takes a fresh default with index 1, so picks() is false and no
    // earlier pick lingers.
    _data = wanted ? *wanted : CommanderListData{};
    openTab(LIST_TAB);
    setUnread(DRAW_TAB, the<CommanderListManager>().freeDraws());
}

void CommanderListModule::onSelectedTabFun(int index) {
    // Any other index returns at once, so going back to the list below cannot loop.
    if (index != DRAW_TAB || CommanderListManager::isDrawOpen()) return;
    showKey("commanderList_1065");
    openTab(LIST_TAB);
}

void CommanderListModule::refreshList() const {
    // Without a list page there is nothing to refresh.
    if (TabPage* list = page(LIST_TAB)) list->refresh();
}

void CommanderListModule::presentRecruit(Int64 generalId) const {
    // An id without a row in the table opens neither window.
    if (!row<JunguanCfg>(generalId)) return;
    open("CommanderDetailMod", CommanderDetailData{generalId, _data}, IfOpen::Reload);
    open("NewCommanderMod", TabData{static_cast<int>(generalId)});
}

UIPushButton* CommanderListModule::getFightBtn() const {
    const auto* list = static_cast<CommanderListPanel*>(page(LIST_TAB));
    return list ? list->getFightBtn() : nullptr;
}

SCREEN(CommanderListModule)

}  // namespace ovri
