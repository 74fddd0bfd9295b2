/*
 * Fills a list with numbered rows, each a wrapped text with a button at its right end. The cell is
 * sized after its text, and the list is reloaded once, when the last row has been added.
 */
#include "ovri/util/ListBuilders.h"

#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double TEXT_WIDTH = 235, TEXT_INSET = 3, LINE_SPACE = 5, ROW_PADDING = 25;
constexpr ButtonSize GO_BUTTON{100, 38, 18};

Ref<Node> pathwayCell(int number, const Pathway& way, const Handler<Int64>& chosen) {
    auto cell = make<Node>();
    const auto text = put<UIRichText>(
        cell, {.space = LINE_SPACE, .x = TEXT_INSET, .y = ROW_PADDING / 2 + LINE_SPACE, .width = TEXT_WIDTH});
    // Must precede setSize, since the row's height follows the wrapped text: text 40 high makes a
    // row of 341 by 65.
    text->setTable({RichTextRun{.text = std::to_string(number) + "." + way.text}});
    cell->setSize({TEXT_WIDTH + 2 * TEXT_INSET + GO_BUTTON.width, text->height() + ROW_PADDING});
    // The handler and the id are captured by value, because the click comes after the references
    // passed to this function have ended.
    const auto button = put<UIPushButton>(cell, {.text = way.caption,
                                                 .skin = "#common/cm_but_xiaoanniu_normal.png",
                                                 .size = GO_BUTTON,
                                                 .stretch = true,
                                                 .labelColour = WHITE,
                                                 .x = cell->width() - GO_BUTTON.width / 2,
                                                 .y = cell->height() / 2,
                                                 .click = [chosen, id = way.linkId] { chosen(id); }});
    button->tag = way.linkId;
    return cell;
}

}  // namespace

void setPathwayToListView(Borrowed<UIListView> list, std::span<const Pathway> ways, const Handler<Int64>& chosen) {
    if (ways.empty()) return;
    // Numbers start at 1 in each call, and rows already in the list are not removed, so a second
    // call appends another 1.
    for (int number = 0; const Pathway& way : ways) {
        const auto cell = pathwayCell(++number, way, chosen);
        list->addItem(list->newItem(cell, cell->size()));
    }
    list->reload();
}

}  // namespace ovri
