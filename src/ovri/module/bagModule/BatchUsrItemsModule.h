#pragma once

#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// Asks how many of a stack to use, and uses them. It is opened with the ItemData.
class BatchUsrItemsModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showCount();
    void use();

    ItemData _stack;
    Ref<Text> _amountLabel;
    Ref<AmountPicker> _picker;
};

}  // namespace ovri
