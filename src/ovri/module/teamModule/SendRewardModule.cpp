/*
 * Lets the player pick an amount of one item for one member and sends the assignment. doLoad()
 * builds the popup around the amount left at that time, and onSureBtnClick() checks the choice
 * against the amount left when the key is pressed.
 */
#include "ovri/module/teamModule/SendRewardModule.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/spoils.h"

namespace ovri {

void SendRewardModule::doLoad(const LoadData& data) {
    const auto* reward = data.as<AllotData>();
    // The receiver must be known here: an AllotData with roleId 0 names an item but no member.
    if (!reward || reward->roleId == 0) return close();
    _reward = *reward;

    const Int64 left = spoilsLeft(_reward.itemId);
    Column& column = popup({.title = getLang("teamBattle_1075")}).column();
    put<ListRow>(column, {.width = column.width()})->showItem(_reward.itemId);
    put<Text>(column, {.text = getLang("teamBattle_1076", left), .align = Align::Centre});
    // Starts with 1 and is rewritten by the picker's handler at each change.
    const auto chosen =
        put<Text>(column, {.text = getLang("teamBattle_1071", 1), .style = Text::NAME, .align = Align::Centre});
    _picker = put<AmountPicker>(column, {.max = left, .changed = [chosen](Int64 count) {
                                             chosen->setText(getLang("teamBattle_1071", count));
                                         }});
    put<UIPushButton>(column, goldKey("sure", getLang("common_sure"), [this] { onSureBtnClick(); }));
}

void SendRewardModule::onSureBtnClick() {
    // Read again because the stock may have shrunk while the popup was open: with 5 chosen and 3
    // left, 3 are sent.
    const Int64 left = spoilsLeft(_reward.itemId);
    if (left <= 0) return showKey("teamBattle_1077");
    const auto amount = static_cast<Int32>(std::min(_picker->count(), left));
    // If the request reports false, the popup stays open with the choice intact.
    if (the<TeamManager>().reqCorpsRewardAssignReq(_reward.roleId, _reward.itemId, amount)) close();
}

SCREEN(SendRewardModule)

}  // namespace ovri
