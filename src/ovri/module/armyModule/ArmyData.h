#pragma once

#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// What a formation is set up against.
enum class EnemyType {
    Defence = 1,
    Stage,
    WorldTarget,
    Pirate,
    Arena,
    Garrison,
    LegionCopy,
    LegionWar,
    City,
    WorldBoss,
};

/// Which formation a page edits. The events of a page carry this number.
enum class ArmyPage {
    Attack = 1,
    Plans,      // also the formations for the arena and the world boss
    Defence,    // also the line-up for the legion war
    LegionWar,  // the troop in that war, which nobody can change
};

/// What "ArmyMod" is opened with, and the target of a formation page.
struct ArmyData {
    enum Tab { SET_TROOPS = 1, TASKS, REPAIR, PLANS };
    static constexpr int FROM_FIGHT = 1;

    int tabId = SET_TROOPS;
    EnemyType enemyType = EnemyType::Defence;
    int fromType = 0;

    // A stage
    Int64 battleId = 0, chapterId = 0;
    std::vector<WeaponUnit> unitList;  // the enemy of a legion copy
    bool newPlayer = false;            // the tutorial sends this fight
    Int32 pos = 0;                     // where its stage lies on the beginner's map
    bool attackJuDian = false;         // the stage is a stronghold in the home base
    Int64 juDianId = 0;

    // A place on the world map
    Int32 attackType = 1;  // the side from which the troop comes
    Int32 type = 1;        // of the march
    Int32 targetXY = 0;
    String name;
    Int64 power = 0;
    Int32 income = 0;  // 1: a pirate item is spent

    FIELDS(tabId, enemyType, fromType, battleId, chapterId, unitList, newPlayer, pos, attackJuDian, juDianId,
           attackType, type, targetXY, name, power, income)

    bool isStage() const { return enemyType == EnemyType::Stage || enemyType == EnemyType::LegionCopy; }
    bool isMarch() const {
        using enum EnemyType;
        return enemyType == WorldTarget || enemyType == Pirate || enemyType == Garrison || enemyType == City;
    }
    /// The page that sets the troops for this target in the army window.
    ArmyPage troopPage() const { return isStage() || isMarch() ? ArmyPage::Attack : ArmyPage::Defence; }
};

}  // namespace ovri
