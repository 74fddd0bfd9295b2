/*
 * Shows one active skill in a small box and lets the player use it. Loading checks the id, notes
 * whether the chip has a level, builds the nodes and then fills them; four server messages run the
 * filling again. refresh() reads level, buff and cooldown anew from CommanderManager, so the nodes
 * only mirror it. One button serves usable and unusable skills alike, and use() decides at the tap
 * what it does.
 */
#include "ovri/module/commanderModule/SkillUseModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/commanderModule/CommanderData.h"
#include "ovri/module/commanderModule/SkillUseData.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr Size BOX{415, 255};
constexpr double MIDDLE = BOX.width / 2, LOWERED = 50;
constexpr int CHIP_TAB = 2, ACTIVE_SKILLS_MENU = 6;

}  // namespace

void SkillUseModule::registerAll() {
    addEvents<PlayerSkillUseRsp, PlayerBuffAddNotify, PlayerBuffRemoveNotify, PlayerBuffChangeNotify>(
        *this, [this] { refresh(); });
}

void SkillUseModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<SkillUseData>();
    // An id without a row closes the screen before anything is built. The other methods rely on
    // this, for they dereference getSkillCfg() without a test.
    if (!wanted || !the<CommanderManager>().getSkillCfg(wanted->skillId)) return close();
    _skillId = wanted->skillId;
    // Must be set before build(), which picks the notice and the button's label by it. A chip at
    // level 0 is not usable.
    _isUsable = the<CommanderManager>().getChipSkillLv(_skillId) >= 1;
    build();
    refresh();
}

void SkillUseModule::doUnLoad(const LoadData&, Unload) {
    // Null if doLoad() closed the screen before build() ran.
    if (_cooldown) _cooldown->stop();
}

void SkillUseModule::build() {
    _root->removeChildren();
    const auto box = putTipsBackground(put<Node>(_root, {.x = display::cx(), .y = display::cy() - LOWERED}), BOX);
    box->setTouchEnabled(true);  // a touch that reached the picker's backdrop would close both
    putDivider(box, 44);
    put<Text>(box, {.text = the<CommanderManager>().getSkillCfg(_skillId)->name,
                    .style = Text::NAME,
                    .size = 22,
                    .align = Align::Centre,
                    .x = MIDDLE,
                    .fromTop = 24,
                    .width = 300});
    put<UIPushButton>(
        box,
        {.name = "close", .skin = "image/common/btn_close3.png", .x = BOX.width - 25, .fromTop = 24, .click = [this] {
             close();
         }});

    _icon = put<SkillCell>(box, {.tap = SkillCell::Tap::Nothing, .x = 62, .fromTop = 100});
    _icon->setItemDatas(_skillId);
    _effect = put<Text>(box, {.wrap = true, .x = 122, .fromTop = 58, .width = 280, .height = 52});
    // Shares its place with the countdown below. The two don't collide, as showCooldown() shows no
    // time for a skill that is not usable.
    put<Text>(box, {.text = _isUsable ? "" : getLang("commander_10033"),
                    .style = Text::BAD,
                    .size = 20,
                    .x = 122,
                    .fromTop = 132,
                    .width = 280});
    // When the count ends, showCooldown() runs once more: it hides the countdown and takes the
    // grey off the button.
    _cooldown = put<Countdown>(
        box, {.first = -1, .size = 20, .x = MIDDLE, .fromTop = 132, .width = 170, .height = 23, .done = [this] {
                  showCooldown();
              }});

    _button = put<UIPushButton>(
        box, goldKey("use", getLang(_isUsable ? "bag_btn_useItem" : "commander_10028"), [this] { use(); }));
    _button->setPosition({MIDDLE, 68});
    _buffLine = put<Text>(box, {.text = getLang("commander_10030"),
                                .style = Text::GOOD,
                                .size = 20,
                                .align = Align::Centre,
                                .x = MIDDLE,
                                .y = 23});
}

void SkillUseModule::refresh() {
    const SkillCfg& skill = *the<CommanderManager>().getSkillCfg(_skillId);
    const int level = the<CommanderManager>().getChipSkillLv(_skillId);
    _icon->updateLevel(level);
    // From level 1 on the text tells the effect at that level; at level 0 it falls back on the
    // row's plain description.
    _effect->setText(level >= 1 ? effectText(skill, level) : skill.dec);
    _buffLine->setVisible(isBuffInEffect());
    showCooldown();
}

void SkillUseModule::showCooldown() {
    const KeyUInt32* readyAt = the<CommanderManager>().getSkillCdInfo(_skillId);
    // The cooldown is stored as the moment when the skill is ready again, so what is left comes
    // from comparing that with the server's clock.
    const TimeLeft left = readyAt && _isUsable ? TimeLeft::until(readyAt->value, serverTime) : TimeLeft();
    _cooldown->setVisible(!left.over());
    setGray(_button, !left.over());
    if (left.over()) return _cooldown->stop();
    _cooldown->start(left, the<CommanderManager>().getSkillCfg(_skillId)->time);
}

// Takes two lookups: the buff that belongs to the skill, if it has one, and then whether the
// player carries that buff now.
bool SkillUseModule::isBuffInEffect() const {
    const auto buffId = the<CommanderManager>().getSkillBuffId(_skillId);
    return buffId && the<CommanderManager>().getSkillBuffInfo(*buffId);
}

// The order matters: a running buff stops even a usable skill, with a notice. Nothing is redrawn
// after the request, since the reply does that through registerAll().
void SkillUseModule::use() const {
    if (isBuffInEffect()) return showKey("commander_10035");
    if (_isUsable) return the<CommanderManager>().reqToUseSkill(_skillId);
    open("CommanderMod", CommanderData{.index = CHIP_TAB, .param1 = ACTIVE_SKILLS_MENU});
    dispatchEvent(EventName::HIDE_SKILLUSE_ALERT);
}

SCREEN(SkillUseModule)

}  // namespace ovri
