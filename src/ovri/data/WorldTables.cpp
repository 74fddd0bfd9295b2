/*
 * Applies TABLE_KIND once to each row type of the world map's header.
 */
#include "ovri/data/WorldTables.h"

namespace ovri {

TABLE_KIND(ZuoBiaoCfg)
TABLE_KIND(ZhuangShiWuCfg)
TABLE_KIND(KuangDianCfg)
TABLE_KIND(ChengShiCfg)
TABLE_KIND(HaiDaoCfg)
TABLE_KIND(XSCaiwanjiaCfg)
TABLE_KIND(RenShuXiuZhengCfg)
TABLE_KIND(WanJiaJiDiCfg)

}  // namespace ovri
