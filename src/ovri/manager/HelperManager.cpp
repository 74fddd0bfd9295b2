/*
 * Finds the table row that tells how to get what is missing, and falls back to a tip on the screen
 * where no row exists.
 */
#include "ovri/manager/HelperManager.h"

#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/GameErrors.h"

namespace ovri {

// A key that reads as a number is looked up among the items, any other among the levels.
const ShortageRow* HelperManager::getOperateCfgByKey(std::string_view key) const {
    const auto itemId = parseInteger(key);
    return itemId ? getOperateCfgByKey(*itemId) : row<DengJiBuZuCfg>(key);
}

std::vector<const JieMianTiaoZhuanCfg*> HelperManager::getAssistantCfg(int style) const {
    std::vector<const JieMianTiaoZhuanCfg*> entries;
    for (const JieMianTiaoZhuanCfg& entry : rows<JieMianTiaoZhuanCfg>()) {
        if (entry.style == style) entries.push_back(&entry);
    }
    return entries;
}

// The window comes first, then the text of the error code. A code that has no text ends in the
// general tip, as does a call without one.
void doNotEnoughItem(Int64 itemId, std::optional<UInt32> errorCode) {
    const auto* way = the<HelperManager>().getOperateCfgByKey(itemId);
    if (way) return open("HelperMod", HelperData{.funType = way->caozuo_id});
    if (const auto text = errorCode ? gameErrstr(*errorCode) : std::nullopt) {
        showWord(*text);
    } else {
        showKey("common_not_enough_item");
    }
}

MANAGER(HelperManager)

}  // namespace ovri
