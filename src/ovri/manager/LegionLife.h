#pragma once

// What TeamManager knows of a legion beside its members.

#include <map>
#include <optional>

#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/PagedList.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct LegionGrowth {
    int techLevel = 0;  // of the hall
    KeyedStore<IdLvValue, &IdLvValue::id> technologies;
    KeyedStore<KeyUInt16, &KeyUInt16::key> levelDonations, techDonations;  // today's: kind and count
    Int64 unannounced = 0;                                                 // contribution earned by level donations
    std::optional<CorpsWelfareInfoRsp> welfare;
    bool hasFuli = false;
};

struct LegionStore {
    KeyedStore<KeyInt32, &KeyInt32::key> boughtByAll, boughtByMe;  // goods and purchases
    std::vector<Int32> rareGoods;
    Int64 contribution = 0;
};

struct LegionNews {
    static constexpr std::size_t PAGE = 20, MOST = 100;

    PagedList<CorpsInformation> intelligence{PAGE, MOST};
    PagedList<KeyString> civil{PAGE, MOST}, honour{PAGE, MOST};
};

/// How the legion stands to an icon or a frame of its emblem.
struct LegionLogo {
    enum State { IN_USE = 1, OWNED, FOR_SALE, EXPIRED, LOCKED };

    Int32 id = 0;
    State state = LOCKED;
    std::optional<TimeLeft> left;  // of one that is held for a time

    State stateNow() const { return left && left->over() ? EXPIRED : state; }
};

struct LegionLogos {
    std::vector<KeyInt32> held;  // id and the seconds that were left at `heldAt`
    double heldAt = 0;
    std::vector<LegionLogo> icons, frames;
};

}  // namespace ovri
