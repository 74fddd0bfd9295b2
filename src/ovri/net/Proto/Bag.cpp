/*
 * Groups the bag messages, numbered 10700 to 10711, into one MessageFamily, including
 * BagChangeNotify, which has no request of its own.
 */
#include "ovri/net/Proto/Bag.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily bagFamily() {
    return FAMILY_OF<BagInfoReq, BagInfoRsp, BagUseItemReq, BagUseItemRsp, BagChangeNotify, BagAddEquipCapReq,
                     BagAddEquipCapRsp, BagUseSmallHornReq, BagUseSmallHornRsp, BagUseRedpacketReq, BagUseRedpacketRsp>;
}

}  // namespace ovri
