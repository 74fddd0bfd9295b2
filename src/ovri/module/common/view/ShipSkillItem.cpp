#include "ovri/module/common/view/ShipSkillItem.h"

#include "ovri/data/ItemTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/onTap.h"

namespace ovri {

ShipSkillItem::ShipSkillItem(const Options& options) : Picture({.file = "image/ship/ship_skill_bg.png"}) {
    setName(options.name);
    const Point middle = size().centre();
    _icon = put<Picture>(*this, {.x = middle.x, .y = middle.y});
    _lock = put<Picture>(*this, {.file = "#common/img_lock.png", .x = middle.x, .y = middle.y});
    setLock(false);
    onTap(*this, {.swallow = false}, [this] { showTip(); });
}

void ShipSkillItem::updateData(Int64 itemId) {
    auto* piece = row<HangMuSkillCfg>(itemId);
    if (!piece) return;
    _itemId = itemId;
    _icon->setPicture(itemIconFile(piece->icon));
    setPicture(qualityFrame(piece->pinzhi));
    setLock(false);
}

void ShipSkillItem::showTip() const {
    if (_lock->visible()) return showKey("ship_lock_tip");
    the<AlertManager>().showShipSkillTipsAlert("ShipSkillItem:showTip", _itemId);
}

}  // namespace ovri
