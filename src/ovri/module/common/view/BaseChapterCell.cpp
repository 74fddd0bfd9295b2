#include "ovri/module/common/view/BaseChapterCell.h"

#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {

BaseChapterCell::BaseChapterCell() {
    setSize(SIZE);
    setAnchor(CENTER);
    const auto frame = put<Picture>(*this, {.file = "#common/bg3.png",
                                            .insets = CELL_SCALE9_2,
                                            .x = SIZE.width / 2,
                                            .y = SIZE.height / 2,
                                            .width = 608,
                                            .height = 184});
    _banner = put<Picture>(frame, {.x = frame->width() / 2, .y = frame->height() / 2});
    _banner->setSize(BANNER);
    put<GradientLayer>(
        _banner,
        {.fromOpacity = 220, .toOpacity = 0, .along = {1, 0}, .y = BANNER.height - 40, .width = 400, .height = 40});
    onTap(frame, {.press = Press::Shrink}, [this] { onClickedCallback(); });
}

}  // namespace ovri
