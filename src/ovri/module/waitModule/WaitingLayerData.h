#pragma once

#include "engine/fields.h"

namespace ovri {

/// The data of OPEN_WAITING_LAYER.
struct WaitingLayer {
    bool showReconn = false;  // with the caption that says so
    FIELDS(showReconn)
};

}  // namespace ovri
