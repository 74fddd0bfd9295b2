#include "ovri/manager/VipManager.h"

#include <cmath>

#include "ovri/data/Rate.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {
namespace {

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

Int64 getRealNeedTime(double seconds, Work work, Int64 extraRate) {
    const auto [ofRole, ofVip] = SPEED_BONUSES[static_cast<int>(work) - static_cast<int>(Work::Building)];
    const Int64 speed =
        extraRate + FULL_RATE + the<RoleManager>().record().*ofRole + the<VipManager>().privilege(ofVip);
    if (speed <= 0) return std::llround(std::ceil(seconds));
    // Multiplied first: 21 / 1.4 lies a hair above 15 and would be counted up to 16.
    return std::llround(std::ceil(seconds * FULL_RATE / static_cast<double>(speed)));
}

MANAGER(VipManager)

}  // namespace ovri
