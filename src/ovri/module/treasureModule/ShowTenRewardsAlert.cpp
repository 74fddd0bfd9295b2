#include "ovri/module/treasureModule/ShowTenRewardsAlert.h"

#include <ranges>

#include "ovri/manager/ActivityManager.h"

namespace ovri {
namespace {

constexpr std::size_t MOST_PRIZES = 10;
constexpr double PRIZES_HEIGHT = 402, FIRST_FROM_TOP = 62, RAYS = 1.1;
constexpr Size PITCH{145, 125};
constexpr Point FROM{449, -270};

}  // namespace

ShowTenRewardsAlert::ShowTenRewardsAlert(const Options& options)
    : Column({.gap = 14, .width = options.width}), _board(options.board) {
    const auto plate = put<Node>(*this, {.width = options.width, .height = PRIZES_HEIGHT});
    put<Picture>(plate, {.file = "#common/input_bg.png",
                         .stretch = true,
                         .width = options.width,
                         .height = PRIZES_HEIGHT,
                         .anchor = BOTTOM_LEFT});
    _deal = put<PrizeDeal>(plate, {.pitch = PITCH,
                                   .from = FROM,
                                   .x = (options.width - 3 * PITCH.width) / 2,
                                   .fromTop = FIRST_FROM_TOP,
                                   .dealt = [this](Node& cell, int index) { light(cell, index); },
                                   .done = [this] { setGray(_btnTen, false); }});
    put<Price>(*this, {.name = "price", .amount = the<ActivityManager>().priceOfTenHunts(options.board)});
    const auto keys = put<ButtonRow>(*this, {.gap = 130});
    _btnTen = put<UIPushButton>(keys, goldKey("again", getLang("activity_1042"), options.again));
    put<UIPushButton>(keys, blueKey("ok", getLang("common_10040"), options.done));
}

/// The next ten wait until the player has seen these.
void ShowTenRewardsAlert::updatePanel(const std::vector<ItemInfo>& prizes) {
    _rare = the<ActivityManager>().getShowEffectByIndex(_board);
    _itemList.clear();
    for (const ItemInfo& prize : prizes | std::views::take(MOST_PRIZES)) {
        _itemList.push_back({prize.itemId, prize.count});
    }
    setGray(_btnTen, true);
    _deal->deal(_itemList);
}

void ShowTenRewardsAlert::light(Node& cell, int index) {
    if (std::ranges::count(_rare, _itemList[index][0]) == 0) return;
    const auto rays = put<Picture>(cell, {.file = "image/guide/sun_effect.png", .scale = RAYS, .z = -1});
    rays->setOpacity(0);
    rays->run(sequence({fadeIn(0.5), forever(rotateBy(10, 360))}));
}

}  // namespace ovri
