#pragma once

#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/module/common/Popup.h"

namespace ovri {

class Column;
enum class CityAction;

/// What the player can do about a city or one of its strongholds. It is opened with a CityData, and shows how things
/// stood then.
class CityOperationModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;

    void putView(Column& column, const ChengShiCfg& city);
    void putOrders(Column& column);
    bool isGarrisoned() const;
    void fight();
    void scout();
    /// Garrisons the own city, or tells why nothing can be done here. False if the action is none of these.
    bool settle(const char* whyNotNow);

    CityData _place;
    std::optional<CityAction> _action;  // what the keys show and do, also when the city changes hands meanwhile
};

}  // namespace ovri
