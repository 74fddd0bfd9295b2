/*
 * Shows the legion hall's header above the table of donations and redraws both after any of the
 * replies it listens to. TeamManager adds up the contribution earned; doUnLoad() announces the sum
 * and clears it.
 */
#include "ovri/module/teamModule/TeamDonateModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/layout/Vista.h"

namespace ovri {
namespace {

// A sum of 3 passes in silence, a sum of 4 is announced.
constexpr Int64 WORTH_ANNOUNCING = 4;  // in contribution

}  // namespace

void TeamDonateModule::registerAll() {
    addEvents<CorpsLvDonateInfoRsp, CorpsLvDonateRsp, CorpsLvUpRsp, CorpsInfoRsp>(*this, [this] { refresh(); });
}

void TeamDonateModule::initUI() {
    setTitle(getLang("team_1117"));
    _header = put<BuildingHeader>(body().top(BuildingHeader::HEIGHT),
                                  {.building = TeamManager::LEGION_HALL, .labels = "team_1112"});
    _donations = put<DonationTable>(
        body(), {.x = display::cx(), .fromTop = 0, .width = Section::WIDTH, .height = body().height()});
    Vista::putUnder(body(), _donations->height(), "legion");
}

void TeamDonateModule::doLoad(const LoadData& /*data*/) {
    auto& team = the<TeamManager>();
    // The legion's record is requested only if none is held, the state of the donations at every
    // opening.
    if (!team.getMyTeamInfo()) team.reqCorpsInfoReq();
    team.reqCorpsLvDonateInfoReq();
}

void TeamDonateModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    auto& team = the<TeamManager>();
    // The sum must be read before the reset below. A player who is no longer in a legion announces
    // nothing.
    if (the<RoleManager>().isInGroup() && team.getLvDonateGX() >= WORTH_ANNOUNCING)
        team.reqCorpsDonateAnnReq(team.getLvDonateGX());
    // Runs even when nothing was announced; otherwise 3 from this visit and 1 from the next would
    // add up to an announcement.
    team.resetLvDonateGX();
}

void TeamDonateModule::refresh() {
    _header->refresh();
    _donations->refresh();
}

SCREEN(TeamDonateModule)

}  // namespace ovri
