#include "ovri/module/teamModule/spoils.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/util/findBy.h"

namespace ovri {

Int64 spoilsLeft(Int32 itemId) {
    const auto spoils = the<TeamManager>().getWelfareRewardInfo();
    const auto* left = findBy(spoils, &KeyInt32::key, itemId);
    return left ? left->value : 0;
}

}  // namespace ovri
