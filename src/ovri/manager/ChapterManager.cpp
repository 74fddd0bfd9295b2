#include "ovri/manager/ChapterManager.h"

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

MANAGER(ChapterManager)

}  // namespace ovri
