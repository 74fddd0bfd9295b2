#pragma once

#include "ovri/module/shipModule/ShipBuyData.h"

namespace ovri {

/// What the buy button does: it checks the price, asks the player, and orders the carrier.
void offerPurchase(const ShipOffer& offer);

}  // namespace ovri
