#include "ovri/manager/RankManager.h"

#include "ovri/core/request.h"
#include "ovri/util/findBy.h"

namespace ovri {

void RankManager::registerAll() {
    addEvent<RankInfoRsp>([this](RankInfoRsp& reply) { rspRankInfo(reply); });
}

void RankManager::reqRankInfo(RankType type) {
    Ranking& ranking = _state.rankings[type];
    if (const auto page = ranking.rows.askNext())
        request(RankInfoReq{static_cast<UInt16>(type), static_cast<UInt16>(*page), ranking.sortTime});
}

void RankManager::rspRankInfo(const RankInfoRsp& reply) {
    Ranking* ranking = findIn(_state.rankings, RankType(reply.type));
    if (!ranking) return;  // nobody waits for it any more
    ranking->own = reply.selfRank;
    ranking->sortTime = reply.sortTime;
    if (reply.page != 0) return void(ranking->rows.take(reply.page, reply.rankList));

    // The server has sorted anew, and sends all pages that it had sent.
    std::span<const RankData> rest = reply.rankList;
    for (int page = 1; page == 1 || !rest.empty(); ++page) {
        const auto rows = rest.first(std::min(rest.size(), Ranking::PAGE));
        ranking->rows.take(page, {rows.begin(), rows.end()});
        rest = rest.subspan(rows.size());
    }
}

const Ranking* RankManager::answered(RankType type) const {
    const Ranking* ranking = findIn(_state.rankings, type);
    return ranking && ranking->rows.lastPage() > 0 ? ranking : nullptr;
}

const PagedList<RankData>* RankManager::getRankInfoByType(RankType type) const {
    return answered(type) ? &answered(type)->rows : nullptr;
}

const RankData* RankManager::getSelfRank(RankType type) const {
    return answered(type) ? &answered(type)->own : nullptr;
}

std::optional<RankType> RankManager::getTypeByIndex(int index) {
    return index >= 1 && index <= std::ssize(RANK_TYPES) ? std::optional(RANK_TYPES[index - 1]) : std::nullopt;
}

MANAGER(RankManager)

}  // namespace ovri
