#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// Sells items for arena score, on three tabs. It is opened with a TabData, or with nothing.
class ArenaExchangeModule : public TabWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
