#pragma once

#include "ovri/net/Proto/Commander.h"
#include "standin/World.h"

namespace ovri {

/// An account's chips, the auras that it has activated, and the cooldowns of its active skills.
struct Chips {
    explicit Chips(World& world);

    /// Without a piece for a chip that was never begun.
    ChipSkill held(Int64 skillId) const;
    /// Common chips have no pieces to wait for.
    bool isComplete(Int64 skillId) const;
    /// 0 for a chip that still lacks a piece.
    int levelOf(Int64 skillId) const;

    std::vector<ChipSkill> skills;
    std::vector<UInt32> auras;
    std::vector<KeyUInt32> cooldowns;  // by skill: the time at which it is ready again
};

/// Whether that piece of a chip lies in the bag or is already in its chip. Nobody can use a second one.
bool hasPiece(World& world, Int64 itemId);

}  // namespace ovri
