#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// What each level of the welfare house gives.
class TeamWelfareLookModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
