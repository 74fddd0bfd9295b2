#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The battlefield of the legion war: reports, the player's troop, the war technologies and the rankings. The server
/// sends the battles to those who have it open.
class TeamBattleModule : public TabWindow {
private:
    enum Tab { REPORTS = 1, TROOP, TECHNOLOGIES, RANKS };

    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload how) override;
    void onSelectedTabFun(int index) override;
};

}  // namespace ovri
