#pragma once

#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// Asks how many of a good to buy, and buys them. It is opened with a BatchBuyData.
class BatchBuyItemsModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showCount();
    void onClickBtnUpgrade() const;
    Int64 total() const { return _price * _picker->count(); }

    Int64 _id = 0;
    Int64 _price = 0;
    Ref<Text> _amountLabel;
    Ref<AmountPicker> _picker;
    Ref<Price> _buyAllLabel, _ownLabel;
};

}  // namespace ovri
