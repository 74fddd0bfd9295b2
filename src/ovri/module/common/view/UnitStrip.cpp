/*
 * Builds a horizontal row of tappable icons from the recipes of a production line, one for each
 * recipe. The constructor puts every mark an icon may need, and showLocks() and hintLevelOf()
 * later choose among them by asking the line again. Positions count from 1 throughout, in names,
 * taps and scrolling, and placeOf() turns them into coordinates. The recipes are held by pointer
 * and have to outlive the strip.
 */
#include "ovri/module/common/view/UnitStrip.h"

#include "engine/format.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double PITCH = 100, SIDE = ItemCell::ITEM_SIZE;

// The half step puts an icon in the middle of its share of the row: position 1 is at x 50,
// position 3 at 250.
Point placeOf(int position) {
    return {PITCH * (position - 0.5), UnitStrip::HEIGHT - 50};
}

/// The mark of a unit that waits to be activated.
Ref<Node> putOpenLock(Node& icon) {
    auto mark = put<Node>(icon, {.x = SIDE / 2, .y = SIDE / 2});
    put<ColourLayer>(mark,
                     {.colour = LABEL_COLOR_1, .opacity = 70, .width = SIDE - 8, .height = SIDE - 8, .anchor = CENTER});
    // The picture pulses on a node of its own, so the coloured square behind it keeps its size.
    const auto pulse = put<Node>(mark, {});
    put<Picture>(pulse, {.file = "image/armory/lock2.png", .scale = 0.7});
    pulse->run(forever(sequence({wait(0.1), scaleTo(0.3, 1.1), scaleTo(0.5, 0.9)})));
    return mark;
}

}  // namespace

UnitStrip::UnitStrip(const ProductionLine& line, double width, const std::function<void(int)>& tapped)
    : UIScrollView({.direction = Direction::Horizontal, .width = width, .height = HEIGHT}), _line(line) {
    const auto content = make<Node>();
    int position = 0;
    for (const UnitRecipe* recipe : line.recipes()) {
        const Point at = placeOf(++position);
        const auto icon = put<Node>(
            content,
            {.name = join("unit", position), .x = at.x, .y = at.y, .width = SIDE, .height = SIDE, .anchor = CENTER});
        // The position is captured by value, since the loop goes on counting.
        onTap(icon, {.press = Press::Shrink}, [tapped, position] { tapped(position); });
        _icons.push_back(
            {recipe,
             put<ItemCell>(icon,
                           {.item = {recipe->id}, .isNum = false, .canClick = false, .x = SIDE / 2, .y = SIDE / 2}),
             put<Picture>(icon, {.file = "#common/img_lock.png", .scale = 0.7, .x = 66, .y = 64}), putOpenLock(*icon),
             put<Text>(icon, {.style = Text::BAD, .size = 16, .align = Align::Centre, .x = SIDE / 2, .y = -12})});
    }
    _highlight = put<Picture>(
        content, {.file = "image/common/install_select.png", .stretch = true, .width = SIDE + 12, .height = SIDE + 12});
    content->setSize({PITCH * position, HEIGHT});
    addScrollNode(content);
}

// An icon is in one of three states: activated with no lock, ready with the pulsing lock, or
// closed with the plain one. To be called again whenever the line's state changes.
void UnitStrip::showLocks() {
    for (const Icon& icon : _icons) {
        const bool isActivated = _line.isActivated(*icon.recipe), isMet = _line.meetsConditions(*icon.recipe);
        setGray(icon.face, !isActivated);
        icon.lock->setVisible(!isActivated && !isMet);
        icon.openLock->setVisible(!isActivated && isMet);
        if (isMet) icon.hint->setText("");
    }
}

void UnitStrip::highlight(int position) {
    _highlight->setPosition(placeOf(position));
}

void UnitStrip::centreOn(int position, bool glides) {
    const Node& content = *getScrollNode();
    const double window = getViewRect().width;
    // With a window of 500 and ten icons, position 6 at x 550 gives -300, while position 10 would
    // give -700 and stops at -500, the right end. If all icons fit, both bounds are 0 and the
    // strip stays put, and the lower bound never exceeds the upper one.
    const double x = std::clamp(window / 2 - placeOf(position).x, std::min(window - content.width(), 0.0), 0.0);
    // The glide takes the distance from the present place, the jump takes the target itself.
    glides ? actionMove({x - content.x(), 0}) : scrollTo({x, 0});
}

// Every icon is written, so the hint of a formerly chosen unit disappears.
void UnitStrip::hintLevelOf(int position) {
    for (const Icon& icon : _icons) {
        const bool isHinted = icon.recipe == _line.recipeAt(position) && !_line.meetsConditions(*icon.recipe);
        icon.hint->setText(isHinted ? join("Lv:", icon.recipe->lv_2) : "");
    }
}

}  // namespace ovri
