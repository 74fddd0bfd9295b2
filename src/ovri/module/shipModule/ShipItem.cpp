/*
 * Draws one berth as a square cell and passes taps on with the berth last shown. show() sets the
 * same pictures and texts anew each time, so a cell can serve another berth.
 */
#include "ovri/module/shipModule/ShipItem.h"

#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/onTap.h"

namespace ovri {

ShipItem::ShipItem(Handler<const Berth&> tapped) {
    constexpr double MIDDLE = SIDE / 2;
    setSize({SIDE, SIDE});
    _bg = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    _icon = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    _frame = put<Picture>(*this, {.file = "image/common/install_select.png",
                                  .stretch = true,
                                  .x = MIDDLE,
                                  .y = MIDDLE,
                                  .width = SIDE,
                                  .height = SIDE});
    _vip =
        put<Text>(*this, {.style = Text::GOLD, .size = 16, .align = Align::Centre, .x = MIDDLE, .y = 20, .width = 72});
    // The handler gets a copy, because selecting a berth reloads the list, which may call show()
    // and overwrite _berth while the handler still runs.
    onTap(*this, [this, tapped] { tapped(Berth(_berth)); });
}

void ShipItem::show(const Berth& berth, bool selected) {
    _berth = berth;
    setName(join("berth", berth.index));
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(berth.index);
    auto* type = ship ? row<HangMuCfg>(ship->id) : nullptr;
    const bool isLocked = berth.vipLv > 0;
    const char* sign = isLocked ? "#common/img_lock.png" : "image/wildWorld/ship_add_bg.png";
    _bg->setPicture(type ? qualityFrame(type->color) : "image/ship/ship_skill_bg.png");
    // A known carrier comes before the lock; without one, the lock or the add sign shows.
    _icon->setPicture(type ? join("icon/wuqi/", type->icon, ".png") : sign);
    // The lock moves up from 45 to 55 to leave room for the VIP text at 20.
    _icon->setY(SIDE / 2 + (isLocked && !type ? 10 : 0));
    _frame->setVisible(ship && selected);
    _vip->setText(isLocked ? getLang("ship_lv_open2", berth.vipLv) : "");
}

}  // namespace ovri
