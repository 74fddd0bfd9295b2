/*
 * Reads what a screen was opened with, when that has to come from JSON.
 */
#include "ovri/module/LoadData.h"

namespace ovri {

std::optional<LoadData::Place> LoadData::startPos() const {
    // JSON is read as an Origin here; for a struct, the constructor has already copied its place
    // into _origin.
    const Origin* written = as<Origin>();
    return (written ? *written : _origin).startPos;
}

bool LoadData::read(FieldRef into) const {
    if (_proofreader) {
        // A first parse only gathers the faults, and the list is handed over even when empty. The
        // parse below decides the result.
        std::vector<JsonFault> faults;
        parseJson(_json, into, [&](const JsonFault& fault) { faults.push_back(fault); });
        _proofreader(std::move(faults));
    }
    return parseJson(_json, into, {});
}

}  // namespace ovri
