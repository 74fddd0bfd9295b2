#pragma once

#include <string_view>

namespace ovri::ProsperityActiveAlert {

/// Lists what a level of prosperity brings, and offers to activate it. The box goes with the screen of that name.
void show(std::string_view screen, int level, bool canActivate);

}  // namespace ovri::ProsperityActiveAlert
