#include "ovri/module/LoadData.h"

namespace ovri {

bool LoadData::read(FieldRef into) const {
    if (_proofreader) {
        std::vector<JsonFault> faults;
        parseJson(_json, into, [&](const JsonFault& fault) { faults.push_back(fault); });
        _proofreader(std::move(faults));
    }
    return parseJson(_json, into, {});
}

}  // namespace ovri
