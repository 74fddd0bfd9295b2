#pragma once

#include "engine/tables.h"

namespace ovri {

/// Where the player is sent who lacks something.
struct ShortageRow {
    Int32 caozuo_id = 0;  // the entry of the helper window
    String open_module;   // "id|index" of the screen to open where there is no entry
};

/// For a missing item.
struct DaoJuBuZuCfg : ShortageRow {
    Int64 id = 0;
    TABLE("DaoJuBuZuCfg", id, caozuo_id)
};

/// For a level that is too low, by its cost key.
struct DengJiBuZuCfg : ShortageRow {
    String key;
    TABLE("DengJiBuZuCfg", key, caozuo_id, open_module)
};

}  // namespace ovri
