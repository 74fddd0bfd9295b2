#include "ovri/net/Proto/Chapter.h"

#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt16 VETERAN_CHAPTERS = 5;  // enough for every category of chips

}  // namespace

void serveChapter(Worlds& worlds) {
    worlds.answer<ChapterListReq>([](auto&, World& world) {
        ChapterListRsp reply;
        for (UInt16 id = 1; world.isVeteran && id <= VETERAN_CHAPTERS; ++id)
            reply.chapterList.push_back({.chapterId = id, .isPass = 1});
        return reply;
    });
}

}  // namespace ovri
