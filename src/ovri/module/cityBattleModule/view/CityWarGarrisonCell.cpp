/*
 * Shows a member's troop at a city, with a countdown while it is still marching, and sends the
 * leaders' orders for it. show() decides whether the troop is present; if not, a timer calls
 * showArrival() each second until the time is up and the row changes to its present state. Both
 * orders check for a leader first.
 */
#include "ovri/module/cityBattleModule/view/CityWarGarrisonCell.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {

CityWarGarrisonCell::CityWarGarrisonCell(int cityPos)
    : GarrisonRow(
          WIDTH,
          {.name = "top", .icon = "#common/arrow_up.png", .iconAt = {-52, 0}, .labelOffset = {13, 0}, .width = 146}),
      _cityPos(cityPos) {}

void CityWarGarrisonCell::show(const FriendGarrison& garrison, bool isFirst) {
    showTroop(garrison);
    // A defending troop counts as present whatever its arrival time; for others, arrival at
    // exactly the server's time is already enough.
    const bool isHere = defends() || static_cast<double>(garrison.arrivalTime) <= serverTime();
    _order->setVisible(isHere && !isFirst);
    _sendBack->setVisible(isHere);
    // A row may be refilled while it still counts down for another troop, so the old timer has to
    // go before either branch.
    cancel("arrival");
    if (isHere) return showPresence();
    // The zero delay writes the remaining time at once instead of a second later.
    every("arrival", 1, {.delay = 0}, [this] { showArrival(); });
}

/// One that arrives before the player's eyes can be moved up at once. Sending it home waits for the server's news.
void CityWarGarrisonCell::showArrival() {
    const double left = static_cast<double>(_garrison.arrivalTime) - serverTime();
    if (left > 0) return setDetail(getLang("main_1018", formatTime(left)));
    cancel("arrival");
    showPresence();
    _order->setVisible(true);
}

void CityWarGarrisonCell::giveOrder() const {
    if (!the<TeamManager>().checkLeader()) return;
    // The order is a toggle: a defender is told to stand by, any other troop to defend.
    the<WorldManager>().reqSetGarrisonState(_garrison.id, defends() ? GARRISON_STANDING_BY : GARRISON_DEFENDING,
                                            GARRISON_IN_CITY, _cityPos);
}

void CityWarGarrisonCell::sendBack() const {
    if (!the<TeamManager>().checkLeader()) return;
    // The troop's id and the city are copied into the answer, since the row may show another troop
    // by then.
    askAsMember(
        {.type = "CityWarGarrisonCell:onSendBackClick", .text = getLang("main_1019"), .today = true},
        [id = _garrison.id, pos = _cityPos] { the<WorldManager>().reqRepatriateGarrison(id, GARRISON_IN_CITY, pos); });
}

}  // namespace ovri
