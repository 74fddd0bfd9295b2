/*
 * Fits the generic drag layer to a formation page: a plain box lies over each slot, reserve cells
 * serve as their own boxes, and what moves is a cloned picture. The base class asks at each move
 * whether the drag begins. The answer settles whether units or a general is carried, and stays in
 * _carrying until the finger has gone. A release is turned into a callback with slot locations,
 * while the base class is told to drop nothing itself.
 */
#include "ovri/module/armyModule/view/ArmyDrag.h"

#include "engine/hittest.h"
#include "ovri/module/armyModule/cell/ArmyCell.h"
#include "ovri/module/armyModule/cell/ArmyDragCell.h"
#include "ovri/module/armyModule/cell/ArmyWeaponCell.h"
#include "ovri/module/armyModule/cell/JiangLingCell.h"

namespace ovri {
namespace {

constexpr double ABOVE_ALL = 100;
// The pictures of neighbouring slots overlap; these boxes do not.
constexpr double GRIP_SIDE = 100;
// Measured from the middle of a box. A corner of the 100 wide box is about 70.7 away, so the whole
// box is within reach and a little around it.
constexpr double DROP_REACH = 78;

}  // namespace

ArmyDrag::ArmyDrag(const Options& options) : UIDrag({.isISOModel = true}), _options(options) {
    // The span is emptied as it is read, so that _options keeps no view of a container that may be
    // gone later; _slots holds the cells from here on.
    for (const auto& cell : std::exchange(_options.slots, {})) addSlot(cell);
    setOnDragUpAfterEvent([this](UIDragItem&, Point at) { _start = at; });
    setOnDragMoveBeforeEvent([this](UIDragItem& item, Point at) { return _carrying = startsAt(item, at); });
    setOnDragMoveEvent([this](UIDragItem&, Node&, Point at, Point) { hover(slotAt(at)); });
    setOnDragDownBeforeEvent([this](UIDragItem& item, UIDragItem*, Point at) {
        // This hook also runs after a mere tap, hence the test. The false below makes the base
        // class take the clone away instead of leaving it on a box.
        if (_carrying) dropAt(item, at);
        return false;
    });
    setOnDragFinishedEvent([this] { finish(); });
}

void ArmyDrag::addSlot(const Ref<ArmyCell>& cell) {
    const Point at = cell->parent()->toWorld(cell->position());
    const auto grip =
        put<Node>(*this, {.x = at.x, .y = at.y, .width = GRIP_SIDE, .height = GRIP_SIDE, .anchor = CENTER});
    // The index of this pair in _slots, so it must be taken before the pair is appended.
    grip->tag = std::ssize(_slots);
    _slots.emplace_back(grip, cell);
    addDragItem(grip, {.group = SLOT, .clone = [cell]() -> Ref<Node> {
                           if (!cell->isJiangLingShow()) return cell->createImage();
                           return cell->getJiangLingCell().getJiangLingId() ? cell->createJiangLingImage() : nullptr;
                       }});
}

void ArmyDrag::addReserve(const Ref<ArmyWeaponCell>& cell) {
    addDragItem(cell, {.group = RESERVE, .z = ABOVE_ALL, .clone = [cell] { return cell->createImage(); }});
}

bool ArmyDrag::startsAt(UIDragItem& item, Point at) {
    Node& box = item.getDragBox();
    if (item.getGroup() == RESERVE) return liftFromReserve(static_cast<ArmyWeaponCell&>(box), at);
    ArmyCell& cell = *_slots[box.tag].second;
    _carriesGeneral = cell.isJiangLingShow();
    return liftFromSlot(cell, at);
}

/// A finger that goes sideways scrolls the reserve; one that goes up, or leaves it upwards, takes the units along.
bool ArmyDrag::liftFromReserve(const ArmyWeaponCell& cell, Point at) const {
    const Point way = at - _start;
    return cell.getAmount() > 0 && (way.y > std::max(TAP_SLIP, std::abs(way.x)) || at.y > _options.reserveTop);
}

bool ArmyDrag::liftFromSlot(ArmyCell& cell, Point at) const {
    const Point way = at - _start;
    if (std::max(std::abs(way.x), std::abs(way.y)) <= TAP_SLIP) return false;
    const bool hasImage = _carriesGeneral ? cell.getJiangLingCell().getJiangLingId() != 0 : cell.getWeaponId() != 0;
    cell.setLifted(hasImage);
    // A general's drag begins even from a slot without one: the clone is null and nothing is
    // shown, but the drop is still told.
    return hasImage || _carriesGeneral;
}

/// The nearest within reach, so that nothing is lost in the gaps between the plates.
ArmyCell* ArmyDrag::slotAt(Point at) const {
    ArmyCell* nearest = nullptr;
    double least = DROP_REACH;
    for (const auto& [grip, cell] : _slots) {
        const Point way = toLocal(at) - grip->position();
        if (const double distance = std::hypot(way.x, way.y); distance < least) {
            least = distance;
            nearest = cell.get();
        }
    }
    return nearest;
}

void ArmyDrag::hover(const ArmyCell* target) {
    for (const auto& [grip, cell] : _slots) cell->setAimedAt(cell.get() == target);
}

void ArmyDrag::dropAt(UIDragItem& item, Point at) {
    const ArmyCell* target = slotAt(at);
    if (!target) return;
    const Node& box = item.getDragBox();
    const int to = target->getLocation();
    if (item.getGroup() == RESERVE)
        return _options.reserveDropped(static_cast<const ArmyWeaponCell&>(box).getWeaponId(), to);
    const int from = _slots[box.tag].second->getLocation();
    // A release near the slot it came from changes nothing.
    if (from != to) (_carriesGeneral ? _options.generalMoved : _options.unitsMoved)(from, to);
}

void ArmyDrag::finish() {
    if (!std::exchange(_carrying, false)) return;
    hover(nullptr);
    for (const auto& [grip, cell] : _slots) cell->setLifted(false);
}

}  // namespace ovri
