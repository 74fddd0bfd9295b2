#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/LegionDialog.h"

namespace ovri {

/// The window of a legion's member: his legion, its members, and all legions.
class TeamModule : public TabWindow {
private:
    enum Tab { OWN_LEGION = 1, MEMBERS, ALL_LEGIONS };

    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;

    void askToQuit();

    DialogSlot _dialog{"TeamMod"};
};

}  // namespace ovri
