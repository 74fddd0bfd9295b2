/*
 * Shows the player's legion war line-up in a window with a single tab.
 */
#include "ovri/module/chapterModule/TeamArmLookModule.h"

#include "ovri/core/request.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

void TeamArmLookModule::initUI() {
    setTitle("部队现状");
    addTab("部队现状", [this] {
        return makePage<ArmySettingPage>(ArmyPage::LegionWar, ArmyData{.enemyType = EnemyType::LegionWar});
    });
}

// Asks for the line-up on selecting the tab, so the page does not rest on what an earlier visit
// fetched.
void TeamArmLookModule::onSelectedTabFun(int /*index*/) {
    request(CorpsWarSettingInfoReq{});
}

SCREEN(TeamArmLookModule)

}  // namespace ovri
