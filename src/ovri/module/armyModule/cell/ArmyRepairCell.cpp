#include "ovri/module/armyModule/cell/ArmyRepairCell.h"

#include "ovri/module/armyModule/cell/RepairKeys.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/Colours.h"

namespace ovri {

ArmyRepairCell::ArmyRepairCell() : ListRow({.height = 120 - GAP}), _unit(putIcon<ItemCell>({.isNum = false})) {
    _name = put<Text>(*this, {.style = Text::NAME, .x = detail().x(), .y = height() / 2, .width = 225});
    _keys = put<RepairKeys>(
        *this, {.name = "repair",
                .text = "修复",
                .x = width() - 14,
                .y = height() / 2,
                .anchor = CENTER_RIGHT,
                .repair = [this](RepairPayment payment) { the<ArmoryManager>().reqFixInjured(_unitId, payment); }});
}

void ArmyRepairCell::show(const WeaponInfo& injured) {
    const auto& armory = the<ArmoryManager>();
    const auto* unit = armory.getWeaponCfgById(injured.id);
    tag = _unitId = injured.id;
    _unit->clear();
    _unit->setItemDatas(injured.id);
    _name->setText(join(unit ? unit->name : "", "*", injured.amount), qualityColour(unit ? unit->pinzhi : 0));
    _keys->show(armory.repairGold(injured.id, injured.amount), armory.repairGems(injured.id, injured.amount));
}

}  // namespace ovri
