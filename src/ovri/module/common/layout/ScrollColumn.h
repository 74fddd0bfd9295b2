#pragma once

#include "ovri/module/common/layout/Column.h"
#include "widgets/UIScrollView.h"

namespace ovri {

/// A column that may grow higher than its room, and then scrolls. It needs a size.
///
///     Column& column = put<ScrollColumn>(body(), {.width = body().width(), .height = body().height()})->column();
class ScrollColumn : public UIScrollView {
public:
    struct Options {
        double gap = 6;
        PLACE
    };

    explicit ScrollColumn(const Options& options);

    Column& column() const { return *_column; }

private:
    Ref<Column> _column;
};

}  // namespace ovri
