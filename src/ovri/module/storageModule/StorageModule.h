#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The window of a storehouse. Its figures are the player's totals, whichever storehouse it is named after.
class StorageModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void showTitle();

    Int64 _slot = 0;
};

}  // namespace ovri
