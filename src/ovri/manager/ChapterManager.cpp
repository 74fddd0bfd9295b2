#include "ovri/manager/ChapterManager.h"

#include "ovri/core/request.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/findBy.h"

namespace ovri {

void ChapterManager::registerAll() {
    addEvent<ChapterListRsp>([this](ChapterListRsp& reply) { _state.chapters = reply.chapterList; });
    addEvent<ChapterCountRsp>([this](ChapterCountRsp& reply) { _state.attempts.replace(reply.chapterCountList); });
    addEvent<ChapterCountNotify>([this](ChapterCountNotify& push) { _state.attempts.put(push.countInfo); });
    addEvent<CorpsCopyCounterRsp>([this](CorpsCopyCounterRsp& reply) { _state.legionAttempts = reply.curCount; });
}

void ChapterManager::reqChapterList() {
    request(ChapterListReq{});
    request(ChapterCountReq{});
}

bool ChapterManager::isChapterOpen(Int64 chapterId) const {
    return findBy(_state.chapters, &ChapterInfo::chapterId, chapterId) != nullptr;
}

const BattleInfo* ChapterManager::battle(Int64 chapterId, Int64 battleId) const {
    auto* chapter = findBy(_state.chapters, &ChapterInfo::chapterId, chapterId);
    return chapter ? findBy(chapter->battleList, &BattleInfo::battleId, battleId) : nullptr;
}

bool ChapterManager::isBattlePass(Int64 chapterId, Int64 battleId) const {
    const BattleInfo* stage = battle(chapterId, battleId);
    return stage && stage->isPass == 1;
}

bool ChapterManager::isChapterPass(Int64 chapterId) const {
    auto* chapter = findBy(_state.chapters, &ChapterInfo::chapterId, chapterId);
    return chapter && chapter->isPass == 1;
}

Int64 ChapterManager::getChapterLeftCount() const {
    Int64 left = 0;
    for (const ChapterCountInfo& kind : attempts()) left += kind.curCount;
    return left;
}

void ChapterManager::reqCorpsCopyCounterReq() {
    request(CorpsCopyCounterReq{});
}

MANAGER(ChapterManager)

}  // namespace ovri
