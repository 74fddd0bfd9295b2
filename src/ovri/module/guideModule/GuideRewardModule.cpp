#include "ovri/module/guideModule/GuideRewardModule.h"

#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/hand.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/RewardRow.h"
#include "ovri/module/guideModule/GuideEvents.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Guide.h"

namespace ovri {

void GuideRewardModule::registerAll() {
    addEvent<GuideRewardRsp>([this] { collected(); });
}

void GuideRewardModule::doLoad(const LoadData& /*data*/) {
    Column& column = popup({.title = getLang("guide_12"), .closeButton = false, .width = 620}).column();
    put<RewardRow>(column, {.rewards = commonSettings().yindao_award, .named = true, .width = 580});
    const auto key = put<UIPushButton>(column, goldKey("collect", getLang("research_collect"), [this] { collect(); }));
    putHand(*column.parent(), column.toParent()(key->position()));
}

/// Asks once a second at most. Whom the server gives nothing, or no answer, goes on without.
void GuideRewardModule::collect() {
    constexpr int MOST_ATTEMPTS = 10;
    if (hasTimer("asked")) return;
    after("asked", 1, [] {});
    ++_attempts > MOST_ATTEMPTS ? close() : the<GuideManager>().reqGuideReward();
}

void GuideRewardModule::collected() {
    constexpr Tile PARADE_GROUND{940, 930};
    constexpr Point ARRIVAL{1140, 825};
    showKey("common_10009");
    the<WorldManager>().changeScene(SceneId::Home, PARADE_GROUND, 0.3);
    dispatchEvent(GuideEvent::SHOW_WEAPON, ARRIVAL);
    close();
}

SCREEN(GuideRewardModule)

}  // namespace ovri
