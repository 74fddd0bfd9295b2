#pragma once

#include "engine/picture.h"

namespace ovri {

class DigitRow;

/// One stock of the resource bar. The icon lies around the cell's position, and a full store shows in red.
class ResourceCell : public Node {
public:
    struct Options {
        int index = 1;  // 1 to 5
        PLACE
    };

    explicit ResourceCell(const Options& options);

    void updateCellDatas(Int64 stock, Int64 cap);

private:
    Ref<Picture> _fullMark;
    Ref<DigitRow> _digits;
};

}  // namespace ovri
