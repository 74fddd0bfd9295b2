#pragma once

#include <set>

#include "ovri/core/Service.h"

namespace ovri {

/// Remembers which questions the player does not want to be asked again. A choice is one of AlertNoShowTips; any other
/// text is neither stored nor found.
class AlertShowManager : public Service {
public:
    void setNoNeedShow(const String& alertType, std::string_view choice);
    bool isNoNeedShow(const String& alertType, std::string_view choice) const;

private:
    std::set<String> _thisLogin;  // despite its name, for as long as the app runs
};

}  // namespace ovri
