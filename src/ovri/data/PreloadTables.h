#pragma once

#include "engine/tables.h"

namespace ovri {

/// Something to load before it is needed.
struct ResPreLoadCfg {
    enum class Type { Sheets = 1, Armature = 2, Image = 3, ImageAfterEntering = 4 };

    String path;  // of sheets, the stem of PATH_0, PATH_1 ...; of an armature, without its ending
    Type type = Type::Image;
    TABLE("ResPreLoadCfg", path, type)
};

}  // namespace ovri
