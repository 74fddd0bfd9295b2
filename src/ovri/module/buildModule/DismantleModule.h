#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Has the player type a word before a building is torn down. Its load data is the slot.
class DismantleModule : public PopupModule {
    void doLoad(const LoadData& data) override;
    void confirm(UInt16 slot, std::string_view typed);
};

}  // namespace ovri
