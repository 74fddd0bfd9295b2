#pragma once

#include <optional>

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"
#include "ovri/net/Proto/CommonRecords.h"

// The game of the generals' training camp.

namespace ovri {

/// A stage of the camp.
struct XunLianYingCfg {
    Int32 id = 0;
    std::vector<Int64> monster_id;  // who comes with its wave
    TABLE("XunLianYingCfg", id, monster_id)
};

struct XunLianYing_MonsterCfg {
    Int64 id = 0;
    Int64 hp = 0;
    Int64 gongji = 0;                         // the damage of a hit
    Int64 nengliang = 0;                      // the experience that it leaves
    Int32 moxing_id = 0;                      // its model
    std::vector<std::array<Int64, 3>> daoju;  // item, count, and how often it is dropped in 10000 kills
    TABLE("XunLianYing_MonsterCfg", id, hp, gongji, nengliang, moxing_id, daoju)
};

/// A skill of the camp.
struct XunLianYing_JiNengCfg {
    static constexpr Int32 DRONE = 1;  // the adjutant's; all others are the commander's

    Int32 id = 0;
    String name, miaoshu;
    Int32 icon_id = 0;
    double gongji_xishu = 0;   // the attack that a level adds
    double xiaohao_xishu = 0;  // times the cost of the level
    IdAmounts tianfu;          // the levels at which talents open, and the talents
    IdAmounts qianzhiskill;    // the skill that opens it, and at which level; may be empty
    TABLE("XunLianYing_JiNengCfg", id, name, miaoshu, icon_id, gongji_xishu, xiaohao_xishu, tianfu, qianzhiskill)

    String iconPath() const;
    /// For the level after this one; nothing at the highest.
    std::optional<Int64> costAfter(int level) const;
    /// The level that a talent needs; nothing for one of another skill.
    std::optional<int> levelFor(Int64 talentId) const;
};

struct XunLianYing_JiNengShengJiCfg {
    Int32 id = 0;  // the level
    Int64 gongji = 0, xiaohao = 0;
    TABLE("XunLianYing_JiNengShengJiCfg", id, gongji, xiaohao)
};

/// A talent. Each skill has five.
struct TianFuCfg {
    static constexpr Int64 LAST_OF_DRONE = 5;

    Int32 id = 0;
    String name;
    Int32 icon_id = 0;
    Int64 gongji = 0, xiaohao = 0;
    TABLE("TianFuCfg", id, name, icon_id, gongji, xiaohao)

    String iconPath() const;
};

/// The damage of a hit.
struct CampAttacks {
    Int64 adjutant = 3;
    Int64 commander = 3;

    bool operator==(const CampAttacks&) const = default;
};

CampAttacks campAttacks(const std::vector<KeyUInt16>& skills, const std::vector<UInt16>& talents);
/// 0 for a skill that has not been raised yet.
int campSkillLevel(const std::vector<KeyUInt16>& skills, Int64 skillId);
bool isOpen(const XunLianYing_JiNengCfg& skill, const std::vector<KeyUInt16>& skills);

}  // namespace ovri
