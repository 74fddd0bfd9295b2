#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The shop: its goods and their purchase.
class StoreManager : public BaseManager {};

}  // namespace ovri
