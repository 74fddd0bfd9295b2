/*
 * Sets a text beside the score icon. show measures the text after changing it and sizes the node
 * to match, so the pair stays centred on its place.
 */
#include "ovri/module/arenaModule/view/ScoreLabel.h"

#include "ovri/data/ArenaTables.h"
#include "ovri/manager/BagManager.h"

namespace ovri {
namespace {

constexpr double SIDE = 32, GAP = 6;

}  // namespace

ScoreLabel::ScoreLabel(const Options& options)
    : _text(put<Text>(*this, {.size = options.size, .x = SIDE + GAP, .y = SIDE / 2})) {
    setAnchor(CENTER);
    setVisible(false);
    const auto icon = put<Picture>(
        *this, {.file = the<BagManager>().getItemIconPath(ITEM_ARENA_SCORE), .x = SIDE / 2, .y = SIDE / 2});
    // Wide icons shrink and small ones keep their size: 64 gives a scale of 0.5, 20 gives 1.
    icon->setScale(SIDE / std::max(SIDE, icon->width()));
}

void ScoreLabel::show(String text, Colour colour) {
    _text->setText(std::move(text), colour);
    setSize({_text->box().right(), SIDE});
    setVisible(true);
}

}  // namespace ovri
