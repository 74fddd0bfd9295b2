#pragma once

#include <array>

#include "engine/tables.h"

namespace ovri {

/// How a type of unit looks in a fight.
struct WuQiAvatarCfg {
    /// Each pair holds the value for the own side, then that for the enemy's.
    struct Params {
        using Offsets = std::array<std::array<double, 2>, 2>;

        std::array<double, 2> atkRadius{};  // from the centre to the muzzle
        Offsets hp{};                       // of the plate
        Offsets wheel{};                    // of the wheel marks
        Int32 isBOSS = 0;                   // a boss has no plate
        FIELDS(atkRadius, hp, wheel, isBOSS)
    };

    Int64 id = 0;
    String name;
    String difang, wofang;  // what the names of its frames begin with
    Params params;
    TABLE("WuQiAvatarCfg", id, name, difang, wofang, params)
};

/// A carrier's strike. Chances and factors are in 1/10000.
struct hangmujinengCfg {
    enum Aim { WHOLE_SIDE = 1, COLUMN, ROW, SINGLE };

    Int64 id = 0;
    String name;
    Int32 pinzhi = 0;  // quality
    Int32 skillType = 0;
    Int32 mubiao = 0;  // its Aim
    // The rest is the server's business.
    Int32 cd = 0, gailv = 0, youxianji = 0;  // cooldown, chance, priority
    Int32 gongji_xishu = 0, mingzhong_xishu = 0,
          baoji_xishu = 0;                 // factors on the fleet's attack, hit and critical hit
    Int32 buff_id = 0, xiaoguo_gailv = 0;  // its effect, and the chance of that
    std::array<Int32, 2> chufa{};          // what triggers it
    TABLE("hangmujinengCfg", id, name, pinzhi, skillType, mubiao, cd, gailv, youxianji, gongji_xishu, mingzhong_xishu,
          baoji_xishu, buff_id, xiaoguo_gailv, chufa)

    /// By a warship's guns; all others are flown by bombers.
    bool isShipStrike() const { return skillType == 4 || skillType == 5; }
};

}  // namespace ovri
