/*
 * Turns queue entries into rows whose actions hurry or cancel a unit. orderOf binds the unit to a
 * pair of functions, one pair for production and one for refit. These ask the player where needed,
 * and the request goes to the manager only if isUnderWay still finds the unit in its queue. The
 * actions carry their own copy of the unit, so they do not depend on the row that started them.
 */
#include "ovri/module/armoryModule/ProducingCells.h"

#include <algorithm>

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/ProductionLine.h"
#include "ovri/manager/RepackManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

// Binding the unit first leaves the minutes as the one argument that speedUp still takes when it
// is called; cancel takes none.
QueueRow::Order orderOf(const ProductionQueue::Entry& entry, void (*speedUp)(const ProduceUnit&, Int64),
                        void (*cancel)(const ProduceUnit&)) {
    return {.id = entry.unit.index,
            .itemId = entry.unit.weaponId,
            .count = entry.unit.amount,
            .detail = getLang("armory_current_own", the<ArmoryManager>().owned(entry.unit.weaponId)),
            .isWaiting = entry.isWaiting(),
            .left = entry.left(),
            .total = static_cast<double>(entry.unit.ttlTime),
            .speedUp = std::bind_front(speedUp, entry.unit),
            .cancel = std::bind_front(cancel, entry.unit)};
}

/// Units may be ready while the player is still asked whether to hurry or to cancel them.
bool isUnderWay(Work work, const ProduceUnit& unit) {
    // The index identifies the entry, within the queue of the building that the unit itself names.
    const auto isThat = [&](const ProductionQueue::Entry& entry) { return entry.unit.index == unit.index; };
    return std::ranges::any_of(ProductionLine{work, unit.buildId}.queue(), isThat);
}

/// Does nothing once the time shown has run out.
void askToHurry(const char* alertType, std::string_view question, Int64 minutes, const Callback& send) {
    // At a rate of 2, 5 minutes cost 10 gold. At 0 minutes the price is 0, so neither the question
    // nor the request follows.
    const Int64 gold = minutes * commonSettings().bingzhong_jinBi;
    if (gold > 0) showAlert({.type = alertType, .text = getLang(question, gold), .today = true}, send);
}

void speedUpProduction(const ProduceUnit& unit, Int64 minutes) {
    // The check is inside the closure so that it runs at the moment of sending, not when the
    // question appears.
    const auto send = [unit] {
        if (isUnderWay(Work::Production, unit)) the<ArmoryManager>().reqSpeedUpProduce(unit.buildId, unit.index);
    };
    // While a guide is running, the request goes out without a question, and the price is not
    // looked at.
    if (the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE) return send();
    askToHurry("ArmoryProducingCell:onSpeedClick", "armory_buy_time", minutes, send);
}

void cancelProduction(const ProduceUnit& unit) {
    showAlert({.type = "ArmoryProducingCell:onCancelClick", .text = getLang("armory_cancel_tip"), .today = true},
              [unit] {
                  if (isUnderWay(Work::Production, unit))
                      the<ArmoryManager>().reqCancelProduceList(unit.buildId, unit.index);
              });
}

// Unlike production, this asks during a guide too.
void speedUpRefit(const ProduceUnit& unit, Int64 minutes) {
    askToHurry("RepackProducingCell:onSpeedClick", "repack_buy_time", minutes, [unit] {
        if (isUnderWay(Work::Refit, unit)) the<RepackManager>().reqSpeedUpRepack(unit.buildId, unit.index);
    });
}

void cancelRefit(const ProduceUnit& unit) {
    showAlert({.type = "RepackProducingCell:onCancelClick", .text = getLang("armory_cancel_tip"), .today = true},
              [unit] {
                  if (isUnderWay(Work::Refit, unit)) the<RepackManager>().reqCancelRepackList(unit.buildId, unit.index);
              });
}

}  // namespace

void ArmoryProducingCell::show(const ProductionQueue::Entry& entry) {
    showOrder(orderOf(entry, speedUpProduction, cancelProduction));
}

void RepackProducingCell::show(const ProductionQueue::Entry& entry) {
    showOrder(orderOf(entry, speedUpRefit, cancelRefit));
}

}  // namespace ovri
