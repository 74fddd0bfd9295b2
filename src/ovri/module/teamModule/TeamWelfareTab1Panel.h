#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/teamModule/TeamWelfareCell.h"
#include "widgets/Bar.h"
#include "widgets/UINewPageView.h"

namespace ovri {

/// The legion's activity: its level and what that gives, the resources that wait for the player, and the ways in which
/// members earn more.
class TeamWelfareTab1Panel : public TabPage {
public:
    explicit TeamWelfareTab1Panel(Borrowed<Node> window);
    void refresh() override;

private:
    void putProgress(Node& strip);
    void putLevels(Node& strip);
    Ref<Node> makePage(int level);
    void putResources(Node& strip);
    void updateProgress(Int64 liveness);
    void onButton();

    Ref<Text> _level, _from, _to, _pageTitle;
    Ref<Bar> _progress;
    int _ownLevel = 0;
    Ref<UINewPageView> _pages;
    std::vector<Ref<Price>> _waiting, _taken;
    Ref<Footer> _footer;
    Ref<ListOf<TeamWelfareCell, Int32>> _ways;
};

}  // namespace ovri
