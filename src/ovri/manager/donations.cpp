/*
 * Finds the donation to show for a kind, from the level's table or the technology's. Both go
 * through after(), which is told today's count and which member holds the gain.
 */
#include "ovri/manager/donations.h"

#include "ovri/manager/TeamManager.h"

namespace ovri {
namespace {

template <class Cfg>
Donation after(Int64 kind, const KeyUInt16* today, Int32 Cfg::*gain) {
    // No record for today means that none has been made.
    const Int64 made = today ? today->value : 0;
    const Cfg* next = row<Cfg>(donationKey(kind, made + 1));
    // With three made and no row for a fourth, the third is shown and isLeft is off.
    const Cfg* shown = next ? next : row<Cfg>(donationKey(kind, made));
    if (!shown) return {};
    return {.key = static_cast<UInt32>(shown->id),
            .cost = shown->xiaohao,
            .gain = shown->*gain,
            .contribution = shown->gongxian,
            .isLeft = next != nullptr};
}

}  // namespace

Donation nextDonation(DonationTo to, Int64 kind) {
    const auto& team = the<TeamManager>();
    return to == DonationTo::Level ? after(kind, team.getLevelDonateInfo(kind), &JuanXianCfg::jianshedu)
                                   : after(kind, team.getTechDonateInfo(kind), &KeJiJuanXianCfg::keji_exp);
}

}  // namespace ovri
