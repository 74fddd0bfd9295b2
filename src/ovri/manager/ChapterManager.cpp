/*
 * Merges the server's chapter list with the configuration tables into the records that the
 * campaign screens read. A list reply rebuilds everything: first the chapters that were sent, then
 * the main line, put in order along houzhi_id and extended beyond them, then the explorations.
 * Later pushes update these records, and star totals and entry checks are worked out from them on
 * each call. Building a chapter's stages also fills the separate map of side stages, so both maps
 * are emptied together before a rebuild.
 */
#include "ovri/manager/ChapterManager.h"

#include <set>

#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr Int64 FIRST_CHAPTER = 1;
constexpr Int64 NEWBIE_CHAPTERS[] = {1100, 1101};

bool isSideStage(Int64 battleId) {
    const auto* stage = row<ZhanYiCfg>(battleId);
    return stage && stage->isSideStage();
}

}  // namespace

void ChapterManager::registerAll() {
    addEvent<ChapterListRsp>([this](ChapterListRsp& reply) { rspChapterList(reply); });
    addEvent<ChapterFinishNotify>([this](ChapterFinishNotify& push) { notifyChapterFinish(push.chapterId); });
    addEvent<ChapterInfoNotify>([this](ChapterInfoNotify& push) { passLegionChapter(push.chapterId); });
    addEvent<ChapterBattleInfoNotify>([this](ChapterBattleInfoNotify& push) {
        updateBattle(STAGE_FIGHT, push.chapterId, push.battleId, push.battleInfo.isPass, push.battleInfo.battleStar);
    });
    addEvent<FightResV2>([this](const FightResV2& reply) { showFight(reply); });
    addEvent<ChapterStarRewardRsp>([this](ChapterStarRewardRsp& reply) { onStarRewardRsp(reply); });
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& push) {
        if (push.hours == 0) reloadDaily();
    });
    addEvent<ChapterCountRsp>([this](ChapterCountRsp& reply) { _state.attempts.merge(reply.chapterCountList); });
    addEvent<ChapterCountNotify>([this](ChapterCountNotify& push) { _state.attempts.put(push.countInfo); });
    registerCopies();
}

void ChapterManager::reqChapterList() {
    request(ChapterListReq{});
    request(ChapterCountReq{});
}

void ChapterManager::reloadDaily() {
    reqChapterList();
    reqCorpCopyList();
}

// Chapters

void ChapterManager::rspChapterList(const ChapterListRsp& reply) {
    _state.chapterMap.clear();
    _state.zhixianBattleMap.clear();
    for (const ChapterInfo& sent : reply.chapterList) {
        ChapterRecord& chapter = addChapter(sent.chapterId, sent.battleList);
        chapter.isPass = sent.isPass != 0;
        // Bounded by the shorter of the two arrays: surplus flags from the server are dropped, and
        // tiers it did not send stay unclaimed.
        for (std::size_t tier = 0; tier < std::min(sent.starRewardFlag.size(), chapter.starRewardFlag.size()); ++tier)
            chapter.starRewardFlag[tier] = sent.starRewardFlag[tier] != 0;
    }
    for (const Int64 id : NEWBIE_CHAPTERS) {
        if (!getChapterInfo(id)) addChapter(id);
    }
    resortChapterList();
    createNextChapter();

    _state.exploreList.clear();
    for (const ZhangJieCfg& chapter : rows<ZhangJieCfg>()) {
        if (!chapter.isExplore()) continue;
        if (!getChapterInfo(chapter.id)) addChapter(chapter.id);
        _state.exploreList.push_back(chapter.id);
    }
    std::ranges::sort(_state.exploreList, std::greater());
}

// Replaces any record under that id, so the pass and reward flags start out false and the caller
// has to set them.
ChapterRecord& ChapterManager::addChapter(Int64 chapterId, std::span<const BattleInfo> known) {
    return _state.chapterMap[chapterId] = {.chapterId = chapterId, .battleList = resortBattleList(chapterId, known)};
}

void ChapterManager::resortChapterList() {
    _state.chapterList.clear();
    std::set<Int64> visited;
    // `visited` ends the walk if the houzhi_id links form a loop. A chapter without a record is
    // left out, yet the walk goes on to those behind it.
    for (Int64 id = FIRST_CHAPTER; visited.insert(id).second;) {
        if (getChapterInfo(id)) _state.chapterList.push_back(id);
        const auto* chapter = row<ZhangJieCfg>(id);
        if (!chapter) return;
        id = chapter->houzhi_id;
    }
}

// Each step tests the level of the candidate's predecessor, not its own, so the line can end with
// a chapter still out of reach. With required levels 1, 10, 20 and 30 for chapters 1 to 4 and a
// role of level 12, chapter 3 is added because 12 reaches chapter 2's 10, but chapter 4 is not, as
// 12 is below 20.
void ChapterManager::createNextChapter() {
    std::vector<Int64>& chain = _state.chapterList;
    if (chain.empty()) chain.push_back(addChapter(FIRST_CHAPTER).chapterId);
    while (const auto* last = row<ZhangJieCfg>(chain.back())) {
        const Int64 next = last->houzhi_id;
        if (!row<ZhangJieCfg>(next) || !isQianZhiLevelPass(next) || std::ranges::count(chain, next) > 0) return;
        chain.push_back(addChapter(next).chapterId);
    }
}

// The row's list sets the order, and `known` only supplies progress. If main stages A, B and C are
// listed and only A was sent, A is open, B becomes open and focused, and C stays closed. When all
// were sent, none has the focus.
std::vector<StageEntry> ChapterManager::resortBattleList(Int64 chapterId, std::span<const BattleInfo> known) {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    std::vector<StageEntry> entries;
    bool focused = false;
    for (std::size_t index = 0; chapter && index < chapter->zhanyi.size(); ++index) {
        const auto* stage = row<ZhanYiCfg>(chapter->zhanyi[index]);
        if (!stage) continue;
        const BattleInfo* sent = findBy(known, &BattleInfo::battleId, stage->id);
        const BattleInfo fresh{.battleId = static_cast<UInt32>(stage->id), .state = StageRecord::STANDING};
        StageEntry made{.open = sent != nullptr, .battle = {sent ? *sent : fresh}, .pos = placeOf(*chapter, index)};
        made.battle.battleStar = std::min<UInt16>(made.battle.battleStar, ZhanYiCfg::FULL_STARS);
        if (stage->isSideStage()) {
            // A side stage that was not sent opens once the stage before it is passed, which is
            // looked up only among those sent for this chapter. It never takes the focus and goes
            // into its own map instead of the result.
            const BattleInfo* before = findBy(known, &BattleInfo::battleId, stage->qianzhi_id);
            made.open = sent || (before && before->isPass == 1);
            _state.zhixianBattleMap[stage->id] = std::move(made);
            continue;
        }
        if (!sent && !focused) made.focus = made.open = focused = true;
        entries.push_back(std::move(made));
    }
    return entries;
}

Spot ChapterManager::placeOf(const ZhangJieCfg& chapter, std::size_t index) {
    return index < chapter.zhanyi_pos.size() ? chapter.zhanyi_pos[index] : Spot();
}

void ChapterManager::notifyChapterFinish(Int64 chapterId) {
    auto* chapter = findIn(_state.chapterMap, chapterId);
    if (!chapter) return;
    chapter->isPass = true;
    // Levels the role has gained since the last reload count here, so more than one chapter may be
    // added.
    if (isCommonChapter(chapterId)) createNextChapter();
    if (chapterId == FIRST_CHAPTER) dispatchEvent(EventName::UPDATE_CHAPTER_COUNTER);
}

const ChapterRecord* ChapterManager::getChapterInfo(Int64 chapterId) const {
    return findIn(_state.chapterMap, chapterId);
}

String ChapterManager::getChapterName(Int64 chapterId) const {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    return chapter ? chapter->name : "";
}

bool ChapterManager::isChapterPass(Int64 chapterId) const {
    const ChapterRecord* chapter = getChapterInfo(chapterId);
    return chapter && chapter->isPass;
}

// A record alone is not enough, since createNextChapter() also makes records for chapters whose
// level or predecessor is still lacking.
bool ChapterManager::isChapterOpen(Int64 chapterId) const {
    return getChapterInfo(chapterId) && isQianZhiPass(chapterId) && isLevelPass(chapterId);
}

bool ChapterManager::isQianZhiPass(Int64 chapterId) const {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    return chapter && (chapter->qianzhi_id == 0 || isChapterPass(chapter->qianzhi_id));
}

bool ChapterManager::isLevelPass(Int64 chapterId) const {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    // Id 0 stands for no predecessor, which lets isQianZhiLevelPass() accept a chapter that has
    // none.
    return chapterId == 0 || (chapter && the<RoleManager>().getLevel() >= chapter->kaiqi_lvl);
}

bool ChapterManager::isQianZhiLevelPass(Int64 chapterId) const {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    return chapter && isLevelPass(chapter->qianzhi_id);
}

// Stars

int ChapterManager::getBattleStar(Int64 chapterId, Int64 battleId) const {
    if (!getChapterInfo(chapterId)) return 0;
    const StageEntry* stage = isSideStage(battleId) ? getZhixianBattleInfo(battleId) : entry(chapterId, battleId);
    return stage ? stage->battle.battleStar : 0;
}

// Sums over the row's whole list, side stages included, just as getTotalStar() counts them, so the
// two figures can be compared.
int ChapterManager::getGainTotalStar(Int64 chapterId) const {
    int stars = 0;
    if (const auto* chapter = row<ZhangJieCfg>(chapterId)) {
        for (const Int64 battleId : chapter->zhanyi) stars += getBattleStar(chapterId, battleId);
    }
    return stars;
}

int ChapterManager::getTotalStar(Int64 chapterId) const {
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    return chapter ? ZhanYiCfg::FULL_STARS * static_cast<int>(chapter->zhanyi.size()) : 0;
}

std::array<StarTier, ZhangJieCfg::STAR_TIERS> ChapterManager::xingRewardEnable(Int64 chapterId) const {
    std::array<StarTier, ZhangJieCfg::STAR_TIERS> tiers{};
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    const ChapterRecord* record = getChapterInfo(chapterId);
    if (!chapter || !record) return tiers;
    const int gained = getGainTotalStar(chapterId);
    for (int index = 0; index < ZhangJieCfg::STAR_TIERS; ++index) {
        // Tiers count from 1 in the table and from 0 in the arrays. With 21 stars gained, a tier
        // that needs 20 is reached and one that needs 30 is not, and the latter shows as unclaimed
        // whatever its flag says.
        const bool reached = chapter->starsFor(index + 1) <= gained;
        tiers[index] = {.reached = reached, .claimed = reached && record->starRewardFlag[index]};
    }
    return tiers;
}

void ChapterManager::onStarRewardRsp(const ChapterStarRewardRsp& reply) {
    auto* chapter = findIn(_state.chapterMap, reply.chpId);
    // The index in the reply counts from 1, so 1 sets flag 0; a value outside the tiers is
    // ignored.
    if (chapter && reply.index >= 1 && reply.index <= ZhangJieCfg::STAR_TIERS)
        chapter->starRewardFlag[reply.index - 1] = true;
}

MANAGER(ChapterManager)

}  // namespace ovri
