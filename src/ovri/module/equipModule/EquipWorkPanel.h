#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/EquipAdd.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/equipModule/PartStage.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// What the pages of strengthening, modifying and advancing share: a cost and the key that pays it, or a word on why
/// there is no next step.
class EquipWorkPanel : public TabPage {
protected:
    struct Work {
        const char* key;        // the name and the text of the key
        const char* notEnough;  // the tip when the cost is not met
        Callback order;
    };

    /// `part` is the window's, which outlives its pages.
    EquipWorkPanel(Borrowed<Node> window, const ItemData& part, const Work& work);

    // A page calls these in the order in which they stand, from the top.

    /// The part with its name, and room for lines in two columns.
    void putHead();
    /// Gives the plate below the cost.
    Ref<Section> putCosts(String plateTitle = {});

    /// Shows the part, and at the left each of its values with what `gainOf` its base value adds.
    void showHead(const std::function<std::optional<double>(double base)>& gainOf);
    /// Of the right column, from 0.
    EquipAdd& line(int row);
    void showCost(const Cost& cost);
    /// In place of the cost, the plate and the key.
    void showEnd(const String& why, bool isTop);
    /// In place of the plate and the key.
    void showObstacle(const String& why);

    const ItemData& _part;
    Ref<Column> _column;

private:
    void showState(bool hasCost, const String& why, bool isTop);

    Ref<Footer> _footer;
    Ref<PartStage> _stage;
    Ref<Node> _head;
    Ref<ItemCell> _icon;
    Ref<Text> _name, _why;
    std::vector<Ref<EquipAdd>> _values, _lines;
    Ref<CostRows> _costs;
    Ref<Node> _costRoom;
    Ref<Section> _plate, _state;
    Ref<Picture> _topIcon;
    bool _affordable = false;
};

}  // namespace ovri
