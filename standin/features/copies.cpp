// The legions' copies. The members of a legion wear them down together, and each night they stand again.

#include <set>

#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/chapter.h"
#include "standin/features/contests.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

// The state is not stored but worked out in copyOf. STANDING and KILLED depend on the whole
// legion, CLAIMED on the single account.
enum : Int16 { STANDING = 1, KILLED, CLAIMED };
constexpr Int64 CONTRIBUTION_FOR_ATTACK = 20;
// A kill scores 500 in place of the 200, not on top of them.
constexpr Int64 POINTS_FOR_ATTACK = 200, POINTS_FOR_KILL = 500;
constexpr UInt16 DAILY_ATTACKS = 5;

/// Those that the neighbours in a legion take each day.
constexpr Int64 TAKEN_BY_COMRADES[] = {20001, 20002, 20003};

/// How far a legion has come.
struct Front {
    // Survives the night, so chapters and copies that it has unlocked stay open.
    std::set<Int64> everKilled;
    // No entry means untouched today, an empty list means killed today, and anything else is the
    // defenders still alive.
    std::map<Int64, std::vector<WeaponUnit>> left;  // of those attacked today
};

// Shared by all accounts and kept by legion, so members see and wear down the same copies.
struct Fronts {
    explicit Fronts(Worlds&) {}

    std::map<Int64, Front> byLegion;
};

// Belongs to one account, and is replaced as a whole on a new day.
struct Today {
    UInt16 attacks = DAILY_ATTACKS;
    std::set<Int64> claimed;
};

/// A legion that was there before any account has been at work today.
Front& frontOf(World& world) {
    const Legion& legion = ownLegion(world);
    const auto [entry, isNew] = world.worlds.shared<Fronts>().byLegion.try_emplace(legion.id);
    Front& front = entry->second;
    // Runs only when the legion's entry has just been made. The comrades' copies count as killed
    // both today and ever; a young legion starts with nothing killed.
    if (isNew && !legion.isYoung) {
        front.everKilled = {std::begin(TAKEN_BY_COMRADES), std::end(TAKEN_BY_COMRADES)};
        for (const Int64 id : TAKEN_BY_COMRADES) front.left[id] = {};
    }
    return front;
}

// A copy killed yesterday is STANDING again with hisState set. One attacked today shows its
// remaining defenders, and an untouched one an empty list.
CorpsCopy copyOf(World& world, Int64 id) {
    const Front& front = frontOf(world);
    CorpsCopy copy{.id = id, .state = STANDING, .hisState = front.everKilled.contains(id)};
    if (const auto* left = findIn(front.left, id)) {
        copy.unitList = *left;
        if (left->empty()) copy.state = world.state<Today>().claimed.contains(id) ? CLAIMED : KILLED;
    }
    return copy;
}

// Asks for kills on any day, so a finished chapter stays finished when the copies stand again.
bool isFinished(World& world, Int64 chapterId) {
    const ZhangJieCfg& chapter = found(row<ZhangJieCfg>(chapterId));
    return std::ranges::all_of(chapter.zhanyi, [&](Int64 id) { return frontOf(world).everKilled.contains(id); });
}

CorpsChapterInfoRsp listCopies(const CorpsChapterInfoReq&, World& world) {
    CorpsChapterInfoRsp reply;
    for (const ZhangJieCfg& chapter : rows<ZhangJieCfg>()) {
        if (!chapter.isLegion()) continue;
        CorpsChapterInfo info{.chapterId = static_cast<UInt16>(chapter.id), .isPass = isFinished(world, chapter.id)};
        for (const Int64 id : chapter.zhanyi) info.copyList.push_back(copyOf(world, id));
        reply.chapterList.push_back(std::move(info));
    }
    return reply;
}

/// The copies whose reward the account has not claimed yet.
CorpsCopyRewardNotify waitingRewards(World& world) {
    CorpsCopyRewardNotify waiting;
    // This has to come before frontOf, which needs a legion.
    if (world.role.junTuanId == 0) return waiting;
    for (const auto& [id, left] : frontOf(world).left) {
        if (copyOf(world, id).state == KILLED) waiting.idList.push_back(static_cast<Int32>(id));
    }
    return waiting;
}

// Does not look at the state of the copies, so callers must pass only ids that are KILLED. The
// whole price is summed and paid once, before any copy is marked: three copies at 10 cost 30.
void claim(World& world, const std::vector<Int32>& ids) {
    require(!ids.empty(), Refusal::NOT_EARNED);
    Int64 price = 0;
    for (const Int64 id : ids) price += found(row<ZhanYiCfg>(id)).gongxian_xiaohao;
    payContribution(world, price);
    for (const Int64 id : ids) {
        world.state<Today>().claimed.insert(id);
        // The row needs no check here, because the loop for the price has already found each one.
        award(world, roll(world, row<ZhanYiCfg>(id)->jiangli));
    }
    world.push(waitingRewards(world));
}

CorpsCopyRewardRsp claimOne(const CorpsCopyRewardReq& request, World& world) {
    const Int16 state = copyOf(world, request.id).state;
    require(state == KILLED, state == CLAIMED ? Refusal::ALREADY_CLAIMED : Refusal::NOT_EARNED);
    claim(world, {static_cast<Int32>(request.id)});
    return {request.id};
}

CorpsCopyGetAllRewardRsp claimAll(const CorpsCopyGetAllRewardReq&, World& world) {
    // The list holds just the copies that are KILLED. If there are none, claim refuses the empty
    // list.
    claim(world, waitingRewards(world).idList);
    return {};
}

/// Leaves those defenders, and tells the member.
void wearDown(const ZhanYiCfg& copy, std::vector<WeaponUnit> left, World& world) {
    // Read before the kill is noted, so that the chapter's notice goes out only with the kill that
    // completes it.
    const bool wasFinished = isFinished(world, copy.zhangjie_id);
    if (left.empty()) frontOf(world).everKilled.insert(copy.id);
    // The new state must be stored before the notices, which read it back through copyOf. The list
    // is moved away here, so the test for a kill has to come earlier.
    frontOf(world).left[copy.id] = std::move(left);
    world.push(CorpsCopyNotify{copyOf(world, copy.id)});
    world.push(waitingRewards(world));
    if (!wasFinished && isFinished(world, copy.zhangjie_id)) world.push(CorpsChapterNotify{UInt32(copy.zhangjie_id)});
}

void renewCopies(World& world) {
    constexpr double MORNING = 6 * HOUR;
    world.state<Today>() = {};
    // Only today's damage is wiped; everKilled stays. All legions are cleared, not just the
    // account's own.
    for (auto& [legion, front] : world.worlds.shared<Fronts>().byLegion) front.left.clear();
    world.push(waitingRewards(world));
    // The wait is what remains until six: at five minutes past midnight, 5 hours and 55 minutes.
    // The legion is looked up only when the time comes, since the account may have joined or left
    // one by then.
    world.after("comrades' copies", getZeroTime(now()) + MORNING - now(), [&world] {
        const Legion* legion = legionOf(world.worlds, world.roleId);
        if (!legion || legion->isYoung) return;
        for (const Int64 id : TAKEN_BY_COMRADES) {
            // A copy that members have already killed by morning is left as it is, so a claimed
            // reward is not touched.
            if (copyOf(world, id).state == STANDING) wearDown(found(row<ZhanYiCfg>(id)), {}, world);
        }
    });
}

}  // namespace

void attackCopy(const ZhanYiCfg& copy, Army& army, World& world) {
    const CorpsCopy before = copyOf(world, copy.id);
    // Both the chapter before and the copy before may be 0, which means that nothing has to be
    // killed first. A kill on an earlier day is enough for either.
    const Int64 chapterBefore = found(row<ZhangJieCfg>(copy.zhangjie_id)).qianzhi_id;
    require(chapterBefore == 0 || isFinished(world, chapterBefore), Refusal::LOCKED);
    require(copy.qianzhi_id == 0 || frontOf(world).everKilled.contains(copy.qianzhi_id), Refusal::LOCKED);
    require(before.state == STANDING, Refusal::CONDITION_UNMET);
    require(world.state<Today>().attacks > 0, ATTEMPTS_SHORT);
    // Spent after all the checks but before the fight, so a refused attack costs nothing and a
    // lost one still counts.
    --world.state<Today>().attacks;

    Army garrison = garrisonOf(copy);
    // The full garrison is the start; if some defenders were left by earlier attacks today, they
    // take its place.
    if (!before.unitList.empty()) garrison.stacks = before.unitList;
    // The fight leaves the surviving defenders in garrison.stacks. From here on, an empty list
    // means that the copy has been killed.
    FightResV2 record = fightOut(world, army, garrison);
    record.id = copy.id;
    record.type = COPY_FIGHT;
    IdAmounts gains{{CONTRIBUTION, CONTRIBUTION_FOR_ATTACK}};
    if (garrison.stacks.empty()) std::ranges::copy(contestDrops(world, copy.id), std::back_inserter(gains));
    record.fightReward = {.star = static_cast<UInt16>(garrison.stacks.empty() ? ZhanYiCfg::FULL_STARS : 0),
                          .oldLvExp = {world.role.dengJi, static_cast<UInt64>(world.role.jingYan)}};
    // The record shows the same gains that are awarded below, so anything added to them must be
    // added before this.
    for (const auto& [id, amount] : gains)
        record.fightReward.itemList.push_back({static_cast<Int32>(id), static_cast<Int32>(amount)});
    endBattle(world, true);  // each attack wears the copy down
    world.push(record);
    award(world, gains);
    noteContribution(world, CONTRIBUTION_FOR_ATTACK);
    scoreInContest(world, garrison.stacks.empty() ? POINTS_FOR_KILL : POINTS_FOR_ATTACK);
    noteActivity(ownLegion(world), HuoYueDuHuoDeCfg::COPY);
    // Stores the survivors for the next attacker and sends the copy's new state after the record
    // of the fight.
    wearDown(copy, garrison.stacks, world);
}

void serveCopies(Worlds& worlds) {
    worlds.onNewDay(renewCopies);
    worlds.answer<CorpsChapterInfoReq>(listCopies);
    worlds.answer<CorpsCopyCounterReq>([](auto&, World& world) {
        // Without a legion both counts are 0 and the request is not refused.
        if (world.role.junTuanId == 0) return CorpsCopyCounterRsp{};
        return CorpsCopyCounterRsp{.curCount = world.state<Today>().attacks, .totalCount = DAILY_ATTACKS};
    });
    worlds.answer<CorpsCopyRewardListReq>([](auto&, World& world) { return waitingRewards(world); });
    worlds.answer<CorpsCopyRewardReq>(claimOne);
    worlds.answer<CorpsCopyGetAllRewardReq>(claimAll);
    // Another member has attacked it, and has left those defenders.
    worlds.onCue<CorpsCopy>("copy", [](const CorpsCopy& copy, World& world) {
        // Takes the same path as the account's own attack, but spends no attempt and brings no
        // gains.
        wearDown(found(row<ZhanYiCfg>(copy.id)), copy.unitList, world);
    });
}

}  // namespace ovri
