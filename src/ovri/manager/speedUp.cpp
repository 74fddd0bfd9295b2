/*
 * Decides how an upgrade can be finished early and carries that out. speedUpOffer() weighs the
 * time left against the free seconds, and speedUp() takes the offer afresh at each call, so the
 * price is that of the moment.
 */
#include "ovri/manager/speedUp.h"

#include <cmath>

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri {

using Kind = SpeedUpOffer::Kind;

int freeFinishSeconds(Int64 slot) {
    auto* next = the<BuildManager>().nextLevelOf(slot);
    return (next ? next->free_time : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_17);
}

SpeedUpOffer speedUpOffer(Int64 slot) {
    const double paidSeconds = the<BuildManager>().secondsLeft(slot) - freeFinishSeconds(slot);
    // Exactly zero is not free yet: the offer is then help, or gold with a price of 0, for which
    // speedUp() brings up no alert.
    if (paidSeconds < 0) return {Kind::Free};
    auto* record = the<BuildManager>().getBuildDataById(slot);
    if (record && record->isHelped == 0 && the<RoleManager>().isInGroup()) return {Kind::Help};
    // With 400 seconds left and 300 free, 100 remain, which round up to 2 minutes to pay.
    return {Kind::Gold, std::llround(std::ceil(paidSeconds / 60)) * commonSettings().Jianzhu_jinBi};
}

void speedUp(Int64 slot, const String& alertType) {
    if (the<BuildManager>().secondsLeft(slot) <= 0) return;
    const auto finish = [id = static_cast<UInt16>(slot)] { the<BuildManager>().reqSpeedUpUpgrade(id); };
    const auto [kind, gold] = speedUpOffer(slot);
    // During a guide course the upgrade is finished at once, whatever the offer says.
    if (kind == Kind::Free || the<GuideManager>().isInCourse()) return finish();
    if (kind == Kind::Help) {
        the<TeamManager>().reqCorpsHelp(static_cast<UInt32>(slot), TeamManager::HELP_BUILDING);
        return showKey("team_1179");
    }
    if (gold > 0) showAlert({.type = alertType, .text = getLang("build_buy_time", gold), .today = true}, finish);
}

}  // namespace ovri
