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
    static constexpr double TEXT_X = 116, AID_CHOICE_Y = 22, AID_NOTE_X = 346;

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
    /// The cost, and on the plate an item that helps. Gives the plate's area, whose lower line is the page's.
    Ref<Node> putAid();

    /// Shows the part, and at the left each of its values with what `gainOf` its base value adds.
    void showHead(const std::function<std::optional<double>(double base)>& gainOf);
    /// Of the right column, from 0.
    EquipAdd& line(int row);
    /// `offer` is the key of a text that takes the number owned.
    void showAid(Int64 itemId, Int64 owned, std::string_view offer);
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
    Ref<ItemCell> _icon, _aid;
    Ref<Text> _name, _offer, _why;
    std::vector<Ref<EquipAdd>> _values, _lines;
    Ref<CostRows> _costs;
    Ref<Node> _costRoom;
    Ref<Section> _plate, _state;
    Ref<Picture> _topIcon;
    bool _affordable = false;
};

}  // namespace ovri
