#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// One part or one stack of fragments, and all that can be done with it. It is opened with its ItemData.
class EquipDetailModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;

    void putPartKeys(Popup& box);
    void putFragmentKeys(Column& column);
    /// A click that also closes the box.
    ButtonListener closing(Callback action);

    ItemData _stack;
};

}  // namespace ovri
