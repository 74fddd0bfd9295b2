#pragma once

#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/report/BattleStory.h"

// The parts of a battle's report. The attacker is on the left and blue, the defender on the right and red.

namespace ovri {

/// Takes the top of the page for the outcome and the two sides.
void putBattleHeader(Body& page, const BattleStory& battle);

/// Two boards of equal height under one heading; `fill` is called for each.
void putSideBoards(Column& column, const String& heading, const std::function<void(Column&, BattleStory::Role)>& fill);
/// One below the other on a board; `none` if there are no lines.
void putLines(Column& board, const std::vector<String>& lines, const String& none);
void putLosses(Column& column, const BattleStory& battle);
void putGenerals(Column& column, const BattleStory& battle);

/// Side by side, in as many rows as they need.
void putSpoils(Column& section, std::span<const ItemReward> items, int sign = 1);

}  // namespace ovri
