/*
 * Turns link ids into numbered rows at the end of a list. Each id is looked up, the link's name is
 * split into a sentence and a button text, and a cell is built from the two. The list is reloaded
 * once, after the last row.
 */
#include "ovri/module/common/Pathways.h"

#include "ovri/manager/LinkManager.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double TEXT_WIDTH = 235, GAP = 10, ROW_MARGINS = 25;
constexpr ButtonSize BUTTON{100, 38, 18};

struct Wording {
    String sentence;
    String button;
};

Wording wordingOf(const LinkCfg& link) {
    // "Build a farm<l>Go#5" gives the sentence "Build a farm" and the button "Go". Without the
    // mark the whole name is the sentence, and `desc` labels the button.
    const auto pieces = split(link.name, "<l>");
    if (pieces.size() < 2) return {link.name, link.desc};
    // Where neither sign occurs, find_first_of() gives npos and the whole piece is kept.
    return {pieces[0], pieces[1].substr(0, pieces[1].find_first_of("#<"))};
}

Ref<Node> wayCell(int number, const LinkCfg& link, const Handler<Int64>& chosen) {
    const Wording wording = wordingOf(link);
    auto cell = make<Node>();
    auto text = put<UIRichText>(cell, {.text = join(number, ".", wording.sentence),
                                       .size = DEFAULT_TTF_FONT_SIZE,
                                       .space = 5,
                                       .x = 3,
                                       .width = TEXT_WIDTH});
    // The text has to exist first, since its height, which grows with wrapped lines, sets that of
    // the cell. The width is 235 + 10 + 100 = 345, which puts the button's middle at 295.
    cell->setSize({TEXT_WIDTH + GAP + BUTTON.width, text->height()});
    // The click handler keeps copies of `chosen` and the id, as it runs after this function has
    // returned.
    put<UIPushButton>(cell, {.text = wording.button,
                             .skin = "#common/cm_but_xiaoanniu_normal.png",
                             .size = BUTTON,
                             .stretch = true,
                             .labelColour = WHITE,
                             .x = cell->width() - BUTTON.width / 2,
                             .y = cell->height() / 2,
                             .click = [chosen, id = link.id] { chosen(id); }})
        ->tag = link.id;
    return cell;
}

}  // namespace

void setPathwayToListView(UIListView& list, std::span<const Int64> linkIds, const Handler<Int64>& chosen) {
    if (linkIds.empty()) return;
    int number = 0;
    for (const Int64 id : linkIds) {
        const LinkCfg* link = the<LinkManager>().getLinkCfg(id);
        if (!link) continue;
        // The number rises only for links that were found, so an unknown id leaves no gap in the
        // count.
        const auto cell = wayCell(++number, *link, chosen);
        list.addItem(list.newItem(cell, {cell->width(), cell->height() + ROW_MARGINS}));
    }
    list.reload();
}

}  // namespace ovri
