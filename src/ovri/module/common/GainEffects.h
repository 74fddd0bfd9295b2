#pragma once

#include <span>

#include "ovri/module/common/DigitRow.h"

// What the player sees of a gain. TipsWordManager decides when.

namespace ovri {

struct DaoJbiaoCfg;

/// Whether the item has a counter at the top of the main screen to fly to: gold and the five base resources.
bool fliesToCounter(Int64 itemId);

/// Seconds after its start at which a flight has left the middle of the screen to the next.
inline constexpr double FLIGHT_CLEARS = 1;

/// Shows those of the items that fly in a row, from where their icons leave for the counters. The node removes itself.
Ref<Node> flyResources(std::span<const Int64> itemIds);

/// Seconds after which a gain line has made room for the next.
inline constexpr double GAIN_LINE_PACE = 0.6;

/// A line with icon, name and count that rises and fades.
void raiseGainLine(const DaoJbiaoCfg& item, Int64 count);

/// A word and a number whose digits flip from the old value to the new one.
void flipNumber(const String& wordPicture, NumType type, Int64 oldValue, Int64 newValue);

}  // namespace ovri
