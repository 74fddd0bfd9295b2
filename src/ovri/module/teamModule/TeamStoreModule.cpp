/*
 * Runs the store window. doLoad asks the server for the store's state, and the reply sets
 * _isUpdate; from then on replies and changes of money repaint the contribution and the shelf.
 * Before that updateData does nothing, so an early event can't paint a state that the server
 * hasn't told.
 */
#include "ovri/module/teamModule/TeamStoreModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/HelpButton.h"

namespace ovri {

TeamStoreModule::TeamStoreModule() {
    the<TeamManager>().reqCorpsInfoReq();  // goods depend on the legion's level
}

void TeamStoreModule::registerAll() {
    addEvent<CorpsStoreInfoRsp>([this] {
        _isUpdate = true;
        updateData();
    });
    addEvent<CorpsBuyRsp>([this] { updateData(); });
    addEvent<CorpsAddItemsNotify>([this] { updateData(); });
    addEvent<CorpsInfoRsp>([this] { updateData(); });
    addEvent(EventName::MONEY_AMOUNT_CHANGE, [this] { updateData(); });
}

void TeamStoreModule::initUI() {
    setTitle(getLang("team_1033"));
    // The order matters: shelf() casts the index of the selected tab to a Shelf, so the tabs must
    // follow that enum's values.
    addTab(getLang("team_1134"));
    addTab(getLang("team_1135"));

    const auto band = body().top(88);
    put<Section>(band, {.x = 320, .fromTop = 4, .height = 80});
    _contribution = put<Text>(band, {.style = Text::NAME, .size = 22, .x = 25, .y = 60, .width = 520});
    _hint = put<Text>(band, {.style = Text::GOLD, .size = 22, .x = 25, .y = 28, .width = 520});
    put<UIPushButton>(band, {.name = "help", .skin = "#common/btn_tip.png", .x = 590, .y = 44, .click = [this] {
                                 infoBox(showsRareGoods() ? "team_1144" : "team_1143");
                             }});
    _storePanel = put<TeamStorePanel>(body(), {.empty = getLang("team_noGoods")});
}

void TeamStoreModule::doLoad(const LoadData& data) {
    // Cleared before openTab, so that a tab chosen ahead of the reply sets its hint but doesn't
    // fill the panel with what an earlier visit left.
    _isUpdate = false;
    the<TeamManager>().reqCorpsStoreInfoReq();
    openTab(data);
}

void TeamStoreModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    the<TeamManager>().resetZenPin();
}

void TeamStoreModule::onSelectedTabFun(int /*index*/) {
    _hint->setText(getLang(showsRareGoods() ? "team_1138" : "team_1137"));
    // Another shelf is loaded afresh, whereas updateData keeps the player's place in the list.
    if (_isUpdate) _storePanel->updatePanel(shelf(), Keep::Nothing);
}

void TeamStoreModule::updateData() {
    if (!_isUpdate) return;
    _contribution->setText(getLang("team_1136", the<TeamManager>().getPerGongXian()));
    _storePanel->updatePanel(shelf(), Keep::Place);
}

SCREEN(TeamStoreModule)

}  // namespace ovri
