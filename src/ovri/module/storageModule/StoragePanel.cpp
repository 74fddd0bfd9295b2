/*
 * Builds the page from a table of resources, one cell for each entry. The cells are made without
 * figures; refresh has each read its own and then rewrites the line with the protected amount.
 */
#include "ovri/module/storageModule/StoragePanel.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/storageModule/StorageCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

// The order here is the order on the page. The third value must be the exact beginning of the
// property names, as "tie" is of "tieMax" and "tieChanChu"; the last is handed to "HelperMod".
constexpr StorageCell::Resource RESOURCES[] = {
    {"common_gem", GameDef::ITEM_GEM, "baoShi", 2033},          {"common_iron", GameDef::ITEM_IRON, "tie", 2034},
    {"common_petroleum", GameDef::ITEM_PETROLEUM, "you", 2035}, {"common_copper", GameDef::ITEM_COPPER, "tong", 2036},
    {"common_silicon", GameDef::ITEM_SILICON, "gui", 2037},
};

}  // namespace

StoragePanel::StoragePanel(Borrowed<Node> container) : TabPage(container) {
    const double middle = body().width() / 2;
    _protected = put<Text>(body().top(70), {.size = 24, .align = Align::Centre, .x = middle, .y = 35, .width = 600});
    const auto column = put<Column>(body(), {.gap = ListRow::GAP, .x = middle, .fromTop = 0});
    // The same cell goes into _cells and into the column, so refresh reaches the rows on show.
    for (const auto& resource : RESOURCES) column->add(_cells.emplace_back(make<StorageCell>(resource)));
    Vista::putAbove(*column, "storehouse");
}

void StoragePanel::refresh() {
    for (const auto& cell : _cells) cell->updateData();
    _protected->setText(getLang("storage_protected", shortNumber(the<RoleManager>().record().chanChuSafe)));
}

}  // namespace ovri
