#include "ovri/module/armyModule/cell/ArmyWeaponCell.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/armyModule/cell/ArmyDragCell.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {

ArmyWeaponCell::ArmyWeaponCell(const Options& options) : _page(options.page), _weaponId(options.weaponId) {
    constexpr Point ICON{SIZE.width / 2, 68};
    constexpr double REACH = ItemCell::ITEM_SIZE / 2 - 3;
    setName(join("reserve", _weaponId));
    setSize(SIZE);
    setAnchor(CENTER);
    put<ItemCell>(*this, {.item = {_weaponId}, .isNum = false, .canClick = false, .x = ICON.x, .y = ICON.y});
    _mark = put<Picture>(*this, {.file = "image/budui/reserve_selected.png", .x = ICON.x, .y = ICON.y});
    _count = put<CountPlate>(*this, {.x = ICON.x + REACH, .y = ICON.y - REACH, .width = 2 * REACH, .height = 20});
    put<Text>(*this, {.text = itemTitle(_weaponId),
                      .style = {16, itemColour(_weaponId)},
                      .align = Align::Centre,
                      .x = ICON.x,
                      .y = 15,
                      .width = SIZE.width});
    put<UIPushButton>(*this, {.name = join("reserveTip", _weaponId),
                              .skin = "#common/btn_tip.png",
                              .scale = 0.65,
                              .x = 14,
                              .y = ICON.y + 29,
                              .click = [id = _weaponId] {
                                  the<AlertManager>().showWeaponTipsAlert(ArmyCellUtil::UNIT_TIP, {.weaponId = id});
                              }});
    onTap(*this, [this] {
        _selected(_weaponId);
        playAudio(CLICK_SOUND);
    });
    addEvent(EventName::ARMY_UPDATE_TROOP_UI.of(static_cast<int>(_page)), [this] { onUpdate(); });
    onUpdate();
}

void ArmyWeaponCell::onUpdate() {
    _mark->setVisible(troop().getSelectWeapon() == _weaponId);
    updateAmount();
}

void ArmyWeaponCell::updateAmount() {
    _amount = troop().getStandbyNum(_weaponId);
    _count->show(std::to_string(_amount));
}

Ref<ArmyDragCell> ArmyWeaponCell::createImage(bool inScrollList) const {
    return make<ArmyDragCell>(ArmyCellUtil::OWN_SIDE, _weaponId, inScrollList);
}

}  // namespace ovri
