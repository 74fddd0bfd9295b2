#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/teamModule/HonorDetailPanel.h"
#include "ovri/module/teamModule/HonorRankPanel.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {

/// Where the legion stands in the contest for honour, and which of its members have earned it.
class TeamHonorModule : public BaseWindow {
private:
    enum Tab { DETAILS = 1, MEMBERS };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void putHeader(Node& header);
    void selectTab(int tab);
    void updateHonour();

    Ref<LegionEmblem> _emblem;
    Ref<Text> _name, _place, _total;
    Ref<UICheckBoxButtonGroup> _tabs;
    Ref<HonorDetailPanel> _details;
    Ref<HonorRankPanel> _members;
};

}  // namespace ovri
