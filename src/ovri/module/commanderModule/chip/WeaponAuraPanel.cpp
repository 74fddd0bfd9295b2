/*
 * Lists the auras of the chosen category and covers them until the chip that opens them has done
 * so.
 */
#include "ovri/module/commanderModule/chip/WeaponAuraPanel.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/util/findBy.h"

namespace ovri {

WeaponAuraPanel::WeaponAuraPanel(Borrowed<Node> window) : WeaponMenuPage(window, FIRST_MENU, LAST_MENU) {
    _list = put<ListOf<WeaponAuraCell, GuangHuanCfg>>(body());
    // The source asks for the category at each load, so one list serves all menus and a change
    // needs only reload().
    _list->source = [this] { return the<CommanderManager>().getAuraListCfg(category()); };
}

void WeaponAuraPanel::refresh() {
    const auto& commander = the<CommanderManager>();
    const auto& ready = commander.getWeaponAuraCanActive();
    // The counts start at 0 and the menus at 2, so menu 2 takes entry 0 and menu 5 entry 3.
    for (const auto& menu : _menus) menu->updateCell(ready.at(menu->getCellIndex() - FIRST_MENU));
    _list->updateItemsInfo();

    const auto chips = commander.getXinPianSkillCfg(category());
    const auto* opener = findBy(chips, &XinPianSkillCfg::kaiqileixing, XinPianSkillCfg::OPENS_AURAS);
    // A category without such a chip is never locked; otherwise the cover names what has to be
    // opened first.
    setLock(!opener || commander.checkAuraIsOpen(category()) ? "" : getLang("commander_10075", opener->jihuoname));
}

}  // namespace ovri
