#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/equipModule/EquipedPart.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UINewPageView.h"

namespace ovri {

/// The parts that each category of units wears. While it is open, it also shows the boxes of composing and decomposing
/// for the windows above it.
class EquipModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData&) override { refresh(); }

    void putPages(Node& stage);
    void refresh();

    Ref<UINewPageView> _pages;
    Ref<UICheckBoxButtonGroup> _dots;
    Ref<EquipedPart> _worn;
    Ref<Badge> _toTheLeft, _toTheRight, _inStore;
    Ref<Popup> _preview, _batch, _chips;
};

}  // namespace ovri
