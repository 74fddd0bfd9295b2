#include "ovri/data/AssistantTables.h"

namespace ovri {

TABLE_KIND(JieMianTiaoZhuanCfg)

}  // namespace ovri
