#pragma once

#include "ovri/data/IdAmount.h"

namespace ovri {

/// Donations to the legion's level and to its technologies are counted apart.
enum class DonationTo { Level, Technology };

/// Gold, iron, copper, oil, silicon and gems, in the server's numbering.
inline constexpr Int64 GOLD_DONATION = 1, DONATION_KINDS = 6;

/// The next donation of a kind today. Once all of them are made it is the last one, and `isLeft` is off.
struct Donation {
    UInt32 key = 0;
    IdAmount cost{};
    Int32 gain = 0;  // construction points, or experience for the technology
    Int32 contribution = 0;
    bool isLeft = false;
};

Donation nextDonation(DonationTo to, Int64 kind);

}  // namespace ovri
