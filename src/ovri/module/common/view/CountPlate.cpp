/*
 * Draws a text on a plate that takes its width from that text, up to a limit set at construction.
 * Each show() replaces the text and colour and makes the plate visible.
 */
#include "ovri/module/common/view/CountPlate.h"

#include "ovri/util/NodeUtil.h"

namespace ovri {
namespace {

constexpr Rect PLATE_INSETS{5, 5, 26, 23};
constexpr double PADDING = 5;

}  // namespace

CountPlate::CountPlate(const Options& options)
    : Picture({.file = "#common/itemNumBg.png", .insets = PLATE_INSETS, .height = options.height}),
      _label(put<Label>(*this, {.size = 16})),
      _widest(options.width) {
    setAnchor(BOTTOM_RIGHT);
    setCascade(true);
    setVisible(false);
}

void CountPlate::show(String text, Colour colour) {
    _label->setText(std::move(text));
    _label->setColour(colour);
    // Shrinking comes first, as the plate takes its width from the label's box and the label is
    // then centred in the new size. With a limit of 74 the label gets at most 69.
    shrinkToWidth(_label, _widest - PADDING);
    setSize({_label->box().width + PADDING, height()});
    centreInParent(_label);
    setVisible(true);
}

}  // namespace ovri
