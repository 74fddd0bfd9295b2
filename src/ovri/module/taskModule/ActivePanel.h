#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/taskModule/ActiveRewardsCell.h"
#include "ovri/module/taskModule/ActiveTaskCell.h"
#include "widgets/Bar.h"

namespace ovri {

/// The day's activeness: the points, the rewards that they bring, and the tasks that give them.
class ActivePanel : public TabPage {
public:
    explicit ActivePanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<Bar> _points;
    std::vector<Ref<ActiveRewardsCell>> _rewards;
    Ref<ListOf<ActiveTaskCell, Int64>> _list;
};

}  // namespace ovri
