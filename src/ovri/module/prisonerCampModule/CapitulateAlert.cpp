#include "ovri/module/prisonerCampModule/CapitulateAlert.h"

#include "ovri/data/UnitTables.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/UnitAttributes.h"

namespace ovri {

void CapitulateAlert::build() {
    const auto& prison = the<PrisonerCampManager>();
    const auto* recipe = prison.getCapitulateCfg(_group.weaponId);
    const auto* unit = row<WuQiCfg>(_group.weaponId);
    if (!recipe || !unit) return;

    Column& column = openBox("prisonerCamp_1006");
    const auto head =
        putPortrait(column, unitName(), getLang("armory_current_own", _group.amount), "CapitulateAlert.WeaponTips");
    put<WorkTime>(head, {.seconds = static_cast<double>(recipe->time), .x = PORTRAIT_TEXT_X, .y = 18});
    put<Text>(column, {.text = getLang("prisonerCamp_1007", prison.capitulationPercent()), .align = Align::Centre, .width = column.width()});
    put<UnitAttributes>(column, {.unit = *unit});

    const auto room = put<Node>(column, {});
    _costs = put<CostRows>(room, {.gap = 30, .width = column.width()});
    _costs->setData(recipe);
    _costs->setY(_costs->getHeight());
    room->setSize({column.width(), _costs->getHeight()});

    const auto sums = put<ButtonRow>(column, {.width = column.width()});
    _count = put<Text>(sums, {.style = Text::NAME});
    _totalTime = put<WorkTime>(sums, {});
    const Int64 most = prison.mostToCapitulate(_group);
    _picker = put<AmountPicker>(column, {.max = most, .count = most, .changed = [this, recipe] { showCount(*recipe); }});
    showCount(*recipe);
    put<UIPushButton>(column, goldKey("sure", getLang("common_sure"), [this] {
        the<PrisonerCampManager>().reqPrisionerCapitulateReq(_group.id, _picker->count());
    }))->setGray(most == 0);
}

void CapitulateAlert::showCount(const ZHYquanhuaCfg& recipe) {
    const Int64 count = _picker->count();
    _costs->setNum(count);
    _count->setText(getLang("common_amount", count));
    _totalTime->show(static_cast<double>(recipe.time * count));
}

}  // namespace ovri
