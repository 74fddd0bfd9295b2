#pragma once

#include <string_view>

#include "engine/geometry.h"
#include "engine/types.h"

/// Ids and limits that many features share. Most are fixed by the server, the data tables or what devices have stored.
namespace ovri::GameDef {

// Keys of the device's storage; all but the first two are followed by the role id.
inline constexpr std::string_view AUDIO_BACKMUSIC_ID = "Audio_1";
inline constexpr std::string_view AUDIO_EFFECTMUSIC_ID = "Audio_2";
inline constexpr std::string_view ACTIVITY_ALERT_STATUS = "ACTIVITY_ALERT_STATUS";
inline constexpr std::string_view GET_NEW_COMMANDER = "GET_NEW_COMMANDER";
inline constexpr std::string_view ASSISTANT_HIDE_TIP = "ASSISTANT_HIDE_TIP";
inline constexpr std::string_view WEAPON_INJURE = "WEAPON_INJURE";

// Rows of the sound table; those of the controls are in widgets/display.h
inline constexpr int MAIN_CITY_BACKMUSIC = 1007;
inline constexpr int THE_WORLD_BACKMUSIC = 1008;

inline constexpr int MaxLv = 80;
inline constexpr int Quality_1 = 2, Quality_2 = 3, Quality_3 = 4, Quality_4 = 5, Quality_5 = 6;

// The world map and the novice map. A position is x times 1000 plus y.
inline constexpr int WORLD_MAX_TILE = 700;
inline constexpr int WORLD_MAX_X = 700, WORLD_MAX_Y = 700;
inline constexpr int WORLD_TILE_WIDTH = 400;
inline constexpr int NEW_MAX_TILE = 18;
inline constexpr int NEW_MAX_X = 11, NEW_MAX_Y = 21;
inline constexpr int NEW_SELF_POS = 6007;  // the player's base on the novice map
inline constexpr int NEW_FIRST_POS = 3006;
inline constexpr int NEW_BORN = 1007;           // where the tutorial begins
inline constexpr Point START_POINT{2634, 300};  // of the tutorial's opening flight over the home base
inline constexpr int WORLD_BOSS_POS = 176176;
inline constexpr int WORLD_BOSS_ID = 111111;
inline constexpr int SEA_WAR_TIME = 30;  // the last seconds of a march are shown as a battle

// The server's error codes that the client acts on
inline constexpr UInt32 ERROR_VIP_TOO_LOW = 10004;
inline constexpr UInt32 ERROR_LOGGED_IN_ELSEWHERE = 10105;

// Tutorial and tasks
inline constexpr int NEW_BOSS_ID = 17;  // the player id of the scripted enemy
inline constexpr int MANDATORY_GUIDE_ID = 16;
inline constexpr int GOTO_WORLD_TASK_ID = 44000100;

/// The `type` of a march or troop.
enum TroopKind {
    TROOP_RES = 2,
    TROOP_CITY = 3,
    TROOP_PLAYER = 4,
    TROOP_MONSTER = 5,
    TROOP_GATHER = 6,
    TROOP_GUARD = 7,
    TROOP_RETURN = 8,
    TROOP_PIRATE = 10,
    TROOP_FIGHT = 11,
    TROOP_ATTACK = 12,
    TROOP_GUARDING = 13,
    TROOP_FIGHT_CITY = 14,
    TROOP_WORLD_BOSS = 15,
};

// Items
inline constexpr int ITEM_GOLD = 20000001;
inline constexpr int ITEM_GEM = 20000002;
inline constexpr int ITEM_IRON = 20000003;
inline constexpr int ITEM_PETROLEUM = 20000004;
inline constexpr int ITEM_COPPER = 20000005;
inline constexpr int ITEM_SILICON = 20000006;
inline constexpr int ITEM_ENERGY = 20000010;
inline constexpr int ITEM_SKILL = 24000001;
inline constexpr int ITEM_PIRATE = 24000005;
inline constexpr int ITEM_MIGRATE = 24000006;
inline constexpr int ITEM_SHIP_1 = 24000019, ITEM_SHIP_2 = 24000020, ITEM_SHIP_3 = 24000021, ITEM_SHIP_4 = 24000022;
inline constexpr int ITEM_MIGRATE_TEAM = 24000053;
inline constexpr int ITEM_NEWPLAYER = 24000099;  // renames a new player

/// 1 leads the legion; 2 shares most of the leader's rights.
enum LegionPost { CORPS_POS_1 = 1, CORPS_POS_2 = 2, CORPS_POS_3 = 3 };

/// The tabs of the ranking screen.
enum RankTab { RANK_POWER = 1, RANK_GUANQIA, RANK_TEAM, RANK_JUNGONG, RANK_ARENA, RANK_TEAM_HORNOR };
/// The first places that the world map shows.
enum FirstPlace { RANK_FIRST_JUNGONG = 1, RANK_FIRST_ARENA = 2 };

// How a report is opened: 1 is the player's own; mail type 3 and arena type 2 are those of others.
inline constexpr std::string_view MAIL_REPORT_TYPE_1 = "1", MAIL_REPORT_TYPE_2 = "2", MAIL_REPORT_TYPE_3 = "3";
inline constexpr int ARENA_REPORT_TYPE_1 = 1, ARENA_REPORT_TYPE_2 = 2;

enum ActivityId {
    ACTIVITY_SIGNIN_ID = 1000,
    ACTIVITY_TRES_ID = 1001,  // treasure hunt
    ACTIVITY_ONLINE_ID = 1002,
    ACTIVITY_MORROW_ID = 1003,
    ACTIVITY_JOINTEAM_ID = 1004,
    ACTIVITY_CITYWAR_ID = 1005,
    ACTIVITY_TEAMWAR_ID = 1006,
    ACTIVITY_SENTGOODS_ID = 1007,  // supply gift
    ACTIVITY_WORLDBOSS_ID = 1008,

    // Those that the operator schedules
    YYHD_FIRST_CHARGE_ID = 12001,
    YYHD_ROLE_LEVEL_ID = 12002,
    YYHD_POWER_RANK_ID = 12003,
    YYHD_LIMIT_BUY_ID = 12004,
    YYHD_LUCK_DRAW_ID = 12005,
    YYHD_BATTLE_ID = 12006,  // stage ranking
    YYHD_GROWUP_ID = 12007,
    YYHD_TEAM_LEVEL_ID = 12008,
    YYHD_FIGHTING_ID = 12009,  // road of war
    YYHD_SHARE_GIFT_ID = 12010,
    YYHD_HONG_BAO_ID = 12011,  // red envelopes
    YYHD_MILITARY_DRAW_ID = 12012,
    YYHD_DAILY_DRAW_ID = 12013,
    YYHD_COPY_GAME_ID = 12014,
    YYHD_VIP_CHEST_ID = 12015,
    YYHD_VIP_ZDY_ID = 12016,  // VIP mobilisation
    YYHD_TEAM_POWER_ID = 12017,
    YYHD_PARTS_EXPLORE_ID = 12018,
    YYHD_PARTS_EVOLVE_ID = 12019,
    YYHD_QINLAO_ID = 12020,         // diligence: the gathering ranking
    YYHD_CHONGZHI_GIFT_ID = 12021,  // recharge gift
    YYHD_TANBAO_ID = 12022,         // treasure count rewards
    YYHD_KAIFU_CHARGE_ID = 12023,   // recharge at a server's opening
    YYHD_HONGBAO_CHARGE = 12024,    // red envelopes for a recharge
};

// Slots of the home base; its scene objects carry the same ids.
inline constexpr int BUILDING_CONTROL = 101;
inline constexpr int BUILDING_RESEARCH = 105;
inline constexpr int BUILDING_CONMMANDER = 108;  // officer academy
inline constexpr int BUILDING_TEAM = 109;
inline constexpr int BUILDING_EQUIP = 110;
inline constexpr int BUILDING_ARENA = 111;
inline constexpr int BUILDING_DIY = 112;  // manufacturing plant
inline constexpr int BUILDING_SHIP = 113;
inline constexpr int BUILDING_JUNGONG = 114;  // merit hall
inline constexpr int BUILDING_PRISONER = 115;
inline constexpr int BUILDING_PROSPERITY = 116;
inline constexpr int BUILDING_SUPER_WEAPON = 301;

/// The buildings that yield a resource; GUI is silicon.
enum MineType { BUILD_TYPE_IRON = 7, BUILD_TYPE_COPPER, BUILD_TYPE_OIL, BUILD_TYPE_GEM, BUILD_TYPE_GUI };

// The slots of the icons at the sides of the main screen
enum LeftIcon { LEFT_ICON_CITYWAR = 1, LEFT_ICON_WORLDBOSS, LEFT_ICON_TEAMWAR, LEFT_ICON_GARRISON, LEFT_ICON_ATKALARM };
enum RightIcon { RIGHT_ICON_INVITE = 1, RIGHT_ICON_HELP, RIGHT_ICON_TEAM_ALERT };

inline constexpr int MOD_REWARDS_GRADE_ID = 2001;
inline constexpr int MOD_CITYWAR = 97;

inline constexpr int GATHER_SPEED_RATE[] = {100, 140, 190};

/// The gathering speed in percent of a joint troop; one larger than the table is as fast as the largest in it.
constexpr int gatherSpeedRate(int members) {
    return GATHER_SPEED_RATE[members < 1 ? 0 : members > 3 ? 2 : members - 1];
}

}  // namespace ovri::GameDef

/// The names of the main screen's icons, as in the column `btnName` of their tables.
namespace ovri::IconConst {

inline constexpr std::string_view TASK_ICON = "TaskIcon";
inline constexpr std::string_view SOCIAL_ICON = "SocialIcon";
inline constexpr std::string_view TEAM_ICON = "TeamIcon";
inline constexpr std::string_view BAG_ICON = "BagIcon";
inline constexpr std::string_view SKILL_CHIP_ICON = "SkillChipIcon";
inline constexpr std::string_view MAIL_ICON = "MailIcon";
inline constexpr std::string_view ARMY_ICON = "ArmyIcon";
inline constexpr std::string_view GAIN_ICON = "GainIcon";
inline constexpr std::string_view EQUIP_ICON = "EquipIcon";
inline constexpr std::string_view QUEUE_ICON = "QueueIcon";
inline constexpr std::string_view ACT_QUEUE_ICON = "Act_QueueIcon";
inline constexpr std::string_view COPY_ICON = "CopyIcon";
inline constexpr std::string_view JOINTEAM_ICON = "JoinTeamIcon";
inline constexpr std::string_view FIRSTCHARGE_ICON = "FirstChargeIcon";
inline constexpr std::string_view OPERATE_ICON = "OperateIcon";
inline constexpr std::string_view ONLINE_ICON = "OnlineIcon";
inline constexpr std::string_view MORROW_ICON = "MorrowIcon";
inline constexpr std::string_view SHOPPINGMAIL_ICON = "ShoppingMallIcon";
inline constexpr std::string_view TEAM_ALERT_ICON = "TeamAlertIcon";
inline constexpr std::string_view CITY_WAR_ICON = "CITY_WAR_ICON";
inline constexpr std::string_view SENT_GOODS_ICON = "SupportIcon";

}  // namespace ovri::IconConst
