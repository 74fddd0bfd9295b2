#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/PagedList.h"
#include "ovri/net/Proto/Rank.h"

namespace ovri {

enum class RankType : UInt16 { Power = 1, Stages, LegionPower, Merit, Arena = 6, LegionHonour };

/// In the order of the ranking window's tabs.
inline constexpr RankType RANK_TYPES[] = {RankType::Power, RankType::Stages, RankType::LegionPower,
                                          RankType::Merit, RankType::Arena,  RankType::LegionHonour};

constexpr bool ranksLegions(RankType type) {
    return type == RankType::LegionPower || type == RankType::LegionHonour;
}

struct Ranking {
    static constexpr std::size_t PAGE = 20, MOST_ROWS = 100;

    PagedList<RankData> rows{PAGE, MOST_ROWS};
    RankData own;
    UInt32 sortTime = 0;
};

struct RankState {
    std::map<RankType, Ranking> rankings;
};

/// The ranking lists, as far as they have been fetched since the window opened.
class RankManager : public Manager<RankState> {
public:
    /// The next page, unless there is none or it is on its way.
    void reqRankInfo(RankType type);
    /// Both are empty before the first answer.
    const PagedList<RankData>* getRankInfoByType(RankType type) const;
    const RankData* getSelfRank(RankType type) const;
    /// Tabs count from 1.
    static std::optional<RankType> getTypeByIndex(int index);
    void clearAll() { _state.rankings.clear(); }

private:
    void registerAll() override;
    void rspRankInfo(const RankInfoRsp& reply);
    const Ranking* answered(RankType type) const;
};

}  // namespace ovri
