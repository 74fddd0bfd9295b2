#pragma once

// The player's options, avatar and signature, and gift codes.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// Asks for the player's options.
struct SystemOptionInfoReq {
    MESSAGE(12010)
};

struct SystemOptionInfoRsp {
    std::vector<KeyUInt16> infoList;  // option and setting; an absent option is on
    MESSAGE(12011, infoList)
};

/// Changes an option.
struct SystemOptionReq {
    Int32 key = 0;     // 1 music, 2 effects, 4 building names, 5 task bar, 6 activity notices, 10 assistant
    UInt16 value = 0;  // from 1000 on, below off; the remainder is the volume
    MESSAGE(12012, key, value)
};

struct SystemOptionRsp {
    Int32 key = 0;
    UInt16 value = 0;
    MESSAGE(12013, key, value)
};

/// Chooses one layer of the avatar.
struct SystemOptionHeadReq {
    UInt32 headId = 0;  // row of TouXiangCfg; 0 nothing
    Int16 type = 0;     // 1 head, 2 pendant, 3 cap, 4 glasses, 5 frame
    MESSAGE(12014, headId, type)
};

struct SystemOptionHeadRsp {
    UInt32 headId = 0;
    Int16 type = 0;
    MESSAGE(12015, headId, type)
};

/// Changes the signature.
struct SystemOptionSignReq {
    String sign;  // at most 20 characters
    MESSAGE(12016, sign)
};

struct SystemOptionSignRsp {
    String sign;
    MESSAGE(12017, sign)
};

/// Chooses a pendant. The client uses SystemOptionHeadReq instead.
struct SystemOptionPendantReq {
    UInt32 id = 0;
    MESSAGE(12018, id)
};

struct SystemOptionPendantRsp {
    UInt32 id = 0;
    MESSAGE(12019, id)
};

/// Redeems a gift code. No reply.
struct PackageCodeReq {
    String codeStr;
    MESSAGE(12065, codeStr)
};

/// Buys a piece of the avatar.
struct SystemHeadBuyReq {
    UInt32 id = 0;   // row of TouXiangCfg
    Int16 type = 0;  // 1 head, 2 pendant, 3 cap, 4 glasses, 5 frame
    MESSAGE(12070, id, type)
};

struct SystemHeadBuyRsp {
    UInt32 id = 0;
    Int16 type = 0;
    MESSAGE(12071, id, type)
};

/// Asks which pieces of the avatar have been bought.
struct SystemBuyHeadInfoReq {
    MESSAGE(12072)
};

struct SystemBuyHeadInfoRsp {
    std::vector<UInt32> idList;
    MESSAGE(12073, idList)
};

}  // namespace ovri
