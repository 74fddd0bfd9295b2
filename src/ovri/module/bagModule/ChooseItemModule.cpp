/*
 * Shows a package's offers in a grid, keeps one of them chosen and sends that choice with the
 * request to use the package. Offers, cells and the request share an index that counts from 1. The
 * offers are loaded first and must not be empty, since doLoad() ends by choosing the first one,
 * which also fills the grid and the description.
 */
#include "ovri/module/bagModule/ChooseItemModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/module/bagModule/useKey.h"

namespace ovri {
namespace {

constexpr int COLUMNS = 5, ROWS_IN_SIGHT = 3;

std::vector<ChooseItemCell::Offer> offersOf(Int64 packageId) {
    std::vector<ChooseItemCell::Offer> offers;
    auto* package = the<BagManager>().getItemPackage(packageId);
    if (!package) return offers;
    for (int index = 0; DaoJlibaoCfg::Entry entry : package->item_list) {
        // Works on a copy of the config's entry. Numbers left out become 0, so {1001, 5} means
        // five of item 1001 with no VIP level.
        entry.resize(3);
        offers.push_back({++index, {entry[0], entry[1]}, entry[2]});
    }
    return offers;
}

}  // namespace

void ChooseItemModule::doLoad(const LoadData& data) {
    const auto* stack = data.as<ItemData>();
    _package = stack ? *stack : ItemData{};
    _offers = offersOf(_package.itemId);
    if (_offers.empty()) return close();

    Column& column = popup({.title = getLang("ship_equip_select")}).column();
    // Rounds up: 7 offers take 2 rows. 16 would take 4, but the height stops at 3.
    const int rows = std::min<int>((_offers.size() + COLUMNS - 1) / COLUMNS, ROWS_IN_SIGHT);
    _grid = put<GridOf<ChooseItemCell, Offer>>(
        column, {.columns = COLUMNS, .gap = 0, .width = column.width(), .height = rows * ChooseItemCell::SIZE.height});
    _grid->source = [this] { return _offers; };
    _grid->makeCell = [this] { return make<ChooseItemCell>([this](int index) { choose(index); }); };
    _grid->fill = [this](ChooseItemCell& cell, const Offer& offer) { cell.show(offer, offer.index == _chosen); };
    const auto note = put<Section>(column, {.width = column.width()});
    _description = put<Text>(note, {.size = 20, .wrap = true, .width = note->innerWidth(), .height = 56});
    putUseKey(column, getLang("common_sure"), [this] { confirm(); });
    choose(1);
}

// Takes an index from 1 to the number of offers. The reload redraws the frames of both the old and
// the new choice and keeps the scroll position.
void ChooseItemModule::choose(int index) {
    _chosen = index;
    _grid->reload(Keep::Place);
    const auto& bag = the<BagManager>();
    auto* item = bag.getItemConfig(_offers[index - 1].item.itemId);
    _description->setText(item ? join(bag.getItemName(item->id), "\u3000#ffffff", item->descStr) : "");
}

void ChooseItemModule::confirm() {
    auto& bag = the<BagManager>();
    if (!bag.current(_package)) return close();
    bag.reqUsingItems(BagManager::BASE_BAG, _package.pos, 1, _chosen);
}

SCREEN(ChooseItemModule)

}  // namespace ovri
