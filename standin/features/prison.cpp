/*
 * Keeps captured units in groups until they escape, are killed, are released or change sides. hold
 * files a group and starts its escape timer. capitulate moves units out of a group into a batch,
 * which finishBatch hands to the player when its timer fires or when speedUpBatch has been paid.
 * Both lists live in the World's Prison and draw their ids from one count, so no id occurs in
 * both.
 */
#include "standin/features/prison.h"

#include "engine/format.h"
#include "ovri/data/BuildTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/Prison.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

enum GroupNews : UInt16 { GROUPS_CAME, GROUPS_WENT };
enum BatchNews : UInt16 { BATCH_DONE, BATCH_BEGUN };
constexpr Int64 SECONDS_PER_HOUR = 3600;

/// Takes a group off the list; false if it was gone.
bool dropGroup(World& world, Int64 id);

struct Prison {
    explicit Prison(World& world) {
        if (!world.isVeteran) return;
        const auto& losers = world.worlds.neighbours;
        hold(world, {11020001, 24}, losers[0], "基地保卫战", 46);
        hold(world, {12010001, 180}, losers[1], "铁矿争夺战", 31);
        hold(world, {13020001, 9}, losers[2], "油田遭遇战", 20);
        hold(world, {14010001, 36}, losers[3], "基地突袭战", 7);
        hold(world, {11050002, 2}, losers[4], "硅矿争夺战", 2);
    }

    /// Whoever is still there when the time is up escapes.
    PrisonerInfo hold(World& world, FightLoseUnit units, const Neighbour& loser, const String& battle, Int64 hours) {
        const Int64 seconds = hours * SECONDS_PER_HOUR;
        groups.push_back({++lastId, units.id, units.num, loser.roleId, loser.name, battle, wholeSeconds() + seconds});
        // This timer isn't cancelled when a group leaves earlier; dropGroup then returns false and
        // no escape is reported. It holds a copy of the group, because the vector may have moved
        // or lost the element by then.
        world.after(join("prisoners", lastId), static_cast<double>(seconds), [&world, group = groups.back()] {
            if (dropGroup(world, group.id)) world.push(PrisonerInfoNotify{{group}, GROUPS_WENT});
        });
        return groups.back();
    }

    std::vector<PrisonerInfo> groups;
    std::vector<CapitulateInfo> batches;
    Int64 lastId = 0;
};

// The id is taken by value because callers pass the field of the very group that is erased.
bool dropGroup(World& world, Int64 id) {
    return std::erase_if(world.state<Prison>().groups, [id](const PrisonerInfo& group) { return group.id == id; }) > 0;
}

// Checks the building's level for the action, then looks up the group. The reference is good only
// until the next dropGroup or hold.
PrisonerInfo& groupFor(World& world, ZFYkaiqiCfg::Action action, Int64 id) {
    require(std::cmp_greater_equal(world.levelOf(GameDef::BUILDING_PRISONER), found(row<ZFYkaiqiCfg>(action)).lvl),
            Refusal::BUILDING_TOO_LOW);
    return found(findBy(world.state<Prison>().groups, &PrisonerInfo::id, id), Refusal::BAD_REQUEST);
}

// Takes a copy, since speedUpBatch passes the very element that is erased here. Cancelling the
// timer keeps a batch that was paid for from being handed out a second time.
void finishBatch(World& world, CapitulateInfo batch) {
    world.cancel(join("capitulation", batch.id));
    std::erase_if(world.state<Prison>().batches, [&](const CapitulateInfo& each) { return each.id == batch.id; });
    world.give(batch.weaponId, batch.amount);
    world.push(PrisonerNotify{batch, BATCH_DONE});
}

void capitulate(const PrisonerCapitulateReq& request, World& world) {
    auto& prison = world.state<Prison>();
    PrisonerInfo& group = groupFor(world, ZFYkaiqiCfg::CAPITULATE, request.id);
    const auto& recipe = found(row<ZHYquanhuaCfg>(group.weaponId));
    const auto& building = found(findBy(world.buildings, &BuildData::id, GameDef::BUILDING_PRISONER));
    const Int64 rate = found(buildLevel(building.type, building.lv)).quanhualv;
    // The checks come before the payment, and the payment before any change to the group.
    require(request.amount > 0 && request.amount <= group.amount);
    require(std::cmp_greater_equal(world.levelOf(recipe.gc_leixing), recipe.lv_2), Refusal::BUILDING_TOO_LOW);
    require(world.role.dengJi >= recipe.lv_1, Refusal::ROLE_LEVEL_TOO_LOW);
    world.pay(recipe, request.amount);

    // Rounded up, so any rate above 0 wins at least one unit: 5 prisoners at half of FULL_RATE
    // give 3. The time is for the whole batch: at 60 seconds a unit, all 5 are ready together
    // after 300.
    const Int64 won = (request.amount * rate + FULL_RATE - 1) / FULL_RATE, seconds = recipe.time * request.amount;
    const CapitulateInfo batch{++prison.lastId, group.weaponId, won, wholeSeconds(), wholeSeconds() + seconds};
    group.amount -= request.amount;
    // From here on `group` may be gone. The batch already has its `weaponId`, and the reply takes
    // the id from the request.
    if (group.amount == 0) dropGroup(world, request.id);
    prison.batches.push_back(batch);
    world.after(join("capitulation", batch.id), static_cast<double>(seconds),
                [&world, batch] { finishBatch(world, batch); });
    world.push(PrisonerCapitulateRsp{request.id, request.amount, won});
    world.push(PrisonerNotify{batch, BATCH_BEGUN});
}

void speedUpBatch(const PrisonerSpeedReq& request, World& world) {
    const auto& batch =
        found(findBy(world.state<Prison>().batches, &CapitulateInfo::id, request.id), Refusal::BAD_REQUEST);
    // A minute begun counts in full: 61 seconds left cost 2 minutes, 60 cost 1.
    const Int64 minutes = (batch.endTime - wholeSeconds() + 59) / 60;
    world.pay(GameDef::ITEM_GOLD, minutes * rows<CommonCfg>().front().Jianzhu_jinBi);
    world.push(PrisonerSpeedRsp{});
    finishBatch(world, batch);
}

}  // namespace

void imprison(World& world, std::span<const FightLoseUnit> captives, const Neighbour& loser, const String& battle) {
    constexpr Int64 HOURS = 48;
    // Each entry becomes a group with its own id and its own 48 hours, and is announced by itself.
    for (const FightLoseUnit& units : captives)
        world.push(PrisonerInfoNotify{{world.state<Prison>().hold(world, units, loser, battle, HOURS)}, GROUPS_CAME});
}

void servePrison(Worlds& worlds) {
    worlds.answer<PrisonerInfoReq>([](auto&, World& world) {
        const auto& prison = world.state<Prison>();
        return PrisonerInfoRsp{prison.groups, prison.batches};
    });
    worlds.answer<PrisonerKillReq>([](const PrisonerKillReq& request, World& world) {
        dropGroup(world, groupFor(world, ZFYkaiqiCfg::KILL, request.id).id);
        return PrisonerKillRsp{request.id};
    });
    worlds.answer<PrisonerReleaseReq>([](const PrisonerReleaseReq& request, World& world) {
        dropGroup(world, groupFor(world, ZFYkaiqiCfg::RELEASE, request.id).id);
        return PrisonerReleaseRsp{request.id};
    });
    worlds.answer<PrisonerCapitulateReq>(capitulate);
    worlds.answer<PrisonerSpeedReq>(speedUpBatch);
}

}  // namespace ovri
