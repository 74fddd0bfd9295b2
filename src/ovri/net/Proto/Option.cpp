/*
 * Groups the option, avatar, signature and gift code messages into one MessageFamily.
 */
#include "ovri/net/Proto/Option.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily optionFamily() {
    // The ids are 12010 to 12019, 12065 and 12070 to 12073, the last five lying between those of
    // miscFamily().
    return FAMILY_OF<SystemOptionInfoReq, SystemOptionInfoRsp, SystemOptionReq, SystemOptionRsp, SystemOptionHeadReq,
                     SystemOptionHeadRsp, SystemOptionSignReq, SystemOptionSignRsp, SystemOptionPendantReq,
                     SystemOptionPendantRsp, PackageCodeReq, SystemHeadBuyReq, SystemHeadBuyRsp, SystemBuyHeadInfoReq,
                     SystemBuyHeadInfoRsp>;
}

}  // namespace ovri
