/*
 * Applies TABLE_KIND to the row types of cities, their offices, strongholds and rewards.
 */
#include "ovri/data/CityTables.h"

namespace ovri {

TABLE_KIND(ChengShiGuanZhiCfg)
TABLE_KIND(ZhuChengShuXingCfg)
TABLE_KIND(ZhanLingShiJianCfg)
TABLE_KIND(PaiHangJiangLiCfg)
TABLE_KIND(BangZhuXinXiCfg)
TABLE_KIND(ChengShiKaiFangCfg)

}  // namespace ovri
