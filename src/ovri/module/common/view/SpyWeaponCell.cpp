/*
 * Shows one unit type of a report as figure, name and amount, and opens a tip at a tap. The owner
 * fills it with updateDatas() and says through setRoleId() whose units they are. Both only store
 * what the tip needs, which is put together at the tap, so their order is free. A text or colour
 * for the amount belongs after updateDatas(), which writes the amount itself.
 */
#include "ovri/module/common/view/SpyWeaponCell.h"

#include "ovri/data/UnitTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"
#include "widgets/onTap.h"

namespace ovri {

SpyWeaponCell::SpyWeaponCell(const Options&) {
    setSize({160, 156});
    setAnchor(CENTER);
    const double middle = width() / 2;
    put<Picture>(*this, {.file = "image/budui/unit_well.png", .anchor = BOTTOM_LEFT});
    _figure = put<Node>(*this, {.x = middle, .y = 78});
    _name = put<Text>(*this, {.align = Align::Centre, .x = middle, .y = 38, .width = width() - 12});
    _amount = put<Text>(*this, {.align = Align::Centre, .x = middle, .y = 15, .width = width() - 12});
    onTap(*this, [this] { showTip(); });
}

SpyWeaponCell& SpyWeaponCell::updateDatas(Int64 unitId, Int64 count) {
    const auto* unit = row<WuQiCfg>(unitId);
    // An id without a row is stored as 0, so the tip gets no id that the table lacks.
    _unitId = unit ? unitId : 0;
    _count = count;
    // The old figure goes first, or a refilled cell would show two on top of each other.
    _figure->removeChildren();
    using namespace ArmyCellUtil;
    if (unit) createArmyCellEntity(_figure, ENEMY_SIDE, unitId, Colours::Own);  // reports tell of both sides
    // Three cases: id 0 leaves the name blank, an id without a row gets a general text, and a
    // known one its own name. The amount is blank in the first two.
    const String nameless = unitId == 0 ? "" : getLang("mail_1040");
    _name->setText(unit ? unit->name : nameless, qualityColour(unit ? unit->pinzhi : 0));
    return setAmountLebel(unit ? std::to_string(count) : "");
}

SpyWeaponCell& SpyWeaponCell::setRoleId(Int64 roleId) {
    _roleId = roleId;
    return *this;
}

SpyWeaponCell& SpyWeaponCell::setAmountLebel(String text) {
    _amount->setText(std::move(text));
    return *this;
}

SpyWeaponCell& SpyWeaponCell::setAmountColor(Colour colour) {
    _amount->setText(_amount->text(), colour);
    return *this;
}

void SpyWeaponCell::showTip() const {
    // Without a role id the units count as someone else's. The tip then gets the reported number
    // and no button; for the player's own it gets the button and no number.
    const bool own = _roleId && _roleId == the<RoleManager>().getRoleId();
    the<AlertManager>().showWeaponTipsAlert(
        "SpyWeaponCellTips",
        {.weaponId = _unitId, .weaponNum = own ? std::nullopt : std::optional(_count), .isShowBtn = own});
}

}  // namespace ovri
