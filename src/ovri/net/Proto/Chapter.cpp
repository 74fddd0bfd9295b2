/*
 * Groups the campaign messages, numbered 10800 to 10817, into one MessageFamily.
 */
#include "ovri/net/Proto/Chapter.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily chapterFamily() {
    // A reply's number is not always its request's plus one: ChapterStarRewardReq is 10802, its
    // Rsp 10804.
    return FAMILY_OF<ChapterListReq, ChapterListRsp, ChapterStarRewardReq, ChapterStarRewardRsp, ChapterFinishNotify,
                     ChapterCountReq, ChapterCountRsp, ChapterCountNotify, ChapterCountBuyReq, ChapterCountBuyRsp,
                     ChapterBattleRewardReq, ChapterBattleRewardRsp, ChapterInfoNotify, ChapterBattleInfoNotify>;
}

}  // namespace ovri
