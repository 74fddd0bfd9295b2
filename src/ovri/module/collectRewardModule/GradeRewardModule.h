#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

class ClaimButton;

/// The daily salary of the player's military rank.
class GradeRewardModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showState();

    Ref<ClaimButton> _claim;
};

}  // namespace ovri
