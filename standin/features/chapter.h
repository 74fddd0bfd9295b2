#pragma once

#include "ovri/data/ChapterTables.h"
#include "standin/features/battle.h"

namespace ovri {

/// What FightReq::type asks for.
enum FightKind : UInt16 { STAGE_FIGHT = 1, SWEEP_FIGHT, COPY_FIGHT = 4 };
inline constexpr UInt32 ATTEMPTS_SHORT = 10803;

bool hasPassed(World& world, Int64 stageId);
/// Of the main line, as the ranking of the campaign counts them.
Int64 totalStars(World& world);
/// All main stages of that chapter are won.
bool hasFinished(World& world, Int64 chapterId);

/// All who hold the stage.
Army garrisonOf(const ZhanYiCfg& stage);
/// Those of the drops that fall. Skill books take the place of a chip's piece that the player has already.
IdAmounts roll(World& world, std::span<const StageDrop> drops);

/// Answers a FightReq of the kind COPY_FIGHT.
void attackCopy(const ZhanYiCfg& copy, Army& army, World& world);

}  // namespace ovri
