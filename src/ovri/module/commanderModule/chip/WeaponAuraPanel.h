#pragma once

#include "ovri/module/commanderModule/chip/WeaponAuraCell.h"
#include "ovri/module/commanderModule/chip/WeaponMenuPage.h"

namespace ovri {

/// The aura tab of the commander's window: the auras of one category of units at a time.
class WeaponAuraPanel : public WeaponMenuPage {
public:
    static constexpr int FIRST_MENU = 2, LAST_MENU = 5;

    explicit WeaponAuraPanel(Borrowed<Node> window);

    void chooseMenu(std::optional<int> index) override { showMenu(index.value_or(FIRST_MENU)); }
    void refresh() override;

private:
    void showCategory() override { _list->reload(); }

    Ref<ListOf<WeaponAuraCell, GuangHuanCfg>> _list;
};

}  // namespace ovri
