/*
 * Draws one slot and answers taps on it. show looks up the worn part for a category, or else a
 * grey picture of a part that would fit, and sets the badge if a better one is to be had. It also
 * stores the category, which showTip needs to ask the managers again at the tap.
 */
#include "ovri/module/equipModule/EquipedCell.h"

#include "ovri/data/ItemTables.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/equipModule/explore.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {

EquipedCell::EquipedCell(const Options& options) : _slot(options.slot) {
    _icon = put<ItemCell>(*this, {.canClick = false, .size = 92, .showLeftTop = true});
    _ghost = put<Picture>(*this, {});
    _ghost->setOpacity(60);
    setGray(_ghost, true);
    _name = put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .y = -64});
    _badge = put<Badge>(*this, {.autoHide = true, .x = 42, .y = 42});
    auto area = put<Node>(*this, {.width = 100, .height = 100, .anchor = CENTER});
    area->setName(join("slot", _slot));
    onTap(area, [this] { showTip(); });
}

void EquipedCell::show(int category, String slotName) {
    _category = category;
    const ItemData* worn = the<BagManager>().getEquipDataByPos(wornPosition(category, _slot));
    // The cell is used again for other categories, so it is cleared first; an empty slot would
    // otherwise keep the former part's icon.
    _icon->clear();
    _icon->setBg(qualityFrame(0));
    if (worn) _icon->setItemDatas(worn->itemId, worn->count, worn->diy, worn->level);
    // Looked up only for an empty slot, so a worn part hides the ghost, as does a missing table
    // row.
    const PeiJianCfg* fitting = worn ? nullptr : firstPartOf(category, _slot);
    const auto* item = fitting ? row<DaoJbiaoCfg>(fitting->id) : nullptr;
    _ghost->setVisible(item != nullptr);
    if (item) _ghost->setPicture(itemIconFile(item->icon));
    _name->setText(std::move(slotName), worn ? itemColour(worn->itemId) : WHITE);
    const auto best = the<EquipManager>().getDetailBetterEquips(category, _slot);
    // The better part is told from the worn one by its position, and for an empty slot any find
    // sets the badge.
    _badge->updateNum(best && (!worn || worn->pos != best->pos));
}

void EquipedCell::showTip() const {
    // The better part goes before the worn one; with neither, the player is offered the way to
    // where parts are won.
    if (const auto best = the<EquipManager>().getDetailBetterEquips(_category, _slot)) {
        open("EquipDetailMod", *best);
    } else if (const ItemData* worn = the<BagManager>().getEquipDataByPos(wornPosition(_category, _slot))) {
        open("EquipDetailMod", *worn);
    } else {
        showAlert({.type = "EquipedCell:showTip", .text = getLang("equip_go_get"), .today = true}, exploreForParts);
    }
}

}  // namespace ovri
