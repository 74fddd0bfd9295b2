#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// A legion as outsiders see it. Its load data is a CorpsDetail.
class TeamInfoModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
