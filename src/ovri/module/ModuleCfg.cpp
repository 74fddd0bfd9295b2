/*
 * Declares one constant row for each screen, which ModuleManager finds by name and hands to the
 * module it makes. The form screen<class X> declares the class on the spot, so the table needs
 * none of the screens' headers; the function behind it is defined where SCREEN is used. Fields are
 * filled by position, and a row that ends early takes the defaults of ModuleRow: a plain window
 * plays the closing sound and is disposed as soon as it has closed. To reach a later field the
 * earlier ones must be written out, as in 0, Plays, 0, FromRight.
 */
#include "ovri/module/ModuleCfg.h"

namespace ovri {

using enum LAYER;
using enum CloseSound;
using enum OpenEffect;

// Name, class, layer, alive time, closing sound, opening sound, slide, screens closed before it, screens opened after.
// A row gets its class as screen<class ChatModule>.
//
// Windows and their dialogs share a layer, where the later one lies on top. A window that goes into the details of the
// one beneath slides in. Few screens are kept: one that is made anew cannot show what was true at its last opening.
// clang-format off
constexpr ModuleRow ROWS[] = {
    // Before the city
    {"NetErrorMod", screen<class NetErrorModule>, MAIN_LAYER, 0, Silent},
    {"LoginMod", screen<class LoginModule>, MAIN_LAYER, 0, Silent},
    {"ServerListChooseMod", screen<class ServerListChooseModule>, FRAME_LAYER},
    {"LoginLoadingMod", screen<class LoginLoadingModule>, MAIN_LAYER, 0, Silent},
    {"NewPlayerMod", screen<class NewPlayerModule>, FRAME_LAYER, 0, Silent},
    {"CreatePlayerMod", screen<class CreatePlayerModule>, FRAME_LAYER, 0, Silent},

    // Over any screen
    {"WaitMod", screen<class WaitModule>, PLOT_LAYER, 0, Silent},
    {"OpenEffectMod", screen<class OpenEffectModule>, FRAME_LAYER, 0, Silent},
    {"CheatMod", screen<class CheatModule>, PLOT_LAYER, KEPT},
    {"NoGoldMod", screen<class NoGoldModule>, ALERT_LAYER},
    {"VipExpireMod", screen<class VipExpireModule>, ALERT_LAYER},
    {"HelperMod", screen<class HelperModule>, FRAME_LAYER},
    {"PreventPluginMod", screen<class PreventPluginModule>, FRAME_LAYER},
    {"RoleLevelChangeMod", screen<class RoleLevelChangeModule>, PLOT_LAYER, 0, Silent},
    {"PowerUpEffectMod", screen<class PowerUpEffectModule>, PLOT_LAYER, 0, Silent},
    {"ShipEffectMod", screen<class ShipEffectModule>, PLOT_LAYER, 0, Silent, 3058},

    // The main screen
    {"World", screen<class WorldModule>, {}, 0, Silent},
    {"MainMod", screen<class MainModule>, MAIN_LAYER, 0, Silent, 0, None, {"LoginMod"}},
    {"MainIconsMod", screen<class MainIconsModule>, MAIN_LAYER, 0, Silent},
    {"AlarmMod", screen<class AlarmModule>, FRAME_LAYER},
    {"GarrisonMod", screen<class GarrisonModule>, FRAME_LAYER},
    {"SearchMineMod", screen<class SearchMineModule>, FRAME_LAYER},
    {"OffLineMod", screen<class OffLineModule>, FRAME_LAYER},
    {"WarCenterMod", screen<class WarCenterModule>, FRAME_LAYER},
    {"WarCenterRewardMod", screen<class WarCenterRewardModule>, FRAME_LAYER, 0, Plays, 0, FromRight},

    // Buildings
    {"BuildCircleMod", screen<class BuildCircleModule>, FRAME_LAYER, KEPT, Silent, 1003},
    {"BuildMod", screen<class BuildModule>, FRAME_LAYER, 1, Silent},
    {"SelectBuildMod", screen<class SelectBuildModule>, FRAME_LAYER},
    {"QuickBuildMod", screen<class QuickBuildModule>, FRAME_LAYER},
    {"BuildHelpMod", screen<class BuildHelpModule>, FRAME_LAYER},
    {"DismantleMod", screen<class DismantleModule>, FRAME_LAYER},
    {"ControlCenterMod", screen<class ControlCenterModule>, FRAME_LAYER},
    {"StorageMod", screen<class StorageModule>, FRAME_LAYER},

    // Armory, refit and prisoners
    {"ArmoryMod", screen<class ArmoryModule>, FRAME_LAYER},
    {"ArmoryProduceMod", screen<class ArmoryProduceModule>, FRAME_LAYER},
    {"ArmoryProducingMod", screen<class ArmoryProducingModule>, FRAME_LAYER},
    {"RepackMod", screen<class RepackModule>, FRAME_LAYER},
    {"RepackProduceMod", screen<class RepackProduceModule>, FRAME_LAYER},
    {"RepackProducingMod", screen<class RepackProducingModule>, FRAME_LAYER},
    {"PrisonerCampMod", screen<class PrisonerCampModule>, FRAME_LAYER},

    // Armies and battles. A fight ends on the map from which it began, not on the formation.
    {"ArmyMod", screen<class ArmyModule>, FRAME_LAYER},
    {"MyArmyListMod", screen<class MyArmyListModule>, FRAME_LAYER},
    {"FightMod", screen<class FightModule>, FRAME_LAYER, 0, Silent, 0, None, {"ArmyMod"}},

    // The campaign. A stage map is left by opening the list of chapters.
    {"ChapterMod", screen<class ChapterModule>, FRAME_LAYER, 0, Plays, 0, None, {"BattleMod"}},
    {"JTChapterMod", screen<class JTChapterModule>, FRAME_LAYER},
    {"BattleMod", screen<class BattleModule>, FRAME_LAYER},
    {"SweepMod", screen<class SweepModule>, FRAME_LAYER},

    // The world map
    {"WildWorldMod", screen<class WildWorldModule>, MAIN_LAYER, 0, Silent},
    {"SmallWorldMod", screen<class SmallWorldModule>, FRAME_LAYER},
    {"WildInfoMod", screen<class WildInfoModule>, FRAME_LAYER},
    {"WildPlayerInfoMod", screen<class WildPlayerInfoModule>, FRAME_LAYER},
    {"WildNearMod", screen<class WildNearModule>, FRAME_LAYER},
    {"InviteMod", screen<class InviteModule>, FRAME_LAYER},
    {"BeInvitedMod", screen<class BeInvitedModule>, FRAME_LAYER},
    {"GatherCompleteMod", screen<class GatherCompleteModule>, FRAME_LAYER},
    {"PirateMod", screen<class PirateModule>, FRAME_LAYER},
    {"PirateKillMod", screen<class PirateKillModule>, FRAME_LAYER},
    {"CollectedMod", screen<class CollectedModule>, FRAME_LAYER, 60},

    // The commander
    {"CommanderMod", screen<class CommanderModule>, FRAME_LAYER},
    {"GainMod", screen<class GainModule>, FRAME_LAYER},
    {"PowerUpMod", screen<class PowerUpModule>, FRAME_LAYER},
    {"GradeMod", screen<class GradeModule>, FRAME_LAYER},
    {"HonoursMod", screen<class HonoursModule>, FRAME_LAYER},
    {"SkillUseMod", screen<class SkillUseModule>, FRAME_LAYER},
    {"ProsperityMod", screen<class ProsperityModule>, FRAME_LAYER},
    {"ProsperityDetailMod", screen<class ProsperityDetailModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"SkillUpgradeMod", screen<class SkillUpgradeModule>, FRAME_LAYER},
    {"GetSkillChipMod", screen<class GetSkillChipModule>, FRAME_LAYER, 0, Silent},

    // Generals and their training camp
    {"CommanderListMod", screen<class CommanderListModule>, FRAME_LAYER},
    {"CommanderDetailMod", screen<class CommanderDetailModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"CommanderAppointMod", screen<class CommanderAppointModule>, FRAME_LAYER},
    {"CommanderListRecruitMod", screen<class CommanderListRecruitModule>, FRAME_LAYER},
    {"QualUpSuccessMod", screen<class QualUpSuccessModule>, FRAME_LAYER},
    {"SkillJiHuoMod", screen<class SkillJiHuoModule>, FRAME_LAYER},
    {"SkillLvUpMod", screen<class SkillLvUpModule>, FRAME_LAYER},
    {"SmallGameMod", screen<class SmallGameModule>, FRAME_LAYER},
    {"GameSkillLvUpMod", screen<class GameSkillLvUpModule>, FRAME_LAYER},
    {"GameTianFuLearnMod", screen<class GameTianFuLearnModule>, FRAME_LAYER},

    // Weapon parts
    {"EquipMod", screen<class EquipModule>, FRAME_LAYER},
    {"EquipStorageMod", screen<class EquipStorageModule>, FRAME_LAYER},
    {"EquipStrengthMod", screen<class EquipStrengthModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"EquipDetailMod", screen<class EquipDetailModule>, FRAME_LAYER},

    // Carriers
    {"ShipMod", screen<class ShipModule>, FRAME_LAYER},
    {"ShipUpgradeMod", screen<class ShipUpgradeModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"ShipFightMod", screen<class ShipFightModule>, FRAME_LAYER},
    {"ShipBuyMod", screen<class ShipBuyModule>, FRAME_LAYER},
    {"ShipBuyDetailMod", screen<class ShipBuyDetailModule>, FRAME_LAYER},

    // Research and manufacturing
    {"ResearchMod", screen<class ResearchModule>, FRAME_LAYER},
    {"DiyMod", screen<class DiyModule>, FRAME_LAYER},
    {"DiyGoodsMod", screen<class DiyGoodsModule>, FRAME_LAYER},

    // Items and tasks
    {"BagMod", screen<class BagModule>, FRAME_LAYER},
    {"BatchUsrItemsMod", screen<class BatchUsrItemsModule>, FRAME_LAYER},
    {"ChooseItemMod", screen<class ChooseItemModule>, FRAME_LAYER},
    {"GiveRedPacketsMod", screen<class GiveRedPacketsModule>, FRAME_LAYER},
    {"SmallHornMod", screen<class SmallHornModule>, FRAME_LAYER},
    {"TaskMod", screen<class TaskModule>, FRAME_LAYER},
    {"TaskCompleteMod", screen<class TaskCompleteModule>, FRAME_LAYER},
    {"ArmyTaskMod", screen<class ArmyTaskModule>, FRAME_LAYER},
    {"MilitaryExploitMod", screen<class MilitaryExploitModule>, FRAME_LAYER},
    {"MilitaryRewardMod", screen<class MilitaryRewardModule>, FRAME_LAYER},

    // The legion
    {"TeamMod", screen<class TeamModule>, FRAME_LAYER},
    {"CreateTeamMod", screen<class CreateTeamModule>, FRAME_LAYER},
    {"TeamInfoMod", screen<class TeamInfoModule>, FRAME_LAYER},
    {"MemberInfoMod", screen<class MemberInfoModule>, FRAME_LAYER},
    {"TeamInformationMod", screen<class TeamInformationModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"TeamLogoMod", screen<class TeamLogoModule>, FRAME_LAYER},
    {"TeamHelpMod", screen<class TeamHelpModule>, FRAME_LAYER},
    {"TeamHonorMod", screen<class TeamHonorModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"TeamStoreMod", screen<class TeamStoreModule>, FRAME_LAYER},
    {"TeamDonateMod", screen<class TeamDonateModule>, FRAME_LAYER},
    {"TechMod", screen<class TechModule>, FRAME_LAYER},
    {"TeamWelfareMod", screen<class TeamWelfareModule>, FRAME_LAYER},
    {"TeamWelfareLookMod", screen<class TeamWelfareLookModule>, FRAME_LAYER},
    {"RewardAllotMod", screen<class RewardAllotModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"SendRewardMod", screen<class SendRewardModule>, FRAME_LAYER},

    // The legion war
    {"TeamSignUpMod", screen<class TeamSignUpModule>, FRAME_LAYER},
    {"TeamArmLookMod", screen<class TeamArmLookModule>, FRAME_LAYER},
    {"TeamBattleMod", screen<class TeamBattleModule>, FRAME_LAYER},
    {"TeamCombateMod", screen<class TeamCombateModule>, FRAME_LAYER},
    {"TeamWarTcgMod", screen<class TeamWarTcgModule>, FRAME_LAYER},
    {"TeamBattleRankMod", screen<class TeamBattleRankModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"TeamRewardMod", screen<class TeamRewardModule>, FRAME_LAYER},
    {"MyRewardMod", screen<class MyRewardModule>, FRAME_LAYER},

    // The city war and the world boss
    {"TeamCityMod", screen<class TeamCityModule>, FRAME_LAYER},
    {"CityOperationMod", screen<class CityOperationModule>, FRAME_LAYER},
    {"CityDetailMod", screen<class CityDetailModule>, FRAME_LAYER},
    {"CityDefendMod", screen<class CityDefendModule>, FRAME_LAYER},
    {"JobSettingMod", screen<class JobSettingModule>, FRAME_LAYER},
    {"CityWarGarrisonMod", screen<class CityWarGarrisonModule>, FRAME_LAYER},
    {"CityWarReportMod", screen<class CityWarReportModule>, FRAME_LAYER},
    {"WorldBossMod", screen<class WorldBossModule>, FRAME_LAYER},
    {"WorldBossRankMod", screen<class WorldBossRankModule>, FRAME_LAYER},

    // The arena
    {"ArenaMod", screen<class ArenaModule>, FRAME_LAYER},
    {"ArenaExchangeMod", screen<class ArenaExchangeModule>, FRAME_LAYER},
    {"ArenaEMailMod", screen<class ArenaEMailModule>, FRAME_LAYER},
    {"ArenaReportMod", screen<class ArenaReportModule>, FRAME_LAYER, 0, Plays, 0, FromRight},

    // Chat, friends and ranks
    {"ChatNoticeMod", screen<class ChatNoticeModule>, MAIN_LAYER, 0, Silent},
    {"ChatMod", screen<class ChatModule>, FRAME_LAYER},
    {"EmojiMod", screen<class EmojiModule>, FRAME_LAYER, 0, Silent},
    {"RecordMod", screen<class RecordModule>, ALERT_LAYER, 0, Silent},
    {"FriendsMod", screen<class FriendsModule>, FRAME_LAYER},
    {"FriendsInfoMod", screen<class FriendsInfoModule>, FRAME_LAYER},
    {"RankMod", screen<class RankModule>, FRAME_LAYER},

    // Mail and reports
    {"MailMod", screen<class MailModule>, FRAME_LAYER},
    {"ReadEMailMod", screen<class ReadMailModule>, FRAME_LAYER},
    {"WriteEMailMod", screen<class WriteEMailModule>, FRAME_LAYER},
    {"FightReportMod", screen<class FightReportModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"SpyMailMod", screen<class SpyMailModule>, FRAME_LAYER, 0, Plays, 0, FromRight},

    // Timed activities
    {"ActivityMod", screen<class ActivityModule>, FRAME_LAYER},
    {"FirstChargeMod", screen<class FirstChargeModule>, FRAME_LAYER},
    {"DailyDrawGiftMod", screen<class DailyDrawGiftModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"DailyDrawRankMod", screen<class DailyDrawRankModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"ActivityCopyRankMod", screen<class ActivityCopyRankModule>, FRAME_LAYER, 0, Plays, 0, FromRight},

    // Welfare
    {"SignInActivityMod", screen<class SignInActivityModule>, FRAME_LAYER},
    {"SlotMachineMod", screen<class SlotMachineModule>, FRAME_LAYER},
    {"TreasureMod", screen<class TreasureModule>, FRAME_LAYER},
    {"OnlineMod", screen<class OnlineModule>, FRAME_LAYER},
    {"SentGoodsMod", screen<class SentGoodsModule>, FRAME_LAYER},
    {"GradeRewardMod", screen<class GradeRewardModule>, FRAME_LAYER},
    {"JoinTeamMod", screen<class JoinTeamModule>, FRAME_LAYER},
    {"MorrowMod", screen<class MorrowModule>, FRAME_LAYER},

    // VIP and shop
    {"VipMod", screen<class VipModule>, FRAME_LAYER, 0, Plays, 0, None, {"VipRechargeMod"}},
    {"VipRechargeMod", screen<class VipRechargeModule>, FRAME_LAYER, 0, Plays, 0, None, {"VipMod"}},
    {"StoreMod", screen<class StoreModule>, FRAME_LAYER},
    {"BatchBuyItemsMod", screen<class BatchBuyItemsModule>, FRAME_LAYER},

    // The tutorial and the assistant. The celebrations bring their own fanfare.
    {"GuideMod", screen<class GuideModule>, {}, KEPT, Silent},
    {"GuideTalkMod", screen<class GuideTalkModule>, ALERT_LAYER, KEPT, Silent},
    {"GuideRewardMod", screen<class GuideRewardModule>, FRAME_LAYER},
    {"NewBuildingMod", screen<class NewBuildingModule>, FRAME_LAYER, 0, Silent},
    {"NewWeaponMod", screen<class NewWeaponModule>, FRAME_LAYER, 0, Silent},
    {"NewCommanderMod", screen<class NewCommanderModule>, FRAME_LAYER, 0, Silent},
    {"NewShipMod", screen<class NewShipModule>, FRAME_LAYER, 0, Silent},
    {"NewWinMod", screen<class NewWinModule>, FRAME_LAYER, 0, Silent},
    {"AssistantMod", screen<class AssistantModule>, FRAME_LAYER},
    {"AssistantTipMod", screen<class AssistantTipModule>, MAIN_LAYER, KEPT, Silent},

    // Settings and profile
    {"InstallMod", screen<class InstallModule>, FRAME_LAYER},
    {"InstallGameMod", screen<class InstallGameModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"InstallPersonMod", screen<class InstallPersonModule>, FRAME_LAYER},
    {"InstallPhotoMod", screen<class InstallPhotoModule>, FRAME_LAYER, 0, Plays, 0, FromRight},
    {"InstallNameMod", screen<class InstallNameModule>, FRAME_LAYER},
    {"ExchangeMod", screen<class ExchangeModule>, FRAME_LAYER},
};
// clang-format on

std::span<const ModuleRow> ModuleCfg() {
    // The array has static storage, so the span and the names in it stay valid for the whole run.
    // ModuleManager relies on this: it keeps the span in _rows, and views of the names serve as
    // keys of _held. The values take effect there. CollectedMod, with an alive time of 60, is held
    // after closing and disposed once more than 60 seconds and a tolerance have passed; a row with
    // 0 is disposed at once. VipMod and VipRechargeMod name each other in closeWhenOpen, so
    // opening either closes the other.
    return ROWS;
}

}  // namespace ovri
