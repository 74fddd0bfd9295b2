#pragma once

#include "engine/picture.h"
#include "ovri/data/FightTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/module/fightModule/FightConfig.h"
#include "ovri/net/Proto/Fight.h"

namespace ovri {

class FightObj;
class FightPlate;

/// What one shot aims at. Without a unit no shot is fired; without a hit the shot only explodes.
struct FightTarget {
    Weak<FightObj> unit;
    std::optional<BeAtk> hit;
};
using Volley = std::vector<FightTarget>;

/// Who fires a shot. Shots keep this copy, since they may land when he is gone.
struct Shooter {
    FightSide side = FightSide::Own;
    int location = 0;
    Int64 look = 0;
    Point centre;
};

/// A stack of units on the battlefield: it drives to its slot, fires, takes hits and dies. Its shots and effects are
/// children of its parent. It lies around its position. This class is the unit of no known kind; see putFightUnit().
class FightObj : public Node {
public:
    struct Options {
        int location = 1;  // 1 to 12
        Int64 id = 0;      // of the weapon
        Int64 hp = 1;      // of the whole stack
        Int64 amount = 1;
        bool isModel = false;  // a figure for a window: it has no plate, and never enters or fights
        PLACE
    };

    FightObj(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look);

    int getLocation() const { return _location; }
    FightSide getEnemyFlag() const { return FightConfig::sideOf(_location); }
    bool isEnemy() const { return getEnemyFlag() == FightSide::Enemy; }
    /// The id of its look.
    Int64 getId() const;
    int getLeixing() const { return _weapon.leixing; }
    /// The seconds that the replay waits after its volley.
    double getNextRoundCd() const { return _weapon.zhandou_next_round_cd; }
    double getMoveSpeed() const;
    double getAtkRadius() const { return _look.params.atkRadius[isEnemy()]; }
    Point getCenterPos() const { return position(); }

    virtual void genBodySprite();
    virtual void enter(Point from, Point to);
    /// Each shot applies its hit when it lands, the death included.
    virtual void attack(const Volley& volley);

    /// Shows the number over `at`, changes count and hit points, and dies if the hit kills.
    void takeHit(const BeAtk& hit, Point at);
    /// `change` is negative for damage.
    void decHp(Int64 change);
    /// A stack never grows: the shots of two rounds may land out of order.
    void updateAmount(Int64 amount);
    void backShake();
    void showHitKeng();
    bool isDead() const { return _dead; }
    /// Leaves a wreck. Nothing happens to a dead unit.
    void dead();

protected:
    const WuQiCfg& weapon() const { return _weapon; }
    const WuQiAvatarCfg& look() const { return _look; }
    bool isModel() const { return _isModel; }
    /// "unit/KEY_SIDE", with which the names of its frames begin.
    String framesOf(std::string_view key) const;
    /// The key of men and helicopters: the enemy's look other than those at home.
    const String& uniform() const { return isEnemy() ? _look.wofang : _look.difang; }
    Shooter asShooter() const;
    /// Holds all that lives and moves: it recoils, and the wreck takes its place.
    Node& body() const { return *_body; }

    bool hasArrived() const { return _leg == Leg::Arrived; }
    /// Interrupts the entry until continueGo().
    void halt();
    void continueGo();
    virtual void onReachSlow() {}
    virtual void onReachPos() {}
    virtual void playEnterSound() {}

    /// A step of a volley. It is dropped if the unit dies before.
    void later(double seconds, Callback step);
    virtual void showWreck() {}
    void putWreck(std::string_view key, Point at);

private:
    enum class Leg { Fast, Slow, Arrived };

    const WuQiCfg _weapon;  // copies: a content update may replace the tables
    const WuQiAvatarCfg _look;
    const int _location;
    const bool _isModel;
    const double _hpTotal;
    double _hp;
    Int64 _amount;
    bool _dead = false;
    Leg _leg = Leg::Arrived;
    Point _slowPoint, _slotPoint;
    ActionId _drive = ActionId::None;
    Ref<Node> _body;
    Ref<FightPlate> _plate;  // none for a boss or a model
};

/// Puts a unit of the weapon's kind, with its body, on `root`; it chooses its own z.
/// Nothing, and a log line, for an unknown weapon or slot.
///
///     putFightUnit(map, {.location = 7, .id = stack.id, .hp = stack.hp, .amount = stack.amount});
///     putFightUnit(cell, {.location = 1, .id = weapon, .isModel = true, .x = 70, .y = 60});
Ref<FightObj> putFightUnit(Borrowed<Node> root, const FightObj::Options& options);

}  // namespace ovri
