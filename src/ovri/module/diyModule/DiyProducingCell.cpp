/*
 * Fills a queue row from one production order and ties its two buttons to that order's index. Both
 * buttons go through showAlert, whose callback passes the request to the manager.
 */
#include "ovri/module/diyModule/DiyProducingCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

void onSpeedClick(UInt32 index, Int64 minutes) {
    // The price grows by the minute: 5 minutes at a rate of 2 cost 10.
    const Int64 price = minutes * commonSettings().zhizao_jinBi;
    if (price == 0) return;  // the time has run out
    showAlert({.type = "DiyProducingCell:onSpeedClick", .text = getLang("diy_buy_time", price), .today = true},
              [index] { the<DiyManager>().reqSpeedUpRepack(index); });
}

void onCancelClick(UInt32 index) {
    showAlert({.type = "DiyProducingCell:onCancelClick", .text = getLang("diy_cancel_tip"), .today = true},
              [index] { the<DiyManager>().reqCancelDiyList(index); });
}

}  // namespace

// bind_front copies the index, so a later click doesn't depend on order still existing. The row
// supplies the minutes for speedUp. A status other than DIY_MAKING counts as waiting.
void DiyProducingCell::show(const DiyProduction& order) {
    showOrder({.id = order.index,
               .itemId = order.itemId,
               .count = order.count,
               .detail = getLang("diy_itemsAmount_text", the<BagManager>().getBaseItemAmount(order.itemId)),
               .isWaiting = order.status != DIY_MAKING,
               .left = timeLeftOf(order),
               .total = static_cast<double>(order.ttlTime),
               .speedUp = std::bind_front(onSpeedClick, order.index),
               .cancel = std::bind_front(onCancelClick, order.index)});
}

}  // namespace ovri
