#include "ovri/manager/ChapterManager.h"

#include "ovri/core/request.h"
#include "ovri/util/findBy.h"

namespace ovri {

void ChapterManager::registerAll() {
    addEvent<ChapterListRsp>([this](ChapterListRsp& reply) { _state.chapters = reply.chapterList; });
    addEvent<ChapterCountRsp>([this](ChapterCountRsp& reply) { _state.attempts = reply.chapterCountList; });
}

void ChapterManager::reqChapterList() {
    request(ChapterListReq{});
    request(ChapterCountReq{});
}

bool ChapterManager::isBattlePass(Int64 chapterId, Int64 battleId) const {
    auto* chapter = findBy(_state.chapters, &ChapterInfo::chapterId, chapterId);
    auto* battle = chapter ? findBy(chapter->battleList, &BattleInfo::battleId, battleId) : nullptr;
    return battle && battle->isPass == 1;
}

MANAGER(ChapterManager)

}  // namespace ovri
