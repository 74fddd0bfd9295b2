#include "ovri/module/mainModule/view/WarCenterCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/worldMap.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double BAR_HEIGHT = 50, KEY_PITCH = 100;

bool needs(Int64 slot) {
    const bool built = the<BuildManager>().levelOf(slot) > 0;
    if (!built) showKey("task_1036");
    return built;
}

void showLegionRanks() {
    if (needs(GameDef::BUILDING_TEAM)) open("TeamBattleMod", TabData{4});
}

void signUpForLegionWar() {
    if (!needs(GameDef::BUILDING_TEAM)) return;
    the<RoleManager>().isInGroup() ? open("TeamSignUpMod") : showKey("teamBattle_1085");
}

void openCityWar(int tab) {
    if (!needs(GameDef::BUILDING_TEAM)) return;
    open("TeamCityMod", TabData{tab});
    if (isOpen("TeamCityMod")) close("WarCenterMod");  // who is in no legion stays here
}

void huntBoss() {
    close("WarCenterMod");
    the<WorldBossManager>().gotoWorldBoss();
}

void huntPirates() {
    close("WarCenterMod");
    auto& world = the<WorldManager>();
    const auto closest = findPirates(world.getSelfPos());
    world.changeScene(SceneId::World, closest ? std::optional(WorldUtil::numToTile(*closest)) : std::nullopt);
}

void enterArena() {
    if (needs(GameDef::BUILDING_ARENA)) open("ArenaMod");
}

struct Road {
    const char* label = nullptr;
    void (*go)() = nullptr;
};

struct Poster {
    int banner;
    const char *title, *tips, *rules;
    int rewards;  // its row of the reward table
    Road details, enter;
};

// In the order of War.
// clang-format off
constexpr Poster POSTERS[] = {
    {6, "teamBattle_1001", "warCenter_1005", "zzdtjtz", 1,
     {"warCenter_1006", showLegionRanks}, {"warCenter_1008", signUpForLegionWar}},
    {10, "warCenter_1002", "warCenter_1004", "zzdtcsz", 2,
     {"warCenter_1009", [] { openCityWar(3); }}, {"warCenter_1010", [] { openCityWar(1); }}},
    {12, "warCenter_boss_1", "warCenter_boss", "bosstips", 5,
     {"warCenter_1006", [] { open("WorldBossRankMod", TabData{2}); }}, {"warCenter_1011", huntBoss}},
    {11, "warCenter_1003", "warCenter_1013", "zzdahd", 3, {}, {"warCenter_1011", huntPirates}},
    {9, "warCenter_1026", "warCenter_1028", "zzjjc", 4,
     {"warCenter_1027", [] { open("RankMod", TabData{GameDef::RANK_ARENA}); }}, {"warCenter_1010", enterArena}},
};
// clang-format on

const Poster& posterOf(War war) {
    return POSTERS[static_cast<int>(war)];
}

void showRules(const char* key) {
    the<AlertManager>().showPureTextTipsAlert(
        {.type = "WarCenterCell:InfoClick", .text = the<RoleManager>().getCommonTipsCfg(key), .width = 500});
}

Ref<UIPushButton> putKey(Node& face, int number, const char* label, Callback click) {
    return put<UIPushButton>(face, {.name = join("btn", number),
                                    .text = getLang(label),
                                    .labelSize = 20,
                                    .x = 245 + number * KEY_PITCH,
                                    .y = BAR_HEIGHT / 2,
                                    .width = 95,
                                    .height = 40,
                                    .click = std::move(click)});
}

}  // namespace

void WarCenterCell::show(War war) {
    _war = war;
    const Poster& poster = posterOf(war);
    banner().setPicture(join("map/banner/", poster.banner, ".jpg"));
    if (_face) _face->dispose();
    _face = put<Node>(banner(), {.width = BANNER.width, .height = BANNER.height});
    put<GradientLayer>(
        _face,
        {.fromOpacity = 220, .toOpacity = 0, .along = {1, 0}, .y = BANNER.height - 40, .width = 400, .height = 40});

    put<ColourLayer>(_face, {.opacity = 170, .width = BANNER.width, .height = BAR_HEIGHT});
    put<Text>(_face, {.text = getLang(poster.title), .style = Text::GOLD, .size = 22, .x = 14, .fromTop = 20});
    put<Text>(_face, {.text = getLang(poster.tips), .size = 20, .x = 14, .y = BAR_HEIGHT / 2, .width = 275});
    put<UIPushButton>(
        _face,
        {.name = "info", .skin = "#common/btn_tip.png", .x = BANNER.width - 30, .fromTop = 30, .click = [&poster] {
             showRules(poster.rules);
         }});
    if (poster.details.go) putKey(*_face, 1, poster.details.label, poster.details.go);
    putKey(*_face, 2, "warCenter_1007", [&poster] { open("WarCenterRewardMod", TabData{poster.rewards}); });
    showTime(*_face, *putKey(*_face, 3, poster.enter.label, poster.enter.go));
}

void WarCenterCell::showTime(Node& face, Node& enterButton) {
    const auto start = nearStart(_war);
    if (!isRunning(_war) && !start) return;
    const auto strip = put<Picture>(face, {.file = "image/tips/tips_bg.png",
                                           .stretch = true,
                                           .x = BANNER.width / 2,
                                           .y = 95,
                                           .width = 360,
                                           .height = 40});
    const auto time = put<Text>(
        strip,
        {.style = Text::GOLD, .size = 18, .align = Align::Centre, .x = strip->width() / 2, .y = strip->height() / 2});
    if (isRunning(_war)) {
        time->setText(getLang("warCenter_1022"));
        const auto glow = put<BlendMovie>(face, {.frames = "Btn_unLock",
                                                 .interval = 0.125,
                                                 .blend = Blend::Add,
                                                 .x = enterButton.x(),
                                                 .y = enterButton.y()});
        glow->setScale(0.35, 0.7);
        return glow->play();
    }
    time->every("tick", 1, {.delay = 0}, [this, &time = *time, start = *start] {
        const double left = start - serverTime();
        if (left <= 0) return show(_war);  // it may be running
        time.setText(getLang("warCenter_1021", formatTime(std::max(left - 1, 0.0))));
    });
}

void WarCenterCell::onClickedCallback() {
    posterOf(_war).enter.go();
}

}  // namespace ovri
