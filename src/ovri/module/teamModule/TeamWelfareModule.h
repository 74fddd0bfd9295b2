#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What a legion gives its members: a share of what others gather, the welfare house's daily gifts, and spoils of war.
class TeamWelfareModule : public TabWindow {
private:
    enum Tab { ACTIVITY = 1, HOUSE, SPOILS };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;
    void updateTab1();
};

}  // namespace ovri
