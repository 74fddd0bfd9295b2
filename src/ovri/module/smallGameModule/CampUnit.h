#pragma once

#include <optional>

#include "engine/geometry.h"

namespace ovri {

/// The simulated seconds of a step of the training camp's battle.
inline constexpr double CAMP_STEP = 0.076666;

/// One who fights in the training camp. Whoever fires by himself walks a little to and fro between his shots.
class CampUnit {
public:
    enum class Kind { Commander, Adjutant, Monster };

    struct Options {
        Kind kind = Kind::Monster;
        Int64 id = 0;  // of a monster
        Int64 hp = 1000;
        Int64 attack = 0;
        Point birth;        // where he comes to a halt
        double startX = 0;  // where he comes from, on the same height
        double walkSpeed = 25;
        std::vector<double> cooldowns;  // of each gun, in seconds
    };

    explicit CampUnit(Options options);

    Kind kind() const { return _options.kind; }
    Int64 id() const { return _options.id; }
    Point birth() const { return _options.birth; }
    Point position() const { return _position; }
    Int64 hp() const { return _hp; }
    /// Of the full 1.
    double health() const { return static_cast<double>(_hp) / static_cast<double>(_options.hp); }
    bool isAlive() const { return _hp > 0; }
    Int64 attack() const { return _options.attack; }
    void setAttack(Int64 attack) { _options.attack = attack; }
    /// Empty while he walks in, and when nobody is left.
    Ref<CampUnit> target() const;
    void setTarget(const Ref<CampUnit>& target) { _target = target; }

    /// Moves on by a step. `seek` finds a new target, `fire` shoots the gun of that index.
    void update(const std::function<Ref<CampUnit>()>& seek, const std::function<void(int gun)>& fire);
    void takeDamage(Int64 damage) { _hp = std::max<Int64>(_hp - damage, 0); }
    /// Full health between two waves, for one who is still alive.
    void reset(std::vector<double> cooldowns);

private:
    void walk(double startX);
    void fight(const std::function<void(int)>& fire);
    /// After every sixth shot he goes to the other side of his place.
    void patrol();
    /// The adjutant is in the air, and never still.
    void hover();

    Options _options;
    Int64 _hp;
    Point _position, _velocity;
    std::optional<double> _destination;
    Weak<CampUnit> _target;
    double _idleTime = 0;
    int _side = 1;
    int _patrolWidth;
    int _bob = 0;  // degrees
};

}  // namespace ovri
