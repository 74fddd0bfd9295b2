/*
 * Answers two requests of an account and keeps its rank up to date. A decoration is paid for and
 * rewarded at most once until the next day handler resets shouXunCount. Promotion is not
 * requested: it is checked after each deed, from the merit and level in the role. The list of ways
 * to power is worked out afresh on request from units, worn parts, chips, research and the legion,
 * and stores nothing.
 */
#include "ovri/data/EquipTables.h"
#include "ovri/data/HonourTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/TeamTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/net/Proto/Rank.h"
#include "standin/features/chips.h"
#include "standin/features/equip.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/ranks.h"
#include "standin/features/research.h"

namespace ovri {
namespace {

constexpr UInt32 ARMY_SLOTS = 6, WORN_PARTS = PART_CATEGORIES * PART_SLOTS, BEST_QUALITY = 6;
constexpr Int64 POWER_OF_RANK = 2000;

// An unknown type and a used-up day are both checked before the payment. The counter is set last,
// once price and prestige have been booked.
PlayerDecorateRsp decorate(const PlayerDecorateReq& request, World& world) {
    const ShouXunCfg& honour = found(row<ShouXunCfg>(request.type));
    require(world.role.shouXunCount == 0, Refusal::USED_UP_TODAY);
    world.pay(honour.currency(), honour.num);
    world.give(ITEM_PRESTIGE, honour.shengwang);
    world.role.shouXunCount = 1;
    return {.result = 1, .type = request.type};
}

/// Merit and level alone decide here: no rank is ever full.
void promote(World& world) {
    PlayerData& role = world.role;
    // One call can climb several ranks, since a large gain of merit may meet more than one
    // threshold. The loop ends at the first rank whose merit or level is missing, or when the
    // table has no next row. Two ranks gained add 4000 power.
    while (const auto* next = row<JunXianCfg>(role.junXian + 1)) {
        if (role.junGong < next->jungong || role.dengJi < next->xuqiulvl) break;
        ++role.junXian;
        role.zhanDouLi += POWER_OF_RANK;
    }
}

/// How many the player has of the strongest unit that he has any of.
UInt32 bestUnits(const World& world) {
    // Pairs compare by power first and by amount second, so of two equally strong kinds the larger
    // stock counts. The pair starts at zeros, which gives 0 for an account without units.
    std::pair<Int64, UInt32> best;
    for (const WeaponInfo& units : world.units) {
        const auto* kind = row<WuQiCfg>(units.id);
        if (kind && units.amount > 0) best = std::max(best, {kind->zhanli, units.amount});
    }
    return best.second;
}

/// How far the worn parts have come, of what is possible.
void countParts(const World& world, PowerPromoteInfo& quality, PowerPromoteInfo& levels, PowerPromoteInfo& mods) {
    // The last row has to hold the highest id, because it serves as the top level for the maxima
    // below.
    const auto topLevel = static_cast<UInt32>(rows<PJqianghuaCfg>().back().id);
    const auto topModification = static_cast<UInt32>(rows<PJgaizaoCfg>().back().id);
    quality = {5, 0, WORN_PARTS * BEST_QUALITY, slotsToImprove(world)};
    levels = {6, 0, WORN_PARTS * topLevel};
    mods = {7, 0, WORN_PARTS * topModification};
    for (const ItemData& part : world.parts) {
        if (isStored(part.pos)) continue;
        quality.curValue += qualityOf(part.itemId);
        levels.curValue += part.level;
        mods.curValue += part.diy;
        // Counts the worn parts that can still be modified, next to the sum of what has been
        // reached.
        mods.value1 += part.diy < topModification;
    }
}

// Without a legion both values keep their defaults. Otherwise the rows of level 1 stand for one
// technology each, and the tech hall caps their level: 5 such rows and a hall of 3 make a maximum
// of 15.
PowerPromoteInfo legionResearch(World& world) {
    PowerPromoteInfo way{4};
    const Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return way;
    for (const auto& [id, technology] : legion->technologies) way.curValue += technology.lv;
    way.maxValue = static_cast<UInt32>(std::ranges::count(rows<KeJiCfg>(), 1, &KeJiCfg::lvl) * legion->techHall);
    return way;
}

PowerPromoteRsp waysToPower(const PowerPromoteReq&, World& world) {
    const auto level = static_cast<UInt32>(world.role.dengJi);
    PowerPromoteInfo partQuality, partLevels, partModifications;
    countParts(world, partQuality, partLevels, partModifications);
    UInt32 chipLevels = 0;
    for (const ChipSkill& chip : world.state<Chips>().skills) chipLevels += chip.lv;
    const auto [researched, researchable] = researchProgress(world);
    return {.infoList = {{1, static_cast<UInt32>(world.role.tongShuai), level},
                         {2, chipLevels, static_cast<UInt32>(rows<XinPianSkillCfg>().size()) * level},
                         {3, researched, researchable},
                         legionResearch(world),
                         partQuality,
                         partLevels,
                         partModifications,
                         {8, bestUnits(world), ARMY_SLOTS * static_cast<UInt32>(world.role.daiBing)}},
            .powerRank = static_cast<UInt32>(placeByPower(world))};
}

}  // namespace

void serveHonours(Worlds& worlds) {
    worlds.onNewDay([](World& world) { world.role.shouXunCount = 0; });
    // Merit and level change through deeds, so this is where a new rank gets noticed.
    worlds.onDeed([](const Deed&, World& world) { promote(world); });
    worlds.answer<PlayerDecorateReq>(decorate);
    worlds.answer<PowerPromoteReq>(waysToPower);
}

}  // namespace ovri
