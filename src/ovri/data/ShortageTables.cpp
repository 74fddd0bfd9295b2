/*
 * Applies TABLE_KIND to the tables consulted when the player lacks something.
 */
#include "ovri/data/ShortageTables.h"

namespace ovri {

TABLE_KIND(DaoJuBuZuCfg)
TABLE_KIND(DengJiBuZuCfg)
TABLE_KIND(XiaoZhuShouCfg)

}  // namespace ovri
