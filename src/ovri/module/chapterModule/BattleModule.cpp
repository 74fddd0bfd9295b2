/*
 * Runs the stage map of one chapter from its opening to the choice of a fight. doLoad settles the
 * chapter, then puts the strip, a cell for each stage that has a row, the title, and either the
 * legion's counter or the bottom bar. Events from the cells move the strip; a tap on a cell comes
 * back through clickBattle to chooseStage, which remembers the stage and opens the army window.
 * _battleCellMap holds the cells by stage id, and doUnLoad has to empty it before the next map is
 * put.
 */
#include "ovri/module/chapterModule/BattleModule.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/askWhichWay.h"
#include "ovri/module/chapterModule/BattleBottomBar.h"
#include "ovri/module/chapterModule/BattleCityCell.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/chapterModule/BattleStrip.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {

using Move = BattleStrip::Move;

void BattleModule::registerAll() {
    // Makes a listener for one kind of move. It reads _strip when the event comes, not when it is
    // registered.
    const auto focus = [this](Move move) {
        return [this, move](const StageFocus& stage) { _strip->focusOn(stage.pos, move); };
    };
    addEvent(EventName::CHAPTER_UPDATE_BATTLE_FOCUS_POS, focus(Move::AtOnce));
    addEvent(EventName::CHAPTER_UPDATE_BATTLE_CHANGE_FOCUS_POS, focus(Move::Glide));
    addEvent(EventName::CHAPTER_UPDATE_SCREEN_POS, focus(Move::None));
    addEvent(EventName::SKILL_XINPIAN_TIPS, [](Int64 itemId) {
        if (!the<GuideManager>().isInCourse()) open("GetSkillChipMod", itemId);
    });
    addEvent<FightSweepRsp>([this](FightSweepRsp& reply) {
        // The stage is taken from _curSelectZhanyiId, not from the reply, so it is the last one
        // that chooseStage accepted.
        the<ChapterManager>().recordFight(_curSelectZhanyiId, reply.result, reply.fightReward.star);
    });
    addEvent<ChapterListRsp>([this] { reloadStages(); });
    addEvent<ChapterCountBuyRsp>([] { showKey("chapter_buy_count_success"); });
    addEvent({{.opcode = CorpsCopyCounterRsp::opcode}, EventName::UPDATE_CORPS_COUNTER},
             [this] { showLegionCount("今日挑战次数："); });
    addEvent(EventName::TEAM_CHANGE, [this] {
        if (!isLegion() || the<RoleManager>().isInGroup()) return;
        ovri::close("ArmyMod");
        close();
    });
}

void BattleModule::doLoad(const LoadData& data) {
    const auto* given = data.as<BattleData>();
    const bool named = given && given->chapterId != 0;
    // With no data, or with chapterId 0, this is chapter 1, and the close button then just closes.
    // The id must be set first, because isLegion reads it below.
    _chapterId = named ? given->chapterId : 1;
    _leadsToChapters = named && !given->isFromGuild && !isLegion();
    _curSelectZhanyiId = 0;

    const auto* cfg = row<ZhangJieCfg>(_chapterId);
    const ChapterRecord* chapter = the<ChapterManager>().getChapterInfo(_chapterId);
    // Both the table row and the player's record are needed. Leaving here builds nothing, which is
    // why doUnLoad tests _content.
    if (!cfg || !chapter) {
        showKey("chapter_not_open");
        return close();
    }
    _content = put<Node>(_root);
    _strip = put<BattleStrip>(_content, {.picture = cfg->ditu, .scrolls = !isLegion()});
    putStages(chapter->battleList);
    putTitle(cfg->name);
    if (isLegion()) return putLegionBar();
    put<BattleBottomBar>(_content, {.chapterId = _chapterId});
}

void BattleModule::loadedEvent() {
    UIModule::loadedEvent();
    dispatchEvent(EventName::ZHANYI_MOVE_FINISH);
}

void BattleModule::doUnLoad(const LoadData&, Unload) {
    if (_content) _content->dispose();
    // putStage refuses an id that is in the map, so leftovers would keep those stages off the map
    // when it is opened again.
    _battleCellMap.clear();
    _legionCount.reset();
    the<FullMaskManager>().hideMask("BattleModule:doUnLoad");
}

bool BattleModule::isLegion() const {
    return ChapterManager::isJunTuanChapter(_chapterId);
}

void BattleModule::putTitle(const String& name) {
    put<Picture>(_content, {.file = "image/common/bg1_title.png", .fromTop = 0, .anchor = TOP_LEFT, .z = 2})
        ->setTouchEnabled(true);
    put<Label>(_content, {.text = name, .size = 24, .colour = COLOR_5, .x = display::cx(), .fromTop = 34, .z = 2});
    _closeBtn = put<UIPushButton>(_content, {.name = "close",
                                             .skin = "#common/btn_close.png",
                                             .audioId = NO_SOUND,
                                             .x = display::width(),
                                             .fromTop = 3,
                                             .anchor = TOP_RIGHT,
                                             .z = 10,
                                             .click = [this] { closeClick(); }});
}

// Puts each listed stage and then follows its chain of side stages. If A leads to B and B back to
// A, both are put once, the second A is refused and the chain ends.
void BattleModule::putStages(const std::vector<StageEntry>& stages) {
    for (const StageEntry& stage : stages) {
        if (stage.focus) _strip->focusOn(stage.pos, Move::AtOnce);
        const StageEntry* link = &stage;
        while (link && putStage(*link))
            link = the<ChapterManager>().getZhixianBattleInfo(_battleCellMap[link->battleId()]->getZhixianId());
    }
}

/// False for a stage without a row, and for one that stands already: side stages might lead in a circle.
bool BattleModule::putStage(const StageEntry& stage) {
    const auto* cfg = row<ZhanYiCfg>(stage.battleId());
    if (!cfg || _battleCellMap.contains(cfg->id)) return false;
    _battleCellMap[cfg->id] = put<BattleCityCell>(
        _strip->map(),
        {.stage = *cfg, .x = stage.pos.x, .y = stage.pos.y, .chosen = [this, id = cfg->id] { clickBattle(id); }});
    return true;
}

// A reload overwrites the _isPass and _isFocus that a cell remembers, so the script of a win would
// no longer find the state from before it.
void BattleModule::reloadStages() {
    if (isOpen("FightMod")) return;  // its stage has yet to show the pass
    for (const auto& [id, cell] : _battleCellMap) cell->reload();
}

void BattleModule::putLegionBar() {
    const auto plate = put<Picture>(
        _content,
        {.file = "#common/label_bg.png", .stretch = true, .x = display::cx(), .y = 40, .width = 300, .height = 49});
    _legionCount = put<UIRichText>(plate, {.size = DEFAULT_TTF_FONT_SIZE, .y = 15});
    showLegionCount("今日攻击次数：");
}

void BattleModule::showLegionCount(std::string_view label) {
    if (!_legionCount) return;
    const auto& counter = the<ChapterManager>().getCorpsCopCounter();
    _legionCount->setString(join(label, "#3aff3f", counter.curCount, "/", counter.totalCount));
    // The width follows from the text, so this comes after setString: a text 200 wide gets x = 70.
    _legionCount->setX(_legionCount->width() / 2 - 30);
}

// Jumps to the named stage if it is on this map; an absent or unknown id leaves the strip where it
// is. The result is raised by FOCUS_HEIGHT, since the rings hang that far above a cell's origin.
Point BattleModule::getScreenFocusPos(std::optional<Int64> zhixianId) {
    if (zhixianId && _battleCellMap.contains(*zhixianId) &&
        _strip->focusOn(_battleCellMap[*zhixianId]->position(), Move::AtOnce)) {
        dispatchEvent(EventName::ZHANYI_MOVE_FINISH);
    }
    return _strip->screenFocusPos() + Point{0, BattleCityCell::FOCUS_HEIGHT};
}

void BattleModule::clickBattle(Int64 zhanyiId) {
    const auto* stage = row<ZhanYiCfg>(zhanyiId);
    const Int64 power = the<RoleManager>().getPower();
    const bool isLed = the<GuideManager>().isInCourse();  // to where he can win
    // Power equal to the requirement is enough: for 5000, a player with 5000 goes straight on and
    // one with 4999 is asked.
    if (!stage || power >= stage->zhanli || isLed) return chooseStage(zhanyiId);

    askWhichWay({.type = "BattleModule:clickBattle",
                 .text = getLang("common_10046", shortNumber(stage->zhanli), shortNumber(power)),
                 .yesLabel = getLang("common_10048"),
                 .noLabel = getLang("common_10047"),
                 .height = 245},
                _content->bind([this, zhanyiId](AlertAnswer answer) {
                    // Yes means growing stronger first and leaves for PowerUpMod; any other answer
                    // goes on to the army window.
                    if (!answer.yes()) return chooseStage(zhanyiId);
                    close("ChapterMod");
                    close();
                    open("PowerUpMod");
                }));
}

void BattleModule::chooseStage(Int64 zhanyiId) {
    ArmyData target{.enemyType = EnemyType::Stage, .battleId = zhanyiId, .chapterId = _chapterId};
    if (isLegion()) {
        // A legion's copy takes its enemies from the model's entry. Without one the tap ends here,
        // and the earlier _curSelectZhanyiId stays.
        const StageEntry* copy = the<ChapterManager>().getJtBattleInfo(zhanyiId);
        if (!copy) return;
        target.enemyType = EnemyType::LegionCopy;
        target.unitList = copy->battle.unitList;
    }
    _curSelectZhanyiId = zhanyiId;
    open("ArmyMod", target);
    dispatchEvent(EventName::GUIDE_CLICK_BATTLE);
}

void BattleModule::closeClick() {
    // Only a map opened with a chapter, neither from the main screen nor for a legion, leads back
    // to the chapter window.
    if (!_leadsToChapters) return close();
    open("ChapterMod", BattleData{_chapterId});  // whose row closes this screen
}

SCREEN(BattleModule)

}  // namespace ovri
