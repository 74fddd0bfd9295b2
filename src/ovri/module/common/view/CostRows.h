#pragma once

#include "engine/picture.h"
#include "ovri/manager/Requirement.h"

namespace ovri {

class CostRow;
class UIScrollView;

/// The panel that lists what an upgrade or an order costs, and what of it the player has. It hangs from its position,
/// the upper left corner.
///
///     _costs = put<CostRows>(root, {.x = 20, .fromTop = 300, .width = 600});
///     const bool affordable = _costs->setData(nextLevel).empty();
class CostRows : public Node {
public:
    struct Options {
        double gap = 50;                    // added between the columns
        bool canScroll = false;             // else it is as high as its rows
        String bgSkin = "#common/bg8.png";  // may be empty
        PLACE                               // a height only where it scrolls
    };

    explicit CostRows(const Options& options);

    /// Gives what the player lacks. Without a cost the panel hides, until its owner shows it again.
    NotEnough setData(const Cost* cost);
    /// Writes the needs for that many units.
    void setNum(Int64 num);
    double getHeight() const { return _panel.height; }

private:
    void addScrollView();

    Size _panel;
    double _gap;
    std::size_t _count = 0;
    Ref<Picture> _bg;
    Ref<Node> _container;
    Ref<UIScrollView> _scroll;
    std::vector<Ref<CostRow>> _rows;
};

}  // namespace ovri
