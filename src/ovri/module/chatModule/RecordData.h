#pragma once

#include "ovri/module/LoadData.h"

namespace ovri {

/// Opens "RecordMod". It is closed with the place where the finger lifted; without one, nothing is sent.
struct RecordData {
    UInt16 channel = 0;
    Int64 id = 0;  // the partner of a private talk
    String name;
    LoadData::Place pos;  // where the finger came down
    FIELDS(channel, id, name, pos)
};

}  // namespace ovri
