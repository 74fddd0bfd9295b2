#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/equipModule/EquipStorageCell.h"

namespace ovri {

/// One tab of the equipment bag, without what is worn.
class EquipStoragePanel : public TabPage {
public:
    EquipStoragePanel(Borrowed<Node> window, int tab);

    void refresh() override;

private:
    int _tab;
    Ref<Footer> _footer;
    Ref<ListOf<EquipStorageCell, ItemData>> _list;
};

}  // namespace ovri
