#pragma once

#include "engine/types.h"

namespace ovri {

/// Thrown by the answer to a request: the client gets this error code in place of a reply.
struct Refusal {
    /// What many features refuse with. A feature names its own codes in its own file.
    enum : UInt32 {
        NO_SUCH_ROW = 10001,
        BAD_REQUEST = 10002,
        VIP_TOO_LOW = 10004,
        ALREADY_CLAIMED = 10005,
        TOP_LEVEL = 10006,
        NOT_EARNED = 10008,
        USED_UP_TODAY = 10010,
        ALREADY_ACTIVE = 10012,
        LOCKED = 10013,
        CONDITION_UNMET = 10014,
        ROLE_LEVEL_TOO_LOW = 10101,
        CONTROL_CENTRE_TOO_LOW = 10102,
        NO_SUCH_PLAYER = 10106,
        ITEMS_SHORT = 10117,
        UNITS_SHORT = 10118,
        INSTITUTE_TOO_LOW = 10119,
        PRESTIGE_TOO_LOW = 10121,
        QUEUE_FULL = 10122,
        BUILDING_TOO_LOW = 10123,
    };

    UInt32 code = BAD_REQUEST;
};

inline void require(bool condition, UInt32 elseRefuse = Refusal::BAD_REQUEST) {
    if (!condition) throw Refusal{elseRefuse};
}

/// What a look-up has found: `auto& good = found(row<ShopCfg>(id))`.
template <class T>
T& found(T* pointer, UInt32 elseRefuse = Refusal::NO_SUCH_ROW) {
    require(pointer != nullptr, elseRefuse);
    return *pointer;
}

}  // namespace ovri
