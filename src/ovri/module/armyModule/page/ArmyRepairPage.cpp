/*
 * Shows the injured units and a bar with the keys that repair them all at once. A key only sends
 * the request through ArmoryManager. The prices and the list are read again when a repair reply or
 * a notice of injuries arrives, so the page changes with the manager's data and not with the tap.
 */
#include "ovri/module/armyModule/page/ArmyRepairPage.h"

#include "ovri/core/addEvents.h"
#include "ovri/module/armyModule/cell/RepairKeys.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {
namespace {

constexpr double BAR_HEIGHT = 120;

void repairAll(RepairPayment payment) {
    // Both keys come here and differ in the payment; with nobody injured no request goes out.
    if (!the<ArmoryManager>().hasInjuredWeapon()) return showWord("没有需要修理的部队");
    the<ArmoryManager>().reqFixInjured(ArmoryManager::ALL_INJURED, payment);
}

}  // namespace

ArmyRepairPage::ArmyRepairPage(Borrowed<Node> window, const ArmyData& opening)
    : TabPage(window), _fromFight(opening.fromType == ArmyData::FROM_FIGHT) {
    const auto bar = body().bottom(BAR_HEIGHT);
    const auto plate = put<Picture>(bar, {.file = "image/common/bg1_tab_title.jpg", .anchor = BOTTOM_LEFT});
    plate->setFlipY(true);
    scaleToSize(plate, bar->size());
    put<Text>(bar, {.text = getLang("troop_repair_tips"), .wrap = true, .x = 22, .y = 82, .width = 330});
    _all = put<RepairKeys>(
        bar, {.name = "repairAll", .text = "全部修复", .x = 621, .y = 56, .anchor = CENTER_RIGHT, .repair = repairAll});

    _list = put<ListOf<ArmyRepairCell, WeaponInfo>>(body(), {.empty = "没有需要修理的部队"});
    _list->source = [] { return the<ArmoryManager>().getInjureWeaponData(); };
}

void ArmyRepairPage::registerAll() {
    addEvents<WeaponInjuredNotify, FixInjuredRsp, SweepFixInjuredRsp>(*this, [this] {
        refresh();
        // After a fight the window closes once the last unit is repaired. Opened in another way,
        // it stays and the list shows its empty text.
        if (_fromFight && !the<ArmoryManager>().hasInjuredWeapon()) close("ArmyMod");
    });
}

void ArmyRepairPage::refresh() {
    _all->show(the<ArmoryManager>().getInjureCostGold(), the<ArmoryManager>().getInjureCostBaoshi());
    _list->reload(Keep::Place);
}

}  // namespace ovri
