#include "ovri/module/buildModule/BuildModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/ModelTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/speedUp.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/buildModule/headline.h"
#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/panel/TopResourcePanel.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "widgets/Shield.h"

namespace ovri {
namespace {

constexpr double DARK = 0.8 * OPAQUE, HOLE_X = 220, HOLE_FROM_TOP = 280, BAND_HEIGHT = 140;
constexpr double FLIGHT_TIME = 0.3, CLOSE_UP = 1.5;
constexpr double HEAD_X = 215, HEAD_FROM_TOP = 225;  // on the screen, where the building fills the hole
constexpr int UPGRADE_STARTED = 1;
constexpr int LAST_GUIDE_OF_THE_WINDOW = 20;  // up to it, the tutorial goes on to the speed button
constexpr int HELP_HINT_LEVEL = 30;

BuildManager& buildings() {
    return the<BuildManager>();
}

void offer(UIPushButton& button, String mode, std::string_view textKey) {
    button.setName(std::move(mode));
    button.setButtonLabelString(getLang(textKey));
}

void upgrade(UInt16 slot, BuildManager::Pay pay) {
    auto* next = buildings().nextLevelOf(slot);
    if (!next || !buildings().reqBuildUpgrade(slot, static_cast<Int16>(buildings().typeOf(slot)), pay)) return;
    const bool takesLong = getRealNeedTime(next->time, Work::Building) > freeFinishSeconds(slot);
    if (takesLong && buildings().levelOf(GameDef::BUILDING_CONTROL) >= HELP_HINT_LEVEL &&
        the<RoleManager>().isInGroup()) {
        showKey("team_1178");
    }
}

Point headOf(const JianZhuCfg& slot) {
    auto* type = buildings().getBuildingTypeCfg(slot.type);
    auto* model = type ? the<WorldManager>().getAvatarCfg(type->model_id) : nullptr;
    return Point{slot.coordinate[0], slot.coordinate[1]} + (model ? model->headPos : Spot{});
}

}  // namespace

BuildModule::BuildModule() {
    putMask();
    putDetails();
    putCosts();
    putButtons();
    _resources = make<TopResourcePanel>(_root);
    _resources->pos(47, display::height() - 14);
}

void BuildModule::dispose() {
    _resources->dispose();
    UIModule::dispose();
}

void BuildModule::putMask() {
    const Point hole{HOLE_X, display::height() - HOLE_FROM_TOP};
    put<Shield>(
        _root,
        {.dim = DARK, .shape = "image/build/build_hole.png", .centre = hole, .filter = [this](const Touch& touch) {
             if (touch.phase == Phase::Ended) close();
             return true;
         }});
    put<Picture>(
        _root,
        {.file = "image/build/build_light.png", .x = 0, .y = hole.y, .anchor = TOP_LEFT});  // costs cover its end
    put<Picture>(_root, {.file = "image/build/build_hole_rim.png", .x = hole.x, .y = hole.y});
    const auto band = put<Node>(_root, {.width = display::width(), .height = BAND_HEIGHT, .anchor = BOTTOM_LEFT});
    band->setTouchEnabled(true);
    constexpr double CORNER = 5;  // lies beyond the screen
    _plate = put<Picture>(band, {.file = "#common/bg3.png",
                                 .insets = CELL_SCALE9_2,
                                 .x = -CORNER,
                                 .y = -CORNER,
                                 .width = display::width() + 2 * CORNER,
                                 .height = BAND_HEIGHT + CORNER,
                                 .anchor = BOTTOM_LEFT});
}

void BuildModule::putDetails() {
    constexpr Size BOX{217, 250};
    const auto box = put<Picture>(_root, {.file = "#common/bg3.png",
                                          .insets = CELL_SCALE9_2,
                                          .x = display::width(),
                                          .fromTop = HOLE_FROM_TOP,
                                          .width = BOX.width,
                                          .height = BOX.height,
                                          .anchor = CENTER_RIGHT});
    put<Text>(box, {.text = getLang("build_detail"),
                    .style = Text::GOLD,
                    .size = 22,
                    .align = Align::Centre,
                    .x = BOX.width / 2,
                    .fromTop = 26});
    put<Picture>(
        box,
        {.file = "#common/line3.png", .stretch = true, .x = BOX.width / 2, .fromTop = 48, .width = 197, .height = 1});
    _description =
        put<Text>(box, {.style = Text::NAME, .wrap = true, .x = 9, .fromTop = 58, .width = 205, .height = 182});
}

void BuildModule::putCosts() {
    constexpr double HEIGHT = 320;
    const double top = display::cy() - 6;
    _costs = put<CostRows>(_root, {.gap = 60,
                                   .canScroll = true,
                                   .bgSkin = "image/build/build_bg2.png",
                                   .y = top,
                                   .width = display::width(),
                                   .height = HEIGHT});
    _highest = put<Text>(_root, {.text = getLang("common_full"),
                                 .style = Text::GOLD,
                                 .size = 28,
                                 .align = Align::Centre,
                                 .x = display::cx(),
                                 .y = top - HEIGHT / 2 - 20});
    put<UIPushButton>(
        _root,
        {.name = "close", .skin = "#common/btn_close3.png", .x = display::width() - 30, .y = top - 25, .click = [this] {
             close();
         }});
}

void BuildModule::putButtons() {
    const auto line = put<ButtonRow>(_root, {.gap = 8, .x = display::cx(), .y = 116});
    put<Picture>(line, {.file = "#common/icon_clock.png"});
    _time = put<Text>(line, {.style = Text::NAME, .size = 22});
    _clock = line;

    const auto putKey = [this](UIPushButton::Options key, double fromMiddle) {
        key.x = display::cx() + fromMiddle;
        key.y = 54;
        return put<UIPushButton>(_root, key);
    };
    _cancel = putKey(redKey("cancel", getLang("common_cancel"), [this] { onCancelClick(); }), -130);
    _upgrade = putKey(goldKey("normal", getLang("common_upgrade_text"), [this] { onUpgradeClick(); }), 0);
    _speed = putKey(
        goldKey("speed", getLang("armory_speed_up"), [this] { speedUp(_slot, "BuildModule:onSpeedClick"); }), 130);
}

void BuildModule::registerAll() {
    addEvent<BuildUpgrateRes>([this](BuildUpgrateRes& reply) {
        // Automatic building starts others meanwhile.
        if (reply.result != UPGRADE_STARTED || reply.buildData.id != _slot) return;
        const int guide = the<GuideManager>().getCurGuideId();
        if (guide == GuideManager::NO_GUIDE || guide > LAST_GUIDE_OF_THE_WINDOW) return close();
        refresh();
    });
    addEvent<BuildUpgrateNotify>([this](BuildUpgrateNotify& push) {
        const bool isShown = std::ranges::count(push.buildDatas, _slot, &BuildData::id) > 0;
        // A new player has seen what he was shown. Of another building, the level may be what this one waits for.
        if (isShown && the<GuideManager>().isInCourse()) return close();
        refresh();
    });
    addEvent(EventName::BASE_RESOURCE_CHANGE, [this] {
        showCosts();
        _resources->updateDatas();
    });
    addEvent(EventName::BUILD_HELPED, [this] { showSpeedOffer(); });
    addEvent(EventName::CHANGE_SCENE, [this](const SceneChange& change) {
        if (change.id != SceneId::Home) close();  // the hole would show the sea
    });
}

void BuildModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<BuildModData>();
    auto* record = wanted ? buildings().getBuildDataById(wanted->slot()) : nullptr;
    if (!record || !buildings().getBuildingCfgById(record->id)) {
        showKey("task_1036");
        return close();
    }
    _slot = record->id;
    _resources->load();
    flyToBuilding();
    refresh();
    the<ModuleManager>().closeWindows();
}

void BuildModule::doUnLoad(const LoadData&, Unload reason) {
    cancel("build_time");
    if (_resources->isLoaded()) _resources->unload();
    if (reason == Unload::Close) flyBack();
}

void BuildModule::flyToBuilding() {
    auto& scene = the<SceneManager>();
    the<SceneTouchManager>().stopScroll(LoadAround::No);
    if (scene.getSceneId() != SceneId::Home) the<WorldManager>().changeScene(SceneId::Home);

    const Point head = headOf(*buildings().getBuildingCfgById(_slot));
    _before = Camera{head, _before ? _before->zoom : scene.getScale()};
    const Point target = head + Point{(display::cx() - HEAD_X) / CLOSE_UP, (HEAD_FROM_TOP - display::cy()) / CLOSE_UP};
    dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, {.target = target, .time = FLIGHT_TIME, .scale = CLOSE_UP});
    dispatchEvent(EventName::MAIN_SHOW_OR_HIDE_ALL, false);
    scene.setBuildingNameVisible({});  // they would shine through the dark
}

void BuildModule::flyBack() {
    const auto before = std::exchange(_before, std::nullopt);
    if (!before) return;
    if (the<SceneManager>().getSceneId() == SceneId::Home) {
        dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO,
                      {.target = before->at, .time = FLIGHT_TIME, .scale = before->zoom});
    }
    dispatchEvent(EventName::MAIN_SHOW_OR_HIDE_ALL, true);
    dispatchEvent(EventName::BUILDING_NAME_VISIBLE_CHANGE);
}

void BuildModule::refresh() {
    auto* next = buildings().nextLevelOf(_slot);
    const int described = std::max(buildings().levelOf(_slot), 1);  // a site tells what it will become
    auto* details = buildings().getBuildCostCfg(buildings().typeOf(_slot), described);
    const bool upgrading = next && buildings().secondsLeft(_slot) > 0;
    _description->setText(coloured(headlineOf(_slot) + "\n", Text::GOLD.colour) + (details ? details->des : ""));
    showCosts();
    _highest->setVisible(!next);
    _plate->setVisible(next != nullptr);
    _clock->setVisible(next != nullptr);
    _upgrade->setVisible(next && !upgrading);
    _cancel->setVisible(upgrading);
    _speed->setVisible(upgrading);

    cancel("build_time");
    if (upgrading) {
        every("build_time", 1, {.delay = 0}, [this] { showCountdown(); });
    } else if (next) {
        _time->setText(formatTime(static_cast<double>(getRealNeedTime(next->time, Work::Building))));
    }
}

void BuildModule::showCosts() {
    const Cost* next = buildings().nextLevelOf(_slot);
    const Cost nothing;
    _lacking = _costs->setData(next ? next : &nothing);
    if (_lacking.empty())
        return offer(*_upgrade, "normal", buildings().levelOf(_slot) > 0 ? "common_upgrade_text" : "common_build");
    offer(*_upgrade, _lacking.contains("lv_zhihui") ? "controlCenter" : "resource", "build_money_build");
}

void BuildModule::showCountdown() {
    const TimeLeft left = buildings().timeLeft(_slot);
    showSpeedOffer();
    _time->setText(formatTime(static_cast<double>(left.wholeSeconds())) + getLang("build_upgrading"));
    if (left.over()) cancel("build_time");
}

void BuildModule::showSpeedOffer() {
    switch (speedUpOffer(_slot).kind) {
        case SpeedUpOffer::Kind::Free: return _speed->setButtonLabelString(getLang("build_free_speed"));
        case SpeedUpOffer::Kind::Help: return _speed->setButtonLabelString(getLang("common_help"));
        case SpeedUpOffer::Kind::Gold: return _speed->setButtonLabelString(getLang("armory_speed_up"));
    }
}

void BuildModule::onUpgradeClick() {
    if (_lacking.empty()) return upgrade(_slot, BuildManager::Pay::Resources);
    if (_lacking.contains("lv_zhihui")) return showKey("build_control_center");
    if (mustWaitFor<BuildUpgrateReq, ProduceReq, ReformReq, ResearchTechReq, BagUseItemReq>()) return;
    showAlert({.type = "BuildModule:onUpgradeClick",
               .text = getLang("build_buy_resource", buildings().goldFor(_lacking)),
               .today = true},
              [slot = _slot] { upgrade(slot, BuildManager::Pay::GoldForWhatIsMissing); });
}

void BuildModule::onCancelClick() {
    showAlert({.type = "BuildModule:onCancelClick", .text = getLang("build_alert_cancel"), .today = true},
              [slot = _slot] { buildings().reqCancelBuildUpgrade(slot); });
}

SCREEN(BuildModule)

}  // namespace ovri
