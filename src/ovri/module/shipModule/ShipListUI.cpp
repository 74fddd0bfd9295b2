/*
 * Builds the row of berths from ShipManager and keeps the selected one in _index. load() and taps
 * on a carrier go through toSelect, which redraws the row and tells the owner.
 */
#include "ovri/module/shipModule/ShipListUI.h"

#include "ovri/manager/ShipManager.h"
#include "ovri/module/screens.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/module/vipModule/VipNeedData.h"

namespace ovri {
namespace {

std::vector<ShipItem::Berth> berths() {
    const auto& ships = the<ShipManager>();
    const int open = ships.getTotalShipNum();
    std::vector<ShipItem::Berth> all;
    for (int index = 1; index <= open; ++index) all.push_back({index});
    // With 3 open berths and a next one at VIP 5 the row is 1, 2, 3 and a locked 4; with no
    // further VIP step it ends at 3.
    if (const auto vipLv = ships.getNextVipOpen()) all.push_back({open + 1, *vipLv});
    return all;
}

}  // namespace

ShipListUI::ShipListUI(const Options& options) : _selected(options.selected) {
    _list = put<ListOf<ShipItem, ShipItem::Berth>>(
        *this,
        {.name = "berths", .direction = Direction::Horizontal, .width = options.width, .height = ShipItem::SIDE});
    _list->source = berths;
    _list->makeCell = [this] { return make<ShipItem>([this](const ShipItem::Berth& berth) { onTapped(berth); }); };
    _list->fill = [this](ShipItem& cell, const ShipItem::Berth& berth) { cell.show(berth, berth.index == _index); };
}

void ShipListUI::load() {
    const auto& ships = the<ShipManager>().getShipDatas();
    toSelect(ships.empty() ? 1 : ships.front().index);
}

void ShipListUI::refresh() {
    _list->reload(Keep::Place);
}

void ShipListUI::onTapped(const ShipItem::Berth& berth) {
    // The carrier is asked for first, so a berth that holds one is selected whatever its vipLv.
    if (the<ShipManager>().getShipDataByIndex(berth.index)) return toSelect(berth.index);
    if (berth.vipLv > 0) return open("NoGoldMod", VipNeedData{berth.vipLv});
    open("ShipBuyMod", ShipBuyData{.shipIndex = berth.index});
}

void ShipListUI::toSelect(int index) {
    // Set before the redraw, as the list's fill compares each berth with it.
    _index = index;
    refresh();
    _selected(index);
}

}  // namespace ovri
