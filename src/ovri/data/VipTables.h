#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// The privileges of a VIP level; row 0 is a player without. Rates are in 1/10000.
struct VIPdengjiCfg {
    Int32 id = 0;
    Int64 value = 0;        // the VIP experience that reaches it
    Int32 Gongneng_1 = 0;   // waiting places added to the queues of production, refit, manufacturing and research
    Int32 Gongneng_2 = 0;   // energy purchases a day
    Int32 Gongneng_3 = 0;   // building queues that may be bought
    Int32 Gongneng_4 = 0;   // building speed
    Int32 Gongneng_5 = 0;   // arena challenges that may be bought a day
    Int32 Gongneng_6 = 0;   // resets of the parts campaign
    Int32 Gongneng_7 = 0;   // resets of the officer and carrier campaigns
    Int32 Gongneng_9 = 0;   // carrier berths added
    Int32 Gongneng_10 = 0;  // march speed
    Int32 Gongneng_11 = 0;  // 1: stages may be swept
    Int32 Gongneng_12 = 0;  // added to the chance of strengthening a part, as a share of that chance
    Int32 Gongneng_13 = 0;  // production speed
    Int32 Gongneng_14 = 0;  // refit speed
    Int32 Gongneng_15 = 0;  // research speed
    Int32 Gongneng_16 = 0;
    Int32 Gongneng_17 = 0;  // seconds added to the time in which an upgrade is finished for free
    String dec;             // all this in rich text
    TABLE("VIPdengjiCfg", id, value, Gongneng_1, Gongneng_2, Gongneng_3, Gongneng_4, Gongneng_5, Gongneng_6, Gongneng_7,
          Gongneng_9, Gongneng_10, Gongneng_11, Gongneng_12, Gongneng_13, Gongneng_14, Gongneng_15, Gongneng_16,
          Gongneng_17, dec)
};

/// An offer of the recharge window, which shows them in the order of the table.
struct ChongZhiCfg {
    enum class Badge : UInt8 { None, HotSale, CostEffective };

    Int32 id = 0;
    Int32 cost = 0;   // in yuan
    Int64 award = 0;  // the gold bought
    Int64 gift = 0;   // the gold given on top
    Badge type = Badge::None;
    TABLE("ChongZhiCfg", id, cost, award, gift, type)
};

/// The gift for the first recharge, in row 1.
struct Act_12001Cfg {
    Int32 id = 0;
    Int32 returngold = 0;  // in percent of the gold bought
    IdAmounts propreward;
    TABLE("Act_12001Cfg", id, returngold, propreward)
};

}  // namespace ovri
