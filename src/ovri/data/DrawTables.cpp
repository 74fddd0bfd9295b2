/*
 * Applies TABLE_KIND to the row types of the wheels, reels and exploration.
 */
#include "ovri/data/DrawTables.h"

namespace ovri {

TABLE_KIND(Act_12005Cfg)
TABLE_KIND(Act_12012Cfg)
TABLE_KIND(Act_12012_QianCfg)
TABLE_KIND(Act_12013Cfg)
TABLE_KIND(Act_12018Cfg)
TABLE_KIND(Act_12018_RankCfg)

}  // namespace ovri
