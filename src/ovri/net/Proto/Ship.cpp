/*
 * Groups the numbered carrier messages into one family value.
 */
#include "ovri/net/Proto/Ship.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

// ShipData is not listed: it has no message number and travels inside responses.
MessageFamily shipFamily() {
    return FAMILY_OF<ShipInfoReq, ShipInfoRsp, ShipUpgradeReq, ShipUpgradeRsp, ShipInfoNotify, ShipBuyReq, ShipBuyRsp,
                     ShipAddWeaponReq, ShipAddWeaponRsp>;
}

}  // namespace ovri
