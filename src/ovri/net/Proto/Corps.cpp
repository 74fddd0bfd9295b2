/*
 * Builds the MessageFamily for running a legion: membership, posts, donations, store and news. The
 * list is made of types, so a message struct added to the header belongs to the family only once
 * it is named here too.
 */
#include "ovri/net/Proto/Corps.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily corpsFamily() {
    // Requests and replies do not pair up throughout. CorpsDonateAnnReq has no reply, so 11924 is
    // followed by 11926, and CorpsApplyNotify, CorpsKickoutNotify and CorpsAddItemsNotify have no
    // request.
    return FAMILY_OF<CorpsListReq, CorpsListRsp, CorpsDetailReq, CorpsDetailRsp, CorpsInfoReq, CorpsInfoRsp,
                     CorpsCreateReq, CorpsCreateRsp, CorpsApplyJoinReq, CorpsApplyJoinRsp, CorpsQuitReq, CorpsQuitRsp,
                     CorpsProcessApplyReq, CorpsProcessApplyRsp, CorpsKickoutReq, CorpsKickoutRsp, CorpsAppointReq,
                     CorpsAppointRsp, CorpsDemiseChiefReq, CorpsDemiseChiefRsp, CorpsApplyListReq, CorpsApplyListRsp,
                     CorpsMemberListReq, CorpsMemberListRsp, CorpsDonateAnnReq, CorpsSearchReq, CorpsSearchRsp,
                     CorpsSettingReq, CorpsSettingRsp, CorpsLvDonateReq, CorpsLvDonateRsp, CorpsSendEMailReq,
                     CorpsSendEMailRsp, CorpsLvDonateInfoReq, CorpsLvDonateInfoRsp, CorpsLvUpReq, CorpsLvUpRsp,
                     CorpsTechDonateReq, CorpsTechDonateRsp, CorpsTechInfoReq, CorpsTechInfoRsp, CorpsApplyNotify,
                     CorpsKickoutNotify, CorpsStoreInfoReq, CorpsStoreInfoRsp, CorpsBuyReq, CorpsBuyRsp,
                     CorpsInformationReq, CorpsInformationRsp, CorpsMinQingReq, CorpsMinQingRsp, CorpsAddItemsNotify>;
}

}  // namespace ovri
