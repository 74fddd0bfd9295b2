#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Shows the player his first carrier.
class NewShipModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
