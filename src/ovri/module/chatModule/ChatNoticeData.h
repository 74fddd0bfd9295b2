#pragma once

#include "engine/fields.h"
#include "ovri/data/Layer.h"

namespace ovri {

/// Where "ChatNoticeMod" shows its running line.
struct ChatNoticeData {
    LAYER layer = LAYER::MAIN_LAYER;
    double positionX = 0;
    double positionY = 0;
    FIELDS(layer, positionX, positionY)
};

}  // namespace ovri
