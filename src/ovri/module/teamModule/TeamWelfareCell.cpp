/*
 * Shows a way of earning activity with today's count and its limit, and leads the player to where
 * it is done. ROADS joins the id of a way to its icon, its target and its counter in the welfare
 * reply; show fills the cell from that entry and onGoToClick follows it.
 */
#include "ovri/module/teamModule/TeamWelfareCell.h"

#include "ovri/data/WelfareTables.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

struct Road {
    Int32 way;
    const char* icon;
    void (*follow)();
    // Points to the counter of this way, so show needs no switch: for STORE it reads act4.
    UInt16 CorpsWelfareInfoRsp::*today;
};

constexpr Road ROADS[] = {
    {HuoYueDuHuoDeCfg::DONATION, "icon/skills/63000002.png", [] { open("TeamDonateMod"); }, &CorpsWelfareInfoRsp::act1},
    {HuoYueDuHuoDeCfg::COPY, "icon/team/teamMenuIcon_2.png", [] { the<TeamManager>().openCopies(); },
     &CorpsWelfareInfoRsp::act2},
    {HuoYueDuHuoDeCfg::GARRISON, "icon/skills/62000002.png", showOwnBase, &CorpsWelfareInfoRsp::act3},
    {HuoYueDuHuoDeCfg::STORE, "icon/team/teamMenuIcon_6.png", [] { open("TeamStoreMod"); }, &CorpsWelfareInfoRsp::act4},
};

}  // namespace

void showOwnBase() {
    close("TeamWelfareMod");
    close("TeamMod");
    // The position is held as one number and has to become a tile for changeScene.
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(the<WorldManager>().getSelfPos()));
}

TeamWelfareCell::TeamWelfareCell()
    : ListRow({.button = blueKey("goto", getLang("bag_btn_goto"), [this] { onGoToClick(); })}) {}

void TeamWelfareCell::show(Int32 id) {
    const auto* way = row<HuoYueDuHuoDeCfg>(id);
    const Road* road = findBy(ROADS, &Road::way, id);
    const auto& welfare = the<TeamManager>().getWelfareData();
    // A way needs both a config row and an entry in ROADS. If one is missing, or the welfare data
    // has not come yet, the cell stays as it was.
    if (!way || !road || !welfare) return;
    _way = id;
    setIcon(road->icon);
    setTitle(way->name);
    setDetail(getLang("team_TodayMaxLabel", (*welfare).*road->today, way->juntuanshangxian));
}

void TeamWelfareCell::onGoToClick() const {
    if (const Road* road = findBy(ROADS, &Road::way, _way)) road->follow();
}

}  // namespace ovri
