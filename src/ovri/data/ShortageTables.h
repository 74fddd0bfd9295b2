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

/// An entry of the helper window: items that give what is lacking, or ways to earn it.
struct XiaoZhuShouCfg {
    Int32 id = 0;
    String title, tips;
    std::vector<Int64> item_id;
    std::vector<String> tujing;       // the ways
    std::vector<String> open_module;  // where each of them leads: "id|index"
    TABLE("XiaoZhuShouCfg", id, title, tips, item_id, tujing, open_module)
};

}  // namespace ovri
