#include "ovri/module/common/manager/AlertShowManager.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "engine/storage.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"

namespace ovri {
namespace {

using namespace AlertNoShowTips;

/// What the device holds under the alert type while the choice is in force; nothing for a choice that is not stored.
std::optional<String> storedForm(std::string_view choice) {
    if (choice == NO_TIP_EVER) return "true";
    if (choice == NO_TIP_TODAY || choice == NO_TIP_TODAY_AND_BUYUSE) return localTime("%Y-%m-%d", now());
    return std::nullopt;
}

/// An answer holds for the account that gave it. Before the login there is none.
String keyOf(const String& alertType) {
    const auto* role = installed<RoleManager>();
    const auto account = role ? role->getRoleId() : std::nullopt;
    return account ? join(alertType, "#", *account) : alertType;
}

}  // namespace

void AlertShowManager::setNoNeedShow(const String& alertType, std::string_view choice) {
    if (choice == NO_TIP_THIS_LOGIN) {
        _thisLogin.insert(keyOf(alertType));
    } else if (const auto value = storedForm(choice)) {
        storage().setText(keyOf(alertType), *value);
        storage().flush();
    }
}

bool AlertShowManager::isNoNeedShow(const String& alertType, std::string_view choice) const {
    if (choice == NO_TIP_THIS_LOGIN) return _thisLogin.contains(keyOf(alertType));
    return storedForm(choice) == storage().getText(keyOf(alertType));
}

MANAGER(AlertShowManager)

}  // namespace ovri
