/*
 * Applies TABLE_KIND to each row type of the world boss tables.
 */
#include "ovri/data/BossTables.h"

namespace ovri {

TABLE_KIND(BossZhanShuCfg)
TABLE_KIND(BossRankRewardCfg)
TABLE_KIND(BloodRewardCfg)
TABLE_KIND(BossShuXingCfg)
TABLE_KIND(DestroyRewardCfg)

}  // namespace ovri
