#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/teamModule/BuildingHeader.h"
#include "ovri/module/teamModule/DonationRow.h"

namespace ovri {

/// Donations to the legion's construction, which pays for its level. What a visit has earned is announced at its end.
class TeamDonateModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void refresh();

    Ref<BuildingHeader> _header;
    Ref<DonationTable> _donations;
};

}  // namespace ovri
