/*
 * Hands the row types of technologies, the laboratory, agents, scientists and manufacturing to
 * TABLE_KIND.
 */
#include "ovri/data/ResearchTables.h"

namespace ovri {

TABLE_KIND(YJSjinengCfg)
TABLE_KIND(YJSjinengxiaohaoCfg)
TABLE_KIND(SYSshengjiCfg)
TABLE_KIND(TeGongCfg)
TABLE_KIND(TeShuJiangLiCfg)
TABLE_KIND(KeXueJiaCfg)
TABLE_KIND(ZhiZGCgongnengCfg)

}  // namespace ovri
