/*
 * Shows a legion to a player from the CorpsDetail passed as load data, and offers to apply for it.
 * Everything is drawn once in doLoad, with no request for more data. Any reply to an application
 * closes the popup, whatever that reply says.
 */
#include "ovri/module/teamModule/TeamInfoModule.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

String requirementsOf(const CorpsDetail& legion) {
    // A limit of 0 counts as no limit. A level limit of 10 with no power limit gives the level
    // text alone, both limits are joined by two spaces, and with neither the fixed word below is
    // returned.
    const String level = legion.lvLimit > 0 ? getLang("common_role_level", legion.lvLimit) : "";
    const String power = legion.powerLimit > 0 ? getLang("team_1077", shortNumber(legion.powerLimit)) : "";
    if (level.empty() && power.empty()) return "无";
    return join(level, level.empty() || power.empty() ? "" : "  ", power);
}

std::vector<String> factsOf(const CorpsDetail& legion) {
    // The values carry no names, so their order alone tells putFacts what each one is. The head
    // count stays blank when the legion's level has no configuration.
    return {verbatim(legion.corpsName),
            verbatim(legion.chiefName),
            join(legion.rank),
            the<TeamManager>().getTeamCfg(legion.corpsLv) ? headCount(legion.memberNum, legion.corpsLv) : "",
            shortNumber(legion.power),
            getLang(legion.joinType == TeamManager::JOIN_AT_ONCE ? "team_1011" : "team_1012"),
            requirementsOf(legion)};
}

}  // namespace

void TeamInfoModule::registerAll() {
    addEvent<CorpsApplyJoinRsp>([this] { close(); });
}

void TeamInfoModule::doLoad(const LoadData& data) {
    const auto* legion = data.as<CorpsDetail>();
    // Load data of another type gives null here, and the popup closes before anything is built.
    if (!legion) return close();

    Column& column = popup({.title = getLang("team_1074")}).column();
    const auto card = put<ButtonRow>(put<Section>(column, {.width = column.width()}));
    put<LegionEmblem>(card, {.emblem = {legion->emblemId, legion->frameId, legion->honorRank}, .scale = 1.2});
    putFacts(*put<Column>(card, {.gap = 2}), "team_1018", factsOf(*legion), 340);

    const auto declaration = put<Section>(column, {.title = getLang("team_1017"), .width = column.width()});
    put<Text>(
        declaration,
        {.text = legion->annouceOuter, .size = 20, .wrap = true, .width = declaration->innerWidth(), .height = 84});

    // A player who already has a group name gets no join key. The key copies the id, so a later
    // tap does not need the load data.
    if (!the<RoleManager>().getGroupName().empty()) return;
    put<UIPushButton>(column, goldKey("join", getLang("team_1054"),
                                      [id = legion->corpsId] { the<TeamManager>().reqCorpsApplyJoinReq(id); }));
}

SCREEN(TeamInfoModule)

}  // namespace ovri
