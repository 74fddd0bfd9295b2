#pragma once

#include "engine/types.h"

namespace ovri {

/// The card of an office, over the legion's cities: its holder, what it brings him, and what the president may do.
void showOffice(Int64 officeId);

}  // namespace ovri
