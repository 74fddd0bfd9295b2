#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/gainModule/GainBuffCell.h"

namespace ovri {

/// The player's buffs, with what is left of each.
class GainModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    Ref<ListOf<GainBuffCell, Int32>> _list;
};

}  // namespace ovri
