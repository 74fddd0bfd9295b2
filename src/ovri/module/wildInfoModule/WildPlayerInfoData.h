#pragma once

#include "ovri/module/wildInfoModule/MapPlaceData.h"

namespace ovri {

/// What "WildPlayerInfoMod" is opened with.
struct WildPlayerInfoData {
    /// What the tables say of the object's tile.
    struct Site {
        Int32 zuobiao = 0;
        bool isFake = false;    // the tutorial has put the object there
        Int64 zhangjie_id = 0;  // the chapter and the stage whose victory takes such a one
        Int64 zhanyi_id = 0;
        FIELDS(zuobiao, isFake, zhangjie_id, zhanyi_id)
    };

    MapObjectInfo buildData;
    Site posInfo;
    std::optional<Int32> pos;
    FIELDS(buildData, posInfo, pos)

    MapPlace place() const {
        return {buildData.base ? static_cast<Int32>(buildData.base->pos) : pos.value_or(posInfo.zuobiao), buildData};
    }
};

}  // namespace ovri
