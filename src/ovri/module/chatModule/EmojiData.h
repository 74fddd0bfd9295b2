#pragma once

#include "ovri/module/LoadData.h"

namespace ovri {

/// Opens "EmojiMod".
struct EmojiData {
    LoadData::Place pos;  // the lower left corner of its panel
    FIELDS(pos)
};

}  // namespace ovri
