#pragma once

#include "ovri/module/common/ShareMenu.h"

namespace ovri {

/// Asks where a report of the city war shall be shown. It has nothing to send so far.
class CityWarShare : public ShareMenu {
public:
    explicit CityWarShare(const Options& options) : ShareMenu(options) {}
};

}  // namespace ovri
