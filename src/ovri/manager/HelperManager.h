#pragma once

#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"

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

/// What "HelperMod" is opened with.
struct HelperData {
    Int32 funType = 0;  // its entry
    FIELDS(funType)
};

/// Knows how to get more of what the player lacks.
class HelperManager : public BaseManager {
public:
    /// By item id, also written in digits, or by the key of a level. Empty where there is no way.
    const ShortageRow* getOperateCfgByKey(Int64 itemId) const { return row<DaoJuBuZuCfg>(itemId); }
    const ShortageRow* getOperateCfgByKey(std::string_view key) const;
};

/// Opens the window that tells how to get the item. Where there is none, a tip says that it is missing: in the words of
/// the server's error code, if one is given.
void doNotEnoughItem(Int64 itemId, std::optional<UInt32> errorCode = {});

}  // namespace ovri
