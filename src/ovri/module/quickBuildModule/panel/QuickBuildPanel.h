#pragma once

#include "ovri/module/quickBuildModule/view/QuickBuildCell.h"
#include "ovri/net/Proto/Build.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The list of the quick-build window, between its header and the panel for automatic building.
class QuickBuildPanel : public Node {
public:
    explicit QuickBuildPanel(const Options& options);

    /// The list of BuildManager::getQuickBuildInfo(), from its top.
    void changeSelectTab(int tab);
    /// The same list anew, where the player has it.
    void refresh();
    /// Leaves room for the panel below, or takes it.
    void setScrollView(bool panelShown);

private:
    void reload(Keep keep);

    int _tab = 0;
    Ref<ListOf<QuickBuildCell, BuildData>> _list;
    Ref<Text> _empty;
};

}  // namespace ovri
