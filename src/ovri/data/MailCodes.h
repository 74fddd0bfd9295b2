#pragma once

#include "engine/types.h"

/// The numbers in the messages about mails and reports.
namespace ovri::MailCodes {

enum MailType : UInt16 { SENT = 1, RECEIVED };
constexpr UInt16 FROM_PLAYER = 1;  // a `sort`; any other is the system
constexpr UInt16 FROM_LEGION = 1;  // a `sourceType`

/// What a request to read or to delete means.
enum MailScope : UInt16 { ONE_MAIL = 1, ALL_RECEIVED, ALL_SENT };

bool isAmong(const auto& mail, UInt16 scope, Int64 mailId) {
    return (scope == ONE_MAIL && mail.id == mailId) || (scope == ALL_RECEIVED && mail.type == RECEIVED) ||
           (scope == ALL_SENT && mail.type == SENT);
}

enum ReportKind : Int16 { SCOUTING = 1, ATTACK, DEFENCE };
/// In a request to delete, these two ids mean many reports.
enum ReportScope : Int64 { ALL_REPORTS, ALL_COLLECTED };
constexpr int COLLECTION_LIMIT = 10;

bool isAmong(const auto& report, Int64 idOrScope) {
    return idOrScope == ALL_REPORTS || (idOrScope == ALL_COLLECTED ? report.collected == 1 : report.id == idOrScope);
}

}  // namespace ovri::MailCodes
