#pragma once

// Weapon parts. Their changes arrive as BagChangeNotify; these replies only confirm.

#include "ovri/net/Message.h"

namespace ovri {

/// Strengthens a part.
struct EquipStrengthReq {
    UInt16 pos = 0;      // in the equipment bag; worn: category x 100 + slot; stored: above 1000
    UInt16 costNum = 0;  // luck items added
    MESSAGE(11800, pos, costNum)
};

struct EquipStrengthRsp {
    UInt16 pos = 0;
    Int16 result = 0;  // 0 failed
    UInt16 level = 0;  // not read
    MESSAGE(11801, pos, result, level)
};

/// Modifies a part.
struct EquipDiyReq {
    UInt16 pos = 0;
    UInt16 useType = 0;  // 1 with the protection item
    MESSAGE(11802, pos, useType)
};

struct EquipDiyRsp {
    UInt16 pos = 0;
    Int16 result = 0;  // not read
    UInt16 level = 0;  // not read
    MESSAGE(11803, pos, result, level)
};

/// Advances a part.
struct EquipAdvanceReq {
    UInt16 pos = 0;
    MESSAGE(11804, pos)
};

struct EquipAdvanceRsp {
    UInt16 pos = 0;
    Int16 result = 0;  // not read
    MESSAGE(11805, pos, result)
};

/// Composes parts from one stack of fragments, or from all of some colours.
struct EquipComposeReq {
    UInt16 pos = 0;                // 0 in a batch
    std::vector<Int16> batchList;  // the quality colours of a batch
    Int16 useType = 0;             // 1 make up what is missing with universal fragments
    MESSAGE(11806, pos, batchList, useType)
};

struct EquipComposeRsp {
    MESSAGE(11807)
};

/// Decomposes one part or stack, or all of some colours.
struct EquipDecomposeReq {
    UInt16 pos = 0;                // 0 in a batch
    std::vector<Int16> batchList;  // the quality colours of a batch
    Int16 equipType = 0;           // 1 parts, 2 fragments
    UInt32 count = 0;
    MESSAGE(11808, pos, batchList, equipType, count)
};

struct EquipDecomposeRsp {
    Int16 equipType = 0;
    MESSAGE(11809, equipType)
};

/// Puts a stored part on.
struct EquipWearReq {
    UInt16 pos = 0;
    MESSAGE(11810, pos)
};

struct EquipWearRsp {
    Int16 wearType = 0;
    MESSAGE(11811, wearType)
};

}  // namespace ovri
