#pragma once

#include "engine/tables.h"

namespace ovri {

/// A piece of an avatar. Its id is its kind times 1000 plus a serial.
struct TouXiangCfg {
    enum class Kind : UInt8 { Head = 1, Pendant, Cap, Glasses, Frame };

    Int32 id = 0;
    Kind kind = Kind::Head;
    Int32 picture_id = 0;
    Int32 sex = 0;         // of a head: 1 male, 2 female
    Int32 type = 0;        // 1 common, 2 VIP, 3 office
    Int32 lv_vip = 0;      // VIP level needed
    Int32 lv_guanzhi = 0;  // level of the city office needed
    Int32 cost_jinbi = 0;  // 0: not for sale
    String name;           // of a frame
    TABLE("TouXiangCfg", id, kind, picture_id, sex, type, lv_vip, lv_guanzhi, cost_jinbi, name)
};

/// Worn by whoever has a head that the table lacks.
inline constexpr Int32 DEFAULT_HEAD_ID = 1003;

/// The file of a piece. A head of id 0 is a question mark and an unknown one the default; any other piece that is
/// unknown gives an empty text.
String avatarPiecePath(TouXiangCfg::Kind kind, Int64 id);

/// The head of a player in a list of members, which always has a face.
String getHeadUrl(Int64 id);

}  // namespace ovri
