/*
 * Shows a call for help: who asks, for what work, and how many have helped so far. The row keeps
 * the caller's id and the buildId from the last show(), and its key sends these two to the
 * manager.
 */
#include "ovri/module/teamModule/TeamHelpCell.h"

#include "ovri/data/BuildTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"

namespace ovri {
namespace {

bool isOwn(const TeamHelpInfo& call) {
    return call.playerId == the<RoleManager>().getRoleId();
}

/// The call names only the slot. What a comrade has built on a free lot, nobody is told.
String buildingOf(const TeamHelpInfo& call) {
    // For his own call the player's building data is at hand and gives the name of what really
    // stands there.
    if (isOwn(call)) return the<BuildManager>().nameOf(call.buildId);
    const auto* slot = row<JianZhuCfg>(call.buildId);
    if (!slot) return "";
    // An empty change means that the slot's own name fits what stands on it; otherwise a general
    // word must do.
    return slot->change.empty() ? slot->name : getLang("team_resourceBuilding");
}

String workOf(const TeamHelpInfo& call) {
    if (call.type == TeamManager::HELP_BUILDING) return getLang("team_1172", buildingOf(call), call.buildLv);
    // For every type but HELP_BUILDING, buildId is looked up as a skill. An unknown one leaves the
    // name blank and still shows the level.
    const auto* skill = row<SkillCfg>(call.buildId);
    return getLang("team_1173", skill ? skill->name : "", call.buildLv);
}

}  // namespace

TeamHelpCell::TeamHelpCell()
    : ListRow({.icon = "image/common/install_headBg.png", .button = blueKey("aid", getLang("cityBattle_1033"), [this] {
                                                              the<TeamManager>().reqCorpsHelpOther(_playerId, _buildId);
                                                          })}) {}

void TeamHelpCell::show(const TeamHelpInfo& call) {
    _playerId = call.playerId;
    _buildId = call.buildId;
    _avatar->show({.head = call.headId});
    setTitle(verbatim(call.playerName));
    setDetail(workOf(call));
    _progress->show(call.count, call.maxCount);
    // Drops the fraction, so that 33.3 percent becomes 33.
    _progress->setPercent(std::floor(_progress->getPercent()));
    // Set at every show(), because a row may pass from the player's own call, which he cannot aid,
    // to a comrade's.
    button().setVisible(!isOwn(call));
}

}  // namespace ovri
