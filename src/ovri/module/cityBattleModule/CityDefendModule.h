#pragma once

#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/module/cityBattleModule/view/DefendCell.h"
#include "ovri/module/common/Popup.h"
#include "widgets/Bar.h"
#include "widgets/ListOf.h"

namespace ovri {

/// What scouts find at a city in the war: how far it is occupied, what it is good for, and who defends it. It is opened
/// with a CityData.
class CityDefendModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void showFindings(const CityScoutRsp& found);

    CityData _place;
    Ref<Text> _time, _effect;
    Ref<Bar> _occupation;
    Ref<ListOf<DefendCell, CityScoutTroop>> _troops;
};

}  // namespace ovri
