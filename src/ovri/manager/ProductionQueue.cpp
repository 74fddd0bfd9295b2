/*
 * Keeps a local list of units in the making in step with the server: a full answer replaces it,
 * and each later push adds, updates or removes one entry. Entries are matched by the unit's index
 * and stamped with the time of receipt, from which the remaining time is counted.
 */
#include "ovri/manager/ProductionQueue.h"

#include <algorithm>

#include "engine/loop.h"
#include "ovri/data/UnitTables.h"
#include "ovri/module/language.h"

namespace ovri {

void ProductionQueue::replace(std::span<const ProduceUnit> units) {
    _entries.clear();
    for (const ProduceUnit& unit : units) _entries.push_back({unit, now()});
}

bool ProductionQueue::apply(const ProduceUnit& unit, Int64 reason) {
    const auto held = std::ranges::find(_entries, unit.index, [](const Entry& entry) { return entry.unit.index; });
    // The entry goes whatever the reason, but only UNITS_MADE gives true, so a cancelled one
    // leaves without a tip.
    if (unit.status > IN_PRODUCTION) {
        if (held != _entries.end()) _entries.erase(held);
        return reason == UNITS_MADE;
    }
    if (unit.status == WAITING || held == _entries.end()) {
        _entries.push_back({unit, now()});
    } else {
        *held = {unit, now()};
    }
    return false;
}

void showMadeTip(std::string_view key, const ProduceUnit& made) {
    if (const auto* type = row<WuQiCfg>(made.weaponId)) showKey(key, type->name, made.amount);
}

}  // namespace ovri
