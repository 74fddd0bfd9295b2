#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "widgets/UIListView.h"

namespace ovri {

/// Lists what the server finds around the place where the player looks on the map.
class WildNearModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    Ref<UIListView> _list;
};

}  // namespace ovri
