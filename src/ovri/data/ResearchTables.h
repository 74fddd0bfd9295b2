#pragma once

#include "engine/tables.h"
#include "ovri/data/Cost.h"

namespace ovri {

/// A technology of the research institute. Its name and effect are those of its skill.
struct YJSjinengCfg {
    Int64 skill_id = 0;
    Int32 id = 0;        // its place in the list
    Int32 lv_kaiqi = 0;  // the institute level that unlocks it
    TABLE("YJSjinengCfg", skill_id, id, lv_kaiqi)
};

/// What it takes to bring a technology to a level.
struct YJSjinengxiaohaoCfg : Cost {
    Int64 key = 0;
    Int64 skill = 0;
    Int32 lv = 0;
    Int32 time = 0;                     // seconds, before bonuses
    Int32 cancel_return = 0;            // in 1/10000
    Int32 kjhelp = 0, kjhelptimes = 0;  // the seconds that one help of the legion saves, and how often
    TABLE("YJSjinengxiaohaoCfg", key, skill, lv, time, gem, iron, petroleum, copper, silicon, item_cost, lv_yjs,
          lv_shiyanshi, cancel_return, kjhelp, kjhelptimes)

    static constexpr Int64 keyOf(Int64 skillId, Int64 level) { return skillId * 1000 + level; }
};

/// A level of the laboratory.
struct SYSshengjiCfg {
    Int32 id = 0;
    Int64 kejidian = 0;  // the points that lead to it from the level below
    TABLE("SYSshengjiCfg", id, kejidian)
};

/// An agent, whose missions bring the laboratory its points.
struct TeGongCfg {
    Int32 id = 0;
    String name;
    Int64 cost_jinbi = 0, cost_jingkuang = 0;  // the price of a mission, in gold and in gems
    Int32 time = 0;
    Int64 kejidian = 0;
    Int32 gailv = 0;  // the chance of an offer, in 1/10000
    String miaoshu;   // rich text, for the time after the return
    // The offers and their weights, for each ten levels of the laboratory.
    IdAmounts fanwei_10, fanwei_20, fanwei_30, fanwei_40, fanwei_50, fanwei_60, fanwei_70, fanwei_80;
    TABLE("TeGongCfg", id, name, cost_jinbi, cost_jingkuang, time, kejidian, gailv, miaoshu, fanwei_10, fanwei_20,
          fanwei_30, fanwei_40, fanwei_50, fanwei_60, fanwei_70, fanwei_80)
};

/// An offer that an agent may bring home.
struct TeShuJiangLiCfg {
    Int32 id = 0;
    String dec;  // rich text with a "%s" for what is offered, and one for what is asked
    IdAmount jiangli_daoju{};
    std::vector<Int64> cost_daoju;  // item and count; empty for a gift
    Int32 type = 0;
    Int32 gonggao = 0;  // the announcement that the server makes of it; 0 none
    TABLE("TeShuJiangLiCfg", id, dec, jiangli_daoju, cost_daoju, type, gonggao)
};

/// A scientist. Of those who are active, the last one speeds research up.
struct KeXueJiaCfg {
    Int32 id = 0;
    String name, dec;
    Int64 jinengshu = 0;                // the skill books that the activation costs
    std::array<Int32, 2> xiaoguo{};     // the highest level that is sped up, and by how much in 1/10000
    std::array<Int32, 2> kejiyaoqiu{};  // how many technologies must have reached which level
    TABLE("KeXueJiaCfg", id, name, dec, jinengshu, xiaoguo, kejiyaoqiu)

    Int32 speedAt(int level) const { return level <= xiaoguo[0] ? xiaoguo[1] : 0; }
};

/// A recipe of the manufacturing plant: the cost and the seconds of one item.
struct ZhiZGCgongnengCfg : Cost {
    Int64 Id = 0;  // the item
    Int32 time = 0;
    TABLE("ZhiZGCgongnengCfg", Id, time, gem, iron, petroleum, copper, silicon, item_cost)
};

/// The values of ResearchListInfo::type and ::status.
enum ResearchKind : UInt16 { RESEARCH_TECH = 1, RESEARCH_AGENT };
enum ResearchStatus : UInt16 { RESEARCH_IDLE, RESEARCH_WAITING, RESEARCH_RUNNING, RESEARCH_AGENT_BACK };
/// The values of DiyProduction::status and DiyProductionNotify::reason.
enum DiyStatus : UInt16 { DIY_MAKING, DIY_WAITING };
enum DiyReason : UInt16 { DIY_ADDED, DIY_UPDATED, DIY_FINISHED, DIY_SPED_UP, DIY_CANCELLED };

/// What the player says to an offer; Keep and GiveUp follow an exchange that has failed.
enum class OfferAnswer : UInt16 { Accept = 1, Decline, Keep, GiveUp };
enum class ScientistPay : Int16 { Books, GoldForMissingBooks };

inline constexpr int AGENT_SENDS_A_DAY = 2;

}  // namespace ovri
