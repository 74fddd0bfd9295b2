#include "ovri/module/guideModule/NewWinModule.h"

#include <algorithm>

#include "ovri/manager/BagManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/TroopManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/guideModule/NewWinData.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/WildBuilding.h"

namespace ovri {
namespace {

constexpr int BOSS_DEFEATED = 400;  // the guide that follows

Int64 resourcesOf(const FightReward& reward) {
    Int64 total = 0;
    for (const ItemReward& item : reward.itemList) {
        if (the<BagManager>().isBaseResource(item.id)) total += item.amount;
    }
    return total;
}

/// Comes in from the left.
void putLine(Node& details, double y, double delay, const Picture::Options& icon, std::string_view caption,
             const String& number) {
    const auto line = put<Node>(details, {.x = -display::width(), .y = y});
    const auto picture = put<Picture>(line, icon);
    picture->setPosition({-190, 0});
    put<Text>(line, {.text = getLang(caption), .style = Text::NAME, .x = -140, .width = 170});
    put<Text>(line, {.text = number, .style = Text::GOLD, .size = 40, .x = 40, .width = 220})->setSkew(15, 0);
    line->run(sequence({wait(delay), moveTo(0.2, {0, y}).eased(backOut)}));
}

/// As the base looks on the map.
const MoXingCfg* lookOf(const XSCaiwanjiaCfg& base) {
    const auto& world = the<WorldManager>();
    if (base.model != 0) return world.getAvatarCfg(base.model);
    const auto* look = world.getJiDiAvatarCfg(base.fanRongLv);
    return look ? world.getAvatarCfg(look->waixing_id) : nullptr;
}

void burnDown(const XSCaiwanjiaCfg& base) {
    if (auto* ruin = the<SceneManager>().getObj<WildBuilding>(base.pos)) ruin->showFire(0.5);
    if (base.playerId == GameDef::NEW_BOSS_ID) dispatchEvent(EventName::ADD_GUIDE, {.id = BOSS_DEFEATED});
}

}  // namespace

void NewWinModule::doLoad(const LoadData& data) {
    const auto* victory = data.as<NewWinData>();
    const auto* base = victory ? the<WorldManager>().getXSCPosInfo(victory->pos) : nullptr;
    const auto* look = base ? lookOf(*base) : nullptr;
    if (!look) return close();

    const auto picture = make<Picture>(Picture::Options{.file = look->path});
    const Size size = picture->size();
    Node& plate = celebrate({.title = "image/guide/new_win_word.png",
                             .picture = picture,
                             .scale = std::min({1.0, 300 / size.width, 210 / size.height}),
                             .sounds = {3017}});
    put<Text>(
        plate,
        {.text = getLang("guide_24", base->playerName), .style = Text::NAME, .align = Align::Centre, .width = 500});
    Node& details = putDetails(160);
    putLine(details, -44, ARRIVAL + 0.5, {.file = "icon/items/22000027.png", .scale = 0.7}, "guide_25",
            getLang("guide_27", shortNumber(static_cast<double>(resourcesOf(victory->fightMsg.fightReward)))));
    putLine(details, -116, ARRIVAL + 1, {.file = "icon/wuqi/max_12010001.png", .scale = 0.3}, "guide_26",
            getLang("guide_28",
                    shortNumber(static_cast<double>(TroopManager::getMonsterPowerByBattleId(base->zhanyi_id)))));

    const auto key = putSureKey(-300, [base = *base] { burnDown(base); });
    key->setVisible(false);
    key->run(sequence({wait(2), show()}));
}

SCREEN(NewWinModule)

}  // namespace ovri
