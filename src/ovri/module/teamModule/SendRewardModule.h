#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/teamModule/AllotData.h"

namespace ovri {

class AmountPicker;

/// Asks how many of some spoils a member shall get. It is opened with an AllotData.
class SendRewardModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
    void onSureBtnClick();

    AllotData _reward;
    Ref<AmountPicker> _picker;
};

}  // namespace ovri
