/*
 * Shows the prize of a hunt in two phases over a dimmed board. The constructor builds the parts
 * once and hides them through await(); show() begins with await() too, so a new prize cuts off one
 * still on show. The item cell's visibility doubles as the state that isAwaited() reads.
 */
#include "ovri/module/treasureModule/TreasurePrize.h"

#include "ovri/module/common/itemTitle.h"
#include "ovri/module/treasureModule/TreasureBoard.h"

namespace ovri {
namespace {

constexpr double STEP = 0.1, LARGE = 1.65, FINAL = 1.15, RAYS = 2.6;
constexpr double DIM = 175;  // the other chests stay in sight
constexpr Point PRIZE{268, 290}, NAME{268, 212};

}  // namespace

TreasurePrize::TreasurePrize(const Node::Options& options) : Node(options) {
    setSize(TreasureBoard::SIZE);
    setAnchor(CENTER);
    put<Picture>(*this, {.file = "image/treasure/darkDeep_bg.png",
                         .stretch = true,
                         .width = width(),
                         .height = height(),
                         .anchor = BOTTOM_LEFT})
        ->setOpacity(DIM);
    _sunEf = put<Picture>(*this, {.file = "image/guide/sun_effect.png", .scale = RAYS, .x = PRIZE.x, .y = PRIZE.y});
    _itemCompoment = put<ItemCell>(*this);
    _nameBg = put<Picture>(*this, {.file = "#common/label_bg.png", .x = NAME.x, .y = NAME.y});
    _nameLabel = put<Text>(
        *this, {.style = {22, WHITE}, .align = Align::Centre, .x = NAME.x, .y = NAME.y, .width = width() - 40});
    await();
}

void TreasurePrize::await() {
    // Stopping comes first: a delayed show() left running would bring a hidden part back.
    for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{_sunEf, _itemCompoment, _nameBg, _nameLabel}) {
        part->stopAll();
        part->setVisible(false);
    }
}

void TreasurePrize::show(const ItemInfo& prize, Point from, bool isRare) {
    await();
    _itemCompoment->setItemDatas(prize.itemId, prize.count);
    _itemCompoment->setPosition(from);
    _itemCompoment->setScale(1);
    _itemCompoment->setVisible(true);
    // Three steps of 0.1 s: fly, swell to 1.65, settle at 1.15. The name and the rays wait the
    // same 0.3 s.
    _itemCompoment->run(sequence({moveTo(STEP, PRIZE), scaleTo(STEP, LARGE), scaleTo(STEP, FINAL)}));

    _nameLabel->setText(join(itemTitle(prize.itemId), "*", prize.count), itemColour(prize.itemId));
    for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{_nameBg, _nameLabel}) {
        // Qualified, because the member show() hides the free action.
        part->run(sequence({wait(3 * STEP), ovri::show()}));
    }
    if (!isRare) return;
    // Cleared before the rays become visible, so that fadeIn starts from nothing.
    _sunEf->setOpacity(0);
    _sunEf->run(sequence({wait(3 * STEP), ovri::show(), fadeIn(0.5), forever(rotateBy(10, 360))}));
}

}  // namespace ovri
