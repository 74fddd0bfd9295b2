#include "ovri/module/teamModule/TeamHelpCell.h"

#include "ovri/data/BuildTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"

namespace ovri {
namespace {

template <class Row>
String nameIn(Int64 id) {
    auto* named = row<Row>(id);
    return named ? named->name : "";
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
    setDetail(call.type == TeamManager::HELP_BUILDING
                  ? getLang("team_1172", nameIn<JianZhuCfg>(call.buildId), call.buildLv)
                  : getLang("team_1173", nameIn<SkillCfg>(call.buildId), call.buildLv));
    _progress->show(call.count, call.maxCount);
    _progress->setPercent(std::floor(_progress->getPercent()));
    button().setVisible(call.playerId != the<RoleManager>().getRoleId());
}

}  // namespace ovri
