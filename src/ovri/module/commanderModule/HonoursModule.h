#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class HonoursCell;

/// The honours, of which the player may buy one a day for prestige.
class HonoursModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void showBought(Int64 count);

    std::vector<Ref<HonoursCell>> _cells;
};

}  // namespace ovri
