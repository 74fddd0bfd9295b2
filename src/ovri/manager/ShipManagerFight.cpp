// Which carrier goes with an army, and what it adds to the march.

#include "ovri/data/carrierMarch.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// Has to be negative, because a fit carrier may have a power or a load bonus of 0.
constexpr double UNFIT = -1;

/// The lowest berth with the highest score; 0 if all are UNFIT.
int bestBerth(const std::vector<ShipData>& ships, const std::function<double(const ShipData&)>& scoreOf) {
    int berth = 0;
    double best = UNFIT;
    for (const ShipData& ship : ships) {
        // The strict comparison keeps the earlier berth on a tie, and lets a list of nothing but
        // UNFIT carriers end with 0.
        if (const double score = scoreOf(ship); score > best) {
            best = score;
            berth = ship.index;
        }
    }
    return berth;
}

}  // namespace

void ShipManager::setSelectedIndex(int index, ShipAttackType atkType) {
    _state.selected[atkType] = index;
}

int ShipManager::getSelectedIndex(ShipAttackType atkType) const {
    const auto chosen = _state.selected.find(atkType);
    return chosen == _state.selected.end() ? 0 : chosen->second;
}

int ShipManager::getFightShipIndex(ShipAttackType atkType) {
    int& chosen = _state.selected[atkType];
    // The pick is written through the reference and so remembered: a stronger carrier bought later
    // does not replace it. If none was fit, 0 stays and the next call searches again.
    if (chosen <= 0) chosen = getMaxPowerShipIndex(atkType == ShipAttackType::FreeOnly);
    return chosen;
}

int ShipManager::getFreeShip(int index) {
    const ShipData* ship = getShipDataByIndex(index);
    // Berth 0 or an empty berth falls through to the choice for marches, which may itself be busy
    // by now.
    return ship && ship->status != BUSY ? index : getFightShipIndex();
}

int ShipManager::getMaxPowerShipIndex(bool checkFree) const {
    return bestBerth(_state.ships, [&](const ShipData& ship) {
        return checkFree && ship.status == BUSY ? UNFIT : getShipPower(ship);
    });
}

int ShipManager::getMaxRateShipIndex() const {
    return bestBerth(_state.ships, [this](const ShipData& ship) { return getShipRate(ship); });
}

double ShipManager::getShipSudu() {
    const ShipData* ship = getShipDataByIndex(getFightShipIndex());
    // The bonus is a fraction, so 0.15 becomes 15 percent.
    return ship ? 100 * carrierSpeedBonus(ship->id, ship->level) : 0;
}

double ShipManager::getShipRate(const ShipData& ship) const {
    return carrierLoadBonus(ship.id, ship.level);
}

double ShipManager::getFightShipRate(ShipAttackType atkType) {
    const ShipData* ship = getShipDataByIndex(getFightShipIndex(atkType));
    return ship ? getShipRate(*ship) : 0;
}

std::vector<ShipData> ShipManager::fightCandidates(ShipAttackType atkType) const {
    std::vector<ShipData> candidates = _state.ships;
    sortBy(candidates, [&](const ShipData& ship) {
        // False sorts before true, so for FreeOnly a free carrier with power 500 precedes a busy
        // one with 900. For Any the first key is equal throughout and 900 leads.
        return std::pair(atkType == ShipAttackType::FreeOnly && ship.status == BUSY, -getShipPower(ship));
    });
    return candidates;
}

}  // namespace ovri
