#include "ovri/module/armyModule/cell/ArmyJiangLingIcon.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/armyModule/cell/GeneralSeat.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/module/language.h"

namespace ovri {

ArmyJiangLingIcon::ArmyJiangLingIcon(const Options& options) : _page(options.page), _slot(options.slot) {
    setSize({SIDE, SIDE});
    setAnchor(CENTER);
    _seat = put<GeneralSeat>(*this, {.invites = !options.isEnemy, .x = SIDE / 2, .y = SIDE / 2, .width = SIDE});
    _seat->show(options.generalId, options.quality);
    put<CountPlate>(*this, {.x = SIDE - 2, .y = 2, .width = SIDE, .height = 17})->show(std::to_string(_slot));
    if (options.isEnemy) return;

    setName(join("generalIcon", _slot));
    onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Began && touch.takeTap()) onPressed();
        return true;
    });
}

void ArmyJiangLingIcon::updateData(Int64 generalId) {
    _seat->show(generalId, ownGeneralQuality(generalId));
}

void ArmyJiangLingIcon::setCanClick(bool canClick) {
    setTouchEnabled(canClick);
    _seat->setInvites(canClick);
}

void ArmyJiangLingIcon::onPressed() {
    if (!requireOfficerAcademy()) return;
    TroopManager& troop = the<TroopMgrList>().of(_page);
    if (troop.getJiangLingByLoc(_slot) == 0) return pickGeneral(_page, _slot);
    troop.setJiangLingToLoc(_slot, 0);
    dispatchEvent(EventName::ARMY_UPDATE_TROOP_UI.of(static_cast<int>(_page)));
}

bool requireOfficerAcademy() {
    const bool stands = the<BuildManager>().levelOf(GameDef::BUILDING_CONMMANDER) > 0;
    if (!stands) showKey("task_1036");
    return stands;
}

}  // namespace ovri
