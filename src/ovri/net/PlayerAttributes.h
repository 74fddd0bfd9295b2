#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "engine/table.h"
#include "ovri/net/Proto/PlayerData.h"

namespace ovri {

/// A row of the attribute table. Pushes and effects name attributes by these ids, which are not the positions of
/// the fields in PlayerData; some rows are no field at all.
struct ShuXingBiaoCfg {
    enum class ValueType : UInt8 { Text, Number, Rate };  // a rate is in 1/10000

    Int32 id = 0;
    String attrName;  // the field of PlayerData
    String attrDes;   // shown to the player
    ValueType valueType = ValueType::Number;
    TABLE("ShuXingBiaoCfg", id, attrName, attrDes, valueType)
};

/// The role record, and beside it whatever pushes have brought that it has no field, or no room, for.
/// Attributes are reached by name here; ShuXingBiaoCfg gives the name for an id.
class PlayerAttributes {
public:
    explicit PlayerAttributes(PlayerData record = {}) : _record(std::move(record)) {}

    const PlayerData& record() const { return _record; }

    /// Nothing for a name that is unknown, or of the other kind.
    std::optional<Int64> number(std::string_view name) const;
    std::optional<String> text(std::string_view name) const;

    /// A number that its field cannot hold is kept whole for number(), and the field gets the nearest it can.
    void set(std::string_view name, Int64 value);
    void set(std::string_view name, String value);

private:
    PlayerData _record;
    std::map<String, Int64, std::less<>> _otherNumbers;
    std::map<String, String, std::less<>> _otherTexts;
};

}  // namespace ovri
