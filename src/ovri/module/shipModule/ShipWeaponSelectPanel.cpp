/*
 * Opens a popup with the spare equipment in a grid, or with a hint and a way to TreasureMod when
 * there is none. A tap on a piece runs selectItem(), which stores the choice and refreshes the
 * grid and the description. Only the confirm button sends the choice out, as SHIP_SELECTED_WEAPON,
 * and then closes the box. The box is built anew on each showPage(), whereas _chosen outlives it.
 */
#include "ovri/module/shipModule/ShipWeaponSelectPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr int COLUMNS = 5, ROWS_IN_SIGHT = 4;
constexpr double GAP = 16;

}  // namespace

void ShipWeaponSelectPanel::showPage() {
    // _box holds a single popup, so one that is still open is closed before it is replaced.
    hidePage();
    _box = showPopup("ShipMod", {.title = getLang("ship_equip_select")});
    Column& column = _box->column();
    if (const IdAmounts spare = the<ShipManager>().spareEquipment(); !spare.empty()) return putOffers(column, spare);

    put<Text>(column, {.text = getLang("ship_no_equip"),
                       .style = Text::NAME,
                       .align = Align::Centre,
                       .width = column.width(),
                       .height = 120});
    put<UIPushButton>(column, goldKey("get", getLang("commanderList_1020"), [this] {
                          open("TreasureMod");
                          hidePage();
                      }));
}

void ShipWeaponSelectPanel::putOffers(Column& column, const IdAmounts& spare) {
    // Rounded up and capped: 12 pieces take 3 rows, while 30 would need 6 and get the height of 4.
    const int rows = std::min<int>((spare.size() + COLUMNS - 1) / COLUMNS, ROWS_IN_SIGHT);
    _grid = put<GridOf<ShipSkillItem, IdAmount>>(
        column,
        {.columns = COLUMNS, .gap = GAP, .width = column.width(), .height = rows * (ShipSkillItem::SIDE + GAP)});
    // The list is captured by value, because `spare` refers to a local of showPage() that is gone
    // when the grid asks again.
    _grid->source = [spare] { return spare; };
    _grid->makeCell = [this] {
        auto icon = make<ShipSkillItem>(ShipSkillItem::Options{});
        icon->setCallBack([this](Int64 itemId) { selectItem(itemId); });
        return icon;
    };
    _grid->fill = [this](ShipSkillItem& icon, const IdAmount& piece) {
        const auto [itemId, count] = piece;
        icon.setName(join("piece", itemId));
        icon.clear();
        icon.updateData(itemId, count);
        icon.setSelected(itemId == _chosen);
    };
    const auto note = put<Section>(column, {.width = column.width()});
    _description = put<Text>(note, {.size = 20, .wrap = true, .width = note->innerWidth(), .height = 56});
    put<UIPushButton>(column, goldKey("sure", getLang("common_sure"), [this] {
                          dispatchEvent(EventName::SHIP_SELECTED_WEAPON, _chosen);
                          hidePage();
                      }));
    // The earlier choice stands if the bag still holds it, otherwise the first piece is taken.
    // front() needs a list that is not empty, which showPage() has checked. This comes last
    // because selectItem() uses the grid and the description.
    const bool isStillThere = std::ranges::any_of(spare, [this](const IdAmount& piece) { return piece[0] == _chosen; });
    selectItem(isStillThere ? _chosen : spare.front()[0]);
}

void ShipWeaponSelectPanel::selectItem(Int64 itemId) {
    _chosen = itemId;
    // The fill function compares each piece with _chosen, so the new id must be stored before the
    // reload moves the mark.
    _grid->reload(Keep::Place);
    auto* piece = the<ShipManager>().getShipSkillCfg(itemId);
    _description->setText(piece ? join(getQualityRGB(piece->pinzhi), piece->name, ": #ffffff", piece->desc) : "");
}

void ShipWeaponSelectPanel::hidePage() {
    if (_box) _box->close();
}

}  // namespace ovri
