#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

/// Offers what may be built on an empty lot. Without a lot it stays closed.
class SelectBuildModule : public BaseWindow {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
