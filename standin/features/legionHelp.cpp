// Calls for help: those of the neighbours in the account's legion, and those of the accounts, which comrades answer.

#include <map>
#include <set>

#include "engine/format.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/findBy.h"
#include "standin/features/build.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/research.h"

namespace ovri {
namespace {

// Serves two kinds of calls for help. Those of neighbours are not stored but worked out anew from
// their place in the legion and from what the account has answered; those of accounts are kept in
// Calls and dropped once their work has ended. callForHelp() files a call, tells the accounts in
// the legion and starts a chain of timers by which neighbours come, while other accounts help on
// request. Both ways lead to help(), which counts the help, shortens the work and tells the caller
// and those who can still come.
constexpr UInt16 BUILDING = 1, RESEARCH = 2;
constexpr UInt16 MOST_HELPS = 6;
// A call that neighbours alone answer is helped after 5, 45, 85, 125, 165 and 205 seconds, if
// there are enough of them and the work runs so long.
constexpr double HELPER_COMES_AFTER = 5, NEXT_HELPER_AFTER = 40, NEXT_CALL_AFTER = 180;
constexpr UInt32 HELP_SAVES = 60;

struct Calls {
    std::vector<TeamHelpInfo> own;
    std::map<UInt32, std::set<Int64>> helpers;  // other accounts that have come, by work
    std::map<Int64, UInt32> answered;           // how often, by neighbour
    std::set<Int64> content;                    // neighbours who have just been helped
};

TeamHelpInfo callOf(const Neighbour& player, UInt16 type, UInt32 work, UInt32 level) {
    return {.playerId = player.roleId,
            .buildId = work,
            .buildLv = static_cast<UInt16>(level),
            .headId = static_cast<UInt32>(player.head),
            .playerName = player.name,
            .type = type,
            .maxCount = MOST_HELPS};
}

/// The level that a building or a research is about to reach; 0 if it is not at work.
UInt32 levelUnderWay(World& world, UInt16 type, UInt32 work) {
    if (type == BUILDING) {
        const BuildData* building = findBy(world.buildings, &BuildData::id, work);
        return building && building->leftTime > 0 ? building->lv + 1 : 0;
    }
    const ResearchListInfo* research = runningResearch(world);
    return research && research->id == work ? research->lv + 1 : 0;
}

/// The account's calls whose work still runs.
std::vector<TeamHelpInfo>& ownCalls(World& world) {
    auto& own = world.state<Calls>().own;
    // A building of level 4 being upgraded has a call for level 5. Once that is done
    // levelUnderWay() gives 0, or 6 if the next upgrade runs, and the call goes. Erasing moves the
    // elements, so pointers and references to calls from before must not be used afterwards.
    std::erase_if(
        own, [&](const TeamHelpInfo& call) { return levelUnderWay(world, call.type, call.buildId) != call.buildLv; });
    return own;
}

/// Every third neighbour in the legion calls until he is helped, and after a while for his next work.
std::vector<TeamHelpInfo> neighboursCalls(World& world) {
    std::vector<TeamHelpInfo> calls;
    Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return calls;
    for (UInt32 place = 1; place < legion->members.size(); place += 3) {
        const Neighbour* comrade = findBy(world.worlds.neighbours, &Neighbour::roleId, legion->members[place].roleId);
        if (!comrade || world.state<Calls>().content.contains(comrade->roleId)) continue;
        // Each answer moves him on to another work: the member at place 1 first calls for building
        // 102 and then for 103.
        const UInt32 work = place + world.state<Calls>().answered[comrade->roleId];
        calls.push_back(place % 2 == 1 ? callOf(*comrade, BUILDING, 101 + work % 5, comrade->level)
                                       : callOf(*comrade, RESEARCH, 63000001 + work % 16, comrade->level / 2));
        // The places are 1, 4, 7, 10 and so on, so the helps already there are 1 or 4, below
        // MOST_HELPS.
        calls.back().count = place % MOST_HELPS;
    }
    return calls;
}

void noteHelp(World& world, Int64 neighbour) {
    ++world.state<Calls>().answered[neighbour];
    world.state<Calls>().content.insert(neighbour);
    world.after(join("next call of ", neighbour), NEXT_CALL_AFTER, [&world, neighbour] {
        world.state<Calls>().content.erase(neighbour);
        // Worked out anew, because he may have left the legion meanwhile, or his place in it, and
        // with it his work, may have changed.
        const std::vector<TeamHelpInfo> calls = neighboursCalls(world);
        if (auto* call = findBy(calls, &TeamHelpInfo::playerId, neighbour)) world.push(CorpsAddHelpNotify{*call});
    });
}

/// Other accounts in the legion that can still help there.
std::vector<World*> accountsToAsk(World& caller, const TeamHelpInfo& call) {
    const Legion* legion = legionOf(caller.worlds, caller.roleId);
    // A full call has nobody left to ask. The result also decides who may see a call and who may
    // help with it.
    if (!legion || call.count >= call.maxCount) return {};
    std::vector<World*> accounts = accountsIn(caller.worlds, *legion);
    const auto& helpers = caller.state<Calls>().helpers[call.buildId];
    std::erase_if(accounts, [&](World* each) { return each == &caller || helpers.contains(each->roleId); });
    return accounts;
}

void tellOfCall(World& caller, const TeamHelpInfo& call) {
    caller.push(CorpsAddHelpNotify{call});
    for (World* world : accountsToAsk(caller, call)) world->push(CorpsAddHelpNotify{call});
}

void help(World& caller, TeamHelpInfo& call, const String& helper) {
    // Comes before the messages, so that they carry the new count and the sixth help is told to
    // the caller alone.
    ++call.count;
    const UInt32 time = call.type == BUILDING ? shortenUpgrade(caller, static_cast<UInt16>(call.buildId), HELP_SAVES)
                                              : shortenResearch(caller, HELP_SAVES);
    caller.push(CorpsHelpNotify{call.buildId, call.type, helper, time});
    tellOfCall(caller, call);
}

void helpAccounts(World& world, const CorpsHelpOtherReq& request) {
    for (World* caller : world.worlds.all()) {
        for (TeamHelpInfo& call : ownCalls(*caller)) {
            const bool isMeant =
                request.isOneKey == 1 || (request.playerId == call.playerId && request.buildId == call.buildId);
            if (!isMeant || std::ranges::count(accountsToAsk(*caller, call), &world) == 0) continue;
            // Noted first, so that help() does not announce the call again to the one who has just
            // answered it.
            caller->state<Calls>().helpers[call.buildId].insert(world.roleId);
            help(*caller, call, world.role.jueSeMing);
        }
    }
}

/// One neighbour in the legion after the other, each once.
void awaitHelp(World& world, UInt32 work, double seconds) {
    world.after(join("help", work), seconds, [&world, work] {
        // Looked up by its work when the time comes, since the call may have been dropped or
        // replaced.
        TeamHelpInfo* call = findBy(ownCalls(world), &TeamHelpInfo::buildId, work);
        const Legion* legion = legionOf(world.worlds, world.roleId);
        if (!call || !legion || call->count >= call->maxCount) return;
        std::vector<String> comrades;
        for (const LegionMember& member : legion->members) {
            const Neighbour* comrade = findBy(world.worlds.neighbours, &Neighbour::roleId, member.roleId);
            if (comrade) comrades.push_back(comrade->name);
        }
        // The helps of neighbours alone, which is the index of the next one: with 3 helps, one of
        // them by an account, comrades[2] comes.
        const std::size_t haveCome = call->count - world.state<Calls>().helpers[work].size();
        if (haveCome >= comrades.size()) return;
        help(world, *call, comrades[haveCome]);
        awaitHelp(world, work, NEXT_HELPER_AFTER);
    });
}

CorpsHelpRsp callForHelp(const CorpsHelpReq& request, World& world) {
    require(world.role.junTuanId != 0, Refusal::CONDITION_UNMET);
    const UInt16 type = request.type == BUILDING ? BUILDING : RESEARCH;
    const UInt32 work = request.buildId, level = levelUnderWay(world, type, work);
    require(level > 0);
    auto& own = ownCalls(world);
    if (type == BUILDING) {
        // An upgrade that was cancelled and begun again may call again.
        require(std::exchange(findBy(world.buildings, &BuildData::id, work)->isHelped, 1) == 0);
        // An upgrade begun again aims at the same level, so ownCalls() keeps its old call. That
        // has to go for the new one to be filed.
        std::erase_if(own, [&](const TeamHelpInfo& call) { return call.buildId == work; });
    }
    if (!findBy(own, &TeamHelpInfo::buildId, work)) {
        own.push_back(callOf(world.asOthersSeeIt(), type, work, level));
        // A new call starts at 0 helps, from which awaitHelp() subtracts the helpers, so those of
        // an earlier call must go. tellOfCall() leaves them out as well, so this comes before it.
        world.state<Calls>().helpers[work].clear();
        tellOfCall(world, own.back());
        awaitHelp(world, work, HELPER_COMES_AFTER);
    }
    return {.buildId = work, .type = request.type};
}

}  // namespace

void serveLegionHelp(Worlds& worlds) {
    worlds.answer<CorpsHelpReq>(callForHelp);
    worlds.answer<CorpsHelpInfoReq>([](auto&, World& world) {
        CorpsHelpInfoRsp reply{neighboursCalls(world)};
        std::ranges::copy(ownCalls(world), std::back_inserter(reply.helpList));
        for (World* caller : world.worlds.all()) {
            for (const TeamHelpInfo& call : ownCalls(*caller)) {
                // The account's own calls do not turn up here again, as accountsToAsk() leaves out
                // the caller.
                if (std::ranges::count(accountsToAsk(*caller, call), &world) > 0) reply.helpList.push_back(call);
            }
        }
        return reply;
    });
    worlds.answer<CorpsHelpOtherReq>([](const CorpsHelpOtherReq& request, World& world) {
        // The list is a copy, so noteHelp() may change the state from which it was made.
        for (const TeamHelpInfo& call : neighboursCalls(world)) {
            if (request.isOneKey == 1 || request.playerId == call.playerId) noteHelp(world, call.playerId);
        }
        helpAccounts(world, request);
    });
}

}  // namespace ovri
