#include "start/Manifest.h"

namespace ovri {

#define NOW(Class) service<class Class>(#Class, LOADING_NOW)
#define DELAY(Class) service<class Class>(#Class, LOADING_DELAY)

// What the login phase needs is installed at once; the rest follows, one a frame, while the loading bar moves.
// The order doesn't say who hears a message first: where others then read his records, that is a matter of EventLevel.
// clang-format off
constexpr Import MANIFEST[] = {
    // Core
    NOW(Housekeeping),
    NOW(LoaderManager),
    NOW(PendingRequests),

    // Animation
    NOW(TextureManager),
    NOW(MovieManager),
    NOW(SpineManager),
    NOW(PlayManager),

    // Features
    NOW(LoginManager),
    DELAY(LoginLoadManager),
    NOW(ResManager),
    DELAY(RoleManager),
    NOW(AudioManager),
    DELAY(WorldManager),
    DELAY(FightManager),
    DELAY(CommanderManager),
    NOW(ErrorTipsManager),
    DELAY(BuildManager),
    DELAY(ArmoryManager),
    DELAY(RepackManager),
    DELAY(ChapterManager),
    DELAY(BagManager),
    DELAY(MainManager),
    DELAY(MainIconsManager),
    DELAY(MailManager),
    DELAY(VipManager),
    DELAY(SweepManager),
    DELAY(FriendsManager),
    DELAY(ResearchManager),
    DELAY(ChatManager),
    DELAY(RecorderManager),
    DELAY(TaskManager),
    DELAY(EquipManager),
    DELAY(TeamManager),
    DELAY(DiyManager),
    DELAY(StoreManager),
    DELAY(PowerUpManager),
    DELAY(HelperManager),
    DELAY(RankManager),
    DELAY(InstallManager),
    DELAY(ShipManager),
    DELAY(ArenaManager),
    DELAY(GuideManager),
    DELAY(FullMaskManager),
    DELAY(CommanderListManager),
    DELAY(PrisonerCampManager),
    DELAY(TroopMgrList),
    DELAY(ActivityManager),
    DELAY(CityWarManager),
    DELAY(TeamBattleManager),
    DELAY(WorldBossManager),
    DELAY(LinkManager),

    // Screens
    NOW(AlertManager),
    NOW(AlertShowManager),
    DELAY(CDEffectManager),
    DELAY(CDManager),
    NOW(ModuleOpenCheckManager),
    NOW(UIManager),
    NOW(ModuleManager),
    NOW(TipsWordManager),

    // Scene
    DELAY(WorldUtil),
    DELAY(SceneTouchManager),
    DELAY(SceneManager),
    DELAY(MoveManager),
    DELAY(AirEffectManager),
    DELAY(BulletPool),
    DELAY(LineManager),
    DELAY(SeaWarEffectManager),

    // Platform
    NOW(SDKManager),
    NOW(CrashManager),
    NOW(UpdateManager),
};
// clang-format on

std::span<const Import> manifest() {
    return MANIFEST;
}

}  // namespace ovri
