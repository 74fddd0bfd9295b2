/*
 * Translates the server's numeric error codes into player text, finds a code by its symbolic name,
 * and judges whether a code can be the answer to a given request. Both lookups scan one constant
 * table by a different column and return nullopt when no row fits. The check on requests doesn't
 * consult the table: it works on the numbers alone, so it also answers for codes that have no
 * text.
 */
#include "ovri/net/Proto/GameErrors.h"

#include <algorithm>

namespace ovri {
namespace {

struct GameError {
    UInt32 code;
    std::string_view text;  // without "%": the tips format it
    // Stays empty in rows written with two values, so an empty name marks many rows and identifies
    // none.
    std::string_view name = {};
};

// Lookups take the first match, so a repeated code or name would hide the later row; the order
// otherwise doesn't matter. Names are compared exactly, so spellings such as
// "ERR_ASSIST_TARGET_EROOR" must stay as they are to be found.
constexpr GameError ERRORS[] = {
    {10000, "系统错误"},
    {10001, "配置不存在"},
    {10002, "客户端参数异常"},
    {10003, "等级不足"},
    {10004, "vip等级不足", "ERR_VIP_LIMIT"},
    {10005, "该奖励已领取！"},
    {10006, "已是最大等级"},
    {10007, "所需资源不足"},
    {10008, "条件不满足，不能领取奖励！"},
    {10009, "字数超出范围"},
    {10010, "今日次数已用完"},
    {10011, "使用条件不足"},
    {10012, "已激活", "ERR_ALREADY_ACTIVATE"},
    {10013, "未解锁"},
    {10014, "条件未满足"},
    {10015, "已经购买", "ERR_ALREADY_BUY"},
    {10016, "保存失败，当前官职不满足条件"},
    {10017, "没有技能需要重置"},
    {10100, "配置格式错误"},
    {10101, "指挥官等级不足"},
    {10102, "指挥中心等级不足", "ERR_BASE_CENTER_LV_LIMIT"},
    {10103, "繁荣度等级不足", "ERR_BASE_FANRONG_LIMIT"},
    {10104, "繁荣等级不足"},
    {10105, "玩家在其它设备登录", "ERR_LOGIN_ELSEWHERE"},
    {10106, "玩家不存在"},
    {10107, "坐标不正确"},
    {10108, "与旧名字相同，无须再改"},
    {10109, "该名字已经存在，请重新设置"},
    {10110, "铁矿不足", "ERR_BASE_TIE_LIMIT"},
    {10111, "电能不足", "ERR_BASE_TONG_LIMIT"},
    {10112, "油矿不足", "ERR_BASE_YOU_LIMIT"},
    {10113, "晶矿不足", "ERR_BASE_BAOSHI_LIMIT"},
    {10114, "硅矿不足", "ERR_BASE_GUI_LIMIT"},
    {10115, "金币不足", "ERR_BASE_JINBI_LIMIT"},
    {10116, "能量不足", "ERR_BASE_NENGLIANG_LIMIT"},
    {10117, "道具不足"},
    {10118, "武器不足"},
    {10119, "研究所等级不足"},
    {10120, "已经达到最高等级"},
    {10121, "实验室等级不足"},
    {10122, "队列已满", "ERR_BASE_DUILEI_LIMIT"},
    {10123, "建筑等级不足", "ERR_BASE_BUILD_LIMIT"},
    {10124, "您已超过15级，道具已失效，自动回收道具"},
    {10200, "战报已过期或已被删除"},
    {10201, "超出最大单位带兵数"},
    {10301, "语音消息已过期或不存在"},
    {10401, "没有激活"},
    {10402, "没有改建筑类型配置"},
    {10403, "没有该建筑升级配置"},
    {10404, "建筑升级配置没有该等级配置"},
    {10405, "正在升级"},
    {10406, "升级类型错误"},
    {10407, "空地需要升级"},
    {10408, "空地不能建造该类型"},
    {10409, "建筑等级已经达到上限"},
    {10410, "不能拆除该类型的建筑"},
    {10411, "升级中不能拆除建筑"},
    {10600, "背包类型错误", "ERR_BAG_TYPE_ERROR"},
    {10601, "道具不存在", "ERR_BAG_ITEM_NO_FOUND"},
    {10602, "道具配置错误", "ERR_BAG_ITEM_CONFIG_ERROR"},
    {10603, "道具数量不正确", "ERR_BAG_ITEM_COUNT_ERROR"},
    {10604, "该道具不能使用", "ERR_BAG_ITEM_FORBID_USE"},
    {10605, "道具属性不存在", "ERR_BAG_ITEM_ATTR_NO_FOUND"},
    {10606, "道具数量不能为零", "ERR_BAG_ITEM_ADD_ZERO"},
    {10607, "背包已满", "ERR_BAG_CAP_LIMIT"},
    {10608, "配件仓库容量已达上限", "ERR_BAG_EQUIP_CAP_MAX"},
    {10609, "配件仓库已满", "ERR_BAG_EQUIP_FULL"},
    {10803, "挑战次数不足", "ERR_CHAPTER_COUNT_LIMIT"},
    {10934, "只能援助本军团的成员", "ERR_ASSIST_DIFFERENT_CORPS"},
    {10935, "援助目标不正确", "ERR_ASSIST_TARGET_EROOR"},
    {10936, "加入军团后才能援助", "ERR_ASSIST_NO_CORPS"},
    {10937, "对方还没有建造援助所需的建筑", "ERR_ASSIST_NO_CENTER"},
    {10938, "该据点尚未被本军团占领", "ERR_ASSIST_NO_OCCUPY"},
    {10939, "援军数量已达上限", "ERR_ASSIST_NUM_LIMIT"},
    {10940, "进攻该城市的部队已达上限", "ERR_ATK_CITY_NUM_LIMIT"},
    {10941, "对方处于保护期，暂时不能攻击"},
    {10942, "进攻该海盗的部队已达上限", "ERR_ATK_PIRATE_NUM_LIMIT"},
    {11009, "已有部队在此驻防", "ERR_ALLIED_TROOP_EXIST"},
    {11105, "附件已领取", "ERR_ATTACH_GOT"},
    {11107, "没有可领取的附件", "ERR_ATTACH_EMPTY"},
    {11900, "军团不存在"},
    {11901, "军团人数已满"},
    {11902, "已经申请过该军团", "ERR_APPLIED_THAT_CORPS"},
    {11903, "军团贡献不足"},
    {11904, "权限不足", "ERR_AUTHORITY_LIMIT"},
    {11905, "军团建设度不足"},
    {11910, "申请数量已达上限", "ERR_APPLY_NUM_LIMIT"},
    {11915, "等级未达到该军团的要求", "ERR_APPLY_LV_LIMIT"},
    {11916, "战力未达到该军团的要求", "ERR_APPLY_POWER_LIMIT"},
    {11935, "该申请已失效", "ERR_APPLY_ID_NOT_EXIST"},
    {11950, "可分配的奖励数量不足", "ERR_ASSIGN_REWARD_ITEM_AMOUNT"},
    {11951, "没有这种可分配的奖励", "ERR_ASSIGN_ITEM_AMOUNT_ID"},
    {12028, "今日答题奖励已达上限", "ERR_ANTICHEAT_REWARD_MAX"},
    {12065, "兑换码无效，请检查后重试"},
    {12100, "航母出征在外，返航后才能更换"},
    {12200, "奖励已领取", "ERR_ACT_REWARD_HAS_DRAW"},
    {12201, "登录奖励尚未达成", "ERR_ACT_LOGIN_REWARD_NOT_COMPLETE"},
    {12202, "登录天数不足", "ERR_ACT_LOGIN_REWARD_NOT_DAYS"},
    {12203, "在线时间不足", "ERR_ACT_REWARD_NOT_ONLINE_TIME"},
    {12204, "尚未完成首充", "ERR_ACT_NOT_FIRST_RECHARGE"},
    {12205, "活动尚未开启", "ERR_ACT_NOT_OPEN"},
    {12206, "活动已结束", "ERR_ACT_ALLREADY_FINISH"},
    {12207, "排名未达到领奖要求", "ERR_ACT_REWEARD_RANK_LIMIT"},
    {12208, "该奖励暂时无法领取", "ERR_ACT_REWEARD_FUNC_EMPTY"},
    {12209, "只能购买一次", "ERR_ACT_ONLY_BUY_ONE"},
    {12210, "购买后才能领取", "ERR_ACT_NEED_BUY"},
    {12211, "剩余次数不足", "ERR_ACT_NEED_BAL"},
    {12212, "已经抢过这个红包了", "ERR_ACT_RED_ALLREADY_GRAB"},
    {12213, "红包已被抢完", "ERR_ACT_RED_EMPTY"},
    {12214, "没有可领取的奖励", "ERR_ACT_NO_REWARD_DRAW"},
    {12215, "活动的战斗阶段已结束", "ERR_ACT_ALLREADY_NO_FIGHT"},
    {12300, "竞技场阵型超出带兵上限", "ERR_ARENA_FORMATION_MAX_LOAD"},
    {12301, "竞技场阵型的武器数量不足", "ERR_ARENA_WEAPON_LIMIT"},
    {12302, "请先设置竞技场阵型", "ERR_ARENA_FORMATION_EMPTY"},
    {12303, "今日挑战次数已用完", "ERR_ARENA_CHALLENGE_TIMES_LIMIT"},
    {12304, "挑战冷却中，请稍后再试", "ERR_ARENA_CD_LIMIT"},
    {12305, "对手还没有设置阵型", "ERR_ARENA_OPP_FORMATION_EMPTY"},
    {12307, "竞技场积分不足", "ERR_ARENA_SCORE_LIMIT"},
    {12309, "战报不存在", "ERR_ARENA_REPORT_NOT_EXIST"},
    {12311, "当前没有冷却时间", "ERR_ARENA_NO_CD_TIME"},
    {12600, "训练经验不足"},
    {12700, "升级失败，请再接再厉"},
};

}  // namespace

std::optional<std::string_view> gameErrstr(UInt32 code) {
    // Compares only the code column: 10607 stops at the row with "背包已满".
    const GameError* found = std::ranges::find(ERRORS, code, &GameError::code);
    if (found == std::end(ERRORS)) return std::nullopt;
    // The view points into a string literal, so it stays valid for the whole run and the caller
    // needn't copy it.
    return found->text;
}

std::optional<UInt32> gameErrno(std::string_view name) {
    const GameError* found = std::ranges::find(ERRORS, name, &GameError::name);
    // An empty name would match the first row without one and yield 10000, so it is turned away
    // here. The end check must come before `found` is read, as the end pointer refers to no row.
    if (name.empty() || found == std::end(ERRORS)) return std::nullopt;
    return found->code;
}

// Compares the hundreds of code and opcode, but only for four groups of codes; a code of another
// group may answer any request.
bool mayRefuse(UInt32 code, UInt16 opcode) {
    constexpr UInt32 FAMILY = 100, CHAT = 103, MAIL = 111, QUIZ = 120, ARENA = 123;
    // Integer division drops the last two digits: 11105 gives 111, and opcode 12516 gives 125.
    const UInt32 family = code / FAMILY;
    // Codes outside these four groups, such as 10007 for missing resources, can come up in many
    // kinds of request and so aren't tied to one.
    const bool keepsToItself = family == CHAT || family == MAIL || family == QUIZ || family == ARENA;
    // Code 11105 with opcode 12516 gives false, as 111 isn't 125; code 12304 with an opcode from
    // 12300 to 12399 gives true, and so does 10607 with any opcode.
    return !keepsToItself || family == opcode / FAMILY;
}

}  // namespace ovri
