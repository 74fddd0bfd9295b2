/*
 * Turns the role's VIP level into privileges by looking up that level's table row, and offers gold
 * for sale. It stores nothing itself, so a change of level takes effect at the next call. The work
 * times at the end join the VIP privilege with the role's own rate for the same kind of work.
 */
#include "ovri/manager/VipManager.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/core/request.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {
namespace {

constexpr Int64 TRIAL_BUFF = 2307;

struct SpeedBonus {
    Int32 PlayerData::*ofRole;
    Int32 VIPdengjiCfg::*ofVip;
};

/// In the order of Work.
constexpr SpeedBonus SPEED_BONUSES[] = {
    {&PlayerData::jianZaoRate, &VIPdengjiCfg::Gongneng_4},
    {&PlayerData::shengChanRate, &VIPdengjiCfg::Gongneng_13},
    {&PlayerData::gaiZhuangRate, &VIPdengjiCfg::Gongneng_14},
};

}  // namespace

Int32 VipManager::privilege(Int32 VIPdengjiCfg::*column) const {
    auto* level = getVipCfg(the<RoleManager>().getVipLevel());
    return level ? level->*column : 0;
}

bool VipManager::isMyVipMax() const {
    return the<RoleManager>().getVipLevel() == getMaxLv();
}

int VipManager::nextLevel() const {
    return std::min(the<RoleManager>().getVipLevel() + 1, getMaxLv());
}

Int64 VipManager::expOf(int level) const {
    auto* reached = getVipCfg(level);
    return reached ? reached->value : 0;
}

// A trial that ends exactly now already counts as over.
std::optional<double> VipManager::trialEnd() const {
    auto* trial = the<CommanderManager>().getSkillBuffInfo(TRIAL_BUFF);
    return trial && trial->time > serverTime() ? std::optional<double>(trial->time) : std::nullopt;
}

void VipManager::recharge(const ChongZhiCfg& offer) {
    const Int64 gold = offer.award + offer.gift;
    auto& channel = the<SDKManager>();
    if (channel.isAccessSDK()) return channel.doPay({.amount = static_cast<double>(offer.cost), .chargeMount = gold});
    // The request names the award and the total: an award of 60 with a gift of 6 sends 60 and 66.
    request(CheatReq{join("chongZhi ", offer.award, " ", gold)});
}

Int64 getRealNeedTime(double seconds, Work work, Int64 extraRate) {
    // Work counts from 1 and the table from 0, so Refit, 3, reads entry 2. A new kind of work
    // needs its entry at the matching place.
    const auto [ofRole, ofVip] = SPEED_BONUSES[static_cast<int>(work) - static_cast<int>(Work::Building)];
    // The bonuses add up before they divide: 2000 from the role and 3000 from VIP make one and a
    // half times the speed, and 90 seconds become 60.
    const Int64 speed =
        extraRate + FULL_RATE + the<RoleManager>().record().*ofRole + the<VipManager>().privilege(ofVip);
    // Penalties that eat up the whole speed would divide by zero or give a negative time, so the
    // plain time stands.
    if (speed <= 0) return std::llround(std::ceil(seconds));
    // Multiplied first: 21 / 1.4 lies a hair above 15 and would be counted up to 16.
    return std::llround(std::ceil(seconds * FULL_RATE / static_cast<double>(speed)));
}

MANAGER(VipManager)

}  // namespace ovri
