#include "ovri/module/fightModule/FightResultUI.h"

#include <algorithm>
#include <ranges>

#include "engine/animation.h"
#include "engine/load.h"
#include "engine/storage.h"
#include "ovri/data/ChapterTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/PowerUpManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/manager/TipsWordManager.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/fightModule/FightExpBar.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

// The sheet on which all stands; the keys hang below it.
constexpr double WIDTH = 504, TOP = 380, MIDDLE = WIDTH / 2;
constexpr double HEADING_Y = TOP - 130, REWARDS_Y = TOP - 200, KEYS_Y = TOP - 425, KEY_OFFSET = 120;

constexpr int STARS = 3;
constexpr double STAR_PACE = 0.4;
// More rewards than fit a row stand closer and smaller. The gain tips name those that are left out.
constexpr double REWARDS_A_ROW = 6, FIRST_REWARD_X = 60, REWARD_PITCH = 80;
constexpr std::size_t MOST_REWARDS = 10;

struct Verdict {
    const char *armature, *animation;
    Int64 sound;
};
constexpr Verdict VICTORY{"armature/zhandoujiesuan04.ExportJson", "zhandoujiesuan", 2011};
constexpr Verdict DEFEAT{"armature/zhandoujiesuanshibai.ExportJson", "zhandoujiesuanshibai", 2012};

constexpr const char* SHEET = "image/fight/fight_result_bg.png";
constexpr Int64 STAR_SOUND = 2013;
constexpr int REPAIR_GUIDE = 300, HEAVY_LOSS_GUIDE = 310;
constexpr double HEAVY_LOSS_PERCENT = 10;

/// Without what the panel could not show.
FightOutcome showable(FightOutcome outcome) {
    FightReward& reward = outcome.reward;
    if (!outcome.won) reward = {};
    reward.star = std::min<UInt16>(reward.star, STARS);
    std::erase_if(reward.itemList, [](const ItemReward& item) { return !row<DaoJbiaoCfg>(item.id); });
    reward.itemList.resize(std::min(reward.itemList.size(), MOST_REWARDS));
    std::erase_if(outcome.powerUps, [](int way) { return way < PowerWay::COMMAND || way > PowerWay::BEST_UNITS; });
    return outcome;
}

UIPushButton::Options footKey(String name, String text, double x, ButtonListener click) {
    return {.name = std::move(name),
            .text = std::move(text),
            .size = ButtonSize{150, 56, 24},
            .x = x,
            .y = KEYS_Y,
            .click = std::move(click)};
}

}  // namespace

FightResultUI::FightResultUI(const Options& options) : _outcome(showable(options.outcome)), _closed(options.closed) {
    setName("result");
    the<FightManager>().setStopFightSound(true);
    const auto frame = put<Picture>(
        *this, {.file = "image/common/bg_alert.png", .insets = COMMON_9IMAGES_1, .width = WIDTH, .height = 430});
    _sheet = put<Picture>(frame, {.file = SHEET, .x = MIDDLE, .y = 396, .anchor = TOP_CENTER});
    putVerdict();
    if (_outcome.won) {
        putStars();
        putRewards();
    } else {
        putPowerUps();
    }
    putExperience();
    put<Label>(_sheet, {.text = join("战斗损兵：", shortest(lossPercent()), "%"), .x = MIDDLE, .y = TOP - 310});
    putKeys();
    startRepairGuides();

    const FightReward& reward = _outcome.reward;
    the<TipsWordManager>().releaseLevelUp(1.8 + reward.star * STAR_PACE + std::ssize(reward.itemList) * 0.2);
}

void FightResultUI::preload(const FightOutcome& outcome) {
    loadImage(SHEET, {});
    for (const String& part : Keyframes::read((outcome.won ? VICTORY : DEFEAT).armature).pictures) loadImage(part, {});
}

const ZhanYiCfg* FightResultUI::stage() const {
    return row<ZhanYiCfg>(_outcome.stageId);
}

double FightResultUI::lossPercent() const {
    // What a legion's campaign destroys comes back.
    return stage() && ChapterManager::isJunTuanChapter(stage()->zhangjie_id) ? 0 : _outcome.lossPercent;
}

void FightResultUI::putVerdict() {
    const Verdict& verdict = _outcome.won ? VICTORY : DEFEAT;
    playAudio(verdict.sound);
    put<Armature>(_sheet, {.file = verdict.armature, .x = MIDDLE, .y = TOP + 50})->play(verdict.animation, Play::Once);
}

void FightResultUI::putStars() {
    for (int place = 0; place < STARS; ++place) {
        const auto star = put<Picture>(
            _sheet, {.file = "image/battle/battle_star_off.png", .x = MIDDLE + (place - 1) * 70, .y = TOP - 15});
        if (place >= _outcome.reward.star) continue;
        star->run(sequence({wait(place * STAR_PACE), call([&star = *star] {
                                playAudio(STAR_SOUND);
                                playFrames(star, "star_effect");
                            })}));
    }
}

void FightResultUI::putRewards() {
    const auto heading =
        put<Picture>(_sheet, {.file = "image/fight/fight_jiangli_img.png", .x = MIDDLE, .y = HEADING_Y});
    heading->setOpacity(0);
    heading->run(sequence({wait(1), fadeIn(0.2)}));

    const auto& items = _outcome.reward.itemList;
    if (items.empty()) return putRemark("fight_noReward");
    const double squeeze = (REWARDS_A_ROW - 1) / (std::max<double>(REWARDS_A_ROW, std::ssize(items)) - 1);
    for (int index = 0; index < std::ssize(items); ++index) {
        const Point place{FIRST_REWARD_X + index * REWARD_PITCH * squeeze, REWARDS_Y};
        const auto cell = put<RewardsCell>(_sheet, {.x = display::width() + 20, .y = place.y, .width = 96});
        cell->updateCell(items[index].id, items[index].amount).setScale(0.8 * squeeze);
        cell->setVisible(false);
        cell->run(sequence({wait(1.4 + index * 0.15), show(), moveTo(0.2, place)}));
    }
}

void FightResultUI::putPowerUps() {
    put<Picture>(_sheet, {.file = "image/fight/fight_up_img.png", .x = MIDDLE, .y = HEADING_Y});
    if (_outcome.powerUps.empty()) return putRemark("fight_noAdvice");
    double x = MIDDLE - KEY_OFFSET;
    for (const int way : _outcome.powerUps | std::views::take(2)) {
        put<UIPushButton>(_sheet, {.name = "powerUp",
                                   .text = getLang(join("PowerUp_name_", way)),
                                   .skin = BUTTON_YELLOW,
                                   .size = ButtonSize{155, 54},
                                   .x = std::exchange(x, MIDDLE + KEY_OFFSET),
                                   .y = TOP - 210,
                                   .click = [way] {
                                       the<PowerUpManager>().goToModeleById(way);
                                       close("FightMod");
                                   }});
    }
}

void FightResultUI::putRemark(std::string_view key) {
    put<Text>(_sheet,
              {.text = getLang(key), .style = Text::MUTED, .align = Align::Centre, .x = MIDDLE, .y = TOP - 204});
}

void FightResultUI::putExperience() {
    const auto bar = put<FightExpBar>(_sheet, {.x = MIDDLE - 125, .y = TOP - 105});
    const FightReward& reward = _outcome.reward;
    if (reward.oldLvExp.level != 0) bar->countUp(reward.oldLvExp.level, reward.oldLvExp.exp, reward.addExp);
}

bool FightResultUI::offersRepair() const {
    return stage() && stage()->xiuli == 0 && the<ArmoryManager>().hasInjuredWeapon();
}

void FightResultUI::putKeys() {
    const auto keys = put<Node>(_sheet);
    const bool repair = offersRepair();
    if (repair) put<UIPushButton>(keys, footKey("repair", "前往修理", MIDDLE - KEY_OFFSET, [this] { onRepair(); }));
    put<UIPushButton>(keys, footKey("close", "关闭", repair ? MIDDLE + KEY_OFFSET : MIDDLE, [this] { onClose(); }));
    keys->run(sequence({wait(1), show()}));
    keys->setVisible(false);
}

void FightResultUI::startRepairGuides() const {
    if (stage() && stage()->xiuli == 0 && lossPercent() > HEAVY_LOSS_PERCENT)
        dispatchEvent(EventName::ADD_GUIDE, {.id = HEAVY_LOSS_GUIDE});

    const String flag = the<ArmoryManager>().injuryFlagKey();
    if (!offersRepair() || storage().getInteger(flag) != ArmoryManager::INJURED) return;
    storage().setInteger(flag, ArmoryManager::REPAIR_EXPLAINED);
    dispatchEvent(EventName::ADD_GUIDE, {.id = REPAIR_GUIDE});
}

void FightResultUI::onClose() {
    if (_closed) return _closed();
    announcePass();
    close("FightMod");
}

void FightResultUI::onRepair() {
    after("delayRepair", 0.3, [this] {
        announcePass();
        open("ArmyMod", ArmyData{.tabId = ArmyData::REPAIR, .fromType = ArmyData::FROM_FIGHT}, IfOpen::Reload);
        close("FightMod");
    });
}

void FightResultUI::announcePass() const {
    if (!_outcome.won || !stage()) return;
    const Int64 chapter = stage()->zhangjie_id;
    if (ChapterManager::isCommonChapter(chapter) || ChapterManager::isExploreChapter(chapter))
        dispatchEvent(EventName::BATTLE_PASS.of(_outcome.stageId));
}

}  // namespace ovri
