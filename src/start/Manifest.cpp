#include "start/Manifest.h"

namespace ovri {

#define NOW(Class) service<class Class>(#Class, LOADING_NOW)
#define DELAY(Class) service<class Class>(#Class, LOADING_DELAY)

// What the login phase needs is installed at once; the rest follows, one a frame, while the loading bar moves.
// clang-format off
constexpr Import MANIFEST[] = {
    // Core
    NOW(Housekeeping),
    NOW(LoaderManager),

    // Animation

    // Features
    NOW(LoginManager),
    DELAY(LoginLoadManager),
    NOW(ResManager),
    DELAY(RoleManager),
    NOW(AudioManager),
    DELAY(FightManager),
    DELAY(SweepManager),
    DELAY(HelperManager),
    DELAY(WorldManager),
    DELAY(GuideManager),
    DELAY(InstallManager),
    DELAY(CommanderManager),
    NOW(ErrorTipsManager),
    DELAY(BuildManager),
    DELAY(ArmoryManager),
    DELAY(RepackManager),
    DELAY(ChapterManager),
    DELAY(BagManager),
    DELAY(MainManager),
    DELAY(MailManager),
    DELAY(VipManager),
    DELAY(EquipManager),
    DELAY(CityWarManager),
    DELAY(SweepManager),
    DELAY(FriendsManager),
    DELAY(ResearchManager),
    DELAY(ChatManager),
    DELAY(TaskManager),
    DELAY(TeamManager),
    DELAY(DiyManager),
    DELAY(HelperManager),
    DELAY(ShipManager),
    DELAY(FullMaskManager),
    DELAY(CommanderListManager),
    DELAY(TroopMgrList),
    DELAY(ActivityManager),
    DELAY(LinkManager),

    // Screens
    NOW(ModuleOpenCheckManager),
    NOW(UIManager),
    NOW(ModuleManager),
    NOW(AlertShowManager),
    NOW(AlertManager),
    NOW(TipsWordManager),
    DELAY(CDEffectManager),
    DELAY(CDManager),

    // Scene
    DELAY(WorldUtil),
    DELAY(SceneTouchManager),
    DELAY(SceneManager),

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
