#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

class UIListView;

/// Lists the troops that friends have sent to the player's base.
class GarrisonModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void showGarrisons();

    Ref<UIListView> _list;
};

}  // namespace ovri
