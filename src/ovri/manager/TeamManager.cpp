#include "ovri/manager/TeamManager.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void TeamManager::registerAll() {
    hearBrowsing();
    hearMembers();
    hearApplications();
    hearGrowth();
    hearLife();
    hearEmblems();
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& push) { onTimeTrigger(push.hours); });
    // Who is admitted while he plays has not asked for these at his login.
    addEvent(EventName::TEAM_CHANGE, [this] {
        if (!the<RoleManager>().isInGroup()) return;
        if (hasAppliedTo(the<RoleManager>().getGroupId())) onAdmitted();
        reqCorpsHelpInfo();
        reqCorpselfareInfoReq();
        reqCorpsTechInfoReq();
        reqCorpsCopyRewardListReq();
    });
    addEvent<CorpsInfoRsp>([this](CorpsInfoRsp& reply) {
        _state.legion = reply;
        _state.logos = {.held = reply.emblemList, .heldAt = now()};
        getTeamLogoInfo();
    });
}

void TeamManager::onTimeTrigger(int hour) {
    auto& role = the<RoleManager>();
    // Whoever wakes from a long sleep hears of several hours at once.
    if (role.isInGroup() && (hour == 0 || hour == 12 || hour == 18)) nextFrame("store", [this] { renewStore(); });
    if (hour != 0) return;
    if (role.isInGroup()) renewDonations();
    reqCorpselfareInfoReq();
    role.updateProperty(Attribute::MERIT_TODAY, 0);
}

void TeamManager::resetAllInfo() {
    forgetMembership();
    forgetLife();
}

MANAGER(TeamManager)

}  // namespace ovri
