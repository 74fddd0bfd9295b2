/*
 * Adds a purchase to the step panel: the constructor puts the note and a footer line with the VIP
 * level and the buy button. A tap only opens a confirmation, and confirming it sends the request.
 * Each update lets StepPanel refresh first and then sets the button from param1 of the details.
 */
#include "ovri/module/activityModule/GrowthPlanPanel.h"

#include "ovri/data/ActivityTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/language.h"
#include "ovri/module/vipModule/VipBadge.h"

namespace ovri {

GrowthPlanPanel::GrowthPlanPanel(Borrowed<Node> window, const ActState& activity) : StepPanel(window, activity) {
    putNote(getLang("activity_1016"));
    putPurchase();
}

void GrowthPlanPanel::putPurchase() {
    // Without a table row the level and the price both fall back to 0.
    const auto* plan = row<ActivityCommonCfg>(id());
    const int vip = plan ? plan->VIPlimit : 0;
    const Int64 price = plan ? plan->jinBiCost : 0;
    ButtonRow& line = body().footer({})->buttons();
    put<VipBadge>(line, {.level = vip});
    put<Text>(line, {.text = "可购买", .style = Text::NAME});
    _buy =
        put<UIPushButton>(line, goldKey("buy", getLang("common_10011"), [price] {
                              showAlert({.type = "GrowthPlanPanel:onClickBuy", .text = getLang("activity_1020", price)},
                                        [] { the<ActivityManager>().reqActPmtpBuyReq(); });
                          }));
}

/// The server knows better, and a player who is quick should not have to wait.
Int64 GrowthPlanPanel::statusAtFirst() const {
    return ClaimStatus::READY;
}

void GrowthPlanPanel::updatePanel() {
    StepPanel::updatePanel();
    const bool isBought = details() && details()->param1 != 0;
    _buy->setButtonLabelString(getLang(isBought ? "common_10038" : "common_10011"));
    // Until the details are there nobody can tell whether the plan was bought, so the button is
    // gray then too.
    setGray(_buy, isBought || !details());
}

ACTIVITY_PANEL(GrowthPlanPanel)

}  // namespace ovri
