#include "ovri/module/common/layout/ScrollColumn.h"

namespace ovri {

ScrollColumn::ScrollColumn(const Options& options)
    : UIScrollView({.direction = Direction::Vertical, .width = options.width, .height = options.height}),
      _column(placed<Column>({.gap = options.gap, .x = options.width / 2, .width = options.width, .resized = [this] {
                                  if (getScrollNode()) scrollToStart();
                              }})) {
    addScrollNode(_column).scrollToStart();
}

}  // namespace ovri
