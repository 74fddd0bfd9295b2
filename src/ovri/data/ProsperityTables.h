#pragma once

#include "engine/tables.h"

namespace ovri {

/// The price of a point of lost prosperity, up to a share of the maximum. The lowest band is that of ruins.
struct FanRongDuHuifuCfg {
    Int32 id = 0;             // the share, per 10000
    Int32 huifusudu = 0;      // how fast it comes back by itself; the server applies it
    double jinbixiaohao = 0;  // in gold
    double jingkuang = 0;     // in crystal ore
    TABLE("FanRongDuHuifuCfg", id, huifusudu, jinbixiaohao, jingkuang)
};

/// Either of the two prices pays for it.
struct RecoveryCost {
    Int64 ore = 0;
    Int64 gold = 0;
    bool inRuins = false;
    Int64 target = 0;  // the prosperity afterwards

    bool operator==(const RecoveryCost&) const = default;
};

/// The level in effect: the one that this much prosperity reaches, but none above the activated.
int prosperityLevel(Int64 prosperity, int activated);

/// The way out of ruins, or else the way up to the maximum.
RecoveryCost recoveryCost(Int64 prosperity, Int64 most);

}  // namespace ovri
