/*
 * Builds a row whose first key folds the others out and in. Each of the others stands for a
 * building, starts hidden, and leads to that building's window.
 */
#include "ovri/module/armoryModule/ArmoryChangeUI.h"

#include <ranges>

#include "ovri/data/ProductionTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/screens.h"

namespace ovri {

ArmoryChangeUI::ArmoryChangeUI(const Options& options) : ButtonRow(options) {
    put<UIPushButton>(*this, {.name = "fold", .skin = "image/common/btn_flip.png", .click = [this] {
                                  // The fold key is the first child and is skipped, or it would
                                  // hide itself.
                                  for (const auto& key : children() | std::views::drop(1))
                                      key->setVisible(!key->visible());
                              }});
    for (const Int32 slot : {factoryOf(1), factoryOf(2), BUILDING_REFIT}) {
        // A building at level 0 gets no key.
        if (the<BuildManager>().levelOf(slot) == 0) continue;
        put<UIPushButton>(*this, blueKey("factory", the<BuildManager>().nameOf(slot), [slot] {
            const bool isRefit = slot == BUILDING_REFIT;
            open(isRefit ? "RepackMod" : "ArmoryMod", FactoryData{.id = slot}, IfOpen::Reload);
            // The factory and refit windows take each other's place.
            close(isRefit ? "ArmoryMod" : "RepackMod");
        }))->setVisible(false);
    }
}

}  // namespace ovri
