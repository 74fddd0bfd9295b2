#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class UIListView;

/// The window of the war centre: a banner for each of the recurring wars.
class WarCenterModule : public TabWindow {
private:
    void initUI() override;
    void registerAll() override;

    Ref<UIListView> _list;
};

}  // namespace ovri
