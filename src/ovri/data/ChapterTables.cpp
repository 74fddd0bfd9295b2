/*
 * Applies TABLE_KIND to the row types of chapters, stages and enemies.
 */
#include "ovri/data/ChapterTables.h"

namespace ovri {

TABLE_KIND(ZhangJieCfg)
TABLE_KIND(ZhanYiCfg)
TABLE_KIND(ZhanYiCishuCfg)
TABLE_KIND(GuaiWuCfg)
TABLE_KIND(JunTuanZhangjieCfg)

}  // namespace ovri
