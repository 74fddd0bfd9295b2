/*
 * Lays out a city's goods as six small cells in two rows of three, each an icon with a text to its
 * right. The table builds its cells once; show() then refills them by position, so the order of
 * the goods decides which cell gets what.
 */
#include "ovri/module/cityBattleModule/view/BonusCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double ICON = ItemCell::ITEM_SIZE / 2;
constexpr int COLUMNS = 3;
// A zero-based index: the sixth entry, after the five resources, is labelled with a fixed name
// instead of its item's.
constexpr std::size_t CLASSICS = 5;

}  // namespace

BonusCell::BonusCell(const Options& options)
    : _icon(put<ItemCell>(*this, {.isNum = false, .canClick = false, .size = ICON, .x = ICON / 2, .y = HEIGHT / 2})),
      _label(put<Text>(*this, {.x = ICON + 5, .y = HEIGHT / 2, .width = options.width - ICON - 13})) {
    _icon->setItemBgOpacity(0);
    setSize({options.width, HEIGHT});
    setAnchor(CENTER_LEFT);
}

BonusCell& BonusCell::setLabel(String text, Int64 itemId) {
    _icon->setItemDatas(itemId);
    _label->setText(std::move(text));
    return *this;
}

BonusTable::BonusTable(const Options& options) : _per(options.per) {
    setSize({options.width, 2 * BonusCell::HEIGHT});
    setAnchor(CENTER);
    const double pitch = width() / COLUMNS;
    for (int i = 0; auto& cell : _cells) {
        const auto [line, column] = std::div(i++, COLUMNS);
        cell = put<BonusCell>(*this,
                              {.x = column * pitch, .fromTop = (line + 0.5) * BonusCell::HEIGHT, .width = pitch - 4});
    }
}

void BonusTable::show(const IdAmounts& goods) {
    // Bounded by the shorter of the two, so neither a short nor a long list is read past its end.
    for (std::size_t i = 0; i < std::min(goods.size(), _cells.size()); ++i) {
        const auto [id, amount] = goods[i];
        const String name = i == CLASSICS ? "名著" : the<BagManager>().getItemName(id, BagManager::Name::Plain);
        _cells[i]->setLabel(join(name, "：", shortNumber(static_cast<double>(amount)), _per == Per::Hour ? "/h" : ""),
                            id);
    }
}

}  // namespace ovri
