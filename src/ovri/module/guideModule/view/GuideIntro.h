#pragma once

#include "engine/node.h"
#include "ovri/core/Processable.h"
#include "ovri/module/common/TouchBlock.h"

namespace ovri {

class SimpleMovie;

/// The battle over the home base with which a new player's game begins. Nothing is fought: sprites follow a script.
/// An event of the tutorial sets off each part, in the order of registerAll(), and another one tells of its end.
/// A key in the corner skips to the victory.
class GuideIntro : public Processable {
public:
    GuideIntro();

    /// Sounds the alarm.
    void start();
    void dispose() override;

private:
    void registerAll() override;

    void createWeapons();
    void weaponsSetOut();
    void moveToAttack();
    void attack();
    void showDeadFire();
    void createMoreEnemy();
    void showSuperWeapon();
    void superWeaponComplete();
    void closeResult();
    void onSkipHandler();

    // Scenes of the strike
    void openSilo();
    void launchSuperWeapon();
    void aimSuperWeapon();
    void showMissileRain();
    void impact();

    /// Keeps touches away until the part is over.
    void beginPart(std::string_view name);
    void endPart(const Event<>& completion);
    /// Calls back while the screen is black for a moment.
    void showMask(Callback callBack);
    void createAlertEffect();
    void removeAlertEffect();
    void showFlash();
    void hideFlash();
    void clearAll();

    Ref<Node> _screenRoot;  // what covers the screen
    Ref<Node> _sceneRoot;   // what stands in the scene; all scripts run on it
    Ref<Node> _mask;
    Ref<Node> _skipBtn;
    Ref<Node> _alert, _flash, _lock;
    Ref<Node> _soldierNode, _tankNode, _planeShadowNode, _planeNode, _missileNode;
    Ref<Node> _enemyNode, _moreEnemyNode;
    Ref<Node> _superMissileNode;
    Ref<SimpleMovie> _blast;
    TouchBlock _block;
};

}  // namespace ovri
