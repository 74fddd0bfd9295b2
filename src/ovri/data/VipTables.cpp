/*
 * Applies TABLE_KIND to the tables of VIP levels and recharge offers.
 */
#include "ovri/data/VipTables.h"

namespace ovri {

TABLE_KIND(VIPdengjiCfg)
TABLE_KIND(ChongZhiCfg)
TABLE_KIND(Act_12001Cfg)

}  // namespace ovri
