/*
 * Draws a framed banner and turns the touches on its frame into a single tap. Each touch goes
 * through follow(), which notes whether the finger has strayed, lets the press tracker judge the
 * rest and shows or hides the mask. A tap plays a short nod, and only at its end does the derived
 * class get its callback.
 */
#include "ovri/module/common/view/BaseChapterCell.h"

#include "engine/hittest.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double NOD_SCALE = 0.98, NOD_TIME = 0.05;

}  // namespace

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
    _mask = put<Picture>(frame, {.file = "image/chapter/chapter_cell_selected_bg.png",
                                 .insets = Rect{20, 20, 20, 20},
                                 .x = frame->width() / 2,
                                 .y = frame->height() / 2,
                                 .width = 600,
                                 .height = 180,
                                 .z = 1});
    _mask->setVisible(false);
    frame->onTouch([this, &frame = *frame](const Touch& touch) {
        follow(frame, touch);
        return true;
    });
}

void BaseChapterCell::follow(Node& frame, const Touch& touch) {
    if (touch.phase == Phase::Began) _strayed = false;
    const Point way = touch.at - touch.start;
    // Once strayed, a touch stays so even if the finger comes back; only the next one that begins
    // clears it.
    _strayed = _strayed || std::max(std::abs(way.x), std::abs(way.y)) > TAP_SLIP;
    const auto change = _press.follow(touch, _isOpen && !_strayed);
    if (change.pressed) _mask->setVisible(true);
    // The first event after the beginning hides the mask, even a small move that can still end as
    // a tap.
    if (touch.phase != Phase::Began) _mask->setVisible(false);
    if (!change.tapped) return;
    // A second tap during the nod also stops the callback still waiting in the first sequence, so
    // the two lead to one call.
    frame.stopAll();
    frame.run(sequence({scaleTo(NOD_TIME, NOD_SCALE), scaleTo(NOD_TIME, 1), call([this] { onClickedCallback(); })}));
}

}  // namespace ovri
