#pragma once

// The tutorial.

#include "ovri/net/Message.h"

namespace ovri {

/// Claims the reward of the tutorial.
struct GuideRewardReq {
    MESSAGE(12022)
};

struct GuideRewardRsp {
    Int16 result = 0;  // not read
    MESSAGE(12023, result)
};

/// The player has left the starting village. No reply.
struct GuideOutVillageReq {
    UInt16 type = 0;  // always 1
    MESSAGE(12024, type)
};

/// Saves the progress of the tutorial. No reply.
struct SaveGuideStepReq {
    Int32 guideId = 0;      // -1 when the tutorial is over; never 0
    UInt16 guideIndex = 0;  // the step, from 1; 0 between two guides
    Int64 operateId = 0;    // the step's operation
    MESSAGE(12030, guideId, guideIndex, operateId)
};

}  // namespace ovri
