#pragma once

#include "engine/format.h"
#include "engine/tables.h"

namespace ovri {

/// An item: whatever can be owned, paid or won, resources and units included.
struct DaoJbiaoCfg {
    enum class Bag : UInt8 { Base = 1, Equipment, Weapon };
    enum class Kind : UInt8 { Ordinary, SkillChip, Choice, RedPacket };
    enum class Use : Int8 { Special = -1, Never, InPlace, OpensScreen };
    enum BaseTab { RESOURCES = 1, GAINS, OTHERS };
    enum EquipmentTab { PARTS = 1, FRAGMENTS, MATERIALS };

    Int64 id = 0;
    String name;
    String postfix;  // shown in brackets after the name
    String descStr;  // rich text
    String way_des;  // where to get it
    Int64 icon = 0;
    Int32 color = 0;   // quality
    Int32 effect = 0;  // the number of the animation that loops on its icon; 0 none
    Bag bag_type = Bag::Base;
    Int32 type = 0;  // the tab within its bag
    Kind itemType = Kind::Ordinary;
    Int32 specialType = 0;  // 1: gaining it announces a skill chip
    Use use = Use::Never;
    String model;         // the screen that using it opens: "id|index"
    Int32 lv = 0;         // role level needed to use it
    Int32 lv_2 = 0;       // role level up to which a new player's rename card works
    Int32 confirm = 0;    // 1: using it asks first
    Int32 batch_use = 0;  // 1: several may be used at once
    TABLE("DaoJbiaoCfg", id, name, postfix, descStr, way_des, icon, color, effect, bag_type, type, itemType,
          specialType, use, model, lv, lv_2, confirm, batch_use)

    bool isWeaponPart() const { return bag_type == Bag::Equipment && type == PARTS; }
};

/// What a package holds. The client reads it only where the player has a choice.
struct DaoJlibaoCfg {
    using Entry = std::vector<Int64>;  // item id, count, and in a choice the VIP level that it takes

    Int64 id = 0;
    std::vector<Entry> item_list;
    TABLE("DaoJlibaoCfg", id, item_list)
};

/// The picture of an item that is no unit, or of a piece of carrier equipment.
inline String itemIconFile(Int64 icon) {
    return join("icon/items/", icon, ".jpg");
}

}  // namespace ovri
