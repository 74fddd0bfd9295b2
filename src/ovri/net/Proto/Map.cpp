/*
 * Groups the world map messages, ids 10900 to 10931, into one MessageFamily.
 */
#include "ovri/net/Proto/Map.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily mapFamily() {
    // Requests and notifications stand side by side; PiratePanelCloseReq has no partner because
    // nothing answers it.
    return FAMILY_OF<MapViewPlayerReq, MapViewPlayerRsp, MapPlayerDetailReq, MapPlayerDetailRsp, MapViewPlayerNotify,
                     XingJunNotify, MapSearchReq, MapSearchRsp, MapViewMineNotify, MapPirateWarSituationReq,
                     MapPirateWarSituationRsp, MapPirateInfoNotify, MapCityInfoNotify, PiratePanelCloseReq,
                     BaseRelocateReq, BaseRelocateRsp>;
}

}  // namespace ovri
