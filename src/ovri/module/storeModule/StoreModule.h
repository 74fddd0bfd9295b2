#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The shop: four tabs of goods. It is opened with a TabData, or with nothing.
class StoreModule : public TabWindow {
public:
    StoreModule();

private:
    void registerAll() override;
    void initUI() override;
};

}  // namespace ovri
