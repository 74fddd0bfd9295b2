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

/// One ranking, as far as it has been fetched.
class Ranking {
public:
    /// The request for the next page; none at the end, and while a page is on its way.
    std::optional<RankInfoReq> askNext(RankType type);
    void take(const RankInfoRsp& reply);

    std::vector<RankData> rows() const;
    bool hasMore() const;
    /// Empty before the first answer.
    const std::optional<RankData>& own() const { return _own; }

private:
    static constexpr std::size_t PAGE = 20, MOST_ROWS = 100;

    int resortedPages() const { return static_cast<int>((_resorted.size() + PAGE - 1) / PAGE); }

    std::vector<RankData> _resorted;     // what the server sent as page 0, in place of all earlier rows
    PagedList<RankData> _further{PAGE};  // the pages after those, counted from there
    std::optional<RankData> _own;
    UInt32 _sortTime = 0;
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
    const Ranking* getRankInfoByType(RankType type) const;
    const RankData* getSelfRank(RankType type) const;
    /// Tabs count from 1.
    static std::optional<RankType> getTypeByIndex(int index);
    void clearAll() { _state.rankings.clear(); }

private:
    void registerAll() override;
    void rspRankInfo(const RankInfoRsp& reply);
};

}  // namespace ovri
