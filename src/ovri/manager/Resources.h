#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/types.h"
#include "ovri/data/GameDef.h"

namespace ovri {

/// Gold or one of the five base resources, under the names that costs, the item table and the role record give it.
struct Resource {
    std::string_view costKey;
    Int32 itemId;
    std::string_view attribute;
    Int32 attributeId;

    /// What the player calls it.
    String name() const;
    /// How much of it the player has.
    Int64 owned() const;
};

inline constexpr Resource RESOURCES[] = {
    {"gold", GameDef::ITEM_GOLD, "jinBi", 93},    {"gem", GameDef::ITEM_GEM, "baoShi", 30},
    {"iron", GameDef::ITEM_IRON, "tie", 24},      {"petroleum", GameDef::ITEM_PETROLEUM, "you", 28},
    {"copper", GameDef::ITEM_COPPER, "tong", 26}, {"silicon", GameDef::ITEM_SILICON, "gui", 32},
};

/// All but gold, in the order of the resource bar.
inline constexpr std::span<const Resource> BASE_RESOURCES = std::span(RESOURCES).subspan(1);

/// By cost key or item id; empty for anything else.
const Resource* findResource(std::string_view costKey);
const Resource* findResource(Int64 itemId);

/// The player's amount of a resource; 0 for any other key.
Int64 getPropertyByCost(std::string_view costKey);
/// The item of a cost key; any other key is read as a number.
std::optional<Int64> getItemId(std::string_view key);
/// The cost key of a resource; any other item's key is its id in digits.
String getKeyName(Int64 itemId);

}  // namespace ovri
