/*
 * Translates between numeric screen ids and registry names by position in one constant array. Ids
 * start at 1, so the name of id n stands at index n - 1; the number at the end of each line is the
 * id of its first name. ScreenName reads the array forwards through ModuleIdCfg, and moduleIdOf
 * searches it backwards from a name to an id. New names can only go to the end, since an insertion
 * would shift the ids behind it.
 */
#include <algorithm>

#include "ovri/module/ModuleCfg.h"

namespace ovri {

// Data tables and the server know these numbers: a name never moves. Two names stand twice, and an empty one
// opens nothing.
// clang-format off
constexpr std::string_view NAMES[] = {
    "LoginMod", "MainMod", "World", "FightMod", "SelectBuildMod",  // 1
    "ArmoryMod", "Cheat", "CommanderMod", "BagMod", "ControlCenterMod",  // 6
    "MailMod", "ArmoryProduceMod", "BatchUsrItemsMod", "StorageMod", "",  // 11
    "FriendsMod", "RoleLevelChangeMod", "HelperMod", "SpyMailMod", "FightReportMod",  // 16
    "ReadEMailMod", "WriteEMailMod", "WildWorldMod", "ArmyMod", "WildPlayerInfoMod",  // 21
    "RepackMod", "DiyMod", "ResearchMod", "TaskMod", "QuickBuildMod",  // 26
    "EquipStorageMod", "EquipMod", "GainMod", "ChapterMod", "GradeMod",  // 31
    "BattleMod", "RankMod", "CreateTeamMod", "StoreMod", "InstallMod",  // 36
    "InstallGameMod", "InstallPhotoMod", "InstallPersonMod", "ChatNoticeMod", "VipRechargeMod",  // 41
    "BatchBuyItemsMod", "StoreMod", "TeamMod", "TeamStoreMod", "ShipMod",  // 46
    "PowerUpMod", "ArenaMod", "ArenaReportMod", "ArenaEMailMod", "ArenaExchangeMod",  // 51
    "GuideMod", "JTChapterMod", "SmallHornMod", "TreasureMod", "GuideTalkMod",  // 56
    "CreatePlayerMod", "NewWeaponMod", "SkillUpgradeMod", "GuideRewardMod", "",  // 61
    "CommanderListMod", "PrisonerCampMod", "BuildCircleMod", "TeamWelfareLookMod", "TeamWelfareMod",  // 66
    "TechMod", "TeamDonateMod", "JTChapterMod", "ProsperityMod", "CommanderDetailMod",  // 71
    "CommanderAppointMod", "SkillJiHuoMod", "SkillLvUpMod", "NewBuildingMod", "BuildMod",  // 76
    "SmallGameMod", "NewShipMod", "ArmoryProducingMod", "CommanderListRecruitMod", "EquipDetailMod",  // 81
    "OnlineMod", "MorrowMod", "FirstChargeMod", "ActivityMod", "NewCommanderMod",  // 86
    "ProsperityDetailMod", "TeamInformationMod", "TeamLogoMod", "NewWinMod", "",  // 91
    "CityDefendMod", "TeamCityMod", "CityDetailMod", "CityOperationMod", "BeInvitedMod",  // 96
    "InviteMod", "", "JoinTeamMod", "RewardAllotMod", "MyRewardMod",  // 101
    "TeamRewardMod", "TeamArmLookMod", "TeamBattleRankMod", "TeamWarTcgMod", "TeamCombateMod",  // 106
    "TeamBattleMod", "TeamSignUpMod", "CityWarGarrisonMod", "JobSettingMod", "CityWarReportMod",  // 111
    "SearchMineMod", "ShipUpgradeMod", "GameSkillLvUpMod", "ChatMod", "MyArmyListMod",  // 116
    "SentGoodsMod", "GetSkillChipMod", "WarCenterMod", "InstallNameMod", "BuildHelpMod",  // 121
};
// clang-format on

std::span<const std::string_view> ModuleIdCfg() {
    // A view of static data, indexed from 0; a caller that has an id must check its range and
    // subtract 1, as ScreenName does.
    return NAMES;
}

// The result 0 lies outside the valid ids, so it can stand for a name that is not in the table.
int moduleIdOf(std::string_view name) {
    // The search compares text from the front and stops at the first match, which makes a repeated
    // name yield its lowest id: StoreMod stands at 39 and 47 and gives 39, JTChapterMod at 57 and
    // 73 gives 57.
    const auto* found = std::ranges::find(NAMES, name);
    // The distance from the start is the index, and 1 more is the id: FightMod lies at index 3 and
    // gives 4.
    return found == std::end(NAMES) ? 0 : static_cast<int>(found - NAMES) + 1;
}

}  // namespace ovri
