#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class UIPushButton;

/// The gift for a player's first recharge. Its one key leads to the recharge window, and afterwards claims the gift.
class FirstChargeModule : public UIModule {
public:
    FirstChargeModule();

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void putGifts(Node& box);
    void showStep();
    void onClick();

    Ref<UIPushButton> _button;
    std::optional<int> _status;  // of the one step, once the details have come
};

}  // namespace ovri
