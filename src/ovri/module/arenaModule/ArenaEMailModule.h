#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Footer.h"

namespace ovri {

/// Lists the player's arena reports and those of the top of the ladder, as the arena's window has fetched them.
class ArenaEMailModule : public TabWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int) override { showCounts(); }
    void showCounts();

    Ref<Text> _totalLabel, _unreadLabel;
    Ref<Footer> _footer;
};

}  // namespace ovri
