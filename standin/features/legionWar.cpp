// The war between legions, by its weekly hours.

#include <set>

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/WarTables.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"
#include "standin/features/activities.h"
#include "standin/features/battle.h"
#include "standin/features/features.h"
#include "standin/features/formations.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"
#include "standin/hours.h"

namespace ovri {
namespace {

// Runs the war between legions round its cycle of sign-up, waiting, battle and aftermath. One
// account's timers drive it: awaitNext sets the next step, enter carries it out and calls
// awaitNext again, and during the battle fightOn takes one fight at a time. Requests put the
// legions into the shared War and an account's troops into its Deployed; muster makes fighters of
// both when the battle begins, and fightNext adds places and reports. These stay until the next
// battle for rewards and rankings to read, and rememberedWar makes up a past war while there are
// no fighters.
enum class Phase { SignUp, Waiting, Running, Over };
enum SignUp : Int16 { NOT_SIGNED_UP, SIGNED_UP, DEPLOYING, CLOSED };
enum Member : Int16 { ABSENT, READY, FIGHTING };
enum ReportType : Int16 { BATTLE = 1, PLACING };
enum ReportList : Int16 { OWN_LEGION = 1, OWN, ALL };
// Reasons handed to require when a request is refused; FINISHED counts on to 12206.
enum : UInt32 { NOT_OPEN = 12205, FINISHED, UNLUCKY = 12700 };

constexpr double BATTLE_LASTS = 5;
// MOST_COMRADES limits a legion's neighbours without an account; accounts come on top of it.
constexpr std::size_t MOST_COMRADES = 2, REPORTS_A_PAGE = 20, RANKS_A_PAGE = 10;

// A copy made at the muster, so later changes to the legion or to an account's Deployed do not
// reach it. The beaten stay in the list with `stands` false, because the rankings count them too.
struct Fighter {
    Neighbour player;
    Int64 legionId = 0;
    String legionName;  // he may leave it, and it may end
    Army army;
    Int32 beaten = 0;
    bool stands = true;
};

// The constructor takes the phase from the weekly hours: SignUp up to the deadline, Waiting from
// there to the beginning, otherwise Over. A start in the middle of a battle thus finds the war
// over. Participants are drawn in any case, since rememberedWar builds on them even then.
struct War {
    explicit War(Worlds& worlds) {
        beginSignUp(worlds);
        const EventRun run = runOf(GreatEvent::LegionWar);
        // Has to be asked before the sign-up hours, whose test also holds between the deadline and
        // the beginning.
        const bool isWaiting = run.deadline <= now() && now() < run.begin;
        phase = isWaiting ? Phase::Waiting : run.signUp <= now() && now() < run.begin ? Phase::SignUp : Phase::Over;
    }

    /// Half of the legions come by themselves, strong and weak; the one with the most members waits for its accounts.
    void beginSignUp(Worlds& worlds) {
        phase = Phase::SignUp;
        // `technologies` is left alone here, so the levels learnt outlast the war.
        legions.clear();
        withdrawn.clear();
        for (const Legion* legion : legionsByPower(worlds)) {
            // The lot is drawn before the id is looked at, so the well-filled legion uses one up
            // too. The generator has its default seed and gives the same series after a restart.
            if (dice() % 2 == 0 && legion->id != Legions::WELL_FILLED) legions.push_back(legion->id);
        }
    }

    bool takesPart(Int64 legionId) const { return std::ranges::count(legions, legionId) > 0; }

    /// One that has only withdrawn to change its troops comes back until the war begins.
    bool maySignUp(Int64 legionId) const {
        // Says nothing about whether the legion is in the list already; signUp asks that
        // separately.
        return phase == Phase::SignUp || (phase == Phase::Waiting && withdrawn.contains(legionId));
    }

    Phase phase = Phase::SignUp;
    // Null until an account logs in or a cue calls enter. The timer hangs on this account, and
    // enter cancels it before another takes over.
    World* clock = nullptr;  // the account whose time drives the war
    double time = now();     // of its last step. A war through which everybody has slept is made up for at once
    std::mt19937 dice;       // of its own, since the war goes on beside everything else
    std::vector<Int64> legions;
    std::set<Int64> withdrawn;
    std::map<Int64, std::map<Int32, Int32>> technologies;  // by legion: the levels learnt

    // Of the battle that goes on, or else of the last one
    std::vector<Fighter> fighters;
    // A legion is entered when its last fighter falls, and the winners with 1 at the end; until
    // then it is missing here.
    std::map<Int64, Int16> places;  // of the legions that are beaten, and of the winners
    std::vector<CorpsWarBattlePair> reports;
    Int32 reported = 0;  // counts on from war to war
};

/// An account's part in the war.
struct Deployed {
    // What deploy took from the account and withdrawFromWar gives back. Not being empty is the
    // sign that the account has deployed.
    std::vector<WeaponUnit> stacks;
    std::vector<GeneralUnit> generals;
    Int32 shipIndex = 0;
    // The same troops made ready for battle by armyOf; muster copies this, not the stacks.
    Army army;
    bool watches = false;
};

War& warOf(World& world) {
    return world.worlds.shared<War>();
}

void tellWatchers(Worlds& worlds, const CorpsWarBattlePair& report) {
    for (World* world : worlds.all()) {
        // Watching belongs to the account, whether or not its legion takes part.
        if (world->state<Deployed>().watches) world->push(CorpsWarBattleResultNotify{{report}});
    }
}

// The battle

IdAmounts effectsOf(const std::map<Int32, Int32>& technologies) {
    IdAmounts effects;
    for (const auto& [id, level] : technologies) {
        const auto* learnt = row<ZhanZhengKeJiCfg>(ZhanZhengKeJiCfg::keyOf(id, level));
        // A level without a row adds nothing. Level 0 can occur, because learn creates the entry
        // before the attempt has succeeded.
        if (!learnt) continue;
        for (const Int64 attribute : learnt->shuxing_id) effects.push_back({attribute, learnt->shuzhi});
    }
    return effects;
}

/// Those of each legion who have come, the strongest first. The neighbours have good days and bad ones.
std::vector<Fighter> muster(Worlds& worlds, War& war) {
    std::vector<Fighter> fighters;
    std::map<Int64, std::size_t> comrades;
    for (const Neighbour& player : worlds.players()) {
        const Legion* legion = legionOf(worlds, player.roleId);
        if (!legion || !war.takesPart(legion->id)) continue;
        World* account = worlds.worldOf(player.roleId);
        // Accounts are not counted. A neighbour is counted before his army is looked at, so one
        // without stacks still uses up one of the two places.
        if (!account && ++comrades[legion->id] > MOST_COMRADES) continue;
        Army army = account ? account->state<Deployed>().army : partyOf(worlds, player).army;
        // Also leaves out an account that has deployed nothing.
        if (army.stacks.empty()) continue;
        if (!account) army.strength *= std::uniform_real_distribution(0.6, 1.4)(war.dice);
        // The legion's technologies replace the effects the army came with, for accounts and
        // neighbours alike.
        if (const auto* learnt = findIn(war.technologies, legion->id)) army.effects = effectsOf(*learnt);
        fighters.push_back({player, legion->id, legion->name, std::move(army)});
    }
    return fighters;
}

void report(War& war, CorpsWarBattlePair entry) {
    // Raised before use, so the first report has idx 1, and numbers do not repeat when a new
    // battle clears the list.
    entry.idx = ++war.reported;
    war.reports.push_back(std::move(entry));
}

bool stands(const War& war, Int64 legionId) {
    return std::ranges::any_of(war.fighters, [&](auto& each) { return each.stands && each.legionId == legionId; });
}

Int16 legionsLeft(const War& war) {
    // A set, so that several fighters of one legion count once.
    std::set<Int64> left;
    for (const Fighter& fighter : war.fighters) {
        if (fighter.stands) left.insert(fighter.legionId);
    }
    return static_cast<Int16>(left.size());
}

/// The weakest who still stands meets a foe whom the lot chooses: so the strong wear out too, and mostly win. False
/// when only one legion is left.
bool fightNext(World& dice, War& war, Int32 time) {
    // Picks the weakest by power, strikes his whole legion off the list and draws his foe from the
    // rest. With nobody standing, or one legion alone, it returns false without a report.
    std::vector<Fighter*> foes;
    for (Fighter& each : war.fighters) {
        if (each.stands) foes.push_back(&each);
    }
    if (foes.empty()) return false;
    Fighter* attacker = *std::ranges::min_element(foes, {}, [](const Fighter* each) { return each->player.power; });
    std::erase_if(foes, [&](const Fighter* each) { return each->legionId == attacker->legionId; });
    if (foes.empty()) return false;
    Fighter* defender = foes[dice.random(0, static_cast<int>(foes.size()) - 1)];
    // A coin decides the sides, so the weakest is not bound to be the attacker.
    if (dice.random(0, 1) == 0) std::swap(attacker, defender);
    const FightResV2 record = fightOut(dice, attacker->army, defender->army);
    // Any result other than 1 counts as a win for the defender.
    const bool won = record.result == 1;
    Fighter &winner = won ? *attacker : *defender, &loser = won ? *defender : *attacker;
    ++winner.beaten;
    // Must come before legionsLeft and stands are asked below, which are to count without him.
    loser.stands = false;
    report(war, {.atkId = attacker->player.roleId,
                 .atkName = attacker->player.name,
                 .defId = defender->player.roleId,
                 .defName = defender->player.name,
                 .atkJTName = attacker->legionName,
                 .defJTName = defender->legionName,
                 .result = static_cast<Int16>(won ? 1 : 2),
                 .battleId = keepReplay(dice.worlds, record),
                 .time = time,
                 .atkCorpsId = attacker->legionId,
                 .defCorpsId = defender->legionId,
                 .type = BATTLE});
    const auto place = [&](const Fighter& last, Int16 number) {
        war.places[last.legionId] = number;
        report(war, {.atkJTName = last.legionName,
                     .result = number,
                     .time = time,
                     .atkCorpsId = last.legionId,
                     .type = PLACING});
    };
    // With A, B and C in the battle, the fall of A's last fighter leaves 2, so A is placed 3rd.
    // When B's last one falls, 1 is left: B gets 2, the winner's legion gets 1, and the result is
    // false.
    const Int16 left = legionsLeft(war);
    if (!stands(war, loser.legionId)) place(loser, static_cast<Int16>(left + 1));
    if (left == 1) place(winner, 1);
    return left > 1;
}

/// Before the first battle one looks back on the last war, in which the veterans took part.
War& rememberedWar(World& world) {
    constexpr Int32 INTERVAL = 47;
    War& war = warOf(world);
    // Fighters stay after a battle, so a war that was fought, or one made up by an earlier call,
    // is returned as it is.
    if (!war.fighters.empty()) return war;
    // Works on a copy, so that adding the account's legion and dropping others does not change who
    // takes part in the coming war. The copy has its own `dice` as well, and the shared series
    // does not move on.
    War last = war;
    const Int64 own = world.role.junTuanId;
    if (!last.takesPart(own)) last.legions.push_back(own);
    // Drops legions that are gone or young. This also removes the id just added if the account has
    // no legion or a young one.
    std::erase_if(last.legions, [&](Int64 id) {
        const Legion* legion = legionWithId(world.worlds, id);
        return !legion || legion->isYoung;
    });
    World dice(world.worlds, "new:dice", 0);  // leaves the account's own series alone
    last.fighters = muster(world.worlds, last);
    // muster may have brought this account with the troops it deployed for the coming war. They
    // are taken out, and a veteran joins with his defence instead.
    std::erase_if(last.fighters, [&](const Fighter& each) { return each.player.roleId == world.roleId; });
    if (Army army = defenceOf(world); world.isVeteran && !army.stacks.empty() && last.takesPart(own))
        last.fighters.push_back({world.asOthersSeeIt(), own, world.role.junTuan, std::move(army)});
    auto time = static_cast<Int32>(lastRunOf(GreatEvent::LegionWar, now() - HOUR).begin);
    // The time is raised before the fight, so the first report is dated 47 after the beginning,
    // the second 94. An empty muster ends the loop at once.
    while (fightNext(dice, last, time += INTERVAL)) {
    }
    // Takes over what a look back shows. Phase, clock, time and the list of legions remain those
    // of the coming war.
    war.fighters = last.fighters;
    war.places = last.places;
    war.reports = last.reports;
    war.reported = last.reported;
    return war;
}

// The phases

Int16 signUpState(World& world) {
    const War& war = warOf(world);
    const Int64 legion = world.role.junTuanId;
    switch (war.phase) {
        case Phase::SignUp: return war.takesPart(legion) ? SIGNED_UP : NOT_SIGNED_UP;
        // A legion that has withdrawn is told NOT_SIGNED_UP, since it may come back; one that is
        // neither in the list nor withdrawn finds the war closed.
        case Phase::Waiting: return war.takesPart(legion) ? DEPLOYING : war.maySignUp(legion) ? NOT_SIGNED_UP : CLOSED;
        case Phase::Running: return CLOSED;
        default: return NOT_SIGNED_UP;
    }
}

/// Those who have beaten the most first.
std::vector<CorpsWarMemberRank> rankFighters(const War& war) {
    std::vector<CorpsWarMemberRank> ranking;
    for (const Fighter& fighter : war.fighters)
        ranking.push_back({fighter.player.roleId, fighter.player.name, 0, fighter.beaten, fighter.player.power});
    // Equal scores are ordered by power. Ranks are then counted through, so nobody shares one.
    sortBy(ranking, descending(&CorpsWarMemberRank::score), descending(&CorpsWarMemberRank::power));
    for (Int32 rank = 0; CorpsWarMemberRank & member : ranking) member.rank = ++rank;
    return ranking;
}

template <class Band>
IdAmounts rewardsFor(Int32 place) {
    for (const Band& band : rows<Band>()) {
        // `mingci` holds the first and the last place of a band, both included; the first band
        // that fits is taken.
        if (band.mingci[0] > place || place > band.mingci[1]) continue;
        // Chosen at compile time: a table whose rows have allRewards() gives those, another its
        // `reward` field.
        if constexpr (requires { band.allRewards(); }) return band.allRewards();
        return band.reward;
    }
    return {};
}

/// A legion's go to its welfare house, to be allotted; a player's own come by mail.
void giveRewards(Worlds& worlds, const War& war) {
    constexpr Int32 CHAMPIONS_EMBLEM = 24001013;
    for (const auto& [id, place] : war.places) {
        Legion* legion = legionWithId(worlds, id);
        // The legion may have ended during the battle; its place then earns nothing.
        if (!legion) continue;
        addSpoils(*legion, rewardsFor<JunTuanPaiMingJiangLiCfg>(place));
        if (place == 1) lendEmblem(*legion, CHAMPIONS_EMBLEM);
        postNews(*legion, join("军团在军团战中获得第", place, "名"));
    }
    for (const CorpsWarMemberRank& member : rankFighters(war)) {
        World* world = worlds.worldOf(member.roleId);
        // Neighbours have no World and get no letter. An account that fought gets one even without
        // a prize, with a sentence added for that case.
        if (!world) continue;
        const IdAmounts prize = rewardsFor<ShaLuJiangLiCfg>(member.rank);
        sendPrize(*world, "军团战奖励",
                  join("你在军团战中击败了", member.score, "名对手，排名第", member.rank, "。",
                       prize.empty() ? "排名前10的指挥官可获得奖励，下次再接再厉！" : ""),
                  prize);
    }
}

// Declared ahead because fightOn ends in enter, while enter comes back to fightOn through
// awaitNext.
void enter(World& clock, Phase phase, double time);

void fightOn(World& clock) {
    // The delay counts from the war's last step, not from now. Battles that are overdue get a
    // delay below zero and still bear the times at which they were due.
    clock.after("legion war", warOf(clock).time + BATTLE_LASTS - now(), [&clock] {
        War& war = warOf(clock);
        war.time += BATTLE_LASTS;
        // One fight adds up to three reports: the battle, the place of a fallen legion and that of
        // the winners. The old size marks where the new ones begin.
        const std::size_t told = war.reports.size();
        const bool goesOn = fightNext(clock, war, static_cast<Int32>(war.time));
        for (const CorpsWarBattlePair& news : std::span(war.reports).subspan(told)) tellWatchers(clock.worlds, news);
        goesOn ? fightOn(clock) : enter(clock, Phase::Over, war.time);
    });
}

/// What the clock does next. The battle ends by itself.
void awaitNext(World& clock) {
    const auto enterAt = [&clock](double EventRun::*step, Phase phase) {
        // Reckoned from the war's own time, so phases that were slept through are entered one
        // after another. enter is given the planned time for the same reason, not the moment at
        // which the timer fires.
        const double time = nextTimeOf(GreatEvent::LegionWar, step, warOf(clock).time);
        clock.after("legion war", time - now(), [&clock, phase, time] { enter(clock, phase, time); });
    };
    switch (warOf(clock).phase) {
        case Phase::SignUp: return enterAt(&EventRun::deadline, Phase::Waiting);
        case Phase::Waiting: return enterAt(&EventRun::begin, Phase::Running);
        case Phase::Running: return fightOn(clock);
        case Phase::Over: return enterAt(&EventRun::signUp, Phase::SignUp);
    }
}

void enter(World& clock, Phase phase, double time) {
    Worlds& worlds = clock.worlds;
    War& war = warOf(clock);
    // Read before the phase is overwritten; it decides below whether the activity has to start.
    const bool wasOver = war.phase == Phase::Over;
    // A cue can make another account the clock. Without this the former one's timer would go on,
    // and two would drive the war.
    if (war.clock) war.clock->cancel("legion war");
    war.phase = phase;
    war.time = time;
    war.clock = &clock;
    if (phase == Phase::SignUp) war.beginSignUp(worlds);
    if (phase == Phase::Running) {
        // Fighters, places and reports belong to one battle and are replaced together. From here
        // on the muster is fixed, and comingWar refuses further changes.
        war.fighters = muster(worlds, war);
        war.places.clear();
        war.reports.clear();
    }
    if (phase == Phase::Over) giveRewards(worlds, war);
    awaitNext(clock);
    for (World* world : worlds.all()) {
        // A cue can go to the sign-up without passing through Over, so troops are sent home in
        // both phases.
        if (phase == Phase::SignUp || phase == Phase::Over) withdrawFromWar(*world);
        if (phase == Phase::Over) endActivity(*world, GameDef::ACTIVITY_TEAMWAR_ID);
        if (wasOver && phase != Phase::Over) startActivity(*world, GameDef::ACTIVITY_TEAMWAR_ID);
        // Comes last because the answer depends on the new phase and, at a sign-up, on the list of
        // legions just drawn.
        world->push(CorpsWarStateNotify{signUpState(*world)});
    }
}

// The requests

/// Refuses unless there is a war to come.
War& comingWar(World& world) {
    War& war = warOf(world);
    require(war.phase != Phase::Over, NOT_OPEN);
    require(war.phase != Phase::Running, FINISHED);
    return war;
}

CorpsWarSignUpInfoRsp tellSignUp(const CorpsWarSignUpInfoReq&, World& world) {
    const Deployed& own = world.state<Deployed>();
    CorpsWarSignUpInfoRsp reply{signUpState(world), {}, own.stacks, own.generals};
    for (const Int64 id : warOf(world).legions) {
        const Legion* legion = legionWithId(world.worlds, id);
        if (!legion) continue;  // its last member has left it since
        reply.signUpCorpsList.push_back({id, legion->name, static_cast<Int16>(legion->level),
                                         static_cast<Int32>(legion->members.size()), powerOf(world.worlds, *legion)});
    }
    return reply;
}

CropsWarSignUpRsp signUp(const CorpsWarSignUpReq&, World& world) {
    const Legion& legion = ownLegion(world);
    War& war = comingWar(world);
    // Asked before takesPart: while waiting, a legion in the list that has not withdrawn is
    // refused with FINISHED, not ALREADY_ACTIVE.
    require(war.maySignUp(legion.id), FINISHED);
    require(!war.takesPart(legion.id), Refusal::ALREADY_ACTIVE);
    war.legions.push_back(legion.id);
    for (World* comrade : accountsIn(world.worlds, legion)) {
        // The asker learns the new state from the reply instead.
        if (comrade != &world) comrade->push(CorpsWarStateNotify{signUpState(*comrade)});
    }
    return {SIGNED_UP};
}

void cancel(const CorpsWarSignUpCancelReq&, World& world) {
    const Legion& legion = ownLegion(world);
    War& war = comingWar(world);
    std::erase(war.legions, legion.id);
    war.withdrawn.insert(legion.id);
    // Sends home the troops of the legion's other accounts too, since without the legion they have
    // no part in the war. There is no reply, so the push is also how the asker hears of it.
    for (World* comrade : accountsIn(world.worlds, legion)) {
        withdrawFromWar(*comrade);
        comrade->push(CorpsWarSignUpCancelRsp{});
    }
}

/// Every fourth comrade has other plans.
CorpsMemberSignUpInfoRsp listMembers(const CorpsMemberSignUpInfoReq&, World& world) {
    const Legion& legion = ownLegion(world);
    const War& war = warOf(world);
    CorpsMemberSignUpInfoRsp reply;
    for (const CorpsMember& member : rosterOf(world.worlds, legion)) {
        World* account = world.worlds.worldOf(member.roleId);
        // The list's length is the position of the next member, so neighbours at 3, 7, 11 and so
        // on stay away. An account comes when it has deployed.
        const bool comes = account ? !account->state<Deployed>().stacks.empty() : reply.memberList.size() % 4 != 3;
        const Member state = !comes || !war.takesPart(legion.id) ? ABSENT
                             : war.phase == Phase::Running       ? FIGHTING
                                                                 : READY;
        reply.memberList.push_back({member.roleId, member.name, member.power, state, member.lv});
    }
    return reply;
}

CorpsWarTechLearningRsp learn(const CorpsWarTechLearningReq& request, World& world) {
    const ZhanZhengKeJiCfg& next = found(row<ZhanZhengKeJiCfg>(request.id));
    // Starts a technology at level 0 when it is first asked for, so levels have to be learnt in
    // turn from 1. The reference writes straight into the shared War.
    Int32& level = warOf(world).technologies[ownLegion(world).id][next.id];
    require(next.lvl == level + 1);
    world.pay(GameDef::ITEM_GOLD, next.cost);
    // The gold is paid before the lot is drawn, and the level rises after a lucky one. `chenggong`
    // is measured against FULL_RATE: a value equal to it succeeds for certain, 0 fails for
    // certain.
    require(world.random(1, FULL_RATE) <= next.chenggong, UNLUCKY);
    level = next.lvl;
    return {request.id};
}

// Needs a war still to come, a legion that takes part and nothing deployed so far. The stacks are
// taken from the account and the generals go from FREE to MARCHING; withdrawFromWar reverses both.
CorpsWarSettingRsp deploy(const CorpsWarSettingReq& request, World& world) {
    War& war = comingWar(world);
    require(war.takesPart(ownLegion(world).id), Refusal::CONDITION_UNMET);
    Deployed& own = world.state<Deployed>();
    require(own.stacks.empty(), Refusal::ALREADY_ACTIVE);
    own.army = armyOf(world, request.unitList, request.generalList, request.shipIndex);
    own.stacks = request.unitList;
    own.generals = request.generalList;
    own.shipIndex = request.shipIndex;
    for (const WeaponUnit& stack : own.stacks) world.pay(stack.id, stack.amount);
    changeStatus(world, own.generals, FREE, MARCHING);
    return {own.stacks, own.generals, own.shipIndex};
}

CorpsWarSettingInfoRsp tellTroop(const CorpsWarSettingInfoReq&, World& world) {
    const Deployed& own = world.state<Deployed>();
    CorpsWarSettingInfoRsp reply{own.stacks, own.generals, own.shipIndex};
    for (const Fighter& fighter : warOf(world).fighters) {
        // During the battle the stacks of the fighter are shown in place of those once sent.
        if (warOf(world).phase == Phase::Running && fighter.player.roleId == world.roleId)
            reply.unitList = fighter.army.stacks;
    }
    return reply;
}

template <class Entry>
std::vector<Entry> pageOf(const std::vector<Entry>& all, std::size_t page, std::size_t length) {
    require(page >= 1);
    // Held to the end of the list: with 30 entries at 20 a page, page 2 runs from 20 to 30 and
    // page 3 is empty.
    const auto at = [&](std::size_t number) { return all.begin() + std::min(number * length, all.size()); };
    return {at(page - 1), at(page)};
}

corpsReportRsp listReports(const corpsReportReq& request, World& world) {
    const Int64 legion = world.role.junTuanId;
    // A copy, because the filter and the reversal must not touch the shared reports.
    std::vector<CorpsWarBattlePair> reports = rememberedWar(world).reports;
    std::erase_if(reports, [&](const CorpsWarBattlePair& each) {
        if (request.reportType == OWN) return each.atkId != world.roleId && each.defId != world.roleId;
        // For one's own legion battles alone count, so its placing is left out. With ALL nothing
        // is dropped, placings included.
        const bool ours = each.type == BATTLE && (each.atkCorpsId == legion || each.defCorpsId == legion);
        return request.reportType == OWN_LEGION && !ours;
    });
    // Reports are appended as they happen, so this puts the newest on page 1.
    std::ranges::reverse(reports);
    return {request.reportType, request.page, pageOf(reports, request.page, REPORTS_A_PAGE)};
}

CorpsRankNotify rankLegions(const CorpsWarRankReq&, World& world) {
    const War& war = rememberedWar(world);
    // Built from the fighters and not from the legions of today, so one that has ended since still
    // appears under its name.
    std::map<Int64, CorpsWarRank> legions;
    for (const Fighter& fighter : war.fighters) {
        CorpsWarRank& legion = legions[fighter.legionId];
        legion.corpsId = fighter.legionId;
        legion.corpsName = fighter.legionName;
        legion.power += fighter.player.power;
        ++legion.memberAmount;
    }
    CorpsRankNotify reply;
    for (auto& [id, legion] : legions) reply.rankList.push_back(std::move(legion));
    const auto placeOf = [&](const CorpsWarRank& legion) {
        const Int16* place = findIn(war.places, legion.corpsId);
        // 0 sorts before 1, so legions still fighting stand ahead of the beaten, by power. If A
        // has been placed 3rd while B and C fight on, those two get ranks 1 and 2 and A gets 3.
        return place ? *place : 0;
    };
    sortBy(reply.rankList, placeOf, descending(&CorpsWarRank::power));
    for (Int32 rank = 0; CorpsWarRank & legion : reply.rankList) legion.rank = ++rank;
    return reply;
}

void jumpTo(const String& name, World& world) {
    // Must keep the order of Phase, because the index found here is cast to it. An unknown name is
    // refused.
    constexpr std::string_view PHASES[] = {"signUp", "waiting", "running", "over"};
    const auto phase = std::ranges::find(PHASES, name);
    require(phase != std::end(PHASES));
    enter(world, Phase(phase - PHASES), now());
}

}  // namespace

void withdrawFromWar(World& world) {
    Deployed& own = world.state<Deployed>();
    // Gives back the full amounts paid at deploy. The fighter is a copy, so what the battle did to
    // him does not show here.
    for (const WeaponUnit& stack : own.stacks) world.give(stack.id, stack.amount);
    changeStatus(world, own.generals, MARCHING, FREE);
    // Emptying the stacks keeps a second call from giving them again. Whether the account watches
    // has nothing to do with its troops and is carried over.
    own = {.watches = own.watches};
}

void serveLegionWar(Worlds& worlds) {
    // It runs from the beginning of the sign-up to the last battle.
    addActivity(worlds, {.id = GameDef::ACTIVITY_TEAMWAR_ID, .begin = [](Activity& activity, World& world) {
                             activity.runs = warOf(world).phase != Phase::Over;
                         }});
    worlds.onLogin([](World& world) {
        // The timers need an account to hang on: the first to log in becomes the clock, and later
        // ones find it set. awaitNext goes on from the phase the war already has, without entering
        // it anew.
        if (warOf(world).clock) return;
        warOf(world).clock = &world;
        awaitNext(world);
    });
    worlds.answer<CorpsWarSignUpInfoReq>(tellSignUp);
    worlds.answer<CorpsWarSignUpReq>(signUp);
    worlds.answer<CorpsWarSignUpCancelReq>(cancel);
    worlds.answer<CorpsMemberSignUpInfoReq>(listMembers);
    worlds.answer<CorpsWarTechInfoReq>([](auto&, World& world) {
        CorpsWarTechInfoRsp reply;
        // A legion that has learnt nothing gets an empty entry here, and so an empty list.
        for (const auto& [id, level] : warOf(world).technologies[world.role.junTuanId])
            reply.techIdList.push_back(ZhanZhengKeJiCfg::keyOf(id, level));
        return reply;
    });
    worlds.answer<CorpsWarTechLearningReq>(learn);
    worlds.answer<CorpsWarSettingReq>(deploy);
    worlds.answer<CorpsWarSettingInfoReq>(tellTroop);
    worlds.answer<corpsReportReq>(listReports);
    worlds.answer<CorpsWarRankReq>(rankLegions);
    worlds.answer<CorpsWarMemberRankReq>([](const CorpsWarMemberRankReq& request, World& world) {
        return CorpsWarMemberRankRsp{pageOf(rankFighters(rememberedWar(world)), request.page, RANKS_A_PAGE),
                                     request.page};
    });
    worlds.answer<CorpsWarEnterReq>([](auto&, World& world) { world.state<Deployed>().watches = true; });
    worlds.answer<CorpsWarLeaveReq>([](auto&, World& world) { world.state<Deployed>().watches = false; });
    // To "signUp", "waiting", "running" or "over".
    worlds.onCue<String>("legionWar", jumpTo);
}

}  // namespace ovri
