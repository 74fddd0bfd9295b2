/*
 * Fetches ranking lists page by page and joins the pages into one list. A request creates the
 * ranking's entry and the answer fills it, until the server has no more or 100 rows are reached.
 * Page 0 from the server replaces all rows so far, and later pages are counted on from the end of
 * that block.
 */
#include "ovri/manager/RankManager.h"

#include "ovri/core/request.h"
#include "ovri/util/findBy.h"

namespace ovri {

std::optional<RankInfoReq> Ranking::askNext(RankType type) {
    const auto page = hasMore() ? _further.askNext() : std::nullopt;
    if (!page) return {};
    // The server counts pages from the start of the whole list, _further only from the end of the
    // resorted rows. With 45 resorted rows, which fill 3 pages of 20, its page 1 is asked for as
    // page 4, and take() subtracts the 3 again.
    return RankInfoReq{static_cast<UInt16>(type), static_cast<UInt16>(resortedPages() + *page), _sortTime};
}

void Ranking::take(const RankInfoRsp& reply) {
    _own = reply.selfRank;
    _sortTime = reply.sortTime;
    if (reply.page == 0) {
        _resorted = reply.rankList;
        _further.clear();
    } else {
        _further.take(reply.page - resortedPages(), reply.rankList);
    }
}

std::vector<RankData> Ranking::rows() const {
    std::vector<RankData> rows = _resorted;
    std::ranges::copy(_further.entries(), std::back_inserter(rows));
    return rows;
}

bool Ranking::hasMore() const {
    return _resorted.size() + _further.entries().size() < MOST_ROWS && (_further.lastPage() == 0 || _further.hasMore());
}

void RankManager::registerAll() {
    addEvent<RankInfoRsp>([this](RankInfoRsp& reply) { rspRankInfo(reply); });
}

void RankManager::reqRankInfo(RankType type) {
    // The index operator creates the entry on the first request; without it rspRankInfo() would
    // drop the answer.
    if (const auto next = _state.rankings[type].askNext(type)) request(*next);
}

void RankManager::rspRankInfo(const RankInfoRsp& reply) {
    // Once the window has closed, nobody waits for it any more.
    if (Ranking* ranking = findIn(_state.rankings, RankType(reply.type))) ranking->take(reply);
}

const Ranking* RankManager::getRankInfoByType(RankType type) const {
    const Ranking* ranking = findIn(_state.rankings, type);
    // An entry exists as soon as a page has been asked for, so the player's own row shows whether
    // an answer has come.
    return ranking && ranking->own() ? ranking : nullptr;
}

const RankData* RankManager::getSelfRank(RankType type) const {
    const Ranking* ranking = getRankInfoByType(type);
    return ranking ? &*ranking->own() : nullptr;
}

std::optional<RankType> RankManager::getTypeByIndex(int index) {
    return index >= 1 && index <= std::ssize(RANK_TYPES) ? std::optional(RANK_TYPES[index - 1]) : std::nullopt;
}

MANAGER(RankManager)

}  // namespace ovri
