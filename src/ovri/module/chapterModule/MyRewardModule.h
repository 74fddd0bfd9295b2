#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// What the places in the ranking of the players win in the legion war.
class MyRewardModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
