/*
 * Shows a friend's troop with the keys that fit its state, and a clock unless it is defending. The
 * orders only send requests; the row itself changes when show() is called with new data.
 */
#include "ovri/module/mainModule/view/GarrisonCell.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {

GarrisonCell::GarrisonCell() : GarrisonRow(WIDTH, {.name = "toggle", .width = 130}) {}

void GarrisonCell::show(const FriendGarrison& garrison) {
    showTroop(garrison);
    const bool hasArrived = garrison.arrivalTime < serverTime();
    _order->setVisible(defends() || hasArrived);
    // A defending troop has no key for sending back, so the order key moves one offset nearer to
    // that place.
    _order->setY(_sendBack->y() + (defends() ? 1 : 2) * KEY_OFFSET);
    _sendBack->setVisible(!defends() && hasArrived);

    // A clock from an earlier show() would otherwise overwrite the text of a defending troop.
    cancel("arrival");
    if (defends()) return showPresence();
    every("arrival", 1, {.delay = 0}, [this] { showArrival(); });
}

/// The buttons wait for the server to confirm the arrival.
void GarrisonCell::showArrival() {
    const double left = static_cast<double>(_garrison.arrivalTime) - serverTime();
    if (left > 0) return setDetail(getLang("main_1018", formatTime(left)));
    cancel("arrival");
    setDetail(getLang("main_1017"));
}

void GarrisonCell::giveOrder() const {
    // Standing by turns into defending, and any other state into standing by.
    const bool standsBy = _garrison.state == GARRISON_STANDING_BY;
    the<WorldManager>().reqSetGarrisonState(_garrison.id, standsBy ? GARRISON_DEFENDING : GARRISON_STANDING_BY);
}

void GarrisonCell::sendBack() const {
    // The answer may come after the row has been given another troop, so the id is copied when the
    // question is asked.
    showAlert({.type = "GarrisonCell:onSendBackClick", .text = getLang("main_1019"), .today = true},
              [id = _garrison.id] { the<WorldManager>().reqRepatriateGarrison(id); });
}

}  // namespace ovri
