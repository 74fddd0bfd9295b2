#pragma once

// Bags and the use of items.

#include "ovri/net/Message.h"

namespace ovri {

/// A stack in a bag.
struct ItemData {
    UInt32 itemId = 0;
    UInt16 pos = 0;    // bag slot, the key of the bag entry
    UInt32 count = 0;  // count (in a change, 0 removes the entry)
    UInt16 level = 0;  // strengthening level of a weapon part
    UInt32 exp = 0;    // not read
    UInt16 diy = 0;    // modification grade of a weapon part (0 none)
    FIELDS(itemId, pos, count, level, exp, diy)
};

/// Asks for the whole bag.
struct BagInfoReq {
    Int16 type = 0;  // bag selector; the client always sends 0
    MESSAGE(10700, type)
};

struct BagInfoRsp {
    std::vector<ItemData> baseBagList;   // the base bag (items and resources)
    std::vector<ItemData> equipBagList;  // the equipment bag (weapon parts, part fragments, materials)
    std::vector<ItemData> partBagList;
    Int16 type = 0;       // echo of the selector, not read
    UInt16 equipCap = 0;  // capacity of the equipment bag
    MESSAGE(10701, baseBagList, equipBagList, partBagList, type, equipCap)
};

/// Uses items. The changed stacks come as BagChangeNotify.
struct BagUseItemReq {
    Int16 bagType = 0;  // the bag; the client always sends 1 (base bag)
    UInt16 pos = 0;     // bag position of the stack
    UInt32 count = 0;   // how many to use
    UInt16 index = 0;   // the chosen entry (from 1) of an item that offers a choice, else 0
    MESSAGE(10702, bagType, pos, count, index)
};

struct BagUseItemRsp {
    Int16 result = 0;  // 1 success
    MESSAGE(10703, result)
};

/// Stacks have changed; a count of 0 removes one.
struct BagChangeNotify {
    std::vector<ItemData> baseBagList;   // changed base-bag stacks
    std::vector<ItemData> equipBagList;  // changed equipment-bag stacks
    std::vector<ItemData> partBagList;   // changed part-bag stacks
    MESSAGE(10704, baseBagList, equipBagList, partBagList)
};

/// Buys more room in the equipment bag.
struct BagAddEquipCapReq {
    MESSAGE(10706)
};

struct BagAddEquipCapRsp {
    Int16 result = 0;     // 1 success
    UInt16 equipCap = 0;  // the new capacity
    MESSAGE(10707, result, equipCap)
};

/// Uses a horn to send a notice to everybody.
struct BagUseSmallHornReq {
    UInt32 id = 0;   // item id of the horn item used
    String content;  // at most 30 characters
    MESSAGE(10708, id, content)
};

struct BagUseSmallHornRsp {
    UInt32 id = 0;   // the item id
    String content;  // the notice text
    MESSAGE(10709, id, content)
};

/// Gives red packets to chosen players.
struct BagUseRedpacketReq {
    UInt32 itemId = 0;          // item id of the red packet
    std::vector<Int64> idList;  // role ids of the chosen receivers
    MESSAGE(10710, itemId, idList)
};

struct BagUseRedpacketRsp {
    UInt32 itemId = 0;
    Int16 result = 0;  // 1 success
    MESSAGE(10711, itemId, result)
};

}  // namespace ovri
