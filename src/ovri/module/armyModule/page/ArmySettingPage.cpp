// The life of the page, and what it shows. The player's edits are in ArmySettingPageEdits.cpp.

#include "ovri/module/armyModule/page/ArmySettingPage.h"

#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamBattleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/march.h"
#include "ovri/module/armyModule/page/ArmyOrders.h"
#include "ovri/module/armyModule/panel/ArmyActionPanel.h"
#include "ovri/module/armyModule/panel/GeneralBar.h"
#include "ovri/module/armyModule/panel/ReservePanel.h"
#include "ovri/module/armyModule/view/ArmyDrag.h"
#include "ovri/module/armyModule/view/EnemySide.h"
#include "ovri/module/armyModule/view/OwnSide.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double BUILD_DELAY = 0.03;
constexpr int FIRST_GENERAL_GUIDE = 280;
// Bodies up to 814 high leave putField no spare height to share out.
constexpr double LOWEST_BODY = 814, FRONT_TO_FRONT = 142;

}  // namespace

// Only stores the target; the views and the model wait for doLoad.
ArmySettingPage::ArmySettingPage(Borrowed<Node> container, ArmyPage pageType, ArmyData target)
    : TabPage(container), _page(pageType), _target(std::move(target)) {}

void ArmySettingPage::registerAll() {
    // Pages of one number share a troop model. The wrapper drops an event while another page owns
    // it, so this page neither draws nor edits an army that is not its own.
    const auto whileOwned = [this](auto handler) {
        return [this, handler](const auto& data) {
            if (ownsTroop()) handler(data);
        };
    };
    // After the cells, which return to their units at this event.
    addEvent(
        EventName::ARMY_UPDATE_TROOP_UI.of(pageNumber()),
        [this] {
            if (ownsTroop()) redraw();
            // When a page of the same number unloads, it ends the shared model and sends this
            // event; the page that is still there then builds itself and takes the model over.
            if (!troop().isOpen()) buildSoon();
        },
        EventLevel::LOW_LEVEL);
    addEvent(EventName::ARMY_SELECT_COMMANDER.of(pageNumber()),
             whileOwned([this](const GeneralPick& pick) { onGeneralPicked(pick); }));
    addEvent(EventName::ARMY_SELECT_SHIP.of(pageNumber()), whileOwned([this](int index) {
                 // Writing the index draws nothing; the event sent by changed() does.
                 troop().setShipIndex(index);
                 changed();
             }));
    addEvent<WeaponInfoNotify>(whileOwned([this](auto&) { onUnitsChanged(); }));
    // A higher level, which a sweep may bring, commands more units.
    addEvent<PlayerAttrNotify>(whileOwned([this](auto&) { redraw(); }));
    // A win with three stars opens the sweep.
    addEvent({EventName::CHAPTER_UPDATE_BATTLE, EventName::EXPLORE_CHAPTER_UPDATE_BATTLE}, [this] {
        if (ownsTroop()) redraw();
    });
    // The saved army may come only after the page has been built. It never replaces what the player has placed since.
    const auto showSaved = whileOwned([this](const auto& reply) {
        // The reply is not passed on, because the new build reads the formation from its manager
        // in openFormation.
        if (!reply.formationInfo.unitList.empty() && !troop().canAttack()) buildSoon();
    });
    if (_target.enemyType == EnemyType::WorldBoss) addEvent<WorldBossFormationRsp>(showSaved);
    if (_target.enemyType == EnemyType::Arena) addEvent<ArenaFormationRsp>(showSaved);
    if (!isLegionWar()) return;
    addEvent<CorpsWarSettingRsp>(whileOwned([this](auto&) { lockLineUp(true); }));
    // Building again works out the lock afresh from the line-up that the manager holds.
    addEvent<CorpsWarSignUpCancelRsp>(whileOwned([this](auto&) { buildSoon(); }));
    // Both may come only after the page has been built, and neither may touch a line-up that is still to be saved.
    const auto follow = whileOwned([this](const auto&) {
        // Three cases: a saved line-up, or the LegionWar page, is shown as the manager has it; a
        // locked page with nothing saved is built again; an unlocked page with nothing saved is
        // left alone.
        const bool isSaved = !the<TeamBattleManager>().getMyArmTable().weaponUnits().empty();
        if (isSaved || _page == ArmyPage::LegionWar) return showSavedLineUp();
        if (_built.locked) buildSoon();  // for another war
    });
    addEvent<CorpsWarSettingInfoRsp>(follow);
    addEvent<CorpsWarSignUpInfoRsp>(follow);
}

void ArmySettingPage::doLoad(const LoadData&) {
    buildSoon();
}

/// A page of the same kind in another window may have taken the model over.
void ArmySettingPage::refresh() {
    // While the page still owns the model there is nothing to do, as the events have kept it
    // drawn.
    if (!ownsTroop()) buildSoon();
}

void ArmySettingPage::doUnLoad() {
    cancel("build");
    dropViews();
    // The views go in any case, but the model is ended only by its owner; otherwise this would
    // take it from the page that now uses it.
    if (!ownsTroop()) return;
    // The attack page puts its units back before the model is ended, and the event goes out last,
    // so listeners meet the final state.
    if (_page == ArmyPage::Attack) troop().restoreLastGoutWeapons();
    troop().finiTroop();
    changed();
}

void ArmySettingPage::buildSoon() {
    // The name lets doUnLoad cancel a build that is still pending, so none runs for an unloaded
    // page.
    after("build", BUILD_DELAY, [this] { build(); });
}

void ArmySettingPage::dropViews() {
    // _built is emptied before anything is disposed of, so a redraw set off meanwhile finds no
    // frame and returns. This also resets the lock and the view of the generals.
    const Built old = std::exchange(_built, {});
    if (old.frame) old.frame->dispose();
    // The orders are no child of the frame and need their own end.
    if (old.orders) old.orders->dispose();
}

void ArmySettingPage::build() {
    // The order of the steps matters. The model is taken over and filled before the views read it,
    // the orders exist before the keys that call them, and the drag comes last because it needs
    // the slots. Only then does changed() set off the first redraw, which uses every part.
    dropViews();
    troop().initTroop(_target.enemyType, getGuid());
    openFormation();
    guideFirstGeneral();
    _built.orders = make<ArmyOrders>(_page, _target);
    _built.frame = put<Node>(body(), {.width = body().width(), .height = body().height()});
    _built.frame->setClip(Rect{0, 0, body().width(), body().height()});
    putField();
    putPanels();
    putDrag();
    chooseShip(troop().getShipIndex());
    changed();
    dispatchEvent(EventName::GUIDE_UI_INIT_COMPLETE);
}

void ArmySettingPage::openFormation() {
    constexpr auto KEEP = TroopManager::BusyGenerals::Keep;
    // The attack page loads no saved army and starts with what initTroop leaves in the model.
    if (_page == ArmyPage::Attack) return;
    if (isLegionWar()) {
        const Formation& lineUp = the<TeamBattleManager>().getMyArmTable();
        troop().useTroopInfo(lineUp, KEEP);
        // The LegionWar page is locked even without units; another legion war page is locked once
        // a line-up with units is saved.
        _built.locked = _page == ArmyPage::LegionWar || !lineUp.weaponUnits().empty();
    } else if (_target.enemyType == EnemyType::Arena) {
        troop().useTroopInfo(the<ArenaManager>().getFormationInfo(), KEEP);
    } else if (_target.enemyType == EnemyType::WorldBoss) {
        troop().useTroopInfo(the<WorldBossManager>().getFormationInfo(), KEEP);
    } else if (_page == ArmyPage::Plans) {
        // The page for plans opens with plan 1.
        troop().useFangAn(1);
    } else {
        troop().useTroopInfo(Formation::from(the<ArmoryManager>().getDefenceInfo()));
    }
}

void ArmySettingPage::guideFirstGeneral() const {
    const String key = join(GameDef::GET_NEW_COMMANDER, the<RoleManager>().getRoleId().value_or(0));
    // Arena and legion war leave before the flag is cleared, so the guide waits for a page that
    // may show it. The flag is kept for each role and cleared before the guide starts, so it comes
    // once.
    if (_target.enemyType == EnemyType::Arena || isLegionWar() || !storage().getBool(key)) return;
    storage().setBool(key, false);
    dispatchEvent(EventName::ADD_GUIDE, {.id = FIRST_GENERAL_GUIDE});
}

/// The slots stay above the reserve even on the lowest screen, so they never move under the player's finger.
void ArmySettingPage::putField() {
    Node& frame = *_built.frame;
    // A body 914 high has 100 to spare: the slots rise by 30, or by 130 where no enemy is faced.
    // At 814 or less the lifts are 0 and 100.
    const double spare = std::max(frame.height() - LOWEST_BODY, 0.);
    const bool facesNothing = _page == ArmyPage::Defence || _page == ArmyPage::LegionWar;
    const double lift = facesNothing ? 100 + 0.3 * spare : 0.3 * spare;
    // The enemy's front keeps the same distance from the player's at any lift, and the enemy side
    // gets the height that is left above it.
    const double enemyY = lift + OwnSide::FRONT_Y + FRONT_TO_FRONT;

    // Put in first, beneath the sides and panels, to take the taps that none of them takes.
    onTap(put<Node>(frame, {.name = "ground", .width = frame.width(), .height = frame.height()}),
          [this] { onBackgroundTapped(); });
    _built.own = put<OwnSide>(frame, {.page = _page,
                                      .y = lift,
                                      .slotTapped = [this](int loc) { onSlotTapped(loc); },
                                      .berthTapped = [this] { onShipButton(); }});
    _built.enemy = put<EnemySide>(
        frame,
        {.page = _page, .target = _target, .y = enemyY, .width = frame.width(), .height = frame.height() - enemyY});
}

void ArmySettingPage::putPanels() {
    Node& frame = *_built.frame;
    _built.actions =
        put<ArmyActionPanel>(frame, {.page = _page,
                                     .target = _target,
                                     .planTapped = [this] { onPlanButton(); },
                                     .fillTapped = [this] { onMaxPower(); },
                                     .sweepTapped =
                                         [this] {
                                             // The view of the generals is left first; the choice
                                             // of gold is read at the tap and not when the panel
                                             // is built.
                                             leaveGeneralView();
                                             _built.orders->onSaoDangButton(_built.actions->repairsWithGold());
                                         },
                                     .actionTapped = [this] { onActionButton(); }});
    // Stands on top of the action panel, so that one must be put in before its height is asked
    // for.
    _built.bar = put<GeneralBar>(frame, {.page = _page,
                                         .y = _built.actions->height(),
                                         .generalsTapped = [this] { onGeneralsButton(); },
                                         .shipTapped = [this] { onShipButton(); }});
    // cellMade reaches for _built.drag, which putDrag sets only later, so no cell may be made
    // while this panel is being put in; redraw refreshes it once the drag exists.
    _built.reserve = put<ReservePanel>(
        frame, {.page = _page,
                .cellMade = [this](const Ref<ArmyWeaponCell>& cell) { _built.drag->addReserve(cell); },
                .weaponTapped = [this](UInt32 id) { placeFromReserve(id, troop().getSelectLoc()); },
                .countChosen = [this](Int64 count) { onCountChosen(count); },
                .closed = [this] { onBackgroundTapped(); }});
}

void ArmySettingPage::putDrag() {
    // A dropped unit ends in placeFromReserve like a tapped one, but with the slot it was dropped
    // on instead of the selected one.
    _built.drag =
        put<ArmyDrag>(*_built.frame, {.slots = _built.own->slots(),
                                      .reserveTop = ReservePanel::HEIGHT,
                                      .unitsMoved = [this](int from, int to) { onUnitsMoved(from, to); },
                                      .generalMoved = [this](int from, int to) { onGeneralMoved(from, to); },
                                      .reserveDropped = [this](UInt32 id, int to) { placeFromReserve(id, to); }});
}

void ArmySettingPage::changed() const {
    // The page hears this event itself, after its cells, and redraws then; callers need no redraw
    // of their own.
    dispatchEvent(EventName::ARMY_UPDATE_TROOP_UI.of(pageNumber()));
}

void ArmySettingPage::redraw() {
    // Events can arrive before the first build, when there are no views yet.
    if (!_built.frame) return;
    const bool plunders = _page == ArmyPage::Attack &&
                          (_target.enemyType == EnemyType::WorldTarget || _target.enemyType == EnemyType::Pirate);
    // The factor of the generals counts only against a world target or a pirate. There a load of
    // 1000 with a factor of 1.2 is shown as 1200; elsewhere it stays 1000.
    const double factor = plunders ? marchLoadFactor(troop().getJiangLingList()) : 1;
    _built.own->refresh(static_cast<double>(troop().getGoutPowerAndLoad().load) * factor);
    _built.own->showJiangLing(_built.showsGenerals, !_built.locked);
    _built.enemy->showJiangLing(_built.showsGenerals);
    if (_page == ArmyPage::LegionWar) {
        // all_of is also true for a formation without any stack, so that counts as absent too.
        const auto isEmpty = [](const auto& stack) { return stack.amount == 0; };
        _built.enemy->showAbsence(std::ranges::all_of(troop().formation().stacks, isEmpty));
    }
    _built.bar->refresh(_built.showsGenerals, _built.locked);
    _built.reserve->refresh();
    _built.drag->setTouchEnabled(!_built.locked);
    _built.actions->showSweep(_built.orders->maySweep());
    _built.actions->showLocked(_built.locked);
    // The time depends on the speed of the current army, so it is worked out again at each redraw.
    if (_page == ArmyPage::Attack && _target.isMarch()) {
        _built.actions->showMarchTime(
            marchSeconds(_target.targetXY, troop().getSudu(), _target.enemyType == EnemyType::Garrison));
    }
}

// Null until the page is built and again after it is unloaded, so callers must check.
Ref<UIPushButton> ArmySettingPage::getMaxBtn() const {
    return _built.actions ? _built.actions->fillButton() : nullptr;
}

Ref<UIPushButton> ArmySettingPage::getJiangLingBtn() const {
    // The bar comes and goes with the frame, so this can be null as well.
    return _built.bar ? _built.bar->generalButton() : nullptr;
}

}  // namespace ovri
