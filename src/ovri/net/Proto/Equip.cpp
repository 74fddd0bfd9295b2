/*
 * Ties the opcode of each weapon part message to the functions that create, destroy, encode and
 * decode its struct.
 */
#include "ovri/net/Proto/Equip.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily equipFamily() {
    return FAMILY_OF<EquipStrengthReq, EquipStrengthRsp, EquipDiyReq, EquipDiyRsp, EquipAdvanceReq, EquipAdvanceRsp,
                     EquipComposeReq, EquipComposeRsp, EquipDecomposeReq, EquipDecomposeRsp, EquipWearReq,
                     EquipWearRsp>;
}

}  // namespace ovri
