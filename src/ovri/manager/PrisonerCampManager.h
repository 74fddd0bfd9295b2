#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The captured units, and those that are being won over.
class PrisonerCampManager : public BaseManager {
public:
    void reqPrisonerInfoReq();
};

}  // namespace ovri
