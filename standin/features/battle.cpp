// The rule of all battles. The sides take turns, stack by stack; now and then a carrier strikes in between.

#include "standin/features/battle.h"

#include <cmath>

#include "ovri/data/FightTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/UnitTables.h"
#include "ovri/util/findBy.h"
#include "standin/features/armory.h"
#include "standin/features/bag.h"
#include "standin/features/bonuses.h"
#include "standin/features/features.h"
#include "standin/features/generals.h"

namespace ovri {
namespace {

// A side stands in two rows of three. Columns count from 0, so column 1 is the middle one.
constexpr int SLOTS = 6, ROW = 3, MIDDLE_COLUMN = 1;
constexpr int LAST_ROUND = 8;  // a defender who still stands after it has held
constexpr double CRITICAL_FACTOR = 1.5;
// A share of FULL_RATE, to which `shoot` adds the shooter's critical and from which it takes the
// target's resistance.
constexpr int CRITICAL_RATE = 1000;  // that every unit has
constexpr Int64 FIRST_REPLAY = 1000;

// These numbers go into the record of each hit, so a new kind belongs at the end.
enum HitKind : UInt16 { MISS = 1, ORDINARY, CRITICAL };

// The hit points are one pool for the whole stack, and the head count and attack follow from what
// is left of it.
struct Stack {
    UInt16 location;  // 1 to 12
    const WuQiCfg* type;
    Prowess each;
    Int64 hpEach;
    Int64 hp;
    int firedIn = 0;  // the round

    // Rounds up, so a wounded unit still counts and fires in full. With 100 each, 150 left makes
    // (150 + 99) / 100 = 2 units, and 0 left makes none.
    UInt32 amount() const { return static_cast<UInt32>((hp + hpEach - 1) / hpEach); }
    double attack() const { return each.attack * amount(); }
    // Works for both sides: location 11 gives 10 % 6 = 4 and 4 / 3 = 1, the back row, and its
    // column is 10 % 3 = 1.
    int row() const { return (location - 1) % SLOTS / ROW; }
    int column() const { return (location - 1) % ROW; }
};

// One army made ready for the fight. It keeps a reference, so the army must outlive it, and
// `countLosses` writes the outcome back there.
struct Side {
    Side(Worlds& worlds, Army& party, UInt16 number) : army(party), strikeType(number) {
        for (const WeaponUnit& units : army.stacks) {
            const auto* type = row<WuQiCfg>(units.id);
            // A stack of unknown type or without units takes no part.
            if (!type || units.amount == 0) continue;
            const Prowess each = prowessOf(worlds, army, units);
            // At least 1, since `amount` divides by it.
            const Int64 hpEach = std::max<Int64>(std::llround(each.hp), 1);
            stacks.push_back(
                {static_cast<UInt16>(units.index + (number - 1) * SLOTS), type, each, hpEach, hpEach * units.amount});
        }
        // This order decides who fires first, and `standing` relies on it to put the front row
        // first.
        std::ranges::sort(stacks, {}, &Stack::location);
    }

    /// The front row first.
    std::vector<Stack*> standing() {
        // The pointers lead into `stacks`, which must not grow or be sorted while they are in use.
        std::vector<Stack*> alive;
        for (Stack& stack : stacks) {
            if (stack.hp > 0) alive.push_back(&stack);
        }
        return alive;
    }

    double attack() const {
        double sum = 0;
        for (const Stack& stack : stacks) sum += stack.attack();
        return sum;
    }

    double hp() const {
        double sum = 0;
        for (const Stack& stack : stacks) sum += static_cast<double>(stack.hp);
        return sum;
    }

    /// Leaves the army with those who still stand.
    std::vector<FightLoseUnit> countLosses() {
        std::map<UInt32, UInt32> lost;
        for (const Stack& stack : stacks) {
            // Turns the location back into a slot: 9 gives 8 % 6 + 1 = 3. Each index may occur
            // only once in the army, or the wrong entry would be found.
            WeaponUnit& units = *findBy(army.stacks, &WeaponUnit::index, (stack.location - 1) % SLOTS + 1);
            if (units.amount > stack.amount()) lost[units.id] += units.amount - stack.amount();
            units.amount = stack.amount();
        }
        // Call this once per side: a second call would look for entries that are erased here.
        std::erase_if(army.stacks, [](const WeaponUnit& units) { return units.amount == 0; });
        std::vector<FightLoseUnit> losses;
        for (const auto& [id, num] : lost) losses.push_back({id, num});
        return losses;
    }

    Army& army;
    UInt16 strikeType;
    std::vector<Stack> stacks;
};

using Aim = hangmujinengCfg::Aim;

Aim aimOf(const WuQiCfg& type) {
    switch (type.leixing) {
        case WuQiCfg::TANK: return Aim::ROW;
        case WuQiCfg::HELICOPTER: return Aim::COLUMN;
        case WuQiCfg::MISSILE_VEHICLE: return Aim::WHOLE_SIDE;
        default: return Aim::SINGLE;
    }
}

/// The stack nearest to that column, and with it as many as the aim takes in.
std::vector<Stack*> targetsOf(int aim, int fromColumn, std::vector<Stack*> enemies) {
    // Rows are compared before columns, so the front row shields the back one until it is gone.
    // From column 2, an enemy in column 1 comes before one in column 0; on a tie the lower
    // location is taken. There must be at least one enemy, which both callers check first.
    const Stack* nearest = std::ranges::min(enemies, {}, [&](const Stack* enemy) {
        return std::pair(enemy->row(), std::abs(enemy->column() - fromColumn));
    });
    std::erase_if(enemies, [&](const Stack* enemy) {
        switch (aim) {
            case Aim::ROW: return enemy->row() != nearest->row();
            // A column reaches through the front row to the stack behind it.
            case Aim::COLUMN: return enemy->column() != nearest->column();
            case Aim::WHOLE_SIDE: return false;
            default: return enemy != nearest;
        }
    });
    return enemies;
}

BeAtk hit(Stack& target, double damage, HitKind kind) {
    const double dealt = kind == MISS ? 0 : kind == CRITICAL ? damage * CRITICAL_FACTOR : damage;
    // Rounded up, so that the slightest damage costs a hit point, and capped at what is left, so
    // that the pool stops at 0. A critical hit of 80 makes 120, but takes only 100 from a stack
    // that has 100.
    const Int64 loss = std::min<Int64>(std::llround(std::ceil(dealt)), target.hp);
    target.hp -= loss;
    return {target.location, kind, -loss, target.hp == 0, target.amount()};
}

/// The share of its attack that reaches a target.
double force(const Stack& shooter, const Stack& target) {
    // The parts are added up, not multiplied. With 600 more pierce than the target has protection,
    // and the target as its prey, a shooter reaches 1 + 0.1 + 0.25 = 1.35. Strong protection can't
    // push the share below LEAST.
    constexpr double OF_PREY = 0.25, LEAST = 0.1;
    constexpr double A_POINT = 1.0 / 6000;  // of pierce or protection
    const Prowess &own = shooter.each, &other = target.each;
    const double points = (own.pierce - other.protection) * A_POINT;
    const double rates = (own.harm - other.shelter) / FULL_RATE;
    return std::max(1 + rates + points + (own.prey == target.type->leixing ? OF_PREY : 0), LEAST);
}

/// How many times its attack a unit deals to each target. The more uneven the armies, the less, and for both alike: so
/// the weaker one gets to fire too, unless it is hopelessly outnumbered.
double paceOf(const Side& one, const Side& other) {
    constexpr double SLOWEST = 0.5, FASTEST = 3;
    constexpr double SHARE_A_ROUND = 0.6;  // of the weaker side's hit points, if every shot had one target
    // How many rounds a side would last if the enemy's whole attack hit it once a round. Sides of
    // 6000 and 3000 hit points with 1000 attack each last 6 and 3, so the pace is 0.6 * 3 = 1.8.
    const auto endurance = [](const Side& side, const Side& enemy) {
        // An enemy without attack must not lead to a division by zero.
        return side.hp() / std::max(enemy.attack(), 1.0);
    };
    return std::clamp(SHARE_A_ROUND * std::min(endurance(one, other), endurance(other, one)), SLOWEST, FASTEST);
}

class Battle {
public:
    Battle(World& dice, std::vector<FightRoundV2>& rounds) : _dice(dice), _rounds(rounds) {}

    void fight(Side& first, Side& second) {
        // Taken once from the full armies, so later losses don't change it.
        _pace = paceOf(first, second);
        // Goes through all rounds even if a side has fallen earlier; the calls then return without
        // adding to the record.
        for (_round = 1; _round <= LAST_ROUND; ++_round) {
            strike(first, second);
            strike(second, first);
            // As many turns as a side has slots, so each stack that still stands gets to fire once
            // a round.
            for (int turn = 0; turn < SLOTS; ++turn) {
                volley(first, second);
                volley(second, first);
            }
        }
    }

private:
    // The draw starts at 1, so a rate of zero or less never comes true.
    bool happens(double rate) { return _dice.random(1, FULL_RATE) <= rate; }

    HitKind shoot(const Prowess& shooter, const Prowess& target) {
        constexpr double MOST_DODGED = 5000;
        // A target with 7000 dodge against 1000 hit would get away at 6000, but is held to 5000.
        // If hit exceeds dodge, no shot is dodged.
        const bool dodged = happens(std::min(target.dodge - shooter.hit, MOST_DODGED));
        const bool critical = happens(CRITICAL_RATE + shooter.critical - target.resistance);
        // A dodge outweighs a critical hit. Both are drawn every time, so each shot takes two
        // random numbers.
        return dodged ? MISS : critical ? CRITICAL : ORDINARY;
    }

    /// By the first stack that stands and has not fired in this round.
    void volley(Side& own, Side& enemy) {
        const std::vector<Stack*> enemies = enemy.standing();
        const auto next = std::ranges::find_if(
            own.stacks, [this](const Stack& stack) { return stack.hp > 0 && stack.firedIn < _round; });
        // Must come before the stack is marked as having fired, or it would lose its turn for
        // nothing.
        if (next == own.stacks.end() || enemies.empty()) return;
        Stack& shooter = *next;
        shooter.firedIn = _round;
        FightRoundV2 round{.round = _round, .atkerValue = shooter.location};
        for (Stack* target : targetsOf(aimOf(*shooter.type), shooter.column(), enemies)) {
            // Each target takes the full damage, not a share of it, and has its own chance to
            // dodge. The attack is that of the units still left at this moment.
            const double damage = shooter.attack() * _pace * force(shooter, *target);
            round.beAtkArray.push_back(hit(*target, damage, shoot(shooter.each, target->each)));
        }
        _rounds.push_back(std::move(round));
    }

    /// Each of the carrier's skills comes once, the first in the first round, with its share of the army's attack.
    void strike(Side& own, Side& enemy) {
        const std::vector<Int32>& skills = own.army.leader.skills;
        // Round 1 takes skills[0]. Once the list is used up, or if the table lacks the skill, the
        // carrier stays silent.
        const auto* skill = _round <= skills.size() ? row<hangmujinengCfg>(skills[_round - 1]) : nullptr;
        const std::vector<Stack*> enemies = enemy.standing();
        if (!skill || enemies.empty() || own.standing().empty()) return;

        // Here `atkerValue` is a skill and not a location; `atkerType`, which `volley` leaves
        // alone, tells them apart.
        FightRoundV2 round{.round = _round, .atkerValue = static_cast<UInt32>(skill->id), .atkerType = own.strikeType};
        // Pierce, protection, dodge and critical hits play no part. With 2000 attack, a pace of
        // 1.5 and a coefficient of half FULL_RATE, each target takes 1500.
        const double damage = own.attack() * _pace * skill->gongji_xishu / FULL_RATE;
        for (Stack* target : targetsOf(skill->mubiao, MIDDLE_COLUMN, enemies))
            round.beAtkArray.push_back(hit(*target, damage, ORDINARY));
        _rounds.push_back(std::move(round));
    }

    World& _dice;
    std::vector<FightRoundV2>& _rounds;
    double _pace = 0;
    UInt16 _round = 0;
};

// Keeps the order of the carrier's list, as that decides the round in which each skill strikes.
// Other pieces are left out.
std::vector<Int32> strikesOf(const ShipData& carrier) {
    std::vector<Int32> skills;
    for (const UInt32 piece : carrier.weaponList) {
        if (row<hangmujinengCfg>(piece)) skills.push_back(static_cast<Int32>(piece));
    }
    return skills;
}

void requireOwned(const World& world, std::span<const WeaponUnit> stacks, std::span<const WeaponUnit> kept) {
    require(!stacks.empty());
    // Summed over all slots, so that units can't be counted twice: with 50 owned, two stacks of 30
    // are refused at the second.
    std::map<UInt32, Int64> needed, granted;
    for (const WeaponUnit& units : kept) granted[units.id] += units.amount;
    for (const WeaponUnit& units : stacks) {
        require(units.index >= 1 && units.index <= SLOTS && units.amount > 0);
        // Fails for the second of two stacks in one slot, as the search ends at the first.
        require(findBy(stacks, &WeaponUnit::index, units.index) == &units);
        found(row<WuQiCfg>(units.id));
        // The larger of the two counts, not their sum: with 50 owned and 80 kept, up to 80 may
        // stand.
        require((needed[units.id] += units.amount) <= std::max<Int64>(world.owned(units.id), granted[units.id]),
                Refusal::UNITS_SHORT);
    }
}

struct Replays {
    explicit Replays(Worlds&) {}

    std::map<Int64, FightResV2> records;
};

FightReportRsp replay(const FightReportReq& request, World& world) {
    constexpr UInt32 REPORT_GONE = 10200;
    const FightResV2& kept = found(findIn(world.worlds.shared<Replays>().records, request.id), REPORT_GONE);
    // The fields are matched by position, so they must keep the order of FightReportRsp.
    return {kept.result,    kept.atkId,      kept.beAtkId,     kept.atkerInfo,     kept.beatkerInfo,
            kept.fightUnit, kept.fightRound, kept.fightReward, kept.atkerLoseUnit, kept.beatkerLoseUnit};
}

}  // namespace

Army armyOf(World& world, std::span<const WeaponUnit> stacks, std::span<const GeneralUnit> generals, int shipIndex,
            std::span<const WeaponUnit> kept) {
    requireOwned(world, stacks, kept);
    const PlayerData& role = world.role;
    Army army{.roleId = world.roleId,
              .leader = {.level = role.dengJi,
                         .name = role.jueSeMing,
                         .commanderScore = static_cast<UInt32>(role.tongShuai),
                         .avatarId = role.touXiang},
              .stacks = {stacks.begin(), stacks.end()}};
    for (const GeneralUnit& posted : generals) {
        // Quality and level come from the account, and only the id and the location from the
        // line-up.
        const GeneralInfo& general = generalOf(world, posted.id);
        army.leader.generals.push_back({posted.location, general.id, general.qual, general.lv});
    }
    // Without a carrier its id stays 0 and there are no skills.
    if (shipIndex > 0) {
        army.carrier = found(findBy(world.carriers, &ShipData::index, shipIndex), Refusal::BAD_REQUEST);
        army.leader.skills = strikesOf(army.carrier);
    }
    return army;
}

std::vector<WeaponUnit> stacksOf(std::span<const FightUnit> units) {
    // Checks nothing; `armyOf` does that when it is given the result.
    std::vector<WeaponUnit> stacks;
    for (const FightUnit& unit : units)
        stacks.push_back({static_cast<Int16>(unit.location), unit.id, static_cast<UInt32>(unit.hp)});
    return stacks;
}

FightResV2 fightOut(World& dice, Army& attacker, Army& defender) {
    constexpr UInt16 RAISE_COMMAND = 1, BUILD_BETTER_UNITS = 8;
    FightResV2 record{.atkId = attacker.roleId,
                      .beAtkId = defender.roleId,
                      .atkerInfo = attacker.leader,
                      .beatkerInfo = defender.leader};
    Worlds& worlds = dice.worlds;
    // Goes into the record alone; the armies' own leaders stay as they were.
    record.atkerInfo.xianshou = initiativeOf(worlds, attacker);
    record.beatkerInfo.xianshou = initiativeOf(worlds, defender);
    Side own(worlds, attacker, 1), enemy(worlds, defender, 2);
    for (const Side* side : {&own, &enemy}) {
        // Has to be noted before the fight, while the stacks are still full.
        for (const Stack& stack : side->stacks)
            record.fightUnit.push_back({stack.location, static_cast<UInt32>(stack.type->id), stack.hp, stack.amount()});
    }

    Battle battle(dice, record.fightRound);
    // On equal initiative the attacker begins. Locations don't depend on who does: the attacker
    // keeps 1 to 6.
    const bool isSurprised = record.beatkerInfo.xianshou > record.atkerInfo.xianshou;
    isSurprised ? battle.fight(enemy, own) : battle.fight(own, enemy);

    // The attacker wins only if no defender is left, so running out of rounds counts as a defeat.
    record.result = enemy.standing().empty();
    if (record.result != 1) record.powerUpgradeList = {RAISE_COMMAND, BUILD_BETTER_UNITS};
    record.atkerLoseUnit = own.countLosses();
    record.beatkerLoseUnit = enemy.countLosses();
    return record;
}

void bearLosses(World& world, std::span<const FightLoseUnit> losses) {
    std::vector<WeaponInfo> injured;
    for (const auto [id, num] : losses) {
        // Some of the units may have left the account since, so with 40 lost and 25 owned only 25
        // are taken and listed for repair.
        injured.push_back({id, static_cast<UInt32>(std::min<Int64>(num, world.owned(id)))});
        world.pay(id, injured.back().amount);
    }
    if (!injured.empty()) injure(world, injured);
}

void endBattle(World& world, bool won) {
    constexpr int DEFEAT = 300, VICTORY = 100;
    UInt16& morale = world.role.shiQi;
    // Reckoned as int and clamped before the cast, or a defeat at 150 would wrap around instead of
    // ending at 0.
    morale = static_cast<UInt16>(std::clamp(morale + (won ? VICTORY : -DEFEAT), 0, FULL_RATE));
    // Belongs after the fight, whose figures still count these buffs.
    spendBuffs(world, Occasion::Battle);
}

Int64 keepReplay(Worlds& worlds, const FightResV2& record) {
    auto& records = worlds.shared<Replays>().records;
    // Ids run on from the number of records: 1000, then 1001. Removing a record would make a later
    // id meet one in use, and `emplace` would then keep the old record.
    return records.emplace(FIRST_REPLAY + std::ssize(records), record).first->first;
}

void serveBattle(Worlds& worlds) {
    worlds.answer<FightReportReq>(replay);
    // Each new day lifts morale back to full, whatever the defeats before it.
    worlds.onNewDay([](World& world) { world.role.shiQi = FULL_RATE; });
}

}  // namespace ovri
