/*
 * Hands the row types that place the home base's scenery to TABLE_KIND.
 */
#include "ovri/data/SceneryTables.h"

namespace ovri {

TABLE_KIND(HangMuzuobiaoCfg)
TABLE_KIND(MainZhuangShiWuCfg)
TABLE_KIND(NanMinCfg)
TABLE_KIND(ZhuChengDongTaiCfg)
TABLE_KIND(XSCJuDianCfg)
TABLE_KIND(WuQizuobiaoCfg)

}  // namespace ovri
