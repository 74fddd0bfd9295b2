#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// One of the two lists of arena reports.
class ArenaEMailPanel : public TabPage {
public:
    ArenaEMailPanel(Borrowed<Node> window, int openType);

    void refresh() override { _listView->reload(Keep::Place); }

private:
    Ref<UIListView> _listView;
};

}  // namespace ovri
