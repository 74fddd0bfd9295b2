// The legion's copies: strongholds that its members wear down together, and whose rewards each of them claims.

#include "ovri/core/request.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

/// A standing copy for which no defenders are named still has all of them.
void takeDefenders(StageRecord& record, const CorpsCopy& copy) {
    // The defenders the tables give this stage. They stand in for a missing list and also set
    // maxHp, so curHp is measured against a full garrison even when only part of it was sent.
    const std::vector<WeaponUnit> full = ChapterManager::getBattleMonster(copy.id);
    // A negative state counts as 0. Cast directly to UInt16, -1 would become 65535 and pass for a
    // state far beyond CLAIMED.
    record.state = static_cast<UInt16>(std::max<Int16>(copy.state, 0));
    // The record's own state is asked here, so it has to be set first. A fallen copy with an empty
    // list keeps it empty and ends with a curHp of 0.
    record.unitList = copy.unitList.empty() && record.isStanding() ? full : copy.unitList;
    record.curHp = ChapterManager::getUnitListHp(record.unitList);
    record.maxHp = ChapterManager::getUnitListHp(full);
}

StageRecord recordOf(const CorpsCopy& copy) {
    StageRecord record;
    record.battleId = static_cast<UInt32>(copy.id);
    record.hisState = copy.hisState;
    takeDefenders(record, copy);
    // Copies have no star rating of their own: full stars for one beaten before and not standing
    // now, otherwise none.
    record.battleStar = copy.hisState == 1 && !record.isStanding() ? ZhanYiCfg::FULL_STARS : 0;
    return record;
}

}  // namespace

void ChapterManager::registerCopies() {
    addEvent(EventName::TEAM_CHANGE, [this] { reqCorpCopyList(); });
    addEvent<CorpsChapterInfoRsp>([this](CorpsChapterInfoRsp& reply) { rspCorpsChapterInfo(reply); });
    addEvent<CorpsCopyNotify>([this](CorpsCopyNotify& push) { onCorpsCopyNotify(push.corpscopy); });
    addEvent<CorpsCopyRewardRsp>([this](CorpsCopyRewardRsp& reply) { onCopyRewardRsp(reply.id); });
    addEvent<CorpsCopyGetAllRewardRsp>([this](CorpsCopyGetAllRewardRsp&) { onAllCopyRewardsRsp(); });
    addEvent<CorpsChapterNotify>([this](CorpsChapterNotify& push) { passLegionChapter(push.chapterId); });
    addEvent<CorpsCopyCounterRsp>([this](CorpsCopyCounterRsp& reply) { _state.corpsCopyCounter = reply; });
}

// Forgets all legion chapters before asking anew, so a player who has left the legion is left with
// none of them and a cleared counter. The list is emptied by the same step that walks it.
void ChapterManager::reqCorpCopyList() {
    for (const Int64 id : std::exchange(_state.jtChapterList, {})) _state.chapterMap.erase(id);
    _state.corpsCopyCounter = {};
    if (!the<RoleManager>().isInGroup()) return;
    request(CorpsChapterInfoReq{});
    reqCorpsCopyCounterReq();
}

void ChapterManager::reqCorpsCopyCounterReq() {
    request(CorpsCopyCounterReq{});
}

// Counts the attempt down locally after a fight instead of asking the server again. At 0 it stops,
// so the count can't pass below zero, and listeners hear only of real changes.
void ChapterManager::spendCorpsCopyCount() {
    if (_state.corpsCopyCounter.curCount == 0) return;
    --_state.corpsCopyCounter.curCount;
    dispatchEvent(EventName::UPDATE_CORPS_COUNTER);
}

// Builds a record for every legion chapter in the tables, whether or not the reply names it. The
// old battle lists are replaced, so no StageEntry pointer may be kept across this call.
void ChapterManager::rspCorpsChapterInfo(const CorpsChapterInfoRsp& reply) {
    _state.jtChapterList.clear();
    for (const ZhangJieCfg& chapter : rows<ZhangJieCfg>()) {
        if (!chapter.isLegion()) continue;
        const auto* sent = findBy(reply.chapterList, &CorpsChapterInfo::chapterId, chapter.id);
        _state.chapterMap[chapter.id] = {
            .chapterId = chapter.id,
            .isPass = sent && sent->isPass > 0,
            .battleList = resortCorpsBattleList(chapter, sent ? sent->copyList : std::span<const CorpsCopy>())};
        _state.jtChapterList.push_back(chapter.id);
    }
    std::ranges::sort(_state.jtChapterList);
}

// Walks the copies in table order and opens each one only if all before it have been beaten at
// some time. With hisState 1, 0, 0 the first two are open and the third is closed.
std::vector<StageEntry> ChapterManager::resortCorpsBattleList(const ZhangJieCfg& chapter,
                                                              std::span<const CorpsCopy> known) {
    std::vector<StageEntry> entries;
    bool open = true;
    for (std::size_t index = 0; index < chapter.zhanyi.size(); ++index) {
        const Int64 id = chapter.zhanyi[index];
        // An id without a table row is left out and does not close the copies after it. The index
        // still counts it, so the later ones keep their places on the map.
        if (!row<ZhanYiCfg>(id)) continue;
        const CorpsCopy* sent = findBy(known, &CorpsCopy::id, id);
        // A copy that the server did not mention is taken as standing, and with no units named it
        // gets its full defenders.
        const StageRecord record = recordOf(sent ? *sent : CorpsCopy{.id = id, .state = StageRecord::STANDING});
        entries.push_back({.open = open, .battle = record, .pos = placeOf(chapter, index)});
        open = open && record.hisState == 1;
    }
    return entries;
}

void ChapterManager::onCorpsCopyNotify(const CorpsCopy& copy) {
    const Int64 chapterId = getChapterIdByBattleId(copy.id);
    StageEntry* stage = isJunTuanChapter(chapterId) ? entry(chapterId, copy.id) : nullptr;
    if (!stage) return;
    // A copy felled by any member takes the same path as the player's own win, but not through
    // recordFight(), so no attempt is spent. The 0 stars can't lower a rating, as winStage() keeps
    // the higher one.
    if (copy.state > StageRecord::STANDING) return updateBattle(STAGE_FIGHT, chapterId, copy.id, WON, 0);
    takeDefenders(stage->battle, copy);
    // A copy that stands again must count as unpassed, or winStage() would skip it when it looks
    // for the next one to open.
    stage->battle.isPass = 0;
    dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE.of(copy.id), chapterId);
}

// Once this is set, winStage() no longer opens or focuses a following copy in the chapter.
void ChapterManager::passLegionChapter(Int64 chapterId) {
    auto* chapter = findIn(_state.chapterMap, chapterId);
    if (!chapter) return;
    chapter->isPass = true;
    dispatchEvent(EventName::JUNTUAN_CHAPTER_UPDATE_BATTLE, chapterId);
}

void ChapterManager::onCopyRewardRsp(Int64 copyId) {
    const Int64 chapterId = getChapterIdByBattleId(copyId);
    if (StageEntry* copy = isJunTuanChapter(chapterId) ? entry(chapterId, copyId) : nullptr)
        copy->battle.state = StageRecord::CLAIMED;
    dispatchEvent(EventName::CHAPTER_UPDATE_BATTLE.of(copyId), chapterId);
}

// Moves only KILLED copies on to CLAIMED; those still standing keep their state. The event carries
// 0 because the change may touch several chapters.
void ChapterManager::onAllCopyRewardsRsp() {
    for (auto& [id, chapter] : _state.chapterMap) {
        if (!isJunTuanChapter(id)) continue;
        for (StageEntry& copy : chapter.battleList) {
            if (copy.battle.state == StageRecord::KILLED) copy.battle.state = StageRecord::CLAIMED;
        }
    }
    dispatchEvent(EventName::JUNTUAN_CHAPTER_UPDATE_BATTLE, 0);
}

const StageEntry* ChapterManager::getJtBattleInfo(Int64 copyId) const {
    return entry(getChapterIdByBattleId(copyId), copyId);
}

// An unknown chapter gives no tally, which differs from a tally of zeros. One copy standing, one
// KILLED and one CLAIMED give total 3, killed 2 and waiting 1.
std::optional<CopyTally> ChapterManager::getJunTuanChapterStatisInfo(Int64 chapterId) const {
    const ChapterRecord* chapter = getChapterInfo(chapterId);
    if (!chapter) return {};
    CopyTally tally;
    for (const StageEntry& copy : chapter->battleList) {
        ++tally.total;
        tally.killed += !copy.battle.isStanding();
        tally.waiting += copy.battle.state == StageRecord::KILLED;
    }
    return tally;
}

// Stacks whose unit has no table row add nothing. Ten units of 200 hp and five of 100 give 2500.
Int64 ChapterManager::getUnitListHp(std::span<const WeaponUnit> units) {
    Int64 hp = 0;
    for (const WeaponUnit& stack : units) {
        if (const auto* unit = row<WuQiCfg>(stack.id)) hp += unit->hp * stack.amount;
    }
    return hp;
}

// Adds up the cost of exactly those copies that onAllCopyRewardsRsp() would mark as claimed. A
// negative cost in the table counts as 0, so it can't reduce the sum.
Int64 ChapterManager::getJTTotalXiaohao() const {
    Int64 cost = 0;
    for (const auto& [id, chapter] : _state.chapterMap) {
        if (!isJunTuanChapter(id)) continue;
        for (const StageEntry& copy : chapter.battleList) {
            const auto* stage = row<ZhanYiCfg>(copy.battleId());
            if (stage && copy.battle.state == StageRecord::KILLED) cost += std::max<Int64>(0, stage->gongxian_xiaohao);
        }
    }
    return cost;
}

}  // namespace ovri
