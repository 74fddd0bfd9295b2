#include "ovri/module/taskModule/MainLinePanel.h"

#include "ovri/manager/TaskManager.h"

namespace ovri {

MainLinePanel::MainLinePanel(Borrowed<Node> window) : TabPage(window) {
    _sections = put<ListOf<TaskView, int>>(body(), {.gap = 15});
    _sections->source = [] { return the<TaskManager>().sectionsInOrder(); };
}

void MainLinePanel::refresh() {
    // A claim is answered by several messages at once.
    rearm("redraw", 0.017, [this] { _sections->reload(Keep::Place); });
}

}  // namespace ovri
