#pragma once

#include "ovri/data/AssistantTables.h"
#include "ovri/data/ShortageTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// What "HelperMod" is opened with.
struct HelperData {
    Int32 funType = 0;  // its entry
    FIELDS(funType)
};

/// Knows how to get more of what the player lacks, and with what the assistant can help.
class HelperManager : public BaseManager {
public:
    /// By item id, also written in digits, or by the key of a level. Empty where there is no way.
    const ShortageRow* getOperateCfgByKey(Int64 itemId) const { return row<DaoJuBuZuCfg>(itemId); }
    const ShortageRow* getOperateCfgByKey(std::string_view key) const;

    /// The entries of one of the assistant's menus.
    std::vector<const JieMianTiaoZhuanCfg*> getAssistantCfg(int style) const;
};

/// Opens the window that tells how to get the item. Where there is none, a tip says that it is missing: in the words of
/// the server's error code, if one is given.
void doNotEnoughItem(Int64 itemId, std::optional<UInt32> errorCode = {});

}  // namespace ovri
