/*
 * Compiles the codecs for the messages between game server and database, saves and loads alike,
 * into one constant table and returns a view of it.
 */
#include "ovri/net/Proto/Database.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily databaseFamily() {
    // The span points into a constexpr array with static storage, so it stays valid after the
    // return. A struct added to the header has no entry in this table until it is listed here.
    return FAMILY_OF<GameSrvStopNotify, LoadCorpsBaseReq, LoadCorpsBaseRsp, LoadPirateDataReq, LoadPirateDataRsp,
                     LoadPublicBaseReq, LoadPublicBaseRsp, LoadRankBaseReq, LoadRankBaseRsp, LoadAllAccountReq,
                     LoadAllAccountRsp, SaveCorpsBaseReq, SaveAllCorpsBaseReq, SavePirateDataReq, SaveAllPirateDataReq,
                     SavePublicBaseReq, SaveAllPublicBaseReq, SaveRankBaseReq, SaveAllRankBaseReq, SavePlayerReq,
                     SaveAllPlayerReq, SaveOfflineMailReq, SaveOfflineReportScoutReq, SaveOfflineReportFightReq,
                     SavePlayerOnlineReq, SavePlayerOfflineReq, LoadActivityBaseReq, LoadActivityBaseRsp,
                     SaveActivityBaseReq, SavePlayerBaseReq, GameBeginStopNotify, GameEndStopNotify,
                     SaveMapBrushDataReq, LoadMapBrushDataReq, LoadMapBrushDataRsp, SaveCityWarDataReq,
                     LoadCityWarDataReq, LoadCityWarDataRsp, LoadMailReportDataReq, LoadMailReportDataRsp>;
}

}  // namespace ovri
