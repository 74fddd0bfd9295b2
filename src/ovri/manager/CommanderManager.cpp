#include "ovri/manager/CommanderManager.h"

#include <algorithm>

#include "ovri/manager/RoleManager.h"

namespace ovri {

CommanderManager::Prosperity CommanderManager::getProsperityLevel(Int64 prosperity) const {
    int reached = 0;
    for (const auto& step : rows<FanRongDuLvLCfg>()) {
        if (step.fanrongdu <= prosperity) reached = std::max(reached, step.id);
    }
    const int level = std::min<int>(reached, the<RoleManager>().record().fanRongLv);
    auto* step = row<FanRongDuLvLCfg>(level);
    return {.level = level, .daibing = step ? step->daibing : 0};
}

MANAGER(CommanderManager)

}  // namespace ovri
