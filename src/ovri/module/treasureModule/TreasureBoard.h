#pragma once

#include <array>

#include "ovri/module/common/view/ItemCell.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// Nine chests on a sea chart. They count from 1, from the lower left one to the upper right one.
class TreasureBoard : public Node {
public:
    static constexpr Size SIZE{536, 470};

    struct Options {
        bool advanced = false;
        PLACE
        Handler<int> touched;  // as soon as a finger comes down on a closed chest
    };

    explicit TreasureBoard(const Options& options);

    static Point placeOf(int box);
    void closeAll();
    /// Shows what was in the chests. The chosen one stands open; its content is the caller's to show.
    void reveal(const std::vector<ItemInfo>& contents, int chosen);

private:
    struct Box {
        Ref<Picture> chest;
        Ref<ItemCell> item;
    };

    Box makeBox(int box, const Options& options);

    std::array<Box, 9> _boxes;
    Ref<Picture> _openBox;
};

}  // namespace ovri
