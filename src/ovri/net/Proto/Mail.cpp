/*
 * Groups the mail, battle report and scout report messages, ids 11100 to 11148, into one
 * MessageFamily.
 */
#include "ovri/net/Proto/Mail.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily mailFamily() {
    // Only structs declared with MESSAGE belong here. Records declared with FIELDS, such as
    // MailBrief or ReportFightInfo, have no id and travel inside these messages.
    return FAMILY_OF<MailInfoReq, MailInfoRsp, SendMailReq, SendMailRsp, ReadMailReq, ReadMailRsp, DelMailReq,
                     DelMailRsp, GetMailRewardReq, GetMailRewardRsp, MailInfoNotify, MailDelNotify, ReportBriefReq,
                     ReportBriefRsp, ReportInfoReq, ReportFightInfoRsp, ReportScoutInfoRsp, ReportBriefNotify,
                     ReportReadAllReq, ReportReadAllRsp, ReportCollectReq, ReportCollectRsp, ReportDeleteReq,
                     ReportDeleteRsp, ScoutReq, ScoutRsp, MailRecentContactsReq, MailRecentContactsRsp,
                     ReportShareInfoReq, ReportShareFightInfoRsp, ReportShareScoutInfoRsp, GetAllAttachmentReq,
                     GetAllAttachmentRsp>;
}

}  // namespace ovri
