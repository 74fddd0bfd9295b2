#include "ovri/manager/ChapterManager.h"

#include <algorithm>

#include "ovri/core/request.h"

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
    const auto chapter = std::ranges::find(_state.chapters, chapterId, &ChapterInfo::chapterId);
    if (chapter == _state.chapters.end()) return false;
    const auto battle = std::ranges::find(chapter->battleList, battleId, &BattleInfo::battleId);
    return battle != chapter->battleList.end() && battle->isPass == 1;
}

MANAGER(ChapterManager)

}  // namespace ovri
