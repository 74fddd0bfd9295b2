/*
 * Shows an aura with its level and description, and how many of the needed units the player owns.
 * show() stores the aura and sets the fixed texts; updateCell() then compares the owned number
 * with the needed one and can be repeated alone. Until the aura is active the row offers a button,
 * afterwards a mark.
 */
#include "ovri/module/commanderModule/chip/WeaponAuraCell.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderManager.h"

namespace ovri {

WeaponAuraCell::WeaponAuraCell()
    : ListRow({.button = goldKey("activate", getLang("research_8"),
                                 [this] { the<CommanderManager>().reqChipAuraActivateReq(_aura.key); })}) {
    putIcon<Picture>({.file = "#common/itemBg_1.png"});
    putIcon<Picture>({.file = "image/skill/auraBgIcon.png"});
    // Put exactly where the button is. updateCell() shows one of the two at a time.
    _mark = put<Text>(*this, {.text = getLang("commander_10072"),
                              .style = {24, COLOR_2},
                              .align = Align::Centre,
                              .x = button().x(),
                              .y = button().y()});
}

void WeaponAuraCell::show(const GuangHuanCfg& aura) {
    _aura = aura;
    button().setName(join("activate", aura.key));
    setIcon(join("icon/wuqi/", aura.tubiao, ".png"));
    setTitle(join(aura.name, "  Lv. ", aura.lvl), COLOR_MILK_WHITE);
    setDetail(aura.guanghuanmiaoshu);
    updateCell();
}

void WeaponAuraCell::updateCell() {
    const auto& armory = the<ArmoryManager>();
    const auto* unit = armory.getWeaponCfgById(_aura.bingzhong);
    const bool active = the<CommanderManager>().getAuraActiveId(_aura.key);
    const Int64 owned = armory.owned(_aura.bingzhong);
    const bool enough = owned >= _aura.shuliang;
    _mark->setVisible(active);
    button().setVisible(!active);
    setGray(button(), !enough);
    // The count goes blank once the aura is active, or if the unit has no row. With 5 needed, 4
    // owned gives COLOR_6 and a grey button, 5 gives COLOR_5 and a live one.
    _collected->setText(active || !unit ? "" : getLang("commander_10073", unit->name, owned, _aura.shuliang),
                        enough ? COLOR_5 : COLOR_6);
}

}  // namespace ovri
