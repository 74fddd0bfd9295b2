/*
 * Applies TABLE_KIND to the row types of emojis and notices.
 */
#include "ovri/data/ChatTables.h"

namespace ovri {

TABLE_KIND(EmojiCfg)
TABLE_KIND(GongGaoCfg)

}  // namespace ovri
