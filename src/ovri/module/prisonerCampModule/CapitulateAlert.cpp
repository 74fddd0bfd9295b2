/*
 * Builds the dialog for winning over prisoners and keeps its amount, costs and time in step. build
 * makes the parts once; after that fitToStock adapts the limits to the stock, and showCount writes
 * what follows from the chosen count. A move of the picker needs only showCount, while a change of
 * the player's attributes goes through fitToStock.
 */
#include "ovri/module/prisonerCampModule/CapitulateAlert.h"

#include "ovri/data/UnitTables.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/UnitAttributes.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void CapitulateAlert::build() {
    const auto& prison = the<PrisonerCampManager>();
    const auto* recipe = prison.getCapitulateCfg(_group.weaponId);
    const auto* unit = row<WuQiCfg>(_group.weaponId);
    // Without a recipe or a unit there is nothing to offer, so no box is opened.
    if (!recipe || !unit) return;

    Column& column = openBox("prisonerCamp_1006");
    const auto head =
        putPortrait(column, unitName(), getLang("armory_current_own", _group.amount), "CapitulateAlert.WeaponTips");
    put<WorkTime>(head, {.seconds = static_cast<double>(recipe->time), .x = PORTRAIT_TEXT_X, .y = 18});
    put<Text>(column, {.text = getLang("prisonerCamp_1007", prison.capitulationPercent()),
                       .align = Align::Centre,
                       .width = column.width()});
    put<UnitAttributes>(column, {.unit = *unit});

    const auto room = put<Node>(column, {});
    _costs = put<CostRows>(room, {.gap = 30, .width = column.width()});
    // The rows need their data before they can tell their height, from which the room around them
    // is measured.
    _costs->setData(recipe);
    _costs->setY(_costs->getHeight());
    room->setSize({column.width(), _costs->getHeight()});

    const auto sums = put<ButtonRow>(column, {.width = column.width()});
    _count = put<Text>(sums, {.style = Text::NAME});
    _totalTime = put<WorkTime>(sums, {});
    // The callback keeps a pointer to the recipe and no copy, so the table row has to outlive the
    // box.
    _picker = put<AmountPicker>(column, {.changed = [this, recipe] { showCount(*recipe); }});
    _sure = put<UIPushButton>(column, goldKey("sure", getLang("common_sure"), [this] {
                                  the<PrisonerCampManager>().reqPrisionerCapitulateReq(_group.id, _picker->count());
                              }));
    // Starts by wishing for the whole group; later calls pass the count already chosen, to keep
    // the player's choice.
    fitToStock(*recipe, _group.amount);
    column.addEvent<PlayerAttrNotify>([this, recipe] { fitToStock(*recipe, _picker->count()); });
}

void CapitulateAlert::fitToStock(const ZHYquanhuaCfg& recipe, Int64 wanted) {
    const Int64 most = the<PrisonerCampManager>().mostToCapitulate(_group);
    _costs->setData(&recipe);
    _picker->setRange(1, most, wanted);
    // If nobody can be won over, the range has no valid count and the button turns grey.
    _sure->setGray(most == 0);
    showCount(recipe);
}

void CapitulateAlert::showCount(const ZHYquanhuaCfg& recipe) {
    const Int64 count = _picker->count();
    _costs->setNum(count);
    _count->setText(getLang("common_amount", count));
    // The time grows with the count: 30 seconds each for 4 prisoners make 120.
    _totalTime->show(static_cast<double>(recipe.time * count));
}

}  // namespace ovri
