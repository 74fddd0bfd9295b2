/*
 * Adds up what an account's possessions and posts give, and turns the sums into role attributes
 * and into the fighting values of a stack. `grant` runs all sources over the account and writes
 * the difference from last time into the stored role. For a battle, `attributesIn` copies that
 * role and adds what counts only there, such as generals, auras and the carrier's skill;
 * `initiativeOf` and `prowessOf` read from the copy, so the stored role stays untouched. The
 * battle path doesn't ask the sources again, so it relies on a role that `grant` has brought up to
 * date.
 */
#include "standin/features/bonuses.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/data/Bonuses.h"
#include "ovri/data/BuffTables.h"
#include "ovri/data/Carrier.h"
#include "ovri/data/CityTables.h"
#include "ovri/data/CommanderTables.h"
#include "ovri/data/EquipTables.h"
#include "ovri/data/Rate.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/TeamTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/column.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/data/morale.h"
#include "ovri/data/partValues.h"
#include "ovri/data/unitBonus.h"
#include "ovri/net/PlayerAttributes.h"
#include "ovri/util/findBy.h"
#include "standin/features/bag.h"
#include "standin/features/chips.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/generals.h"
#include "standin/features/legion.h"
#include "standin/features/research.h"

namespace ovri {
namespace {

// Rows of the attribute table, beside those of Effect
constexpr Int64 INITIATIVE = 58, LOAD_RATE = 60;

constexpr UInt16 STRATEGY = 4;  // among the skills of a general

/// The row for one category of units that a row for all of them stands for. Others stand for themselves.
Int64 rowFor(int category, Int64 effect) {
    // Indexed by category from 1, and the attack row follows each hit point row: category 3 has 81
    // and 82. The other four effects take a block of four rows per category, so pierce for
    // category 2 is 108 + 4 * 1 + 0 = 112. This needs them to lie within four values from Pierce
    // on.
    constexpr Int64 HIT_POINTS[] = {75, 77, 81, 79}, FIRST_PIERCE = 108, POINTS = 4;
    switch (Effect(effect)) {
        case Effect::HitPoints: return HIT_POINTS[category - 1];
        case Effect::Attack: return HIT_POINTS[category - 1] + 1;
        case Effect::Pierce:
        case Effect::Protection:
        case Effect::Burst:
        case Effect::Toughness:
            return FIRST_PIERCE + POINTS * (category - 1) + effect - static_cast<Int64>(Effect::Pierce);
        default: return effect;
    }
}

/// Sums by the rows of the attribute table.
class Effects {
public:
    void add(Int64 effect, Int64 value) {
        // If the row doesn't change for a category, it is common to all and must be added once.
        // Without this check it would count four times.
        if (rowFor(WuQiCfg::TANK, effect) == effect) return void(_sums[effect] += value);
        for (int category = WuQiCfg::TANK; category <= WuQiCfg::MISSILE_VEHICLE; ++category)
            addFor(category, effect, value);
    }
    // For bonuses that one category alone enjoys, such as those of a part.
    void addFor(int category, Int64 effect, Int64 value) { _sums[rowFor(category, effect)] += value; }
    void addSkill(Int64 skillId, Int64 level) {
        const auto* skill = row<SkillCfg>(skillId);
        // Grows evenly with the level: 50 at level 3 adds 150, and level 0 adds nothing. An
        // unknown skill is passed over.
        for (const auto [effect, value] : skill ? skill->xiaoguo : IdAmounts()) add(effect, value * level);
    }

    /// Puts them into the role in place of `before`.
    void replace(const Effects& before, PlayerData& role) const {
        auto changes = _sums;
        // A bonus that has gone leaves a negative change: 100 before and nothing now gives -100.
        for (const auto& [effect, value] : before._sums) changes[effect] -= value;
        for (const auto& [effect, change] : changes) {
            const auto* attribute = change != 0 ? row<ShuXingBiaoCfg>(effect) : nullptr;
            // A row that the table lacks, or whose name is no field of the role, is skipped
            // without a refusal.
            const auto field = attribute ? FieldRef(role).field(attribute->attrName) : std::nullopt;
            // Adds the change instead of setting the sum, so whatever else the field holds is
            // kept.
            if (field) field->setInteger(field->integer() + change);
        }
    }

private:
    std::map<Int64, Int64> _sums;
};

void fromLevel(World& world, Effects& sum) {
    if (const auto* level = row<ShengJiCfg>(world.role.dengJi)) sum.add(INITIATIVE, level->xianShouJi);
}

void fromTechnologies(World& world, Effects& sum) {
    // Goes through the whole table, since a technology at level 0 adds nothing anyway.
    for (const YJSjinengCfg& technology : rows<YJSjinengCfg>())
        sum.addSkill(technology.skill_id, technologyLevel(world, technology.skill_id));
}

void fromChips(World& world, Effects& sum) {
    const Chips& mine = world.state<Chips>();
    for (const XinPianSkillCfg& chip : rows<XinPianSkillCfg>()) {
        // The id of a chip is also that of its skill. Active skills are left out here, because
        // `fromBuffs` counts what they grant.
        if (chip.type != XinPianSkillCfg::ACTIVE_SKILLS) sum.addSkill(chip.id, mine.levelOf(chip.id));
        const ChipSkill held = mine.held(chip.id);
        // The counts of the four pieces, in the order of `newshuxing`, which may have no more than
        // four entries. A value of 20 with 3 pieces held adds 60, whether or not the chip is
        // complete.
        const std::array pieces{held.p1, held.p2, held.p3, held.p4};
        for (std::size_t piece = 0; piece < chip.newshuxing.size(); ++piece)
            sum.add(chip.newshuxing[piece][0], chip.newshuxing[piece][1] * pieces[piece]);
    }
}

void fromParts(World& world, Effects& sum) {
    constexpr std::pair<std::string_view, Effect> EFFECTS[] = {{"gongji", Effect::Attack},
                                                               {"hp", Effect::HitPoints},
                                                               {"fanghu", Effect::Protection},
                                                               {"chuanci", Effect::Pierce}};
    for (const ItemData& part : world.parts) {
        // Parts in storage give nothing until they are mounted.
        const auto* kind = isStored(part.pos) ? nullptr : row<PeiJianCfg>(part.itemId);
        if (!kind) continue;
        for (const PartValue& value : partValues(part.itemId, part.diy, part.level)) {
            // The sums are whole numbers, so a value that isn't in points is kept in hundredths:
            // 2.5 becomes 250.
            const double rate = countsInPoints(value.key) ? value.real : value.real * 100;
            for (const auto& [key, effect] : EFFECTS) {
                // Counts only for the category that the part is made for. Values under other keys
                // are passed over.
                if (key == value.key) sum.addFor(kind->postfix, static_cast<Int64>(effect), std::llround(rate));
            }
        }
    }
}

/// Low morale takes from what the rank gives.
void fromRank(World& world, Effects& sum) {
    // A role without a rank is treated as having the first.
    const auto* rank = row<JunXianCfg>(std::max<Int64>(world.role.junXian, 1));
    const auto* morale = moraleBand(world.role.shiQi);
    if (!rank || !morale) return;
    // What the morale band leaves of FULL_RATE. If it takes a fifth, a rank that gives 500 hit
    // points still gives 400. Multiplying comes before dividing, as the whole-number division
    // would otherwise drop nearly everything.
    const Int64 left = FULL_RATE - morale->shuxing;
    sum.add(static_cast<Int64>(Effect::HitPoints), rank->hp * left / FULL_RATE);
    sum.add(static_cast<Int64>(Effect::Attack), rank->gongji * left / FULL_RATE);
}

void fromOffices(World& world, Effects& sum) {
    // Several offices add up.
    for (const Int64 id : officesHeldBy(world)) {
        const auto* office = row<ChengShiGuanZhiCfg>(id);
        for (const auto [effect, value] : office ? office->gongji : IdAmounts()) sum.add(effect, value);
    }
}

void fromLegion(World& world, Effects& sum) {
    const Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return;
    for (const auto& [id, technology] : legion->technologies) {
        // The table has a row for each level of a technology, holding the full value for it, so
        // nothing is multiplied here.
        const auto* level = row<KeJiCfg>(KeJiCfg::keyOf(id, technology.lv));
        if (!level) continue;
        const bool raisesLoad = Effect(level->shuxing_id) == Effect::Load;
        // Load from a legion goes to the row for its rate, while other effects keep their own.
        sum.add(raisesLoad ? LOAD_RATE : level->shuxing_id, level->shuzhi);
    }
}

/// Civil generals help from the building in which they serve.
void fromCivilGenerals(World& world, Effects& sum) {
    for (const GeneralInfo& general : world.state<GeneralRoster>().generals) {
        const auto* person = row<JunguanCfg>(general.id);
        const auto* strategy = findBy(general.skill, &KeyUInt16::key, STRATEGY);
        // Only the strategy skill counts here, and only while the general has a post; a status of
        // 0 means none.
        if (person && person->isCivil() && general.status != 0 && strategy)
            sum.addSkill(person->skill_zhanlve, strategy->value);
    }
}

/// What items start, and what active skills grant.
void fromBuffs(World& world, Effects& sum) {
    // At most one buff per group, as the map is keyed by group.
    for (const auto& [group, buffId] : runningBuffs(world)) {
        const auto* buff = row<BuffCfg>(buffId);
        for (const auto [effect, value] : buff ? buff->nature : IdAmounts()) sum.add(effect, value);
    }
}

/// Each knows its own tables. None may refuse: they are asked at any time.
constexpr void (*SOURCES[])(World&, Effects&) = {fromLevel,   fromTechnologies, fromChips,         fromParts, fromRank,
                                                 fromOffices, fromLegion,       fromCivilGenerals, fromBuffs};

// What the role's attributes contain from the last `grant`. It must stay in step with the role: if
// it were emptied alone, the next `grant` would add everything a second time.
struct Granted {
    Effects effects;
};

/// Makes the role's attributes follow all that gives them.
void grant(World& world) {
    Effects effects;
    for (auto* source : SOURCES) source(world, effects);
    // Stores the new sums and hands back the old ones in one step. The new ones are copied, not
    // moved, since `replace` still reads them. If nothing has changed, a further call leaves the
    // role as it is.
    effects.replace(std::exchange(world.state<Granted>().effects, effects), world.role);
}

void fromGeneral(World* world, const GeneralUnit& posted, Effects& sum) {
    constexpr std::pair<const char*, Effect> ATTRIBUTES[] = {
        {"gongji", Effect::Attack}, {"hp", Effect::HitPoints}, {"mingzhong", Effect::Hit},
        {"shanbi", Effect::Dodge},  {"baoji", Effect::Crit},   {"kangbao", Effect::CritResistance}};
    // These come from the posted level and quality alone, so generals of an army that nobody plays
    // have them too.
    for (const auto& [key, effect] : ATTRIBUTES) {
        sum.add(static_cast<Int64>(effect),
                static_cast<Int64>(generalAttribute(posted.id, key, posted.lv, posted.qual)));
    }
    const auto* person = row<JunguanCfg>(posted.id);
    // Skill levels are known only from an account's roster; without one the general adds no
    // skills.
    const auto* known = world ? findBy(world->state<GeneralRoster>().generals, &GeneralInfo::id, posted.id) : nullptr;
    if (!person || !known) return;
    const Int64 skills[] = {person->skill1, person->skill2, person->skill3, person->skill_zhanlve};
    // Slots count from 1, and the fourth is the one that STRATEGY names. A slot beyond 4 would
    // read past the array.
    for (const auto [slot, level] : known->skill) sum.addSkill(skills[slot - 1], level);
}

/// Of each family the best that is active and has its unit in the army.
void fromAuras(World& world, const Army& army, Effects& sum) {
    std::map<Int32, const GuangHuanCfg*> best;
    for (const WeaponUnit& stack : army.stacks) {
        const auto* aura = row<GuangHuanCfg>(found(row<WuQiCfg>(stack.id)).guanghuan_id);
        if (!aura || std::ranges::count(world.state<Chips>().auras, aura->key) == 0) continue;
        // A reference into the map, null for a new family, so the assignment below stores the aura
        // there.
        const GuangHuanCfg*& known = best[aura->id];
        // Levels 2 and 3 of one family give only the value of level 3, and two stacks with the
        // same aura count once.
        if (!known || aura->lvl > known->lvl) known = aura;
    }
    for (const auto& [family, aura] : best) sum.add(aura->shuxing, aura->shuzhi);
}

/// The strongholds that his legion holds help in every battle. A unit has its hit and dodge as rates already.
void fromStrongholds(World& world, Effects& sum) {
    constexpr Int64 HIT_RATE = 62, DODGE_RATE = 64;
    for (const auto& [position, fort] : world.worlds.shared<Cities>().forts) {
        if (!fort.isHeldBy(world.role.junTuanId)) continue;
        // Moves 62 to 61 and 64 to 63, the rows that `prowessOf` gets to see through the role.
        for (const auto [effect, value] : fort.kind().jiacheng)
            sum.add(effect == HIT_RATE || effect == DODGE_RATE ? effect - 1 : effect, value);
    }
}

/// The category that this one beats, once the chip for it is complete.
int preyOf(World& world, int category) {
    // Read by category - 1, so the first entry is what category 1 beats.
    constexpr int PREY[] = {WuQiCfg::MISSILE_VEHICLE, WuQiCfg::TANK, WuQiCfg::SPECIAL_FORCES, WuQiCfg::HELICOPTER};
    const bool knows = std::ranges::any_of(rows<XinPianSkillCfg>(), [&](const XinPianSkillCfg& chip) {
        return chip.type == category && chip.kaiqileixing == XinPianSkillCfg::OPENS_COUNTER &&
               world.state<Chips>().isComplete(chip.id);
    });
    // No category has the number 0, so `force` then finds no prey.
    return knows ? PREY[category - 1] : 0;
}

}  // namespace

PlayerData attributesIn(Worlds& worlds, const Army& army, int slot) {
    World* world = worlds.worldOf(army.roleId);
    // A copy, which the caller may change freely. Where nobody plays, it is blank but for the
    // leader's initiative.
    PlayerData role = world ? world->role : PlayerData{.xianShouZhi = static_cast<Int32>(army.leader.xianshou)};
    Effects sum;
    for (const GeneralUnit& posted : army.leader.generals) {
        // Generals help only the stack in their own slot. `initiativeOf` asks for slot 0, where no
        // stack stands.
        if (posted.location == slot) fromGeneral(world, posted, sum);
    }
    // Both read the account's own state, so an army without one goes without them.
    if (world) {
        fromAuras(*world, army, sum);
        fromStrongholds(*world, sum);
    }
    for (const auto [effect, value] : army.effects) sum.add(effect, value);
    if (const auto* carrier = row<HangMuCfg>(army.carrier.id))
        sum.addSkill(carrier->skill, carrier->skillLevel(army.carrier.level));
    // With nothing to take back, all sums are added on top of what `grant` has already put into
    // the role.
    sum.replace({}, role);
    return role;
}

Int64 initiativeOf(Worlds& worlds, const Army& army) {
    const PlayerData role = attributesIn(worlds, army, 0);
    // Widened before adding, so that two large values can't overflow.
    return Int64{role.xianShouZhi} + role.ddtXianShouZhi;
}

Prowess prowessOf(Worlds& worlds, const Army& army, const WeaponUnit& stack) {
    // Refuses an unknown unit; `Side` leaves those out before it asks.
    const WuQiCfg& type = found(row<WuQiCfg>(stack.id));
    const PlayerData role = attributesIn(worlds, army, stack.index);
    const auto* carrier = row<HangMuCfg>(army.carrier.id);
    const Bonuses support =
        carrier ? Carrier(*carrier, army.carrier.level, army.carrier.weaponList).bonuses() : Bonuses();
    // The unit's own value from its table, plus what the role and the carrier add under the same
    // key.
    const auto of = [&](std::string_view key) { return column(&type, key) + unitBonus(role, type, key, support); };
    World* world = worlds.worldOf(army.roleId);
    // Strength scales the sum, bonuses included, but only for attack and hit points: 100 and a
    // bonus of 50 at strength 1.2 make 180.
    return {.attack = of("gongji") * army.strength,
            .hp = of("hp") * army.strength,
            .hit = of("mingzhong"),
            .dodge = of("shanbi"),
            .critical = of("baoji"),
            .resistance = of("kangbao"),
            .pierce = of("chuanci"),
            .protection = of("fanghu"),
            .harm = 1.0 * role.shangHaiRate,
            .shelter = 1.0 * role.shangHaiRedue,
            .prey = world ? preyOf(*world, type.leixing) : 0};
}

/// The attributes of a role follow from all else that the account has.
void serveBonuses(Worlds& worlds) {
    // However often this runs, the attributes don't drift, as `grant` writes only differences.
    worlds.beforeTelling(grant);
}

}  // namespace ovri
