#pragma once

#include <span>

#include "ovri/data/TrainingTables.h"
#include "ovri/module/smallGameModule/CampShot.h"

namespace ovri {

/// The battle of the training camp, without a picture: the commander and his adjutant against the waves of a stage. It
/// moves on by step(), whatever the time, and tells what has happened for others to show and to report.
class CampBattle {
public:
    enum class Outcome { Open, Won, Lost };

    struct Hit {
        Ref<CampShot> shot;
        Int64 damage = 0;  // 0 if the shooter has fallen meanwhile
        bool kills = false;
    };

    struct Step {
        std::vector<Ref<CampShot>> fired;
        std::vector<Hit> hits;
        Outcome outcome = Outcome::Open;  // once for each wave
    };

    /// On a field of that height, in design units.
    explicit CampBattle(double height) : _height(height) {}

    /// Sends in the next wave. The player's units fight on with full health, unless the commander has fallen: then a
    /// new one walks in, alone. True for a new commander.
    bool startWave(std::span<const XunLianYing_MonsterCfg* const> wave, CampAttacks attacks);
    void callAdjutant(Int64 attack);
    void setAttacks(CampAttacks attacks);
    /// Takes the wave off the field, and decides nothing.
    void breakOff();
    /// Leaves an empty field.
    void clear();

    Step step();
    /// The adjutant fires. False, and nothing happens, before he is there and while there is nobody to fire at.
    bool assist();

    const Ref<CampUnit>& commander() const { return _commander; }
    const Ref<CampUnit>& adjutant() const { return _adjutant; }
    const std::vector<Ref<CampUnit>>& monsters() const { return _monsters; }
    /// All who are alive.
    std::vector<Ref<CampUnit>> units() const;
    bool isDecided() const { return _isDecided; }
    /// Of all monsters together.
    Int64 monsterHp() const;

private:
    void update(const Ref<CampUnit>& unit, Step& step);
    Ref<CampUnit> targetFor(const CampUnit& unit) const;
    void moveShots(Step& step);
    Outcome judge();

    double _height;
    Ref<CampUnit> _commander, _adjutant;
    std::vector<Ref<CampUnit>> _monsters;
    std::vector<Ref<CampShot>> _shots;
    bool _isDecided = true;  // while there is no wave to win or lose
    bool _isFirstWave = true;
};

}  // namespace ovri
