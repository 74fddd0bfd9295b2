// Single stages: what is known of them, what a win changes, and the attempts that they cost.

#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Arena.h"
#include "ovri/util/findBy.h"

namespace ovri {

// Gives null both for a chapter that is not loaded and for a stage that is not in its list, so
// callers need a single check.
const StageEntry* ChapterManager::entry(Int64 chapterId, Int64 battleId) const {
    const ChapterRecord* chapter = getChapterInfo(chapterId);
    return chapter ? findBy(chapter->battleList, &StageEntry::battleId, battleId) : nullptr;
}

// Reuses the const lookup. Casting the const away is legal because this overload runs only on a
// manager that is itself not const.
StageEntry* ChapterManager::entry(Int64 chapterId, Int64 battleId) {
    return const_cast<StageEntry*>(std::as_const(*this).entry(chapterId, battleId));
}

// Side stages live in a map of their own, which is asked first; the chapter's list is searched
// only when that has no answer.
const StageEntry* ChapterManager::getStageEntry(Int64 battleId) const {
    const StageEntry* side = getZhixianBattleInfo(battleId);
    return side ? side : entry(getChapterIdByBattleId(battleId), battleId);
}

const StageEntry* ChapterManager::getZhixianBattleInfo(Int64 battleId) const {
    return findIn(_state.zhixianBattleMap, battleId);
}

bool ChapterManager::isBattlePass(Int64 chapterId, Int64 battleId) const {
    const StageEntry* stage = entry(chapterId, battleId);
    return stage && stage->battle.isPass == 1;
}

bool ChapterManager::isBattleOpen(Int64 chapterId, Int64 battleId) const {
    const StageEntry* stage = entry(chapterId, battleId);
    return stage && stage->open;
}

Int64 ChapterManager::getChapterIdByBattleId(Int64 battleId) const {
    const auto* stage = row<ZhanYiCfg>(battleId);
    return stage ? stage->zhangjie_id : 0;
}

Int32 ChapterManager::getChapterTypeByBattleId(Int64 battleId) const {
    const auto* chapter = row<ZhangJieCfg>(getChapterIdByBattleId(battleId));
    return chapter ? chapter->leixing : 0;
}

String ChapterManager::getBattleName(Int64 battleId) const {
    const auto* stage = row<ZhanYiCfg>(battleId);
    return stage ? stage->name : "";
}

// Goes from the stage to its enemy and from there to the slots. Places are numbered from 1 in slot
// order, since the size is read before the push: the second unit gets 1 + 1 = 2. A missing row
// gives an empty list.
std::vector<WeaponUnit> ChapterManager::getBattleMonster(Int64 battleId) {
    const auto* stage = row<ZhanYiCfg>(battleId);
    const auto* enemy = stage ? row<GuaiWuCfg>(stage->monster_id) : nullptr;
    if (!enemy) return {};
    std::vector<WeaponUnit> units;
    for (const auto [id, amount] : enemy->slots()) units.push_back({static_cast<Int16>(units.size() + 1), id, amount});
    return units;
}

// Fights

/// Also for a player who has left the stage map, or the arena, while the answer was on its way.
void ChapterManager::showFight(const FightResV2& reply) {
    // The stage comes from the request that this reply answers, not from whichever screen is open
    // now.
    const auto* stage = answeredRequest<FightReq>();
    // A stage fight is dropped while a scripted one runs; a reply that answers no stage request is
    // shown only if it answers an arena challenge.
    if (stage ? the<FightManager>().isScripted() : !answeredRequest<ArenaChallengeReq>()) return;
    const Int64 battleId = stage ? stage->id : 0;
    open("FightMod", FightData{.data = reply, .zhanyiId = static_cast<int>(battleId)});
    // An arena fight has a battleId of 0 and changes no stage.
    if (battleId != 0) recordFight(battleId, reply.result, reply.fightReward.star);
}

// A legion attempt is spent on a defeat too: updateBattle() ignores anything but a win, while the
// count goes down in either case.
void ChapterManager::recordFight(Int64 battleId, int result, int star) {
    const Int64 chapterId = getChapterIdByBattleId(battleId);
    updateBattle(STAGE_FIGHT, chapterId, battleId, result, star);
    if (isJunTuanChapter(chapterId)) spendCorpsCopyCount();
}

// Applies a win to the records; any other type or result, or a chapter not loaded, changes
// nothing. Fights of the player and pushes about legion copies both end here.
void ChapterManager::updateBattle(int type, Int64 chapterId, Int64 battleId, int result, int star) {
    auto* chapter = findIn(_state.chapterMap, chapterId);
    if (type != STAGE_FIGHT || result != WON || !chapter) return;

    const auto* stage = row<ZhanYiCfg>(battleId);
    // The stage map shows it later, once it has drawn the way there.
    if (auto* beyond = stage ? findIn(_state.zhixianBattleMap, stage->zhixian_id) : nullptr) beyond->open = true;
    // Side stages have no successor in the chapter's list to open, so they are finished here and
    // never reach winStage(). They get full stars whatever the fight gave.
    if (stage && stage->isSideStage()) {
        auto* side = findIn(_state.zhixianBattleMap, battleId);
        if (!side) return;
        side->open = true;
        // The exchange sets the flag and hands back its old value, so the guide hears of a stage
        // only when it is first passed.
        if (std::exchange(side->battle.isPass, 1) != 1) the<GuideManager>().stagePassed(battleId);
        side->battle.battleStar = ZhanYiCfg::FULL_STARS;
        return dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE, chapterId);
    }
    if (StageEntry* won = entry(chapterId, battleId)) winStage(*chapter, *won, star);
    // Sent even if the stage has no entry. Only the id is used, as listeners called from
    // winStage() may have replaced the records.
    dispatchEvent(EventName::UPDATE_BATTLE_PASS, battleId);
}

// Finishes all changes to the records first and sends the events after them, so that each listener
// finds the win and the newly opened stage together.
void ChapterManager::winStage(ChapterRecord& chapter, StageEntry& stage, int star) {
    const Int64 chapterId = chapter.chapterId, battleId = stage.battleId();
    const bool legion = isJunTuanChapter(chapterId);
    stage.focus = false;
    if (std::exchange(stage.battle.isPass, 1) != 1) the<GuideManager>().stagePassed(battleId);
    // Keeps the best rating: a stage with 2 stars that is won again with 1 stays at 2. Clamping
    // before the comparison stops a negative value from turning into a huge unsigned one.
    stage.battle.battleStar = std::max<UInt16>(stage.battle.battleStar, std::clamp(star, 0, ZhanYiCfg::FULL_STARS));
    // Only a standing copy becomes KILLED. A push that repeats the news must not offer a claimed
    // reward again.
    if (legion && stage.battle.isStanding()) stage.battle.state = StageRecord::KILLED;

    std::optional<StageFocus> next;
    // The stage has to be an element of this very list, as its index comes from the difference of
    // addresses. For index 2 of 5 the span holds the last two; for the last stage it is empty.
    const auto later = std::span(chapter.battleList).subspan(&stage - chapter.battleList.data() + 1);
    // Finds the first later stage whose isPass is not 1, skipping those passed already.
    StageEntry* unpassed = findBy(
        later, [](const StageEntry& each) { return each.battle.isPass == 1; }, false);
    if (unpassed && !chapter.isPass) {
        unpassed->open = unpassed->focus = true;
        next = {.id = unpassed->battleId(), .pos = unpassed->pos};
    }

    // From here on only ids: a listener may have the records rebuilt.
    if (legion) dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE.of(battleId), chapterId);
    // The event is named after the stage just won, while its data tells of the one that follows.
    if (next) dispatchEvent(EventName::CHAPTER_UPDATE_NEXT_BATTLE_ID.of(battleId), *next);
    if (next && legion) {
        dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE_FOCUS_POS, *next);
        // The following copy is announced as well, because it has just been opened.
        dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE.of(next->id), chapterId);
    }
    if (isCommonChapter(chapterId)) dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE, chapterId);
    if (isExploreChapter(chapterId)) dispatchEvent(EventName::EXPLORE_CHAPTER_UPDATE_BATTLE, chapterId);
    if (legion) dispatchEvent(EventName::JUNTUAN_CHAPTER_UPDATE_BATTLE, chapterId);
}

// Attempts

const ChapterCountInfo* ChapterManager::getChapterCountInfoByBattleId(Int64 battleId) const {
    return row<ZhanYiCfg>(battleId) ? getChapterCountInfo(getChapterTypeByBattleId(battleId)) : nullptr;
}

// An unknown stage gives 0. A known one whose type has no attempt record gives 1, so a check for
// attempts left lets it through.
Int64 ChapterManager::getChapterCountByBattleId(Int64 battleId) const {
    if (!row<ZhanYiCfg>(battleId)) return 0;
    const ChapterCountInfo* attempts = getChapterCountInfoByBattleId(battleId);
    return attempts ? attempts->curCount : 1;
}

// Counts each type once, however many of its chapters are open, and leaves out types with none
// open. With 3 left in a type that has two open chapters and 5 in one that has none, the result is
// 3.
Int64 ChapterManager::getChapterLeftCount() const {
    Int64 left = 0;
    for (const ChapterCountInfo& type : _state.attempts.all()) {
        const auto canUse = [&](const ZhangJieCfg& chapter) {
            return std::cmp_equal(chapter.leixing, type.typeId) && isChapterOpen(chapter.id);
        };
        if (std::ranges::any_of(rows<ZhangJieCfg>(), canUse)) left += type.curCount;
    }
    return left;
}

// Offers to buy attempts and calls ordered as soon as the purchase has been requested, not when it
// is answered.
void ChapterManager::offerAttempts(Int64 chapterType, const String& alertType, const Callback& ordered) {
    const ChapterCountInfo* attempts = getChapterCountInfo(chapterType);
    const auto* prices = row<ZhanYiCishuCfg>(chapterType);
    if (!attempts || !prices || mustWaitFor<ChapterCountBuyReq>()) return;
    const int vip = the<RoleManager>().getVipLevel();
    const auto price = prices->nextPrice(vip, attempts->curBuyCount);
    // The VIP level is an index into vipCiShu: with five entries, level 4 is the highest. At that
    // level the message can't suggest buying a higher one.
    const bool topVip = vip + 1 >= std::ssize(prices->vipCiShu);
    if (!price) return showKey(topVip ? "chapter_explore_count_over" : "chapter_explore_please_buy_vip");
    // Indexed by the purchases already made, so with two behind the player the third entry
    // applies.
    const Int64 attemptsGained = prices->xiaohao[attempts->curBuyCount][0];
    showAlert({.type = alertType, .text = getLang("chapter_buy_count", *price, attemptsGained), .today = true},
              bind([type = attempts->typeId, ordered] {
                  if (requestOnce<ChapterCountBuyRsp>(ChapterCountBuyReq{.chapterId = type}) && ordered) ordered();
              }));
}

}  // namespace ovri
