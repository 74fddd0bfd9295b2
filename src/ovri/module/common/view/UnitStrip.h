#pragma once

#include "ovri/manager/ProductionLine.h"
#include "ovri/module/common/layout/Text.h"
#include "widgets/UIScrollView.h"

namespace ovri {

/// The icons of all that a production line makes, named "unit1", "unit2" ..., each with its lock.
class UnitStrip : public UIScrollView {
public:
    static constexpr double HEIGHT = 114;

    UnitStrip(const ProductionLine& line, double width, const std::function<void(int position)>& tapped);

    void showLocks();
    void highlight(int position);
    /// Brings an icon as near to the middle as the ends allow.
    void centreOn(int position, bool glides);
    /// Writes the level that this one unit needs under its icon, unless it is reached.
    void hintLevelOf(int position);

private:
    struct Icon {
        const UnitRecipe* recipe = nullptr;
        Ref<Node> face, lock, openLock;
        Ref<Text> hint;
    };

    ProductionLine _line;
    std::vector<Icon> _icons;
    Ref<Picture> _highlight;
};

}  // namespace ovri
