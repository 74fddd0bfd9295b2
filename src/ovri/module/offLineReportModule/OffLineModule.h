#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Tells after a login what was produced and who attacked while the player was away, on a page each.
class OffLineModule : public PopupModule {
    void doLoad(const LoadData& data) override;
    void showProduction();
    void showMilitary();
};

}  // namespace ovri
