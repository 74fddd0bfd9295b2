#pragma once

#include "ovri/module/equipModule/EquipWorkPanel.h"

namespace ovri {

/// Turns a part into the next of its line, and gives back some of what went into it.
class EquipAdvancePanel : public EquipWorkPanel {
public:
    EquipAdvancePanel(Borrowed<Node> window, const ItemData& part);

    void refresh() override;

private:
    struct Side {
        Ref<ItemCell> icon;
        Ref<Text> name;

        void show(const ShownItem& part) const;
    };

    void showReturns();

    Side _before, _after;
    Ref<Node> _returns;
};

}  // namespace ovri
