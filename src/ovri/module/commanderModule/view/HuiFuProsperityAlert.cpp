/*
 * Opens a popup with two offers side by side, one for ore and one for gold, to restore prosperity.
 * The costs are worked out once, when the box opens, from the current and the maximum prosperity.
 * Either button sends its request and closes the box without waiting for a reply.
 */
#include "ovri/module/commanderModule/view/HuiFuProsperityAlert.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri::HuiFuProsperityAlert {

void show(std::string_view screen) {
    using enum CommanderManager::RecoveryPayment;
    const PlayerData& role = the<RoleManager>().record();
    const RecoveryCost cost = the<CommanderManager>().getFanRongDuHuiFuCost(role.fanRong, role.fanRongMax);
    const auto box = showPopup(
        screen, {.title = getLang("commander_10083"), .closeButton = false, .outside = Outside::AnyTouchCloses},
        LAYER::ALERT_LAYER);
    // Makes the click handler for one kind of payment. It holds a plain pointer because the
    // buttons live inside the box: an owning reference there would let the box keep itself alive.
    const auto payWith = [box = box.get()](CommanderManager::RecoveryPayment payment) {
        return [box, payment] {
            // Only the kind of payment is sent, not the amount that was shown.
            the<CommanderManager>().reqProsperRecover(payment);
            box->close();
        };
    };

    Column& column = box->column();
    put<Text>(column, {.text = getLang(cost.inRuins ? "commander_10086" : "commander_10087"),
                       .size = 20,
                       .align = Align::Centre,
                       .width = column.width()});
    const auto offers = put<ButtonRow>(column, {.width = column.width()});
    const auto ore = put<Column>(offers), gold = put<Column>(offers);
    put<Price>(ore, {.itemId = GameDef::ITEM_GEM, .amount = cost.ore});
    put<UIPushButton>(ore, blueKey("payOre", getLang("commander_10084"), payWith(Ore)));
    put<Price>(gold, {.amount = cost.gold});
    put<UIPushButton>(gold, goldKey("payGold", getLang("commander_10085"), payWith(Gold)));
}

}  // namespace ovri::HuiFuProsperityAlert
