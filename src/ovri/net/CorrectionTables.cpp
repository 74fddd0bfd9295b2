/*
 * Names each of the four factor tables once through TABLE_KIND.
 */
#include "ovri/net/CorrectionTables.h"

#include "engine/tables.h"

namespace ovri {

TABLE_KIND(CsXiuZhengCfg)
TABLE_KIND(XiuZhengCfg)
TABLE_KIND(XiShuCfg)
TABLE_KIND(ZhanDouLiCfg)

}  // namespace ovri
