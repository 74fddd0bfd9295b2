/*
 * Files icons by name through weak references, so that the registry keeps none of them alive, and
 * hands out only those that can still be used.
 */
#include "ovri/module/mainModule/MainIconsManager.h"

#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/util/findBy.h"

namespace ovri {

MainIconCell& MainIconsManager::addIcon(std::string_view name, MainIconCell& icon) {
    _state.icons[String(name)] = refTo(icon);
    return icon;
}

MainIconCell* MainIconsManager::getIconObj(std::string_view name) const {
    auto* known = findIn(_state.icons, name);
    const auto icon = known ? known->lock() : nullptr;
    // Someone may still hold an icon that has been disposed, so a successful lock isn't enough.
    return icon && !icon->isDisposed() ? icon.get() : nullptr;
}

void MainIconsManager::cleanIcon(std::string_view name) {
    if (MainIconCell* icon = getIconObj(name)) icon->dispose();
    _state.icons.erase(String(name));
}

MANAGER(MainIconsManager)

}  // namespace ovri
