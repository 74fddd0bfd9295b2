#pragma once

#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/World.h"

namespace ovri {

// Each of these gives an id and, unless there is one, the present time; keeps the record, and tells the client of it.

/// A received mail. With `sort` 1 it is a player's, and `sender` and `oppositeId` say whose; else the system's.
void sendMail(World& to, MailInfo mail);
/// One from headquarters, with goods to take out of it.
void sendPrize(World& to, const String& title, const String& content, const IdAmounts& goods);
/// What headquarters write to a new player, and his first supplies.
void sendWelcome(World& to);
/// `reportType` says whether the account attacked (0) or defended.
void fileReport(World& world, ReportFightInfo report);
/// Returns the report as it was filed. It counts as read: the answer to the scouting shows it.
ReportScoutInfo fileReport(World& world, ReportScoutInfo report);

/// Adds up what the reports since then tell of attacks on the account.
void countAttacks(World& world, UInt32 since, OfflineStatDataRsp& into);

// Each keeps a report that a neighbour shares, and returns the id under which all can ask for it.
Int64 publishReport(Worlds& worlds, ReportFightInfo report);
Int64 publishReport(Worlds& worlds, ReportScoutInfo report);

}  // namespace ovri
