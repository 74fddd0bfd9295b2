// What the player's taps and drags, and the server's news, do to the formation.

#include "engine/hittest.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/armyModule/cell/ArmyCell.h"
#include "ovri/module/armyModule/cell/ArmyJiangLingIcon.h"
#include "ovri/module/armyModule/page/ArmyOrders.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/module/armyModule/panel/ArmyActionPanel.h"
#include "ovri/module/armyModule/panel/GeneralBar.h"
#include "ovri/module/armyModule/panel/ReservePanel.h"
#include "ovri/module/armyModule/view/OwnSide.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/shipModule/ShipFightData.h"

namespace ovri {
namespace {

constexpr int PLACE_SOUND = 3065, PLANS = 3;

// A formation that marches, or that is set for the legion war, can take only a carrier that is
// free. Editing a plan sends nothing out, so the Plans page accepts any carrier whatever the
// target.
ShipAttackType shipAttackType(ArmyPage page, const ArmyData& target) {
    const bool takesItAway = page != ArmyPage::Plans && (target.isMarch() || target.enemyType == EnemyType::LegionWar);
    return takesItAway ? ShipAttackType::FreeOnly : ShipAttackType::Any;
}

}  // namespace

// The weapon id is read from the slot as it is now, so callers change the units first and mark
// afterwards. Marking alone neither opens nor closes the reserve.
void ArmySettingPage::markSelected(int loc) {
    troop().setSelectLoc(loc);
    troop().setSelectWeapon(troop().getWeaponInfoByLoc(loc).id);
}

/// Selects a slot with its units and shows the reserve; 0 brings the buttons back.
void ArmySettingPage::select(int loc) {
    // Comes first because the reserve lays itself out and scrolls by the selected weapon.
    markSelected(loc);
    if (loc == 0) {
        _built.reserve->hidePanel();
        // Ends a slide that may still be running, which would otherwise carry the bar away from
        // the height set below.
        _built.bar->stopAll();
        _built.bar->setY(_built.actions->height());
    } else {
        // Asked before slideIn, which makes the reserve visible. The bar rises only together with
        // the panel, in the same time; on a change from slot to slot it is already up.
        if (!_built.reserve->visible())
            _built.bar->run(moveTo(ReservePanel::SLIDE_TIME, {0, ReservePanel::HEIGHT}).eased(sineOut));
        _built.reserve->slideIn();
    }
    _built.actions->setVisible(loc == 0);
}

void ArmySettingPage::leaveGeneralView() {
    if (std::exchange(_built.showsGenerals, false)) changed();
}

/// With 0, or with one that is still at sea when it should set out, the carrier that the player usually takes.
void ArmySettingPage::chooseShip(int index) {
    auto& ships = the<ShipManager>();
    const ShipAttackType type = shipAttackType(_page, _target);
    // What getFreeShip returns takes the place of the index, and if that is not above 0 the next
    // line falls back on the usual carrier. Defence in the legion war also gets FreeOnly, but
    // keeps a positive index as given.
    if (_page == ArmyPage::Attack && type == ShipAttackType::FreeOnly) index = ships.getFreeShip(index);
    troop().setShipIndex(index > 0 ? index : ships.getFightShipIndex(type));
}

void ArmySettingPage::onSlotTapped(int loc) {
    if (_built.locked) return;
    _built.showsGenerals = false;
    _built.own->slots()[loc - 1]->run(ArmyCellUtil::pulse());
    // The first tap selects a slot and a second one sends its units back to the reserve. This
    // happens before select, so that the slot's weapon is read after they have left.
    if (troop().getSelectLoc() == loc) troop().returnToTroop(loc);
    select(loc);
    changed();
}

void ArmySettingPage::onBackgroundTapped() {
    _built.showsGenerals = false;
    select(0);
    changed();
}

void ArmySettingPage::placeFromReserve(UInt32 weaponId, int loc) {
    if (troop().getStandbyNum(weaponId) == 0) return;
    troop().setTroopToLoc(weaponId, loc);
    markSelected(loc);
    playAudio(PLACE_SOUND);
    changed();
}

void ArmySettingPage::onCountChosen(Int64 count) {
    const int loc = troop().getSelectLoc();
    if (troop().getSelectWeapon() == 0) return;
    // The picker gives the wanted total and the model takes the difference: with 30 in the slot, a
    // choice of 50 adds 20 and a choice of 10 adds -20.
    troop().addTroopToLoc(troop().getSelectWeapon(), count - troop().getGoutNumByLoc(loc), loc);
    changed();
}

void ArmySettingPage::onUnitsMoved(int from, int to) {
    if (!troop().isLocHasGoout(from)) return;
    troop().switchLoc(from, to);
    markSelected(to);
    playAudio(PLACE_SOUND);
    changed();
}

void ArmySettingPage::onGeneralMoved(int from, int to) {
    troop().switchJiangLing(from, to);
    playAudio(PLACE_SOUND);
    changed();
}

void ArmySettingPage::onGeneralsButton() {
    if (!requireOfficerAcademy()) return;
    select(0);
    _built.showsGenerals = !_built.showsGenerals;
    changed();
}

void ArmySettingPage::onShipButton() const {
    if (_built.locked) return;
    open("ShipFightMod", ShipFightData{.shipIndex = troop().getShipIndex(),
                                       .pageType = pageNumber(),
                                       .atkType = static_cast<int>(shipAttackType(_page, _target))});
}

void ArmySettingPage::onMaxPower() {
    if (!ownsTroop() || _built.locked) return;
    spendTap();  // or a double tap on "most power" would send those who carry most
    const auto& ships = the<ShipManager>();
    if (_built.fillsByLoad) {
        troop().maxLoad();
        troop().setShipIndex(ships.getMaxRateShipIndex());
    } else {
        troop().maxPower();
        troop().setShipIndex(ships.getMaxPowerShipIndex(shipAttackType(_page, _target) == ShipAttackType::FreeOnly));
    }
    // If the fill leaves nothing that can attack, the page is still redrawn, since the model has
    // been altered. fillsByLoad stays as it was, so the next press tries the same fill again.
    if (!troop().canAttack()) {
        changed();
        return showKey("troop_noReserve");
    }
    _built.fillsByLoad = !_built.fillsByLoad;
    _built.actions->showNextFill(_built.fillsByLoad);
    playAudio(PLACE_SOUND);
    onBackgroundTapped();
}

void ArmySettingPage::onPlanButton() {
    // Runs 1, 2, 3 and back to 1: an empty plan counts as 0 and gives 1, and 3 % 3 + 1 gives 1
    // again.
    _built.plan = _built.plan.value_or(0) % PLANS + 1;
    const TroopManager::Fit fit = troop().useFangAn(*_built.plan);
    if (fit == TroopManager::Fit::Missing && _page != ArmyPage::Plans) showKey("troop_noPlan");
    if (_page == ArmyPage::Attack) {
        if (fit == TroopManager::Fit::Partly) showWord("坦克数量不足以填充阵型");
        troop().setShipIndex(the<ShipManager>().getFreeShip(troop().getShipIndex()));
    }
    chooseShip(troop().getShipIndex());
    _built.actions->showPlan(*_built.plan);
    onBackgroundTapped();
}

void ArmySettingPage::onActionButton() {
    leaveGeneralView();
    const Ref<ArmyOrders> orders = _built.orders;  // an order may close the page
    if (_page == ArmyPage::Attack) return orders->onAttack();
    // Until the plan button has been pressed, saving goes to plan 1.
    if (_page == ArmyPage::Plans) return orders->onSave(_built.plan.value_or(1));
    // Attack and Plans have returned by now, so the lock holds back just the remaining pages.
    if (_built.locked) return showWord("请取消报名后再修改阵容");
    orders->onSetDefence();
}

void ArmySettingPage::onGeneralPicked(const GeneralPick& pick) {
    troop().setJiangLingToLoc(pick.loc, static_cast<UInt32>(pick.id));
    if (pick.id > 0) showWord("上阵成功");
    changed();
}

void ArmySettingPage::onUnitsChanged() {
    troop().standbyWeaponChange();
    changed();
}

void ArmySettingPage::showSavedLineUp() {
    troop().standbyWeaponChange();
    troop().useTroopInfo(the<TeamBattleManager>().getMyArmTable(), TroopManager::BusyGenerals::Keep);
    // Ends in onUnitsChanged, so the saved line-up is drawn without a further call to changed.
    lockLineUp(true);
}

void ArmySettingPage::lockLineUp(bool locked) {
    // The LegionWar page stays locked even when false is passed.
    _built.locked = locked || _page == ArmyPage::LegionWar;
    select(0);
    onUnitsChanged();
}

}  // namespace ovri
