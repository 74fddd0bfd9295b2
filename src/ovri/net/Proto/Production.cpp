/*
 * Groups the production, refit and activation messages into one family.
 */
#include "ovri/net/Proto/Production.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily productionFamily() {
    // ProduceReq and ReformReq have no Rsp beside them, because their new entries come as
    // ProduceNotify and ReformNotify.
    return FAMILY_OF<ProducerInfoReq, ProducerInfoRsp, ProduceReq, DeproduceReq, DeproduceRsp, ProduceSpeedUpReq,
                     ProduceSpeedUpRsp, ProduceNotify, ReformInfoReq, ReformInfoRsp, ReformReq, ReformNotify,
                     DereformReq, DereformRsp, ReformSpeedUpReq, ReformSpeedUpRsp, ProducerActiveInfoReq,
                     ProducerActiveInfoRsp, ProducerActiveReq, ProducerActiveRsp>;
}

}  // namespace ovri
