#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The arena: ladder, attempts, reports and exchange.
class ArenaManager : public BaseManager {};

}  // namespace ovri
