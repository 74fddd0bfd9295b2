#pragma once

#include "engine/types.h"

namespace ovri {

/// Shows the offer that an agent has brought. It lies over everything, and stays until it is answered.
void showOffer(UInt16 agentId, UInt32 rewardId);

}  // namespace ovri
