/*
 * Builds the foot of a formation page once, from the page type and the target, and later lets the
 * page change single parts of it. The constructor chooses between a text for the read-only page
 * and a row of buttons, and adds a line of costs for an attack on anything but a legion copy.
 * Which parts exist depends on those options, so a member left null means that this panel has no
 * such part. The show methods test for that and can be called on any page.
 */
#include "ovri/module/armyModule/panel/ArmyActionPanel.h"

#include "ovri/data/ChapterTables.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/UIEffects.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {
namespace {

constexpr double LOW = 88, HIGH = 130, BUTTONS_Y = 42, COSTS_Y = 100, RIM = 22;
constexpr Size HIGHLIGHT{116, 28};  // its marks stand outside this, and must stay on the screen
constexpr int SET_OUT_SOUND = 3029;

String actionLabel(ArmyPage page, EnemyType enemyType) {
    if (page == ArmyPage::Plans) return "保存";
    if (page == ArmyPage::Defence) return enemyType == EnemyType::LegionWar ? "保存布阵" : "设置防守";
    return enemyType == EnemyType::Stage ? "攻击" : enemyType == EnemyType::Garrison ? "驻防" : "出战";
}

// Target types outside these have no row here, and putCosts then leaves the rate out.
const SunBingLvCfg* deathRateAgainst(EnemyType enemyType) {
    switch (enemyType) {
        case EnemyType::Stage: return row<SunBingLvCfg>(1);
        case EnemyType::WorldTarget: return row<SunBingLvCfg>(2);
        case EnemyType::Pirate: return row<SunBingLvCfg>(4);
        case EnemyType::City: return row<SunBingLvCfg>(8);
        default: return nullptr;
    }
}

}  // namespace

ArmyActionPanel::ArmyActionPanel(const Options& options) {
    const bool isReadOnly = options.page == ArmyPage::LegionWar;
    const bool hasCosts = options.page == ArmyPage::Attack && options.target.enemyType != EnemyType::LegionCopy;
    // Set before anything is put in, because the background and the texts take their places from
    // width() and height().
    setSize({display::width(), isReadOnly || hasCosts ? HIGH : LOW});
    setTouchEnabled(true);
    put<Picture>(*this, {.file = "image/budui/panel_bg.png",
                         .stretch = true,
                         .width = width(),
                         .height = height(),
                         .anchor = BOTTOM_LEFT});
    isReadOnly ? putExplanation() : putButtons(options);
    // Follows putButtons, since the gold repair box is made only where that has set _sweep.
    if (hasCosts) putCosts(options.target);
}

void ArmyActionPanel::putExplanation() {
    const auto putLine = [this](const String& text, const TextStyle& style, double y) {
        put<Text>(*this, {.text = text, .style = style, .align = Align::Centre, .x = width() / 2, .y = y});
    };
    putLine("【部队现状】是部队当前状态", Text::NAME, 96);
    putLine("活动开始后，无法修改当前出战部队阵容", Text::NAME, 63);
    putLine("为确保获得好成绩，建议使用主力部队参战", Text::GOOD, 30);
}

void ArmyActionPanel::putButtons(const Options& options) {
    const EnemyType enemyType = options.target.enemyType;
    const bool attacks = options.page == ArmyPage::Attack;
    _buttons = put<ButtonRow>(*this, {.x = width() / 2, .y = BUTTONS_Y, .width = width() - 10});
    if (enemyType != EnemyType::Arena && enemyType != EnemyType::WorldBoss)
        _plan = put<UIPushButton>(_buttons, blueKey("plan", "方案1", options.planTapped));
    _fill = put<UIPushButton>(_buttons, blueKey("fill", "最大战力", options.fillTapped));
    if (attacks && enemyType == EnemyType::Stage) {
        _sweep = put<UIPushButton>(_buttons, blueKey("sweep", "扫荡10次", options.sweepTapped));
        // The highlight needs a stage row whose zhanli_yindao is 1. It is kept in _highlight so
        // that showNextFill can take it off.
        if (auto* stage = row<ZhanYiCfg>(options.target.battleId); stage && stage->zhanli_yindao == 1)
            _fill->add(_highlight = createBtnEffect(HIGHLIGHT), 10);
    }
    _action =
        put<UIPushButton>(_buttons, goldKey("action", actionLabel(options.page, enemyType), options.actionTapped));
    if (attacks) _action->setButtonClickedAudioId(SET_OUT_SOUND);
}

void ArmyActionPanel::putCosts(const ArmyData& target) {
    if (auto* rate = deathRateAgainst(target.enemyType))
        put<Text>(*this, {.text = "死兵率：#3aff3f" + rateText(rate->sunbinglv), .x = RIM, .y = COSTS_Y});
    // Stays blank until showMarchTime gives it a time.
    if (target.isMarch()) _marchTime = put<Text>(*this, {.align = Align::Right, .x = width() - RIM, .y = COSTS_Y});
    if (_sweep)
        _goldRepair = put<UICheckBoxButton>(*this, {.name = "goldRepair", .text = "金币修复", .x = 350, .y = COSTS_Y});
}

void ArmyActionPanel::showPlan(int index) {
    if (_plan) _plan->setButtonLabelString(join("方案", index));
}

void ArmyActionPanel::showNextFill(bool byLoad) {
    if (!_fill) return;
    // The exchange empties the member as the effect goes, so later calls skip this step.
    if (_highlight) std::exchange(_highlight, nullptr)->remove();
    _fill->setButtonImageAll(byLoad ? BUTTON_YELLOW : BUTTON_BLUE);
    _fill->setButtonLabelString(byLoad ? "最大载重" : "最大战力");
}

void ArmyActionPanel::showMarchTime(double seconds) {
    if (_marchTime) _marchTime->setText("行军时间：#3aff3f" + formatTime(seconds));
}

void ArmyActionPanel::showSweep(bool allowed) {
    if (_sweep) _sweep->setGray(!allowed, true);  // a tap tells what it takes
}

void ArmyActionPanel::showLocked(bool locked) {
    if (!_action) return;
    if (_plan) _plan->setVisible(!locked);
    _fill->setVisible(!locked);
    _action->setGray(locked, true);
    // Runs after the visibility has changed, so that the row is laid out by the new state.
    _buttons->arrange();
}

bool ArmyActionPanel::repairsWithGold() const {
    // False as well where the panel has no check box.
    return _goldRepair && _goldRepair->isButtonSelected();
}

}  // namespace ovri
