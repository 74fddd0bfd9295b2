/*
 * Lists the members with their power and opens the allotting dialog for the one chosen. The kind
 * of item arrives in doLoad() and is handed to each row as it is filled, so that the row can pass
 * item and member on together. The amount left is not stored here: showAmount() asks spoilsLeft()
 * again after every reply that this window listens to.
 */
#include "ovri/module/teamModule/RewardAllotModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/AllotData.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/module/teamModule/spoils.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

TableColumns RewardChooseAllotCell::columns() {
    return {{{getLang("teamBattle_1058"), 250}, {getLang("teamBattle_1059"), 200}, {getLang("teamBattle_1075"), 180}}};
}

RewardChooseAllotCell::RewardChooseAllotCell() : TableRow(columns(), ROW_HEIGHT) {
    // Both ids are read at the tap, not when the key is made, so the key follows the member last
    // shown in this row.
    const auto choose = [this] { open("SendRewardMod", AllotData{_itemId, _roleId}); };
    put<UIPushButton>(*this, blueKey("allot", getLang("teamBattle_1075"), choose))->setPosition(lastColumn());
}

void RewardChooseAllotCell::show(const CorpsMember& member, Int32 itemId) {
    _roleId = member.roleId;
    _itemId = itemId;
    // Two texts for three columns: the last one holds the key.
    showCells({member.name, shortNumber(static_cast<double>(member.power))});
}

void RewardAllotModule::registerAll() {
    addEvent<CorpsMemberListRsp>([this] {
        _members->reload(Keep::Place);
        showAmount();
    });
    // The amount is shown anew because an assignment changes what is left; the list of members
    // stays as it is.
    addEvent<CorpsRewardAssignRsp>([this] {
        showKey("teamBattle_1073");
        showAmount();
    });
    addEvent<CorpsWelfareInfoRsp>([this] { showAmount(); });
}

void RewardAllotModule::initUI() {
    setTitle(getLang("teamBattle_1054"));
    const auto foot = body().bottom(Footer::HEIGHT + 16);
    put<Section>(foot, {.x = display::cx(), .fromTop = 4, .height = foot->height() - 8});
    _item = put<ItemCell>(foot, {.isNum = false, .size = 72, .x = 66, .y = foot->height() / 2});
    _amount = put<Text>(foot, {.style = Text::NAME, .size = 22, .x = 130, .y = foot->height() / 2, .width = 460});
    putHead(*body().top(HEAD_ROOM), RewardChooseAllotCell::columns());
    _members = put<ListOf<RewardChooseAllotCell, CorpsMember>>(body(), {.name = "members"});
    _members->source = [] { return the<TeamManager>().getMemberList(); };
    // Reads _itemId whenever a row is filled, which is why doLoad() sets it before the reload.
    _members->fill = [this](RewardChooseAllotCell& cell, const CorpsMember& member) { cell.show(member, _itemId); };
}

void RewardAllotModule::doLoad(const LoadData& data) {
    const auto* reward = data.as<AllotData>();
    // Without an AllotData there is no item to give, so the window closes before anything is asked
    // of the server.
    if (!reward) return close();
    _itemId = reward->itemId;
    _item->setItemDatas(_itemId);
    // Shows the members already held without waiting; the reply to the request below then reloads
    // the list and keeps its place.
    _members->reload();
    showAmount();
    the<TeamManager>().reqCorpsMemberListReq();
}

void RewardAllotModule::showAmount() {
    _amount->setText(getLang("teamBattle_1057", spoilsLeft(_itemId)));
}

SCREEN(RewardAllotModule)

}  // namespace ovri
