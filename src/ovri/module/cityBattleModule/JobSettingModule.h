#pragma once

#include "ovri/module/cityBattleModule/view/JobListCell.h"
#include "ovri/module/common/Popup.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The legion's chief gives the offices of its cities to members, and takes them back.
class JobSettingModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showOffices();
    void chooseMember(UInt32 officeId);

    Ref<ListOf<JobListCell, CityWarOffice>> _offices;
    Ref<Popup> _members;
};

}  // namespace ovri
