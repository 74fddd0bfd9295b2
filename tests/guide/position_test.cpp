/*
 * Checks where a player stands in the guides and what hangs on it: the guide and step resumed at a
 * login, the announcement of new buildings, and the boss's fleet with its alarm. Positions are set
 * directly with setGuideId instead of being played up to, and the results are read from the guide
 * manager, the world manager and the open windows.
 */
#include "ovri/data/WorldTables.h"
#include "ovri/net/Proto/Task.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/world/SceneEvents.h"
#include "tests/guide/GuideTest.h"

namespace ovri {
namespace {

using Position = GuideTest;

TEST_F(Position, ALoginGoesOnWithTheGuideThatTheInterruptedOperationNames) {
    play(R"([{"id": 1, "operate_ids": [[1]]}, {"id": 5, "operate_ids": [[1], [2, 1], [1]]}])",
         R"([{"id": 1}, {"id": 2, "diaoxian": 22}])");
    // Steps count from 1. Step 2 of guide 5 is [2, 1], and operation 2 has diaoxian 22, so 5/2
    // becomes 22/1. Steps 3 and 9 name no other guide, so 5 begins again at 1. The unknown ids -1
    // and 99 stay as they are.
    const struct {
        int id, index, thenId, thenIndex;
    } cases[] = {{0, 0, 1, 1}, {5, 3, 5, 1}, {5, 2, 22, 1}, {5, 9, 5, 1}, {-1, 4, -1, 4}, {99, 3, 99, 3}};
    for (const auto& [id, index, thenId, thenIndex] : cases) {
        guides().setGuideId(id, index, 1);
        EXPECT_EQ(guides().getCurGuideId(), thenId) << id;
        EXPECT_EQ(guides().getCurIndex(), thenIndex) << id;
    }
}

TEST_F(Position, ANewBuildingIsAnnouncedOnceTheHandLetsGo) {
    play(R"([{"id": 5, "operate_ids": [[1]]}, {"id": 30, "operate_ids": [[2]]}])",
         R"([{"id": 1}, {"id": 2, "renwu": 1}])");
    guides().setGuideId(5, 1, 1);
    EXPECT_TRUE(guides().isForced());
    guides().toOpenNewBuilding(103);
    EXPECT_FALSE(isOpen("NewBuildingMod"));
    guides().setGuideId(30, 1, 1);
    EXPECT_FALSE(guides().isForced());
    // Without an id the call only shows what was held back while the guide was forced.
    guides().toOpenNewBuilding();
    EXPECT_TRUE(isOpen("NewBuildingMod"));
    // Comes while the first window is open, so it must queue: the loop sees one name after the
    // other, and then no third window.
    guides().toOpenNewBuilding(105);
    for (const char* name : {"特种兵营", "研究所"}) {
        EXPECT_TRUE(sees(name));
        close("NewBuildingMod");
        wait(1);
    }
    EXPECT_FALSE(isOpen("NewBuildingMod"));
}

TEST_F(Position, TheBossThreatensForTenMinutesAndNotBeyondALogin) {
    play("[]", "[]");
    // Enters the Novice scene afresh before reading, and leaves the game there. 0 also stands for
    // a march that is not in the list.
    const auto fleetSeconds = [] {
        dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
        dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice});
        const auto& marches = the<WorldManager>().getWorldXingJun();
        const auto found = marches.find({GameDef::NEW_BOSS_ID, 9999});
        return found == marches.end() ? 0 : found->second.remainTime;
    };
    const auto alarms = [] { return the<WorldManager>().getAlarmList().size(); };
    const std::size_t before = alarms();

    push(TaskCompleteRsp{44000051});
    EXPECT_EQ(alarms(), before + 1);
    wait(100);
    // After 100 seconds the fleet shows about 200, not the 500 that remain of the ten minutes, so
    // remainTime is not the life of the threat.
    EXPECT_NEAR(fleetSeconds(), 200, 1);
    wait(501);
    EXPECT_EQ(alarms(), before);
    EXPECT_EQ(fleetSeconds(), 0);

    push(TaskCompleteRsp{44000051});
    guides().dispose();
    guides().start();
    EXPECT_EQ(fleetSeconds(), 0);
}

}  // namespace
}  // namespace ovri
