#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// What the places in the ranking of the legions win in the legion war.
class TeamRewardModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
