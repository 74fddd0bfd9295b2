/*
 * Works out what a carrier gives from its type, level and equipment. The constructor picks the
 * pieces that count, and the equipment methods read only those; bonuses() then adds them to the
 * carrier's own values. The type is held by reference and must outlive the carrier.
 */
#include "ovri/data/Carrier.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"

namespace ovri {

Carrier::Carrier(const HangMuCfg& type, int level, std::span<const UInt32> equipment) : _type(type), _level(level) {
    for (const UInt32 itemId : equipment) {
        auto* piece = row<HangMuSkillCfg>(itemId);
        if (!piece) continue;
        auto& best = _bestOfKind[piece->leixing2];
        // A new kind starts as null and takes the first piece; later only a strictly higher pinzhi
        // replaces it, so a tie keeps the earlier one.
        if (!best || piece->pinzhi > best->pinzhi) best = piece;
    }
}

double Carrier::own(std::string_view key) const {
    return column(&_type, key) * _type.rate(key, _level);
}

double Carrier::fleet(std::string_view key) const {
    return column(&_type, join("jiandui", key)) * _type.rate(join("jd", key), _level);
}

double Carrier::equipped(Effect effect) const {
    Int64 given = 0;
    for (const auto& [kind, piece] : _bestOfKind) {
        for (const auto [raised, value] : piece->shuxing) {
            // Assigns rather than adds, which relies on no two kinds raising the same effect.
            if (Effect(raised) == effect) given = value;
        }
    }
    return static_cast<double>(given);
}

double Carrier::fleetFactor() const {
    Int32 largest = 0;
    for (const auto& [kind, piece] : _bestOfKind) {
        if (auto* factor = row<HMpingfenCfg>(piece->id)) largest = std::max(largest, factor->value);
    }
    // Without a matching row the factor is 1, which changes nothing when multiplied.
    return largest > 0 ? static_cast<double>(largest) / FULL_RATE : 1;
}

Bonuses Carrier::bonuses() const {
    Bonuses sums;
    const auto add = [&](std::string_view key, double value) {
        // Values of zero or less get no entry, which bonusOf reads as 0. Points stay unscaled,
        // while rates become percent.
        if (value > 0) sums[String(key)] = countsInPoints(key) ? value : rateToPercent(value);
    };
    add("gongji", own("gongji") + equipped(Effect::Attack));
    add("hp", own("hp") + equipped(Effect::HitPoints));
    add("sudu", own("sudu"));
    for (const Effect effect :
         {Effect::Hit, Effect::Dodge, Effect::Crit, Effect::CritResistance, Effect::Pierce, Effect::Protection}) {
        add(attributeKeyOf(static_cast<Int64>(effect)), equipped(effect));
    }
    return sums;
}

}  // namespace ovri
