#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Tells the player why the server has refused a request: mostly by a tip, for a shortage by the window that mends it.
/// Also that it hasn't answered one.
class ErrorTipsManager : public BaseManager {
private:
    void registerAll() override;
};

}  // namespace ovri
