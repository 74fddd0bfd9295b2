#pragma once

#include <array>
#include <optional>
#include <span>

#include "ovri/data/Layer.h"

namespace ovri {

class Modulable;

enum class OpenEffect { None, FromLeft, FromRight };
enum class CloseSound { Plays, Silent };

/// An alive time that is never reached.
inline constexpr double KEPT = 999999;

/// One screen of the registry.
struct ModuleRow {
    using Names = std::array<std::string_view, 3>;

    std::string_view moduleName;
    Ref<Modulable> (*create)() = nullptr;
    std::optional<LAYER> onLayer;  // none: its root is not attached
    double aliveTime = 0;          // seconds for which the closed screen is kept
    CloseSound closeSound = CloseSound::Plays;
    int audioId = 0;  // plays at every opening
    OpenEffect openEffect = OpenEffect::None;
    Names closeWhenOpen = {};  // closed before this one opens
    Names openWhenClose = {};  // opened before this one closes
};

template <class Screen>
Ref<Modulable> screen();

/// Every screen of the client.
std::span<const ModuleRow> ModuleCfg();

/// The registry names by screen id; id 1 is the first.
std::span<const std::string_view> ModuleIdCfg();
/// The lowest id of a name; 0 if it has none.
int moduleIdOf(std::string_view name);

}  // namespace ovri

/// The last line of a screen's source file, inside the namespace. One that is forgotten does not link.
#define SCREEN(Class)                \
    template <>                      \
    Ref<Modulable> screen<Class>() { \
        return make<Class>();        \
    }
