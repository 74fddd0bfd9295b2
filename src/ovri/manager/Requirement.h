#pragma once

#include <map>
#include <string_view>

#include "ovri/data/Cost.h"

namespace ovri {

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
