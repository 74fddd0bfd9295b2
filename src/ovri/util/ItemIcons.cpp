/*
 * Shows items as framed icons, either flying to a point on the screen or standing in a list. Both
 * ways start from framedIcon, which gives null for an item without a configuration, and the
 * callers then skip that item. For a flight, showEffectTo creates the hidden icons at once, and a
 * delayed call to showItemTo starts each one.
 */
#include "ovri/util/ItemIcons.h"

#include "engine/loop.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/BagManager.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Int64 MOST_ICONS_OF_AN_ITEM = 5;
constexpr double LAUNCH_INTERVAL = 0.1, FLYING_Z = 100;
constexpr int SCATTER = 100;

Ref<Node> framedIcon(Int64 itemId) {
    const auto& bag = the<BagManager>();
    const DaoJbiaoCfg* item = bag.getItemConfig(itemId);
    if (!item) return nullptr;
    // The clamp keeps the file name among the six frames: a colour of 0 uses frame 1, a colour of
    // 9 frame 6.
    auto frame = placed<Picture>({.file = join("#common/itemBg_", std::clamp(item->color, 1, 6), ".png")});
    put<Picture>(frame, {.file = bag.getItemIconPath(itemId), .x = frame->width() / 2, .y = frame->height() / 2});
    return frame;
}

void addMarks(Node& icon, const ListedItem& item) {
    const auto mark = [&](String text, Colour colour, Point corner) {
        constexpr double INSET = 5;
        // The corner serves as both position and anchor, so the text grows inward. On an icon 100
        // wide, a corner.x of 1 puts its edge at 95 and a corner.x of 0 at 5.
        put<Label>(icon, {.text = std::move(text),
                          .size = 16,
                          .colour = colour,
                          .outline = Outline{},
                          .x = std::lerp(INSET, icon.width() - INSET, corner.x),
                          .y = std::lerp(INSET, icon.height() - INSET, corner.y),
                          .anchor = corner});
    };
    mark(shortNumber(static_cast<double>(item.count)), WHITE, BOTTOM_RIGHT);
    if (item.bound) mark("绑", LABEL_COLOR_1, TOP_LEFT);
}

}  // namespace

void showEffectTo(const IdAmounts& items, const Flight& flight) {
    const Point from = flight.from.value_or(display::centre());
    const Point to = flight.to.value_or(Point{74, display::height() - 63});
    int launched = 0;
    for (const auto [itemId, count] : items) {
        for (Int64 each = 0; each < std::min(count, MOST_ICONS_OF_AN_ITEM); ++each) {
            // The count runs on across the items, so they start one after another. Amounts of 2
            // and 9 make 2 + 5 icons, which start 0.1 to 0.7 seconds from now. An unknown item
            // still uses up its turns.
            const double delay = LAUNCH_INTERVAL * ++launched;
            if (auto icon = createFlyItem(itemId, flight.layer ? *flight.layer : layer(LAYER::ALERT_LAYER))) {
                icon->after("launch", delay, [&icon = *icon, from, to] { showItemTo(icon, from, to); });
            }
        }
    }
}

Ref<Node> createFlyItem(Int64 itemId, Node& layer) {
    auto icon = framedIcon(itemId);
    if (!icon) return nullptr;
    // Stays hidden until showItemTo, or it would be seen waiting before its launch.
    icon->setVisible(false);
    layer.add(icon, FLYING_Z);
    return icon;
}

void showItemTo(Node& icon, Point from, Point to) {
    const auto random = [](int low, int high) -> double { return loop().random(low, high); };
    icon.setVisible(true);
    icon.setPosition(from + Point{random(-SCATTER, SCATTER), random(-SCATTER, SCATTER)});
    const double hop = random(80, 150);
    // Two hops carry the icon 130 to the right, the second 30 lower than the first. With the pause
    // and the move to the target the flight takes 1.4 seconds.
    icon.run(sequence(
        {jumpBy(0.4, {80, 0}, hop, 1), jumpBy(0.3, {50, 0}, hop - 30, 1), wait(0.2), moveTo(0.5, to), leave()}));
}

// Only appends. The caller must reload the list afterwards, as createListView does.
void addItemOnList(UIListView& list, std::span<const ListedItem> items, double margin) {
    for (const ListedItem& item : items) {
        const auto icon = framedIcon(item.id);
        if (!icon) continue;
        addMarks(*icon, item);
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
