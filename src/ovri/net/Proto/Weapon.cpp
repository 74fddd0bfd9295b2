/*
 * Groups the messages for units, repairs, formations and base defence into one family.
 */
#include "ovri/net/Proto/Weapon.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily weaponFamily() {
    // Ids interleave with troopFamily's: DefWeaponNotify is 11017, between TaskTroopNotify (11016)
    // and AddTaskTroopReq (11020).
    return FAMILY_OF<WeaponInfoReq, WeaponInfoRsp, WeaponFormationReq, WeaponFormationRsp, WeaponDefInfoReq,
                     WeaponDefInfoRsp, WeaponInfoNotify, WeaponInjuredNotify, FixInjuredReq, FixInjuredRsp,
                     FormatWeaponReq, FormatWeaponRsp, SetDefWeaponReq, SetDefWeaponRsp, DefWeaponNotify,
                     SweepFixInjuredReq, SweepFixInjuredRsp, WeaponPowerListReq, WeaponPowerListRsp>;
}

}  // namespace ovri
