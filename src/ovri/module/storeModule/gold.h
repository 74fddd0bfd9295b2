#pragma once

#include "engine/owner.h"

namespace ovri {

/// True if the player has that much gold; else he meets the not-enough-gold prompt.
///
///     if (affordGold(price)) request(BuildAddQueueReq{});
bool affordGold(Int64 price);

/// Calls `action` if the player has that much gold, and otherwise offers the recharge in a plain alert.
void useGoldDoST(Int64 needGold, const Callback& action = {});

}  // namespace ovri
