#include "ovri/data/AudioTables.h"

namespace ovri {

TABLE_KIND(GameAudioCfg)

}  // namespace ovri
