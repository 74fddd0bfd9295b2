#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Chapter.h"

namespace ovri {

struct ChapterState {
    std::vector<ChapterInfo> chapters;
    std::vector<ChapterCountInfo> attempts;
};

/// The campaign: chapters with their stages, and the attempts that are left.
class ChapterManager : public Manager<ChapterState> {
public:
    void reqChapterList();

    const std::vector<ChapterInfo>& chapters() const { return _state.chapters; }
    const std::vector<ChapterCountInfo>& attempts() const { return _state.attempts; }
    /// False for a stage that the server has not told of.
    bool isBattlePass(Int64 chapterId, Int64 battleId) const;

private:
    void registerAll() override;
};

}  // namespace ovri
