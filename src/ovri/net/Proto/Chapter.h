#pragma once

// The campaign.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// A stage of a chapter.
struct BattleInfo {
    UInt32 battleId = 0;               // battle (stage) id
    UInt16 battleStar = 0;             // best stars, 0 to 3
    UInt16 isPass = 0;                 // 1 when the battle was won
    UInt16 state = 0;                  // of a legion copy: 1 open, 2 beaten with its reward waiting, 3 rewarded
    std::vector<WeaponUnit> unitList;  // the defending units left
    FIELDS(battleId, battleStar, isPass, state, unitList)
};

/// A chapter of the campaign.
struct ChapterInfo {
    UInt16 chapterId = 0;
    std::vector<BattleInfo> battleList;  // the chapter's battles
    std::vector<UInt16> starRewardFlag;  // one flag per star-reward tier (1 to 3), non-zero when that reward was taken
    UInt16 isPass = 0;                   // 1 when the chapter is cleared
    FIELDS(chapterId, battleList, starRewardFlag, isPass)
};

/// Today's attempts at one type of chapter.
struct ChapterCountInfo {
    UInt32 curCount = 0;     // challenges left
    UInt32 curBuyCount = 0;  // challenges bought
    UInt32 typeId = 0;       // chapter type, the key of the count
    UInt32 totalCount = 0;   // challenges in all
    FIELDS(curCount, curBuyCount, typeId, totalCount)
};

/// Asks for the player's chapters.
struct ChapterListReq {
    MESSAGE(10800)
};

struct ChapterListRsp {
    std::vector<ChapterInfo> chapterList;  // every known chapter with its stages, star-reward flags and passed flag
    MESSAGE(10801, chapterList)
};

/// Claims a chapter's star reward.
struct ChapterStarRewardReq {
    UInt16 index = 0;  // which star reward of the chapter, 1 to 3
    UInt32 chpId = 0;  // chapter id
    MESSAGE(10802, index, chpId)
};

struct ChapterStarRewardRsp {
    UInt16 index = 0;  // the claimed star reward
    UInt32 chpId = 0;  // chapter id
    MESSAGE(10804, index, chpId)
};

/// A chapter has been cleared.
struct ChapterFinishNotify {
    UInt16 chapterType = 0;  // the chapter's type, not read
    UInt32 chapterId = 0;    // the chapter just finished
    MESSAGE(10805, chapterType, chapterId)
};

/// Asks for the attempt counters.
struct ChapterCountReq {
    MESSAGE(10806)
};

struct ChapterCountRsp {
    std::vector<ChapterCountInfo> chapterCountList;  // one counter per chapter type
    MESSAGE(10807, chapterCountList)
};

/// An attempt counter has changed.
struct ChapterCountNotify {
    ChapterCountInfo countInfo;  // the changed counter of one chapter type
    MESSAGE(10808, countInfo)
};

/// Buys more attempts. The new counter comes as ChapterCountNotify.
struct ChapterCountBuyReq {
    UInt32 chapterId = 0;  // the chapter type, in spite of the name
    MESSAGE(10809, chapterId)
};

struct ChapterCountBuyRsp {
    MESSAGE(10810)
};

/// Claims the reward of a stage. The client never does.
struct ChapterBattleRewardReq {
    UInt32 battleId = 0;  // stage id
    UInt32 chapterId = 0;
    MESSAGE(10812, battleId, chapterId)
};

struct ChapterBattleRewardRsp {
    UInt32 chapterId = 0;
    UInt32 battleId = 0;  // stage id
    MESSAGE(10813, chapterId, battleId)
};

/// A legion chapter has been passed.
struct ChapterInfoNotify {
    UInt32 chapterId = 0;
    Int16 isPass = 0;  // passed flag
    MESSAGE(10815, chapterId, isPass)
};

/// A stage has a new state.
struct ChapterBattleInfoNotify {
    UInt32 chapterId = 0;
    UInt32 battleId = 0;              // stage id
    BattleInfo battleInfo;            // the stage's new state
    std::vector<FightUnit> unitList;  // unit stacks, not read
    MESSAGE(10817, chapterId, battleId, battleInfo, unitList)
};

}  // namespace ovri
