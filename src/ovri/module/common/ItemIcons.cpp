/*
 * Throws item icons across the screen to a target, and fills list views with item cells. For a
 * flight, showEffectTo creates hidden icons through createFlyItem and gives each a timer that
 * hands it to showItemTo, whose last action removes it. For lists, createListView fills a new list
 * through addItemOnList. Both ways skip ids that the item table does not know.
 */
#include "ovri/module/common/ItemIcons.h"

#include "engine/loop.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/Layer.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Int64 MOST_ICONS_OF_AN_ITEM = 5;
constexpr double LAUNCH_INTERVAL = 0.1, FLYING_Z = 100;
constexpr int SCATTER = 100;

void markAsBound(Node& icon) {
    put<Label>(icon, {.text = "绑",
                      .size = 16,
                      .colour = LABEL_COLOR_1,
                      .outline = Outline{},
                      .x = 5,
                      .fromTop = 5,
                      .anchor = TOP_LEFT});
}

}  // namespace

void showEffectTo(const IdAmounts& items, const Flight& flight) {
    const Point from = flight.from.value_or(display::centre());
    const Point to = flight.to.value_or(Point{74, display::height() - 63});
    int launched = 0;
    for (const auto [itemId, count] : items) {
        for (Int64 each = 0; each < std::min(count, MOST_ICONS_OF_AN_ITEM); ++each) {
            // The count runs on across items, so icons leave one at a time: amounts of 7 and 2
            // give 5 + 2 icons, launched from 0.1 to 0.7 seconds. Unknown items use up their turns
            // too.
            const double delay = LAUNCH_INTERVAL * ++launched;
            if (auto icon = createFlyItem(itemId, flight.layer ? *flight.layer : layer(LAYER::ALERT_LAYER))) {
                // The timer belongs to the icon that it refers to, not to the layer.
                icon->after("launch", delay, [&icon = *icon, from, to] { showItemTo(icon, from, to); });
            }
        }
    }
}

Ref<Node> createFlyItem(Int64 itemId, Node& layer) {
    if (!row<DaoJbiaoCfg>(itemId)) return nullptr;
    auto icon = placed<ItemCell>({.item = {itemId}, .isNum = false, .canClick = false});
    // Stays hidden until showItemTo places it, because it has no proper position before that.
    icon->setVisible(false);
    layer.add(icon, FLYING_Z);
    return icon;
}

void showItemTo(Node& icon, Point from, Point to) {
    const auto random = [](int low, int high) -> double { return loop().random(low, high); };
    icon.setVisible(true);
    icon.setPosition(from + Point{random(-SCATTER, SCATTER), random(-SCATTER, SCATTER)});
    const double hop = random(80, 150);
    // Two hops carry the icon 130 to the right, the second 30 lower than the first. The last move
    // goes to an absolute point, so the scatter does not matter at the end. It all takes 1.4
    // seconds.
    icon.run(sequence(
        {jumpBy(0.4, {80, 0}, hop, 1), jumpBy(0.3, {50, 0}, hop - 30, 1), wait(0.2), moveTo(0.5, to), leave()}));
}

// Only appends, so a caller must reload the list afterwards, as createListView does.
void addItemOnList(UIListView& list, std::span<const ListedItem> items, double margin) {
    for (const ListedItem& item : items) {
        if (!row<DaoJbiaoCfg>(item.id)) continue;
        const auto icon = placed<ItemCell>({.item = {item.id, item.count}, .canClick = false});
        if (item.bound) markAsBound(*icon);
        // The margin widens the entry and not the icon, which sets the distance between
        // neighbours.
        list.addItem(list.newItem(icon, {icon->width() + margin, icon->height()}));
    }
}

Ref<UIListView> createListView(std::span<const ListedItem> items, const UIListView::Options& options, double margin) {
    auto list = placed<UIListView>(options);
    addItemOnList(*list, items, margin);
    list->reload();
    return list;
}

}  // namespace ovri
