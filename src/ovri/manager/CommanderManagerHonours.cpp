/*
 * Looks up the rows behind a commander's rank and prestige levels, partly by way of RoleManager,
 * and sends the request to decorate.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/data/HonourTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

const JunXianCfg* CommanderManager::getJunXianCfg(int level) const {
    return the<RoleManager>().getJunXianCfg(level);
}

Int64 CommanderManager::getShengWangLvLCfg(int level) const {
    const auto* step = row<ShengWangLvLCfg>(level);
    // A level without a row counts as 0, which a caller can't tell from a row that holds 0.
    return step ? step->shengwang : 0;
}

std::span<const ShouXunCfg> CommanderManager::getShouXunCfg() const {
    return rows<ShouXunCfg>();
}

void CommanderManager::reqPlayerDecorate(Int32 id) {
    requestOnce<PlayerDecorateRsp>(PlayerDecorateReq{.type = static_cast<Int16>(id)});
}

}  // namespace ovri
