/*
 * Carries out the orders of one formation page: attack, march, sweep, save and defence. An order
 * checks what it needs, works on the page's shared TroopManager and sends a request. Where a
 * purchase must come first, the order stops there and its continuation waits in await for the
 * reply to the purchase. One such wait exists at a time, kept in _awaited. The continuations check
 * the units again, since the formation may have changed in the meantime.
 */
#include "ovri/module/armyModule/page/ArmyOrders.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/CommanderTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/march.h"
#include "ovri/module/alert.h"
#include "ovri/module/armyModule/GuideFight.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/sweepModule/SweepData.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr int SWEEP_LEVEL = 25, SWEEP_VIP = 3;

/// A place where a fight goes on is attacked as what it was before.
Int32 marchTypeFor(Int32 targetType) {
    // Both become TROOP_PIRATE, which also puts them under march's check for a pirate that is
    // already being attacked.
    if (targetType == GameDef::TROOP_FIGHT || targetType == GameDef::TROOP_ATTACK) return GameDef::TROOP_PIRATE;
    return targetType == GameDef::TROOP_FIGHT_CITY ? GameDef::TROOP_CITY : targetType;
}

}  // namespace

template <Message Reply>
void ArmyOrders::await(std::function<void(const Reply&)> then) {
    // A new wait replaces the one before it, whose continuation then never runs.
    stopWaiting();
    _awaited = EventKey{.opcode = Reply::opcode};
    addEvent(REQUEST_FAILURES, [this] { stopWaiting(); });
    addEvent<Reply>([this, then](const Reply& reply) {
        // The wait is cleared before the continuation runs, so that a wait begun in there would
        // not be cleared with it.
        stopWaiting();
        if (then) then(reply);
    });
}

void ArmyOrders::stopWaiting() {
    // The failure listeners live as long as _awaited is set, so without a wait there is nothing to
    // remove and a repeated call does nothing.
    if (!_awaited) return;
    removeEvent(*std::exchange(_awaited, std::nullopt));
    for (const EventKey& failure : REQUEST_FAILURES) removeEvent(failure);
}

void ArmyOrders::changed() const {
    dispatchEvent(EventName::ARMY_UPDATE_TROOP_UI.of(static_cast<int>(_page)));
}

bool ArmyOrders::requireUnits() const {
    if (troop().canAttack()) return true;
    // Two tips for two cases: nothing is there to place, or there are units but the formation
    // still cannot attack.
    if (troop().getWeaponList().empty()) {
        showKey("troop_noReserve");
    } else {
        showWord("请设置部队");
    }
    return false;
}

bool ArmyOrders::requireMeans(const Callback& resume) {
    auto& chapters = the<ChapterManager>();
    // A target that is no stage counts as MAIN_LINE, so a march is checked for energy and never
    // for attempts.
    const Int32 type = _target.isStage() ? chapters.getChapterTypeByBattleId(_target.battleId) : ZhangJieCfg::MAIN_LINE;
    if (type == ZhangJieCfg::MAIN_LINE && the<RoleManager>().record().nengLiang == 0) {
        offerEnergy(resume);
        return false;
    }
    // Stages of the higher chapter types depend on the attempts left, not on energy. The caller
    // must stop at false, because resume carries the order on after the purchase.
    if (type > ZhangJieCfg::MAIN_LINE && chapters.getChapterCountByBattleId(_target.battleId) == 0) {
        chapters.offerAttempts(type, "ArmySettingPage:onBuyCount",
                               bind([this, resume] { await<ChapterCountBuyRsp>([resume](auto&) { resume(); }); }));
        return false;
    }
    return true;
}

void ArmyOrders::offerEnergy(const Callback& resume) {
    auto* offer = the<CommanderManager>().getBuyEnergyCfg(the<RoleManager>().record().nengLiangBuyCount);
    // No offer for this number of purchases, or a request that must still wait, ends the order
    // here without an alert.
    if (!offer || mustWaitFor<PlayerBuyEnergyReq>()) return;
    showAlert({.type = "ArmySettingPage:onAttack",
               .text = getLang("commander_buyEnergy_tips", offer->cost, offer->add_energy),
               .today = true},
              [asked = bind([this, resume] {
                   // Any reply ends the wait, but only result 1 goes on with the order.
                   await<PlayerBuyEnergyRsp>([resume](const PlayerBuyEnergyRsp& reply) {
                       if (reply.result == 1) resume();
                   });
               })]() mutable {
                  // The wait begins before the request is sent, so the reply finds its listener.
                  asked();
                  the<CommanderManager>().reqPlayerBuyEnergy();
              });
}

void ArmyOrders::onAttack() {
    if (!requireUnits()) return;
    // A march checks energy itself, after it has chosen a carrier.
    if (!_target.isStage()) return march();
    if (requireMeans([this] { fight(); })) fight();
}

void ArmyOrders::fight() {
    if (!requireUnits()) return;
    // The guided first fight is handed over by an event with the units, in place of a fight
    // request.
    if (_target.newPlayer) {
        dispatchEvent(GuideFight::EVENT,
                      {_target.pos, _target.battleId, _target.chapterId, troop().formation().weaponUnits()});
        return closeAttackWindows();
    }
    const bool isCopy = _target.enemyType == EnemyType::LegionCopy;
    the<FightManager>().reqFight(_target.battleId, troop().formation(),
                                 isCopy ? FightType::LegionCopy : FightType::Stage);
}

bool ArmyOrders::boardShip(int index) {
    // Index 0, for no free carrier, is stored and announced as well before the order is refused.
    troop().setShipIndex(index);
    changed();
    if (index == 0) showWord("没有空闲航母");
    return index != 0;
}

void ArmyOrders::march() {
    // The carrier comes first, since marchRequest reads its index from the formation.
    if (!boardShip(the<ShipManager>().getFreeShip(troop().getShipIndex()))) return;
    if (!requireMeans([this] { marchAfterPurchase(); })) return;
    const AddTaskTroopReq order = marchRequest(marchTypeFor(_target.type));
    if (order.type == GameDef::TROOP_PIRATE && the<WorldManager>().isAttackingPirate(_target.targetXY))
        return showKey("world_pirate_tip2");
    // A march open to invitations is not sent here; the order goes to the invitation window.
    mayInviteTo(order) ? open("InviteMod", order) : sendMarch(order);
}

/// It goes at once and with its type as given. For a garrison or a city the player presses again.
void ArmyOrders::marchAfterPurchase() {
    if (_target.enemyType != EnemyType::WorldTarget && _target.enemyType != EnemyType::Pirate) return;
    // Units are checked before the carrier, so a formation that has become empty gets its tip and
    // keeps its ship.
    if (requireUnits() && boardShip(the<ShipManager>().getFightShipIndex())) sendMarch(marchRequest(_target.type));
}

AddTaskTroopReq ArmyOrders::marchRequest(Int32 type) const {
    const Formation& army = troop().formation();
    return {.type = static_cast<UInt16>(type),
            .targetXY = static_cast<UInt32>(_target.targetXY),
            .fightUnit = army.weaponUnits(),
            .income = static_cast<UInt16>(_target.income),
            .direction = static_cast<Int16>(_target.attackType),
            .shipIndex = static_cast<UInt16>(army.shipIndex),
            .generalUnitList = army.generalUnits()};
}

bool ArmyOrders::maySweep() const {
    // An id without a stage row gives false, so the page can ask this whatever its target is.
    auto* stage = row<ZhanYiCfg>(_target.battleId);
    return stage && !stage->isSideStage() &&
           the<ChapterManager>().getBattleStar(stage->zhangjie_id, stage->id) >= ZhanYiCfg::FULL_STARS;
}

void ArmyOrders::onSaoDangButton(bool repairWithGold) {
    if (!maySweep()) return showKey("sweep_needs_stars");
    // Either one is enough: level 10 with VIP 3 may sweep, and so may level 25 with VIP 0.
    if (the<RoleManager>().getLevel() < SWEEP_LEVEL && the<RoleManager>().getVipLevel() < SWEEP_VIP)
        return showWord("指挥官25或者VIP3开放！");
    // Serves as the direct path and as the continuation after a purchase; it keeps the repair
    // choice made at the tap.
    const Callback start = [this, repairWithGold] { sweep(repairWithGold); };
    if (requireUnits() && requireMeans(start)) start();
}

/// The sweep borrows the units and hands them back when it closes.
void ArmyOrders::sweep(bool repairWithGold) {
    if (!requireUnits()) return;
    // A copy, because the next step takes the units out of the model while the sweep's data is
    // still to be filled from them.
    const Formation army = troop().formation();
    troop().returnAllToTroop();
    changed();
    // Drops the listener of an earlier sweep, so the units are handed back once.
    removeEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI);
    addEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI, [this](const SweptUnits& swept) {
        removeEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI);
        troop().setTroop(swept.unitList);
        changed();
    });
    open("SweepMod", SweepData{.id = _target.battleId,
                               .isJinbiReapir = repairWithGold,
                               .unitList = army.weaponUnits(),
                               .generalUnitList = {army.generals.begin(), army.generals.end()},
                               .shipIndex = army.shipIndex});
}

void ArmyOrders::onSave(int plan) {
    const WeaponFormation formation = troop().formation().preset(static_cast<UInt16>(plan));
    const bool isEmpty = formation.unitList.empty();
    if (_target.enemyType == EnemyType::Arena) {
        // An empty army is not sent for the arena or the world boss; the saved one is put back on
        // the page. An empty plan only brings a tip.
        if (isEmpty) return restore(the<ArenaManager>().getFormationInfo(), "竞技场部队阵型不得为空，请重新设置");
        return the<ArenaManager>().reqArenaFormationSettingReq(formation);
    }
    if (_target.enemyType == EnemyType::WorldBoss) {
        if (isEmpty) return restore(the<WorldBossManager>().getFormationInfo(), "部队阵型不得为空，请重新设置");
        return the<WorldBossManager>().reqWorldBossFormationSetReq(formation);
    }
    if (isEmpty) return showWord("请先设置部队");
    requestOnce<FormatWeaponRsp>(FormatWeaponReq{formation});
}

/// Where nothing has been saved yet, the carrier that lies there stays.
void ArmyOrders::restore(Formation saved, const String& tip) {
    showWord(tip);
    // The formation was passed by value, so filling in the ship leaves the manager's saved one as
    // it was.
    if (saved.shipIndex == 0) saved.shipIndex = troop().getShipIndex();
    troop().useTroopInfo(saved);
    changed();
}

void ArmyOrders::onSetDefence() {
    // Only the line-up for the legion war must have units; a defence is passed on even when it is
    // empty.
    if (_target.enemyType != EnemyType::LegionWar) return the<ArmoryManager>().reqSetDefence(troop().formation());
    if (requireUnits()) the<TeamBattleManager>().setMyArmTable(troop().formation());
}

}  // namespace ovri
