/*
 * Checks which windows the main screen opens unasked, and how a running tutorial holds them back.
 * After login, SetUp replaces the creators of two window rows with an empty module, so opening
 * them needs none of their real content. The tests push server messages or change the guide id,
 * then ask comes(), which also closes the window so that a later answer cannot come from an
 * earlier opening.
 */
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/mainModule/MainModule.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Troop.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

/// The windows that the main screen opens unasked, each played by an empty screen.
class Popups : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        wait(1);
        for (const char* name : {"OffLineMod", "GatherCompleteMod"}) {
            close(name);
            std::ranges::find(_rows, name, &ModuleRow::moduleName)->create = []() -> Ref<Modulable> {
                return make<UIModule>();
            };
        }
        the<ModuleManager>().setRows(_rows);
    }

    /// Whether it opens within a few seconds. It is closed again.
    bool comes(const char* name) {
        const bool came = waitUntil([name] { return isOpen(name); }, 4);
        close(name);
        return came;
    }
    static void setGuide(int id) { the<GuideManager>().setGuideId(id, 1, 1); }

private:
    std::vector<ModuleRow> _rows{ModuleCfg().begin(), ModuleCfg().end()};
};

TEST_F(Popups, TheTutorialKeepsBackTheEndOfATrialButNotAQuietAbsence) {
    auto& main = dynamic_cast<MainModule&>(*the<ModuleManager>().getModule("MainMod"));
    push(OfflineStatDataRsp{});
    EXPECT_TRUE(comes("OffLineMod"));
    setGuide(5);
    push(OfflineStatDataRsp{});
    // What arrives during the guide opens nothing. Afterwards checkOutVipExpire() still brings the
    // end of the trial, once, but the absence does not come back.
    push(VipTasteExpireNotify{});
    EXPECT_FALSE(comes("OffLineMod") || isOpen("VipExpireMod"));
    setGuide(GuideManager::NO_GUIDE);
    main.checkOutVipExpire();
    EXPECT_TRUE(comes("VipExpireMod"));
    main.checkOutVipExpire();
    EXPECT_FALSE(comes("VipExpireMod") || isOpen("OffLineMod"));
}

TEST_F(Popups, ABeginnerHearsOnceOfEachFullLoad) {
    const auto gather = [this](Int64 id, Int64 perMinute) {
        // A load fills at valueSpeed a minute up to 6: at 60 that takes six seconds, so comes()
        // finds nothing within its four, and at 600 it takes 0.6. A speed of 0 never fills.
        const auto begin = static_cast<UInt32>(serverTime());
        push(TaskTroopNotify{
            {{.type = GameDef::TROOP_GATHER, .id = id, .valueMax = 6, .valueSpeed = perMinute, .time = begin}}});
    };
    gather(1, 0);
    gather(2, 60);
    EXPECT_FALSE(comes("GatherCompleteMod"));
    wait(2);
    EXPECT_TRUE(comes("GatherCompleteMod"));
    EXPECT_FALSE(comes("GatherCompleteMod"));

    setGuide(600);
    // Full after 0.6 seconds but held by the guide; unlike the absence above, it is announced once
    // the guide ends.
    gather(3, 600);
    EXPECT_FALSE(comes("GatherCompleteMod"));
    setGuide(GuideManager::NO_GUIDE);
    EXPECT_TRUE(comes("GatherCompleteMod"));

    cue("role", R"({"dengJi": 21})");
    gather(4, 600);
    EXPECT_FALSE(comes("GatherCompleteMod"));
}

}  // namespace
}  // namespace ovri
