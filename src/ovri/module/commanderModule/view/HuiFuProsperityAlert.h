#pragma once

#include <string_view>

namespace ovri::HuiFuProsperityAlert {

/// Offers to buy back lost prosperity, for crystal ore or for gold. The box goes with the screen of that name.
void show(std::string_view screen);

}  // namespace ovri::HuiFuProsperityAlert
