#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Chapter.h"

namespace ovri {

struct ChapterState {
    std::vector<ChapterInfo> chapters;
    KeyedStore<ChapterCountInfo, &ChapterCountInfo::typeId> attempts;
    Int64 legionAttempts = 0;
};

/// The campaign: chapters with their stages, and the attempts that are left.
class ChapterManager : public Manager<ChapterState> {
public:
    void reqChapterList();
    void reqCorpsCopyCounterReq();

    const std::vector<ChapterInfo>& chapters() const { return _state.chapters; }
    const std::vector<ChapterCountInfo>& attempts() const { return _state.attempts.all(); }
    /// Whether the player may enter it.
    bool isChapterOpen(Int64 chapterId) const;
    /// Both false for a stage that the server has not told of.
    bool isBattlePass(Int64 chapterId, Int64 battleId) const;
    bool isBattleOpen(Int64 chapterId, Int64 battleId) const { return battle(chapterId, battleId) != nullptr; }
    bool isChapterPass(Int64 chapterId) const;
    bool isFirstChapterPass() const { return isChapterPass(1); }

    /// The attempts left in chapters of all kinds, and in the legion's campaign.
    Int64 getChapterLeftCount() const;
    Int64 getCorpsCopyLeftCount() const { return _state.legionAttempts; }

private:
    void registerAll() override;
    const BattleInfo* battle(Int64 chapterId, Int64 battleId) const;
};

}  // namespace ovri
