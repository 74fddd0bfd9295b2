#pragma once

#include "engine/tables.h"

namespace ovri {

/// Something that a text can offer the player to do.
struct LinkCfg {
    Int64 id = 0;
    String func;  // the kind of link
    String name;  // chat markup: a sentence, then the words to tap as "<l>words#38</l>"
    String desc;
    TABLE("common/linkconfig", id, func, name, desc)
};

}  // namespace ovri
