#pragma once

#include <map>

#include "ovri/manager/BaseManager.h"

namespace ovri {

class MainIconCell;

struct MainIconsState {
    std::map<String, Weak<MainIconCell>, std::less<>> icons;
};

/// Finds the icons of the main screen by their names, for whoever sets their counts or points at them. An icon belongs
/// to the panel that shows it, and leaves the registry when it is disposed.
class MainIconsManager : public Manager<MainIconsState> {
public:
    /// In the place of any icon of that name.
    MainIconCell& addIcon(std::string_view name, MainIconCell& icon);
    MainIconCell* getIconObj(std::string_view name) const;
    /// Takes the icon off the screen too.
    void cleanIcon(std::string_view name);
    const auto& getMainIconsObj() const { return _state.icons; }
};

}  // namespace ovri
