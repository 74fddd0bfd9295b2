#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The sign-up for the legion war: which legions and which members take part, and the player's line-up.
class TeamSignUpModule : public TabWindow {
private:
    enum Tab { SIGN_UP = 1, MEMBERS, DEPLOYMENT };

    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;
    void followState();

    int _lastTab = SIGN_UP;
    bool _hasDeployed = false;
};

}  // namespace ovri
