#include "ovri/data/ShipTables.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {

double HangMuCfg::rate(std::string_view key, int level) const {
    const int last = static_cast<int>(std::ssize(rows<HMgaijinCfg>())) - 1;
    return column(row<HMgaijinCfg>(std::min(level, last)), join(key, "_", color)) / FULL_RATE;
}

}  // namespace ovri
