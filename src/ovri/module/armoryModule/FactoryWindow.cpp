/*
 * Keeps the factory that a window serves, and its title and pages in step with it. Load data
 * passes through wantedBy into one form, and serve stores it before the title and the tab are
 * shown, as both depend on it.
 */
#include "ovri/module/armoryModule/FactoryWindow.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/net/Proto/Build.h"

namespace ovri {

FactoryData FactoryWindow::wantedBy(const LoadData& data) {
    if (const auto* wanted = data.as<FactoryData>()) return *wanted;
    // A factory's own index is dropped, so that the category follows from the slot; another
    // building's index is kept.
    if (const auto* building = data.as<BuildingData>())
        return {building->id, categoryOf(building->id) != 0 ? 0 : building->index};
    if (const auto* tab = data.as<TabData>()) return {.index = tab->index};
    return {};
}

void FactoryWindow::serve(const FactoryData& factory, int tab) {
    _factory = factory;
    // The number tells openTab which opening a page belongs to.
    ++_opening;
    the<ArmoryManager>().reqProducerActiveInfo();
    showTitle();
    showTab(tab);
}

void FactoryWindow::followFactories() {
    refreshOn({EventName::MAIN_ROLELEVEL_CHANGE});
    addEvent<BuildUpgrateNotify>([this] {
        showTitle();
        // The selected tab may have no page yet.
        if (TabPage* shown = page(selectedIndex())) shown->refresh();
    });
}

void FactoryWindow::showTitle() {
    setTitle(join(the<BuildManager>().nameOf(_factory.id), "Lv.", the<BuildManager>().levelOf(_factory.id)));
}

void FactoryWindow::showTab(int tab) {
    openTab(tab, _opening);
}

}  // namespace ovri
