/*
 * Groups the twelve prisoner messages, numbered from 12400 to 12413, into one family; the records
 * nested inside them need no entry.
 */
#include "ovri/net/Proto/Prison.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily prisonFamily() {
    return FAMILY_OF<PrisonerInfoReq, PrisonerInfoRsp, PrisonerCapitulateReq, PrisonerCapitulateRsp, PrisonerKillReq,
                     PrisonerKillRsp, PrisonerReleaseReq, PrisonerReleaseRsp, PrisonerNotify, PrisonerSpeedReq,
                     PrisonerSpeedRsp, PrisonerInfoNotify>;
}

}  // namespace ovri
