/*
 * Lists the troops that WorldManager holds and reloads the list when a troop reply or notice
 * arrives. The page keeps no troops of its own, as the list's source asks the manager. A reply
 * with a troop's details opens a popup built from that reply alone.
 */
#include "ovri/module/armyModule/page/ArmyActionPage.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/view/ArmyActionInfoView.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

ArmyActionPage::ArmyActionPage(Borrowed<Node> window) : TabPage(window) {
    _list = put<ListOf<ArmyActionCell, TaskTroopInfo>>(body(), {.empty = getLang("troop_noTasks")});
    _list->source = [] { return the<WorldManager>().getTaskTroopList(); };
}

void ArmyActionPage::registerAll() {
    addEvents<TaskTroopRsp, TaskTroopNotify>(*this, [this] { refresh(); });
    addEvent<TaskTroopDetailRsp>([](TaskTroopDetailRsp& reply) {
        const auto box = showPopup("ArmyMod", {.title = "部队详情"}, LAYER::ALERT_LAYER);
        box->column().add(make<ArmyActionInfoView>(reply.detailInfo));
    });
}

void ArmyActionPage::refresh() {
    _list->reload(Keep::Place);
}

}  // namespace ovri
