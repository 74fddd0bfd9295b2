#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The ranking lists.
class RankManager : public BaseManager {};

}  // namespace ovri
