#pragma once

#include "ovri/module/LoadData.h"

// Opening and closing screens: all that most code needs of the screen registry.

namespace ovri {

/// A screen by its registry name, or by the number under which tables and the tutorial know it.
struct ScreenName {
    ScreenName(std::string_view text) : name(text) {}
    ScreenName(const char* text) : name(text) {}
    ScreenName(const String& text) : name(text) {}
    ScreenName(int id);

    std::string_view name;  // empty for a number that names nothing
};

/// What opening does to a screen that is open.
enum class IfOpen { Keep, Reload };

void open(ScreenName screen, const LoadData& data = {}, IfOpen ifOpen = IfOpen::Keep);
void close(ScreenName screen, const LoadData& data = {});
/// False while it is still loading.
bool isOpen(std::string_view name);

}  // namespace ovri
