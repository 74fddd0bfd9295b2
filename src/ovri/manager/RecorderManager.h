#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Records and plays the voice messages of the chat.
class RecorderManager : public BaseManager {};

}  // namespace ovri
