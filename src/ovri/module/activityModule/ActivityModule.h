#pragma once

#include "ovri/module/activityModule/ActivityMenuCell.h"
#include "ovri/module/common/BaseWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

class ActivityPanel;

/// All activities that the operator schedules: a menu at the left, and the panel of the chosen one beside it. The index
/// of a TabData is the activity to begin with. The menu offers what ran when the window was opened.
class ActivityModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;
    void dispose() override;

    void putMenu();
    void updateBadges();
    void choose(UInt32 id);
    void showChosen();
    ActivityPanel* panelOf(const ActState& activity);

    std::vector<ActState> _activities;
    Ref<ListOf<ActivityMenuCell, ActState>> _menu;
    std::map<UInt32, Ref<ActivityPanel>> _panels;  // made at the first choice; empty for an activity without one
    UInt32 _chosen = 0;
};

}  // namespace ovri
