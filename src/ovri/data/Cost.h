#pragma once

#include <map>
#include <string_view>

#include "engine/fields.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What an upgrade or an order asks of the player. The rows of many tables are one.
struct Cost {
    Int64 lv_zhihuiguan = 0;  // role level
    Int64 lv_shiyanshi = 0;   // prestige level
    Int64 lv_zhihui = 0;      // level of the control centre
    Int64 lv_yjs = 0;         // level of the research institute
    IdAmounts weapon_cost;
    IdAmounts skill_cost;  // levels, not amounts
    IdAmounts item_cost;
    Int64 gem = 0, iron = 0, petroleum = 0, copper = 0, silicon = 0, gold = 0;
    FIELDS(lv_zhihuiguan, lv_shiyanshi, lv_zhihui, lv_yjs, weapon_cost, skill_cost, item_cost, gem, iron, petroleum,
           copper, silicon, gold)
};

/// The keys of the levels and of the resources, in the order in which they are checked and shown.
inline constexpr std::string_view BUILD_COSTS[] = {"lv_zhihuiguan", "lv_shiyanshi", "lv_zhihui", "lv_yjs"};
inline constexpr std::string_view PROP_COSTS[] = {"gem", "iron", "petroleum", "copper", "silicon", "gold"};

/// One line of a cost.
struct Requirement {
    enum class Type { Named = 1, Item, Unit, Skill };

    Type type = Type::Named;
    String key;  // the name of a level or resource, else the id in digits
    Int64 value = 0;

    /// Of the item, unit, skill or resource; 0 for a level.
    Int64 id() const;
    bool isLevel() const;
    /// The amount or level that the player has now.
    Int64 owned() const;
    /// 0 when it is met.
    Int64 shortfall() const;
};

/// Levels, units, skills, items, resources. A level or resource counts only when it is above 0.
std::vector<Requirement> requirementsOf(const Cost& cost);

struct Shortfall {
    Requirement::Type type = Requirement::Type::Named;
    Int64 num = 0;

    bool operator==(const Shortfall&) const = default;
};

/// By the key of the requirement.
using NotEnough = std::map<String, Shortfall, std::less<>>;

/// What the player lacks for a cost; empty when it can be paid.
NotEnough missing(const Cost& cost);

}  // namespace ovri
