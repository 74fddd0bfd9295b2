#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/taskModule/TaskView.h"

namespace ovri {

/// The main-line tasks in their four sections; those with a reward to claim come first.
class MainLinePanel : public TabPage {
public:
    explicit MainLinePanel(Borrowed<Node> window);

    void refresh() override;

private:
    Ref<ListOf<TaskView, int>> _sections;
};

}  // namespace ovri
