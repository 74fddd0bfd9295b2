#pragma once

#include "ovri/module/gainModule/GainBuffCell.h"

namespace ovri {

/// The list of the buff window. It is empty until its first update.
class GainBuffPanel : public Node {
public:
    explicit GainBuffPanel(const Options& options);

    void updatePanel() { _list->reload(Keep::Place); }
    /// Leaves room for the bar below, or takes it.
    void setScrollView(bool isBarOpen);

private:
    Ref<ListOf<GainBuffCell, Int32>> _list;
};

}  // namespace ovri
