#pragma once

#include <array>

#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// A battle as the viewers of reports tell it, whether it was fought on the map or in the arena.
struct BattleStory {
    enum Role { ATTACKER, DEFENDER };

    struct Side {
        Int64 id = 0;
        String name;
        Int64 head = 0;
        bool headIsModel = false;  // of a mine or of pirates
        Int64 level = 0;
        std::optional<int> vip;
        String legion;
        bool hasArmy = false;
        std::vector<FightLoseUnit> losses;
        std::vector<GeneralUnit> generals;
        String place;  // shown under the name
        Callback headTapped;
    };

    std::array<Side, 2> sides;
    bool attackerWon = false;
    Role toldBy = ATTACKER;        // whose report it is
    std::optional<Role> playedBy;  // the reader's part in it; none in a report that he only looks at
    double time = 0;

    /// The reader's enemy, or else that of the report's owner.
    const Side& opponent() const { return sides[playedBy.value_or(toldBy) == ATTACKER ? DEFENDER : ATTACKER]; }
    /// The key of the text that stands in place of a side's losses; empty for none.
    std::string_view remarkOn(Role role) const;
};

}  // namespace ovri
