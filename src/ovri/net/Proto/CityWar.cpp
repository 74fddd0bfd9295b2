/*
 * Builds the MessageFamily for the city war and its offices, from scouting and reports to taxes,
 * appointments and rankings.
 */
#include "ovri/net/Proto/CityWar.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily cityWarFamily() {
    // CityReportNotify is the one type here without a request. CityScoutTroop and the other FIELDS
    // records stay out, having no number of their own.
    return FAMILY_OF<CityScoutReq, CityScoutRsp, CityReportReq, CityReportRsp, CityReportNotify, CityStateListReq,
                     CityStateListRsp, CityOwnBonusRep, CityOwnBonusRsp, CityTaxReq, CityTaxRsp, CityAllOfficeListReq,
                     CityAllOfficeListRsp, CityTeamOfficeListReq, CityTeamOfficeListRsp, CitySetOffcieReq,
                     CitySetOffcieRsp, CityMeritListReq, CityMeritListRsp, CityNationMailReq, CityNationMailRsp,
                     CityNationMailNumReq, CityNationMailNumRsp, CityLastMeritListReq, CityLastMeritListRsp>;
}

}  // namespace ovri
