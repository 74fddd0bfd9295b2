/*
 * Lays out an icon tooltip in two passes: the wrapped texts are created first to learn their
 * heights, then the plate gets its size and everything is placed down from its top.
 */
#include "ovri/module/common/alerts/IconTipsAlert.h"

#include "ovri/module/common/alerts/Window.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double MARGIN = 18, LINE_PITCH = 28;

// No vertical position is given here, because layOut() knows it only after measuring the text.
Ref<UIRichText> putBlock(Node& plate, const String& text, double width) {
    return put<UIRichText>(plate,
                           {.text = text, .size = 20, .space = 2, .x = MARGIN, .width = width, .anchor = TOP_LEFT});
}

}  // namespace

void IconTipsAlert::layOut(const Content& content) {
    const double room = content.iconRoom;
    const auto plate = putTipsBackground(*this, {});
    const auto description = putBlock(*plate, content.description, content.descriptionWidth);
    const auto note = putBlock(*plate, content.note, TEXT_WIDTH);
    // An empty note adds no height. With an icon room of 100 and a description of 40 the sum is
    // 185; a sum of 120 would be raised to 150.
    const double needed = room + description->height() + (content.note.empty() ? 0 : note->height()) + 45;
    _bgSize = {WIDTH, needed < 145 ? 150 : needed};
    plate->setSize(_bgSize);

    const double top = _bgSize.height;
    plate->add(content.icon);
    content.icon->setPosition({MARGIN + room / 2, top - MARGIN - room / 2});
    double fromTop = 20;
    for (const auto& [text, colour] : content.lines) {
        const auto line =
            put<Label>(plate, {.text = text, .colour = colour, .x = room + 28, .fromTop = fromTop, .anchor = TOP_LEFT});
        // Long lines shrink to end 18 before the right edge.
        shrinkToWidth(line, WIDTH - MARGIN - line->x());
        fromTop += LINE_PITCH;
    }
    description->setY(top - room - 25);
    // Three units below the end of the description.
    note->setY(top - room - description->height() - 28);
}

}  // namespace ovri
