#include "ovri/module/ModuleCfg.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/armyModule/panel/MyArmyPanel.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

/// The garage: every unit type of the game, a tab for each series.
class MyArmyListModule : public TabWindow {
    using Shelves = ListOf<MyArmyPanel, ArmoryManager::SeriesRow>;

    void initUI() override {
        setTitle(getLang("troop_1003"));
        for (const char* label : {"troop_1001", "troop_1002", "troop_1004"}) addTab(getLang(label));
        _list = put<Shelves>(body());
        _list->source = [this] { return the<ArmoryManager>().getWeaponDataByOrder(selectedIndex()); };
        _list->makeCell = [](int index, bool isReload) { return make<MyArmyPanel>(index, isReload); };
    }

    void registerAll() override {
        addEvent<WeaponInfoNotify>([this] { _list->reload(Keep::Place); });
    }

    void doLoad(const LoadData& data) override {
        const auto* opening = data.as<ArmyData>();
        openTab(opening ? opening->tabId : 1);
    }

    void onSelectedTabFun(int) override { _list->reload(); }

    Ref<Shelves> _list;
};

SCREEN(MyArmyListModule)

}  // namespace ovri
