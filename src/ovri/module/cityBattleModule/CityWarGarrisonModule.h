#pragma once

#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/module/cityBattleModule/view/CityWarGarrisonCell.h"
#include "ovri/module/common/Popup.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The troops that the legion's members have sent to one of its cities, in the order in which they defend it. It is
/// opened with a CityData.
class CityWarGarrisonModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showGarrisons();

    CityData _place;
    Ref<ListOf<CityWarGarrisonCell, FriendGarrison>> _list;
};

}  // namespace ovri
