/*
 * Draws a general's seat, name plate and name, and for a cell with a page turns taps into changes
 * of that page's troop model. The constructor first shows the general from the options; with a
 * page, updateUI at once replaces him with the one the model holds at the location. A tap on a
 * taken seat clears the location, redraws and sends an event, which ArmySettingPage hears; a tap
 * on an empty one opens the choice.
 */
#include "ovri/module/armyModule/cell/JiangLingCell.h"

#include "ovri/data/GeneralTables.h"
#include "ovri/event/EventName.h"
#include "ovri/module/armyModule/cell/GeneralSeat.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/util/Colours.h"
#include "widgets/onTap.h"

namespace ovri {

JiangLingCell::JiangLingCell(const Options& options) : _page(options.page), _location(options.location) {
    setSize({85, 115});
    setAnchor(CENTER);
    const double middle = width() / 2;
    _seat = put<GeneralSeat>(*this, {.invites = _page.has_value(), .x = middle, .y = 64, .width = 60});
    _namePlate = put<Picture>(*this, {.file = "image/budui/name_plate.png", .x = middle, .y = 24});
    _name = put<Text>(*this, {.size = 16, .align = Align::Centre, .x = middle, .y = 24, .width = 104});
    show(options.generalId, options.quality);
    if (!_page) return;

    // The whole cell would reach into its neighbours.
    _seat->setName(join("general", _location));
    onTap(_seat, [this] { onTapped(); });
    updateUI();
}

void JiangLingCell::setCanClick(bool canClick) {
    // Without a page there is no formation to change, so the seat stays out of reach whatever the
    // caller asks.
    _seat->setTouchEnabled(canClick && _page);
    _seat->setInvites(canClick && _page);
}

void JiangLingCell::updateUI() {
    if (!_page) return;
    const UInt32 id = the<TroopMgrList>().of(*_page).getJiangLingByLoc(_location);
    show(id, ownGeneralQuality(id));
}

void JiangLingCell::show(Int64 generalId, int quality) {
    const auto* general = row<JunguanCfg>(generalId);
    _generalId = generalId;
    _quality = quality;
    _seat->show(generalId, quality);
    _namePlate->setVisible(general != nullptr);
    _name->setText(general ? general->name : "", qualityColour(quality));
}

void JiangLingCell::onTapped() {
    // A tap during the pulse is dropped, so one pulse leads to one action.
    if (hasActions()) return;
    run(sequence({ArmyCellUtil::pulse(), call([this] {
                      // The id is read after the pulse, so a change made during the animation
                      // counts.
                      if (_generalId == 0) return pickGeneral(*_page, _location);
                      // The model is cleared first, since updateUI reads the general back from it.
                      the<TroopMgrList>().of(*_page).setJiangLingToLoc(_location, 0);
                      updateUI();
                      dispatchEvent(EventName::ARMY_SELECT_COMMANDER.of(static_cast<int>(*_page)), {.loc = _location});
                  })}));
}

}  // namespace ovri
