/*
 * Runs the fight as a chain of fixed steps. In step() the units move and fire first, then monsters
 * that fell in the step before are dropped, then the shots move and do damage, and last the
 * outcome is judged. A monster killed by a shot therefore stays in the list, with no health, until
 * the next step, and judge() relies on that. startWave() opens a wave for judgement; winning,
 * losing or breakOff() closes it.
 */
#include "ovri/module/smallGameModule/CampBattle.h"

#include <algorithm>

namespace ovri {
namespace {

using Kind = CampUnit::Kind;

constexpr double DESIGN_HEIGHT = 960, ROW = 70;
constexpr double FIRST_ENTRY = 0, ENTRY = 640;
constexpr Point GUNS[] = {{-50, 10}, {30, 10}}, ADJUTANT_GUN{40, 5};
constexpr double BARREL = 10;

}  // namespace

bool CampBattle::startWave(std::span<const XunLianYing_MonsterCfg* const> wave, CampAttacks attacks) {
    const bool isNew = !_commander || !_commander->isAlive();
    if (isNew) {
        clear();
        _commander = std::make_shared<CampUnit>(CampUnit::Options{.kind = Kind::Commander,
                                                                  .attack = attacks.commander,
                                                                  .birth = {200, _height * 250 / DESIGN_HEIGHT + ROW},
                                                                  .cooldowns = {0, 2.2}});
    } else {
        _commander->reset({0, 8.2});
        setAttacks(attacks);
    }
    double y = _height * 450 / DESIGN_HEIGHT + ROW;
    for (const XunLianYing_MonsterCfg* monster : wave) {
        // The row is taken before the check, so a monster without health leaves a gap: on a field
        // 960 high the first stands at 590 and the third at 730, whether the second is there or
        // not.
        y += ROW;
        if (monster->hp <= 0) continue;
        _monsters.push_back(std::make_shared<CampUnit>(CampUnit::Options{.id = monster->id,
                                                                         .hp = monster->hp,
                                                                         .attack = monster->gongji,
                                                                         .birth = {300, y},
                                                                         .startX = _isFirstWave ? FIRST_ENTRY : ENTRY,
                                                                         .walkSpeed = 35,
                                                                         .cooldowns = {0, 3}}));
        _monsters.back()->setTarget(_commander);
    }
    _isDecided = false;
    return isNew;
}

// Without cooldowns he has no gun that fires by itself; his shots come from assist() alone.
void CampBattle::callAdjutant(Int64 attack) {
    _adjutant = std::make_shared<CampUnit>(CampUnit::Options{
        .kind = Kind::Adjutant, .attack = attack, .birth = {100, _height * 350 / DESIGN_HEIGHT + ROW}});
}

void CampBattle::setAttacks(CampAttacks attacks) {
    if (_commander) _commander->setAttack(attacks.commander);
    if (_adjutant) _adjutant->setAttack(attacks.adjutant);
}

void CampBattle::breakOff() {
    // Whoever still holds a shot learns from this that it is over; dropping it from the list would
    // not tell them.
    for (const auto& shot : _shots) shot->end();
    _shots.clear();
    _monsters.clear();
    _isDecided = true;
    _isFirstWave = false;
}

void CampBattle::clear() {
    for (const auto& shot : _shots) shot->end();
    _shots.clear();
    _monsters.clear();
    _commander.reset();
    _adjutant.reset();
}

CampBattle::Step CampBattle::step() {
    Step step;
    if (_commander) update(_commander, step);
    if (_adjutant) update(_adjutant, step);
    for (const auto& monster : _monsters) update(monster, step);
    std::erase_if(_monsters, [](const auto& monster) { return !monster->isAlive(); });
    moveShots(step);
    step.outcome = judge();
    return step;
}

void CampBattle::update(const Ref<CampUnit>& unit, Step& step) {
    // fight() asks for a target before it fires, so target() is not empty here. The gun's number
    // is an index into GUNS, so a unit may have two cooldowns at most.
    unit->update([&] { return targetFor(*unit); },
                 [&](int gun) {
                     _shots.push_back(std::make_shared<CampShot>(unit, unit->target(), unit->position() + GUNS[gun]));
                     step.fired.push_back(_shots.back());
                 });
}

/// Monsters want only the commander. The player's units take the nearest, of equally near ones the last.
Ref<CampUnit> CampBattle::targetFor(const CampUnit& unit) const {
    if (unit.kind() == Kind::Monster) return _commander;
    const auto distance = [&](const CampUnit& other) { return (other.position() - unit.position()).length(); };
    Ref<CampUnit> nearest;
    for (const auto& monster : _monsters) {
        if (monster->isAlive() && (!nearest || distance(*monster) <= distance(*nearest))) nearest = monster;
    }
    return nearest;
}

void CampBattle::moveShots(Step& step) {
    for (const auto& shot : _shots) {
        // A shot at a target that has just fallen reports no hit, so two shots in one step cannot
        // kill the same unit twice.
        if (!shot->update()) continue;
        CampUnit& target = shot->target();
        const Int64 damage = shot->shooter().isAlive() ? shot->shooter().attack() : 0;
        target.takeDamage(damage);
        step.hits.push_back({shot, damage, !target.isAlive()});
    }
    std::erase_if(_shots, [](const auto& shot) { return shot->isOver(); });
}

/// When the last monster and the commander kill each other, the wave is won.
CampBattle::Outcome CampBattle::judge() {
    if (_isDecided) return Outcome::Open;
    const bool isWon = _monsters.empty();
    // If both fall in one step, the dead monster is still listed but has 0 health: neither won nor
    // lost, until the next step finds the list empty and the wave won.
    const bool isLost = _commander && !_commander->isAlive() && monsterHp() > 0;
    if (!isWon && !isLost) return Outcome::Open;
    _isDecided = true;
    if (isWon) _isFirstWave = false;
    return isWon ? Outcome::Won : Outcome::Lost;
}

bool CampBattle::assist() {
    if (_monsters.empty() || !_adjutant) return false;
    if (const auto target = _adjutant->target()) {
        const Point way = target->position() - _adjutant->position();
        const Point muzzle = _adjutant->position() + way * (BARREL / way.length()) + ADJUTANT_GUN;
        // This shot is not entered in a Step as fired, only its hit will be. With the target
        // straight above, it starts at {40, 15} from him.
        _shots.push_back(std::make_shared<CampShot>(_adjutant, target, muzzle));
    }
    return true;
}

std::vector<Ref<CampUnit>> CampBattle::units() const {
    std::vector<Ref<CampUnit>> units = _monsters;
    if (_commander) units.push_back(_commander);
    if (_adjutant) units.push_back(_adjutant);
    std::erase_if(units, [](const auto& unit) { return !unit->isAlive(); });
    return units;
}

Int64 CampBattle::monsterHp() const {
    Int64 hp = 0;
    for (const auto& monster : _monsters) hp += monster->hp();
    return hp;
}

}  // namespace ovri
