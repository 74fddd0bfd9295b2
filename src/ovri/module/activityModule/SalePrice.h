#pragma once

#include "ovri/module/common/layout/ButtonRow.h"

namespace ovri {

/// A price in gold that is struck out, and beside it what is paid. Its anchor is the centre.
class SalePrice : public ButtonRow {
public:
    struct Options {
        Int64 price = 0;
        Int64 paid = 0;
        PLACE
    };

    explicit SalePrice(const Options& options);
};

}  // namespace ovri
