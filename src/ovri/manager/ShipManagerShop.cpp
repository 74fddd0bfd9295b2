// What the carrier shop offers, and what of it the player can buy.

#include "ovri/data/GameDef.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/util/sortBy.h"

namespace ovri {

std::vector<HMshangchengCfg> ShipManager::getShipShopCfgByType(int shopType) const {
    std::vector<HMshangchengCfg> offers;
    for (const HMshangchengCfg& offer : rows<HMshangchengCfg>()) {
        if (shopType == ALL_SHOP_TYPES || offer.type == shopType) offers.push_back(offer);
    }
    sortBy(offers, &HMshangchengCfg::zhihui_lv);
    return offers;
}

bool ShipManager::changesBlueprints(const BagChangeNotify& push) {
    return std::ranges::any_of(push.baseBagList, [](const ItemData& stack) {
        // Both ends are included, so every id between the first and the last blueprint counts as
        // one.
        return stack.itemId >= GameDef::ITEM_SHIP_1 && stack.itemId <= GameDef::ITEM_SHIP_4;
    });
}

void ShipManager::setCanBuyInfos() {
    // Reads the mark and clears it in one step, so repeated calls cost nothing until a listener
    // sets it again.
    if (!std::exchange(_state.canBuyIsStale, false)) return;
    const auto isOwned = [](const IdAmount& cost) { return the<BagManager>().getBaseItemAmount(cost[0]) >= cost[1]; };
    _state.canBuy.clear();
    for (const HMshangchengCfg& offer : rows<HMshangchengCfg>()) {
        // Each cost must be covered by itself, with its id first and its amount second. An offer
        // without costs needs only the level.
        if (the<RoleManager>().getLevel() >= offer.zhihui_lv && std::ranges::all_of(offer.cost_item, isOwned))
            _state.canBuy.insert(offer.id);
    }
}

// Reads the set as it was last worked out, so call setCanBuyInfos() first; otherwise a new level
// or new blueprints are not yet counted.
bool ShipManager::isBetterShip(Int64 shipId, int quality) const {
    auto* type = getShipCfgById(shipId);
    return type && type->color > quality && _state.canBuy.contains(shipId);
}

int ShipManager::getBetterCountByType(int shopType, int quality) const {
    // Offers whose id has no carrier row are not counted, whatever the quality asked for.
    const auto isBetter = [&](const HMshangchengCfg& offer) { return isBetterShip(offer.id, quality); };
    return static_cast<int>(std::ranges::count_if(getShipShopCfgByType(shopType), isBetter));
}

}  // namespace ovri
