/*
 * Frames a node with a margin of 20 on each side. The text constructor only makes the rich text
 * and hands it to the other one.
 */
#include "ovri/module/common/alerts/PuretextTipsAlert.h"

#include "ovri/module/common/alerts/Window.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double MARGIN = 20;

}  // namespace

PuretextTipsAlert::PuretextTipsAlert(const String& text, double textSize, double width)
    : PuretextTipsAlert(placed<UIRichText>({.text = text, .size = textSize, .space = 1, .width = width - 2 * MARGIN}),
                        width) {}

PuretextTipsAlert::PuretextTipsAlert(const Ref<Node>& content, double width) {
    const double height = content->height() + 2 * MARGIN;
    putTipsBackground(*this, {width, height});
    content->setAnchor(TOP_LEFT);
    // Positions count from the plate's centre: a width of 300 and a height of 100 give (-130, 30).
    content->setPosition({MARGIN - width / 2, height / 2 - MARGIN});
    add(content, 1);
}

}  // namespace ovri
