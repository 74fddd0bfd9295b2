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
    NOW(ResManager),
    DELAY(RoleManager),
    NOW(AudioManager),
    NOW(ErrorTipsManager),
    DELAY(FullMaskManager),
    DELAY(FightManager),
    DELAY(SweepManager),
    DELAY(HelperManager),
    DELAY(CommanderManager),
    DELAY(BuildManager),
    DELAY(ArmoryManager),
    DELAY(BagManager),
    DELAY(VipManager),
    DELAY(LinkManager),

    // Screens
    NOW(UIManager),
    NOW(ModuleManager),
    NOW(AlertShowManager),
    NOW(AlertManager),
    NOW(TipsWordManager),
    DELAY(CDEffectManager),
    DELAY(CDManager),

    // Scene

    // Platform

};
// clang-format on

std::span<const Import> manifest() {
    return MANIFEST;
}

}  // namespace ovri
