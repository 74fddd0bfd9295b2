#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/prisonerCampModule/CapitulatingCell.h"

namespace ovri {

/// The capitulations that are under way.
class CapitulatePanel : public TabPage {
public:
    explicit CapitulatePanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<ListOf<CapitulatingCell, CapitulateInfo>> _list;
};

}  // namespace ovri
