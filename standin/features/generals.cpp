/*
 * Keeps the generals of an account: lists them, recruits new ones and posts them to buildings. A
 * general's status holds the id of the building he serves in, or 0 when he is free. The handlers,
 * like those for training, work on the GeneralRoster in the account's state.
 */
#include "standin/features/generals.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/chapter.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

GeneralInfoRsp roster(World& world) {
    return {world.state<GeneralRoster>().generals};
}

GeneralRecruitRsp recruit(const GeneralRecruitReq& request, World& world) {
    const JunguanCfg& person = found(row<JunguanCfg>(request.id));
    auto& generals = world.state<GeneralRoster>().generals;
    require(!findBy(generals, &GeneralInfo::id, request.id), Refusal::ALREADY_ACTIVE);
    // The std::cmp functions compare by value even if one side is signed and the other is not.
    require(std::cmp_greater_equal(world.levelOf(GameDef::BUILDING_CONMMANDER), person.jianzhu_lvl),
            Refusal::BUILDING_TOO_LOW);
    require(std::cmp_greater_equal(world.role.junXian, person.junxian_lvl), Refusal::CONDITION_UNMET);
    // A zhanyi_id of 0 asks for no finished battle.
    require(person.zhanyi_id == 0 || hasFinished(world, person.zhanyi_id), Refusal::LOCKED);
    world.pay(person.xiaohao);
    generals.push_back({.id = request.id, .lv = 1, .qual = 1});
    return {request.id};
}

/// A building has room for one: who serves there makes way.
void relieve(World& world, UInt32 buildId) {
    if (auto* before = findBy(world.state<GeneralRoster>().generals, &GeneralInfo::status, buildId)) {
        before->status = 0;
        world.push(GeneralStatusNotify{.status = 0, .id = before->id});
    }
}

// An apType of 0 takes the post, any other gives it up. Who already serves somewhere must first be
// released, as a status other than 0 is refused.
GeneralAppointRsp appoint(const GeneralAppointReq& request, World& world) {
    GeneralInfo& general = generalOf(world, request.id);
    require(found(row<JunguanCfg>(general.id)).isCivil());
    const bool takesPost = request.apType == 0;
    if (takesPost) {
        require(world.levelOf(request.buildId) > 0, Refusal::BUILDING_TOO_LOW);
        require(general.status == 0, Refusal::ALREADY_ACTIVE);
        // Comes after the checks, so a refused request leaves the present holder in place, and
        // before the new status is set, or the search could find the newcomer himself.
        relieve(world, request.buildId);
    }
    general.status = takesPost ? request.buildId : 0;
    return {.id = general.id, .buildId = request.buildId, .apType = request.apType};
}

}  // namespace

// New accounts start with no generals, veterans with three. A skill pair is slot and level, so the
// first has slot 1 at level 2 and slot 4 at level 1.
GeneralRoster::GeneralRoster(World& world) {
    if (!world.isVeteran) return;
    generals = {{.id = 1, .lv = 6, .qual = 2, .skill = {{1, 2}, {4, 1}}},
                {.id = 2, .lv = 3, .qual = 1},
                {.id = 6, .lv = 1, .qual = 1}};
}

// The reference points into the roster's vector. It must not be kept across a recruitment or the
// "generals" cue, which can move or replace the elements.
GeneralInfo& generalOf(World& world, Int64 id) {
    return found(findBy(world.state<GeneralRoster>().generals, &GeneralInfo::id, id));
}

void serveGenerals(Worlds& worlds) {
    worlds.answer<GeneralInfoReq>([](const GeneralInfoReq&, World& world) { return roster(world); });
    worlds.answer<GeneralRecruitReq>(recruit);
    worlds.answer<GeneralAppointReq>(appoint);
    // Replaces the whole roster, then pushes it so that the client shows the new one without
    // asking.
    worlds.onCue<std::vector<GeneralInfo>>("generals", [](const std::vector<GeneralInfo>& generals, World& world) {
        world.state<GeneralRoster>().generals = generals;
        world.push(roster(world));
    });
}

}  // namespace ovri
