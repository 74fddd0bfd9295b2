/*
 * Joins the pages for tactics, ranking and formation in one window. doLoad() asks for the data of
 * all three before it opens a tab, and the messages named in registerAll() refresh the window as
 * the answers come in.
 */
#include "ovri/module/worldBossModule/WorldBossRankModule.h"

#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/module/language.h"
#include "ovri/module/worldBossModule/BossKeJiPanel.h"
#include "ovri/module/worldBossModule/BossRankPanel.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/WorldBoss.h"

namespace ovri {

void WorldBossRankModule::registerAll() {
    // The change of the player's attributes belongs here because the page of tactics shows his own
    // gold.
    refreshOn<WorldBossTechInfoRsp, WorldBossTechLvRsp, WorldBossRankRsp, PlayerAttrNotify>();
}

void WorldBossRankModule::initUI() {
    setTitle(getLang("worldBoss_1007"));
    hideBottomBg();
    // The order of these calls gives the tabs their numbers, on which the Tab values of
    // WorldBossModule rely.
    addTab(getLang("worldBoss_1006"), [this] { return makePage<BossKeJiPanel>(); });
    addTab(getLang("rank_title"), [this] { return makePage<BossRankPanel>(); });
    addTab(getLang("worldBoss_1008"),
           [this] { return makePage<ArmySettingPage>(ArmyPage::Plans, ArmyData{.enemyType = EnemyType::WorldBoss}); });
}

void WorldBossRankModule::doLoad(const LoadData& data) {
    the<WorldBossManager>().reqWorldBossTechInfoReq();
    the<WorldBossManager>().reqWorldBossRankReq();
    the<WorldBossManager>().reqWorldBossFormationReq();
    openTab(data);
}

SCREEN(WorldBossRankModule)

}  // namespace ovri
