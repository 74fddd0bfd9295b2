#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// The daily salary of the player's military rank.
class GradeRewardModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
