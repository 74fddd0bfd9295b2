// Calls for help: those of the neighbours in the account's legion, and its own, which comrades answer.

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

constexpr UInt16 BUILDING = 1, RESEARCH = 2;
constexpr UInt16 MOST_HELPS = 6;
constexpr double HELPER_COMES_AFTER = 5, NEXT_HELPER_AFTER = 40, NEXT_CALL_AFTER = 180;
constexpr UInt32 HELP_SAVES = 60;

struct Calls {
    std::vector<TeamHelpInfo> own;
    std::map<Int64, UInt32> answered;  // how often, by neighbour
    std::set<Int64> content;           // neighbours who have just been helped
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
        const UInt32 work = place + world.state<Calls>().answered[comrade->roleId];
        calls.push_back(place % 2 == 1 ? callOf(*comrade, BUILDING, 101 + work % 5, comrade->level)
                                       : callOf(*comrade, RESEARCH, 63000001 + work % 16, comrade->level / 2));
        calls.back().count = place % MOST_HELPS;
    }
    return calls;
}

void noteHelp(World& world, Int64 neighbour) {
    ++world.state<Calls>().answered[neighbour];
    world.state<Calls>().content.insert(neighbour);
    world.after(join("next call of ", neighbour), NEXT_CALL_AFTER, [&world, neighbour] {
        world.state<Calls>().content.erase(neighbour);
        const std::vector<TeamHelpInfo> calls = neighboursCalls(world);
        if (auto* call = findBy(calls, &TeamHelpInfo::playerId, neighbour)) world.push(CorpsAddHelpNotify{*call});
    });
}

/// One comrade after the other, each once.
void awaitHelp(World& world, UInt32 work, double seconds) {
    world.after(join("help", work), seconds, [&world, work] {
        TeamHelpInfo* call = findBy(ownCalls(world), &TeamHelpInfo::buildId, work);
        const Legion* legion = legionOf(world.worlds, world.roleId);
        if (!call || !legion || call->count >= call->maxCount) return;
        std::vector<String> comrades;
        for (const LegionMember& member : legion->members) {
            const Neighbour* comrade = findBy(world.worlds.neighbours, &Neighbour::roleId, member.roleId);
            if (comrade) comrades.push_back(comrade->name);
        }
        if (call->count >= comrades.size()) return;
        const String& helper = comrades[call->count++];
        const UInt32 time = call->type == BUILDING ? shortenUpgrade(world, static_cast<UInt16>(work), HELP_SAVES)
                                                   : shortenResearch(world, HELP_SAVES);
        world.push(CorpsHelpNotify{work, call->type, helper, time});
        world.push(CorpsAddHelpNotify{*call});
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
        std::erase_if(own, [&](const TeamHelpInfo& call) { return call.buildId == work; });
    }
    if (!findBy(own, &TeamHelpInfo::buildId, work)) {
        own.push_back(callOf(world.asOthersSeeIt(), type, work, level));
        world.push(CorpsAddHelpNotify{own.back()});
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
        return reply;
    });
    worlds.answer<CorpsHelpOtherReq>([](const CorpsHelpOtherReq& request, World& world) {
        for (const TeamHelpInfo& call : neighboursCalls(world)) {
            if (request.isOneKey == 1 || request.playerId == call.playerId) noteHelp(world, call.playerId);
        }
    });
}

}  // namespace ovri
