#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// Sends a gift code. The gifts or a refusal come by themselves.
class ExchangeModule : public PopupModule {
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
