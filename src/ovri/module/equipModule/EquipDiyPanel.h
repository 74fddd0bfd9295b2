#pragma once

#include "ovri/module/equipModule/EquipWorkPanel.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {

/// Modifies a part. That costs levels of its strengthening, unless papers protect them.
class EquipDiyPanel : public EquipWorkPanel {
public:
    EquipDiyPanel(Borrowed<Node> window, const ItemData& part);

    void refresh() override;

private:
    void registerAll() override;
    void onProtectClick();
    void showLevels();

    bool _hasPapers = false;
    Ref<Text> _need;
    Ref<UICheckBoxButton> _protect;
};

}  // namespace ovri
