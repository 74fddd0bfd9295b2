#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// What the tutorial gives the player. With it come his first units, which march in at the home base.
class GuideRewardModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void collect();
    void collected();

    int _attempts = 0;
};

}  // namespace ovri
