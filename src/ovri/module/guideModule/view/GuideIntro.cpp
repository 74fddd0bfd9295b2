/*
 * Plays the opening battle in the home base as a chain of parts. start() runs the alarm; the other
 * parts wait for guide events set up in registerAll(). A part usually calls beginPart(), runs a
 * timeline on _sceneRoot and closes with endPart(), which reports its completion so that the guide
 * can go on. The parts share the groups of units and ships, which later parts move, set on fire or
 * sink. Both the last part and the skip button end in superWeaponComplete(), which clears the
 * stage and shows the result.
 */
#include "ovri/module/guideModule/view/GuideIntro.h"

#include "engine/animation.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/fightModule/FightResultUI.h"
#include "ovri/module/guideModule/view/introFire.h"
#include "ovri/movie/SimpleMovie.h"
#include "ovri/util/OvriUtil.h"
#include "ovri/world/effect/warship.h"
#include "ovri/world/manager/SceneManager.h"
#include "widgets/UIPushButton.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr Int64 SIREN = 3104, READY = 3078, LAUNCH = 3103, EXPLOSION = 2010;
constexpr Int64 COPTERS_COME = 2007, SOLDIERS_COME = 2005, TANKS_COME = 2003, LAUNCHERS_COME = 2009;

constexpr double FADE = 0.5, GLIDE = 0.3;
constexpr UInt64 BLAST_MOVIE = 0x94100002;
// The z of _sceneRoot among the objects of the base: on top for the parade and the silo, behind
// for the fight at the coast.
constexpr double ABOVE_THE_BASE = 1'000'000, BEHIND_THE_HARBOUR = -1400;
constexpr int STEP_AFTER_BATTLE = 16;  // of the first guide

// Points of the home base.
constexpr Point COAST{2224, 1134}, ALARM{2230, 1244}, PARADE_GROUND{900, 900}, FRONT{2040, 1500};
constexpr Point ENEMY{2170, 1500}, HORIZON{2100, 1750}, FLEET{2000, 1700}, FLEET_VIEW{2280, 1500};
constexpr Point SILO{610, 625}, TARGET_VIEW{2280, 1721}, TARGET{2300, 1700};
constexpr Point HEADQUARTERS{800, 1617};

/// Three of a kind, one beside the other.
struct Group {
    // `gathered` is the middle figure's place on the parade ground, `atFront` where the group
    // starts its advance on the enemy.
    Int64 unit;
    double spacing;
    Point gathered, atFront;
    UnitFigure::Shade shade = UnitFigure::Shade::None;
};
constexpr Group SOLDIERS{12050001, 60, {955, 905}, {1850, 1315}};
constexpr Group TANKS{11050001, 60, {855, 855}, {1740, 1260}};
constexpr Group LAUNCHERS{14050003, 60, {755, 805}, {1630, 1205}};
constexpr Group COPTERS{13050001, 70, {560, 900}, {1770, 1435}};
// The copters' shadows form a group of their own. They lie 10 below the copters at first and 50
// below at the front, which fits the rise of 40 in weaponsSetOut().
constexpr Group COPTER_SHADOWS{13050001, 70, {560, 890}, {1770, 1385}, UnitFigure::Shade::Only};

// What the shells hit, from where they are fired.
constexpr Point ON_THE_ISLANDS[] = {{300, 275}, {345, 250}, {320, 200}, {430, 210}, {475, 185}};
// Offsets from the place that fires, not points of the base. From the launchers' last place,
// {1780, 1280}, the first shell for the islands goes to {2080, 1555}.
constexpr Point ON_THE_LAUNCHERS[] = {{-300, -275}, {-345, -250}, {-320, -200}, {-430, -210}, {-475, -185}};
constexpr Point ON_THE_SOLDIERS[] = {{-330, -60}, {-265, -100}, {-256, -193}};
constexpr Point ON_THE_TANKS[] = {{-300, -161}, {-362, -131}, {-361, -200}};
constexpr Point OUR_ARC{100, 80}, THEIR_ARC{-150, 90};

// Offsets within the fleet's node, where impact() puts smoke.
constexpr Point FLEET_FIRES[] = {{-20, -10}, {175, 5},    {285, -160}, {375, -100}, {415, -15},
                                 {405, 100}, {475, -148}, {315, 40},   {135, -85},  {535, -283}};

SceneManager& scene() {
    return the<SceneManager>();
}

/// Without a time the view jumps.
void moveScene(Point focus, std::optional<double> moveTime = {}) {
    // The Tile carries pixels of the base here, cut to whole numbers, and not the column and row
    // of a tile.
    the<WorldManager>().changeScene(SceneId::Home, Tile{static_cast<int>(focus.x), static_cast<int>(focus.y)},
                                    moveTime);
}

Ref<Node> createAvatars(Node& root, const Group& group) {
    const auto node = put<Node>(root, {.x = group.gathered.x, .y = group.gathered.y});
    const auto* looks = the<WorldManager>().getMoveCfg(group.unit);
    for (const int column : {-1, 0, 1}) {
        // With a spacing of 60 the figures stand at {-60, 30}, {0, 0} and {60, -30}, a slanting
        // row. The z of -y draws the lower ones in front.
        const Point at{group.spacing * column, -group.spacing / 2 * column};
        const auto figure =
            put<UnitFigure>(node, {.unit = group.unit, .shade = group.shade, .x = at.x, .y = at.y, .z = -at.y});
        figure->setScale(0.6);
        // Without a table entry for the unit, the figure keeps the look it was made with.
        if (looks) figure->show(looks->skins[1], looks->isAnimation);
    }
    return node;
}

/// Closes up on the enemy from its place at the front.
void advance(Node& group, const Group& kind, double seconds, Point way) {
    // The drive from the parade ground may still be running: the launchers' lasts until 6 seconds,
    // but the group is moved at 3.6. Left alone, it would add to the new way.
    group.stopAll();
    group.setPosition(kind.atFront);
    group.run(moveBy(seconds, way));
}

Action shake() {
    std::vector<Action> jolts;
    // The jolts add up to 0, so after 0.6 seconds the node is back where it began. A changed value
    // has to be balanced by another.
    for (const double jolt : {-30, 60, -60, 50, -50, 30}) jolts.push_back(moveBy(0.1, {0, jolt}));
    return sequence(std::move(jolts));
}

Ref<Node> createEnemy(Node& root) {
    const auto enemy = put<Node>(root, {.x = ENEMY.x, .y = ENEMY.y});
    const auto putShips = [&](Int64 model, Point at) {
        // The light lies flat under the ships: half its height, and at z -1000 below the ships of
        // the group.
        const auto light = put<Picture>(enemy, {.x = at.x, .y = at.y, .z = -1000});
        light->setScale(1, 0.5);
        playFrames(light, "guide_alert2", {.interval = 0.125, .loop = true});
        const auto ships = put<Picture>(enemy, {.x = at.x, .y = at.y, .z = -at.y});
        createAvatar(ships, model);
        ships->setScale(-1, 1);
    };
    constexpr Int64 FLAGSHIP = 306, ESCORT = 305;
    putShips(FLAGSHIP, {});
    putShips(ESCORT, {100, -40});
    putShips(ESCORT, {-70, 50});
    return enemy;
}

Ref<Node> createFleet(Node& root) {
    constexpr int SHIPS = 60, COLUMNS = 15;
    const auto fleet = put<Node>(root, {.x = HORIZON.x, .y = HORIZON.y});
    // Lets the node's opacity reach the ships, so that the fleet fades in as one from 0.
    fleet->setCascade(true);
    fleet->setOpacity(0);
    for (int i = 0; i < SHIPS; ++i) {
        // Four rows of 15, with columns from -1 to 13. Ship 0 is at {-50, 25}; ship 16, in column
        // 0 of row 1, at {90, 60}. One in three is big.
        const int column = i % COLUMNS - 1, row = i / COLUMNS;
        const Point at{50.0 * column + 90 * row, -25.0 * column + 60 * row};
        putWarship(*fleet, {.hull = i % 3 == 0 ? Hull::Big : Hull::Small, .heading = -150, .at = at})->setZ(-at.y);
    }
    return fleet;
}

/// The super weapon of the base, in its shaft.
void showSilo(bool visible) {
    // The building may not be in the scene; then there is nothing to show or hide.
    if (auto* silo = scene().getObj(GameDef::BUILDING_SUPER_WEAPON)) silo->setVisible(visible);
}

// Used for the preload and for the result itself, so that both ask for the same pictures.
FightOutcome madeUpVictory() {
    return {.won = true,
            .reward = {.star = 3, .itemList = {{.id = 11010001, .amount = 2}}, .oldLvExp = {.level = 1}, .addExp = 10}};
}

}  // namespace

GuideIntro::GuideIntro() {
    // _sceneRoot moves with the base, _screenRoot stays on the screen. The mask and the skip
    // button are separate nodes, so clearAll() leaves them in place.
    _sceneRoot = put<Node>(scene().getObjContainer(), {.z = ABOVE_THE_BASE});
    _screenRoot = put<Node>(layer(LAYER::MAIN_LAYER), {.name = "GuideMod"});  // by which the guide finds its key
    _mask = put<ColourLayer>(layer(LAYER::MAIN_LAYER), {.opacity = 0, .z = 100});
    _skipBtn = put<UIPushButton>(layer(LAYER::PLOT_LAYER), {.name = "skip",
                                                            .skin = "image/guide/btn_skip.png",
                                                            .x = display::width() - 60,
                                                            .fromTop = 30,
                                                            .z = Order::OPENING_STORY,
                                                            .click = [this] { onSkipHandler(); }});
}

void GuideIntro::dispose() {
    // The siren is not bound to a node, so removing the nodes would not end it.
    the<AudioManager>().stopAudio(SIREN);
    for (const auto& node : {_sceneRoot, _screenRoot, _mask, _skipBtn}) node->dispose();
    Processable::dispose();
}

void GuideIntro::registerAll() {
    addEvent(EventName::GUIDE_MOVE_TO_WEAPON, [this] { createWeapons(); });
    addEvent(EventName::GUIDE_SET_OUT, [this] { weaponsSetOut(); });
    addEvent(EventName::GUIDE_ATTACK, [this] { attack(); });
    addEvent(EventName::GUIDE_MORE_ENEMY, [this] { createMoreEnemy(); });
    addEvent(EventName::GUIDE_SUPER_WEAPON, [this] { showSuperWeapon(); });
}

// The mask starts at 1 and is dark at 1.6, when the view jumps to the coast; it is open again at
// 2.2. The part ends at 2.6, while the enemy ships are still sailing in.
void GuideIntro::start() {
    load();
    clearAll();
    beginPart("alarm");
    playAudio(SIREN);
    showFlash();
    Timeline(*_sceneRoot)
        .at(1,
            [this] {
                showMask([this] {
                    hideFlash();
                    moveScene(COAST);
                    createAlertEffect();
                    _enemyNode = createEnemy(*_sceneRoot);
                    _enemyNode->setPosition(ENEMY + Point{240, 120});
                    _enemyNode->run(moveTo(4, ENEMY).eased(easeOut(2)));
                });
            })
        .at(2.6, [this] { endPart(EventName::GUIDE_ALERT_COMPLETE); });
}

// Makes the five groups together, so a check of _tankNode elsewhere stands for them all.
void GuideIntro::createWeapons() {
    _soldierNode = createAvatars(*_sceneRoot, SOLDIERS);
    _tankNode = createAvatars(*_sceneRoot, TANKS);
    _planeShadowNode = createAvatars(*_sceneRoot, COPTER_SHADOWS);
    _planeNode = createAvatars(*_sceneRoot, COPTERS);
    _missileNode = createAvatars(*_sceneRoot, LAUNCHERS);
    moveScene(PARADE_GROUND, GLIDE);
}

void GuideIntro::weaponsSetOut() {
    if (!_tankNode) createWeapons();
    beginPart("set out");
    const Action fly = moveBy(4, {200, 100}), drive = moveBy(3, {50, 25});
    // The copters rise by 40 while their shadows wait the same 0.3 seconds; then both run the same
    // `fly` and keep the distance.
    _planeNode->run(sequence({moveBy(0.3, {0, 40}), fly}));
    _planeShadowNode->run(sequence({wait(0.3), fly}));
    _soldierNode->run(sequence({wait(0.5), drive}));
    _tankNode->run(sequence({wait(0.6), drive}));
    _missileNode->run(sequence({wait(1), moveBy(5, {50, 25})}));
    for (const Int64 sound : {COPTERS_COME, SOLDIERS_COME, TANKS_COME, LAUNCHERS_COME}) playAudio(sound);
    the<AudioManager>().stopAudio(SIREN);
    // The mask of 3 is dark at 3.6, when moveToAttack() moves the groups. The longest advance
    // takes 2 seconds, so it is over at 5.6, before the part ends at 6.1.
    Timeline(*_sceneRoot)
        .at(1, [] { playAudio(READY); })
        .at(3, [this] { showMask([this] { moveToAttack(); }); })
        .at(6.1, [this] { endPart(EventName::GUIDE_SET_OUT_COMPLETE); });
}

// Usually called in the dark of the mask, as units, enemy and view jump to new places. What is not
// there yet is made first.
void GuideIntro::moveToAttack() {
    if (!_tankNode) createWeapons();
    removeAlertEffect();
    _sceneRoot->setZ(BEHIND_THE_HARBOUR);
    if (!_enemyNode) _enemyNode = createEnemy(*_sceneRoot);
    // Ends the sailing in from start(), which would otherwise carry the ships on from their new
    // place.
    _enemyNode->stopAll();
    _enemyNode->setPosition(ENEMY);
    moveScene(FRONT);
    advance(*_planeShadowNode, COPTER_SHADOWS, 0.6, {60, 30});
    advance(*_planeNode, COPTERS, 0.6, {60, 30});
    advance(*_soldierNode, SOLDIERS, 1, {50, 25});
    advance(*_tankNode, TANKS, 1.5, {100, 50});
    advance(*_missileNode, LAUNCHERS, 2, {150, 75});
    for (const Int64 sound : {COPTERS_COME, SOLDIERS_COME, TANKS_COME, LAUNCHERS_COME}) playAudio(sound);
}

void GuideIntro::attack() {
    // The guide may begin at this part; the scene of the earlier ones is then set up at once.
    if (!_tankNode || !_enemyNode) moveToAttack();
    beginPart("attack");
    // The places are read once and copied into the steps, so the later volleys come from the same
    // points.
    const Point launchers = _missileNode->position(), copters = _planeNode->position(), enemy = _enemyNode->position();
    constexpr Point TO_THE_NEXT{60, -30};
    Timeline(*_sceneRoot)
        .at(0.2,
            [=, this] {
                fireGroup(*_sceneRoot, launchers, {ON_THE_ISLANDS, OUR_ARC});
            })
        .at(1.2, [=, this] { strafe(*_sceneRoot, copters); })
        .at(1.7,
            [=, this] {
                fireGroup(*_sceneRoot, enemy + Point{-20, 0}, {ON_THE_LAUNCHERS, THEIR_ARC});
            })
        .at(2.2,
            [=, this] {
                fireGroup(*_sceneRoot, enemy + Point{-74, 50}, {ON_THE_SOLDIERS, THEIR_ARC});
            })
        .at(2.7,
            [=, this] {
                fireGroup(*_sceneRoot, enemy + Point{100, -40}, {ON_THE_TANKS, THEIR_ARC});
            })
        .at(4.2,
            [=, this] {
                showDeadFire();
                fireGroup(*_sceneRoot, launchers, {ON_THE_ISLANDS, OUR_ARC, TO_THE_NEXT});
            })
        .at(5.7,
            [=, this] {
                strafe(*_sceneRoot, copters + Point{70, -35});
            })
        .at(6.7, [this] { endPart(EventName::GUIDE_ATTACK_COMPLETE); });
}

// The smoke hangs on the groups, near single figures: {0, -10} is by the middle one, {60, -35} by
// the one at {60, -30}.
void GuideIntro::showDeadFire() {
    putSmoke(*_tankNode, {0, -10});
    putSmoke(*_soldierNode, {60, -35});
    putSmoke(*_missileNode, {0, -10});
    putSmoke(*_missileNode, {60, -40});
}

void GuideIntro::createMoreEnemy() {
    beginPart("more enemies");
    _moreEnemyNode = createFleet(*_sceneRoot);
    _moreEnemyNode->run(together({fadeIn(1.5), moveTo(1.5, FLEET)}));
    // The view turns to the fleet when it has arrived, and the part ends when the 1 second of that
    // move is over.
    Timeline(*_sceneRoot).at(1.5, [] { moveScene(FLEET_VIEW, 1); }).at(2.5, [this] {
        endPart(EventName::GUIDE_MORE_ENEMY_COMPLETE);
    });
}

void GuideIntro::showSuperWeapon() {
    // The fight was drawn behind the harbour; the silo and its missile have to be in front of the
    // base again.
    _sceneRoot->setZ(ABOVE_THE_BASE);
    beginPart("super weapon");
    moveScene(COAST, GLIDE);
    playAudio(SIREN);
    createAlertEffect();
    // A mask needs 0.6 seconds to its callback, so the silo opens at 1.6 and the view reaches the
    // target at 5. The missile's start takes 0.5 + 0.8 + 0.5 = 1.8 seconds from 2.6 and is over as
    // the second mask begins at 4.4.
    Timeline(*_sceneRoot)
        .at(1, [this] { showMask([this] { openSilo(); }); })
        .at(2.6, [this] { launchSuperWeapon(); })
        .at(4.4, [this] { showMask([this] { aimSuperWeapon(); }); })
        .at(8, [this] { showMissileRain(); })
        .at(8.5, [this] { impact(); })
        .at(11.5, [this] { superWeaponComplete(); });
}

void GuideIntro::openSilo() {
    moveScene(SILO);
    removeAlertEffect();
    // The open silo takes the place of the building, which superWeaponComplete() shows again.
    showSilo(false);
    showFlash();
    put<Picture>(_sceneRoot, {.file = "map/building/silo_open.png", .x = SILO.x + 33, .y = SILO.y + 49});
    _superMissileNode =
        put<Picture>(_sceneRoot, {.file = "map/moveWeapon/super_missile.png", .x = SILO.x, .y = SILO.y + 70});
}

void GuideIntro::launchSuperWeapon() {
    hideFlash();
    playAudio(LAUNCH);
    constexpr Point NOZZLE{36, 24};
    // Three flames as children of the missile, so they rise with it. The middle one is larger, and
    // z -1 puts them behind the missile.
    for (const double aside : {-7, 7, 0}) {
        const auto flame = put<Picture>(
            _superMissileNode,
            {.scale = aside == 0 ? 1.5 : 1.0, .x = NOZZLE.x + aside, .y = NOZZLE.y, .anchor = TOP_CENTER, .z = -1});
        flame->setFlipY(true);
        playFrames(flame, "effect/atk_tube_tail", {.interval = 0.05, .loop = true});
    }
    putSteam(*_sceneRoot, SILO - Point{0, 24});
    _superMissileNode->run(sequence({wait(0.5), moveBy(0.8, {0, 50}).eased(easeIn(2)), moveBy(0.5, {0, 1000})}));
}

void GuideIntro::aimSuperWeapon() {
    moveScene(TARGET_VIEW);
    _lock = put<Picture>(_sceneRoot,
                         {.file = "image/guide/guide_missile_lock.png", .scale = 1.5, .x = TARGET.x, .y = TARGET.y});
    _lock->setOpacity(0);
    // Blinks without end until showMissileRain() removes the picture.
    _lock->run(forever(sequence({fadeIn(0.6), fadeOut(0.6), wait(0.3)})));
    FightResultUI::preload(madeUpVictory());
    // Made now, so that its pictures have come when it is needed.
    _blast = put<SimpleMovie>(
        _sceneRoot,
        {.data = {.movieName = OvriUtil::getAnimationPath(BLAST_MOVIE)}, .x = TARGET.x, .y = TARGET.y + 200});
    _blast->setVisible(false);
}

void GuideIntro::showMissileRain() {
    _lock->remove();
    _superMissileNode->setRotation(180);
    // It falls by 750 of the 800 in 0.5 seconds and is 50 above the target when impact() removes
    // it at 8.5.
    _superMissileNode->setPosition(TARGET + Point{0, 800});
    _superMissileNode->run(moveBy(0.5, {0, -750}));
}

void GuideIntro::impact() {
    the<AudioManager>().stopAudio(SIREN);
    playAudio(EXPLOSION);
    _superMissileNode->remove();
    _blast->setVisible(true);
    _blast->play();
    // The white layer covers the screen at once and takes itself away after it has faded.
    put<ColourLayer>(_screenRoot, {.colour = WHITE})->run(sequence({fadeOut(0.6), leave()}));
    const auto ring = put<Picture>(
        _sceneRoot, {.file = "image/guide/shock_ring.png", .scale = 0.5, .x = TARGET.x, .y = TARGET.y - 20});
    ring->run(sequence({together({scaleTo(0.9, 7).eased(easeOut(2)), fadeOut(0.9)}), leave()}));
    scene().getSceneContainer().run(shake());
    // Both containers shake alike, so that ground and objects stay together. The scene is rendered
    // anew when the shaking is over.
    scene().getObjContainer().run(sequence({shake(), call([] { scene().renderScene(); })}));
    // Either fleet may be missing if its part was not played.
    for (const auto& fleet : {_enemyNode, _moreEnemyNode}) {
        if (fleet) sink(*fleet);
    }
    if (_moreEnemyNode) {
        for (const Point fire : FLEET_FIRES) putSmoke(*_moreEnemyNode, fire);
    }
}

void GuideIntro::superWeaponComplete() {
    // This also stops the timeline that may have led here, so steps still due do not run on the
    // cleared stage.
    clearAll();
    _block.hide("intro over");
    _skipBtn->dispose();
    scene().initShip(Tutorial::Ignored);
    // Undoes openSilo(). After an early skip the building was never hidden, and this changes
    // nothing.
    showSilo(true);
    scene().setBuildingNameVisible({.alwaysShow = the<InstallManager>().isOn(GameOption::BuildingNames)});

    const auto result = put<FightResultUI>(
        _screenRoot, {.outcome = madeUpVictory(), .x = display::cx(), .y = display::cy(), .z = 110, .closed = [this] {
                          closeResult();
                      }});
    addUIShowEffect(result);
    dispatchEvent(EventName::GUIDE_SHOW_FIGHT_RESULT);
}

void GuideIntro::closeResult() {
    moveScene(HEADQUARTERS);
    // Takes away the result along with whatever else is on _screenRoot, before the guide is told
    // to go on.
    _screenRoot->removeChildren();
    dispatchEvent(EventName::GUIDE_SUPER_WEAPON_COMPLETE);
}

void GuideIntro::onSkipHandler() {
    // The mask is not stopped by clearAll(). If it went on, its callback would put things on the
    // cleared stage and move the view.
    _mask->stopAll();
    _mask->setOpacity(0);
    clearAll();
    // The guide is cleared before the new one is added at the step after the battle; the other way
    // round, the new one would be cleared too.
    dispatchEvent(EventName::CLEAR_GUIDE);
    dispatchEvent(EventName::ADD_GUIDE, {.id = GuideManager::FIRST_GUIDE, .index = STEP_AFTER_BATTLE});
    superWeaponComplete();
}

void GuideIntro::beginPart(std::string_view name) {
    // What is shown here is hidden by endPart() or, for the super weapon and after a skip, by
    // superWeaponComplete().
    _block.show(name);
}

void GuideIntro::endPart(const Event<>& completion) {
    // Hidden before the event goes out: a listener may begin the next part at once, and its block
    // must not be taken away again.
    _block.hide(completion.name);
    dispatchEvent(completion);
}

void GuideIntro::showMask(Callback callBack) {
    // The callback runs 0.6 seconds after the start, when the screen is dark, with 0.1 to spare on
    // both sides to hide the change. The whole takes 1.2 seconds.
    _mask->run(sequence({fadeIn(FADE), wait(0.1), call(std::move(callBack)), wait(0.1), fadeOut(FADE)}));
}

void GuideIntro::createAlertEffect() {
    // One alarm at a time; a second call keeps the one that is running.
    if (_alert) return;
    _alert = put<Node>(_sceneRoot, {.x = ALARM.x, .y = ALARM.y});
    playFrames(put<Picture>(_alert, {.scale = 2}), "guide_alert", {.interval = 0.125, .loop = true});
}

void GuideIntro::removeAlertEffect() {
    if (const auto alert = std::exchange(_alert, nullptr)) alert->remove();
}

void GuideIntro::showFlash() {
    _flash =
        put<Picture>(_screenRoot, {.file = "image/guide/alarm_rim.png", .blend = Blend::Add, .anchor = BOTTOM_LEFT});
    // Stretched from the lower left corner to the screen's size, separately in width and height,
    // so the rim lies along the edges.
    _flash->setScale(display::width() / _flash->width(), display::height() / _flash->height());
    _flash->run(forever(sequence({fadeTo(0.3, 80), fadeIn(0.3)})));
}

void GuideIntro::hideFlash() {
    _flash->remove();
}

void GuideIntro::clearAll() {
    // Stops the timelines, as they run on this node. Removing its children alone would leave their
    // steps to come.
    _sceneRoot->stopAll();
    _sceneRoot->removeChildren();
    _screenRoot->removeChildren();
    // The node went with the children above. A reference kept here would make createAlertEffect()
    // believe that the alarm still shows.
    _alert.reset();
    the<AudioManager>().stopAudio(SIREN);
}

}  // namespace ovri
