/*
 * Carries out a configured link by the `func` of its row: it asks to join a legion, opens a
 * module, or sends out a request for the way to an object or a position. Orders come through
 * GOTO_LINK or by a direct call to gotoLink, and both take the same path. An unknown id or another
 * `func` does nothing.
 */
#include "ovri/manager/LinkManager.h"

#include "engine/format.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

// "42#Name" gives the id 42; the name is not used. Text that does not split into exactly two
// fields, or whose first is no number, is dropped without a word to the player.
void joinLegion(std::string_view idAndName) {
    const auto fields = split(idAndName, "#");
    const auto id = fields.size() == 2 ? parseInteger(fields[0]) : std::nullopt;
    if (!id) return;
    const auto& role = the<RoleManager>();
    if (!role.isInGroup()) return the<TeamManager>().reqCorpsDetailReq(*id);
    showWord(role.getGroupId() == *id ? "您已经加入该军团" : "您已经加入了其他军团");
}

}  // namespace

void LinkManager::registerAll() {
    addEvent(GOTO_LINK, [this](const LinkOrder& order) { gotoLink(order.id, order.data); });
}

void LinkManager::gotoLink(Int64 id, const String& params) {
    const LinkCfg* link = getLinkCfg(id);
    if (!link) return;
    if (link->func == "ReqJoinTeam") return joinLegion(params);

    const LinkParams own = link->params.value_or(LinkParams{});
    if (link->func == "OpenModule") return open(own.module, LoadData::fromJson(params.empty() ? own.data : params));

    const LoadData given = LoadData::fromJson(params);
    const LinkParams* written = given.as<LinkParams>();
    // The caller's parameters replace those of the row as a whole; the two are not mixed field by
    // field.
    const LinkParams& goal = written ? *written : own;
    if (link->func == "FindNpc") {
        dispatchEvent(FIND_WAY, {.worldId = goal.sceneId, .toObjId = goal.npcId, .selectData = goal.npcId});
    } else if (link->func == "FindPos") {
        dispatchEvent(FIND_WAY, {.worldId = goal.sceneId, .worldPt = goal.tarPos, .selectData = goal.selectData});
    }
}

MANAGER(LinkManager)

}  // namespace ovri
