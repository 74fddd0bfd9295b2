/*
 * Applies TABLE_KIND to the carrier tables and looks up a level's multiplier.
 */
#include "ovri/data/ShipTables.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {

TABLE_KIND(HangMuCfg)
TABLE_KIND(HMgaijinCfg)
TABLE_KIND(HMshangchengCfg)
TABLE_KIND(HMpingfenCfg)
TABLE_KIND(HangMuSkillCfg)

double HangMuCfg::rate(std::string_view key, int level) const {
    // Rows are numbered from 0: with 11 rows, level 12 reads row 10.
    const int last = static_cast<int>(std::ssize(rows<HMgaijinCfg>())) - 1;
    return column(row<HMgaijinCfg>(std::min(level, last)), join(key, "_", color)) / FULL_RATE;
}

}  // namespace ovri
