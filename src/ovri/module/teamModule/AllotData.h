#pragma once

#include "engine/fields.h"

namespace ovri {

/// Opens the allotment of one kind of spoils and, with a member, the question how many he shall get. How many are left
/// changes under both, so they look it up.
struct AllotData {
    Int32 itemId = 0;
    Int64 roleId = 0;
    FIELDS(itemId, roleId)
};

}  // namespace ovri
