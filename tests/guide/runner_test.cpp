/*
 * Plays small guide tables through the runner and compares the positions it saves, then checks
 * what starts a guide or blocks the player from outside: buildings, scene changes and scripted
 * fights. A step begins its operations together and ends when the last of them is over; the runner
 * then takes the next step, the next guide or none. Messages and events are fed in by hand, and
 * saved() hands out only what was saved since it was last asked, so the order of the checks
 * matters.
 */
#include "ovri/data/TroopProgress.h"
#include "ovri/event/EventName.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/armyModule/GuideFight.h"
#include "ovri/module/mainModule/MainEventData.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Task.h"
#include "ovri/world/SceneEvents.h"
#include "tests/guide/GuideTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using Runner = GuideTest;

TEST_F(Runner, SavesEachStepBeforeItActsAndGoesOnWhenAllOfItIsOver) {
    play(R"([{"id": 30, "operate_ids": [[1], [2, 3]], "next_id": 31}, {"id": 31, "operate_ids": [[4]]}])",
         R"([{"id": 1}, {"id": 2, "complete_type": 1, "complete_param": "GUIDE_ATTACK"},
             {"id": 3, "complete_type": 1, "complete_param": "11703"},
             {"id": 4, "complete_type": 1, "complete_param": "Modulable_Unloaded|29"}])");
    request(30);
    // A saved position is the guide, the step counted from 1 and the last operation of that step,
    // so step [2, 3] gives "30 2 3". Operation 1 has no end to wait for, which is why both steps
    // are saved at once.
    EXPECT_THAT(saved(), ElementsAre("30 1 1", "30 2 3"));
    // Ends operation 3 by its message number. Operation 2 still waits for GUIDE_ATTACK, so nothing
    // new may be saved yet.
    push(TaskCompleteRsp{});
    EXPECT_THAT(saved(), IsEmpty());
    dispatchEvent(EventName::GUIDE_ATTACK);
    // The next guide is saved with step 0 before its first step, so the change of guide is on
    // record by itself.
    EXPECT_THAT(saved(), ElementsAre("31 0 0", "31 1 4"));
    for (const char* screen : {"BagMod", "TaskMod"}) {
        open(screen);
        close(screen);
    }
    EXPECT_THAT(saved(), ElementsAre("-1 0 0"));
    EXPECT_EQ(guides().getCurGuideId(), GuideManager::NO_GUIDE);
}

// Operation 2 sends CLEAR_GUIDE while its step is still being started. Operation 3 would lock the
// map and wait for GUIDE_ATTACK, so a runner that went on with it after the clearing would leave
// the map locked.
TEST_F(Runner, AnOperationThatEndsWithinItsOwnActionLeavesNoLock) {
    play(R"([{"id": 30, "operate_ids": [[1, 2, 3]]}])",
         R"([{"id": 1, "type": 1, "param_1": "1002|350|350", "complete_type": 1,
              "complete_param": "SCENE_MOVE_COMPLETE", "lock_map": 1},
             {"id": 2, "type": 4, "param_1": "CLEAR_GUIDE", "lock_map": 1},
             {"id": 3, "complete_type": 1, "complete_param": "GUIDE_ATTACK", "lock_map": 1}])");
    request(30);
    EXPECT_THAT(saved(), ElementsAre("30 1 3", "-1 0 0"));
    EXPECT_FALSE(the<WorldManager>().isLock());
}

TEST_F(Runner, ASceneThatNeverEndsKeepsNobody) {
    play(R"([{"id": 30, "operate_ids": [[1, 2]]}])",
         R"([{"id": 1, "complete_type": 1, "complete_param": "GUIDE_ATTACK"},
             {"id": 2, "type": 5, "complete_type": 1, "complete_param": "GUIDE_ATTACK"}])");
    request(30);
    // The block holds at 55 seconds and is gone at 65. Operation 1 never gets its event either,
    // yet the guide ends with the scene.
    wait(55);
    EXPECT_TRUE(isBlocked());
    wait(10);
    EXPECT_FALSE(isBlocked());
    EXPECT_EQ(guides().getCurGuideId(), GuideManager::NO_GUIDE);
}

TEST_F(Runner, ATapFromBeforeALongFrameDoesNotEndALineThatNobodyHasSeen) {
    play(R"([{"id": 30, "operate_ids": [[1]]}])",
         R"([{"id": 1, "type": 3, "complete_type": 3, "tip_param": "到了！|1|0|1"}])");
    request(30);
    for (const Phase phase : {Phase::Began, Phase::Ended}) engine().inject(TouchInput{phase, {320, 300}});
    // One frame of a whole second takes in the waiting touch, so the touch and the time pass
    // together. The line must outlive that frame and close only at the tap that follows it.
    engine().step(1);
    wait(0.1);
    EXPECT_TRUE(isOpen("GuideTalkMod"));
    tap({320, 300});
    EXPECT_FALSE(isOpen("GuideTalkMod"));
}

TEST_F(Runner, NothingReplacesTheCourseOrStartsAGuideThatDoesNotExist) {
    play(R"([{"id": 12, "operate_ids": [[1]]}, {"id": 30, "operate_ids": [[1]]}])",
         R"([{"id": 1, "complete_type": 1, "complete_param": "GUIDE_ATTACK"}])");
    request(7);
    EXPECT_EQ(guides().getCurGuideId(), GuideManager::NO_GUIDE);
    request(30);
    request(12);
    request(30);
    // Guide 12 takes the place of 30, but 30 does not take the place of 12, and the missing guide
    // 7 leaves no trace. Once 12 is cleared, 30 can start again.
    EXPECT_THAT(saved(), ElementsAre("30 1 1", "12 1 1"));
    dispatchEvent(EventName::CLEAR_GUIDE);
    request(30, 1);
    EXPECT_THAT(saved(), ElementsAre("-1 0 0", "30 1 1"));
}

using Driving = GuideTest;

// The third table ties building 113 to guide 30. A refused start (result 0) and a long one (600
// seconds) leave the player free; only the accepted one of 2 seconds blocks.
TEST_F(Driving, ABuildingBringsItsGuideAndBlocksOnlyWhileItIsReallyBuilt) {
    play(R"([{"id": 30, "operate_ids": [[1]]}])",
         R"([{"id": 1, "complete_type": 1, "complete_param": "GUIDE_ATTACK"}])",
         R"([{"id": 1, "gongneng": [[113, 30]]}])");
    const auto begin = [this](int result, UInt32 seconds) {
        push(BuildUpgrateRes{.result = static_cast<Int16>(result), .buildData = {.id = 113, .leftTime = seconds}});
        return isBlocked();
    };
    EXPECT_FALSE(begin(0, 2));
    EXPECT_FALSE(begin(1, 600));
    EXPECT_TRUE(begin(1, 2));
    // Level 0 means that nothing was finished: the block goes, but the guide does not start.
    push(BuildUpgrateNotify{{{.id = 113, .lv = 0}}, 2});
    EXPECT_FALSE(isBlocked());
    EXPECT_THAT(saved(), IsEmpty());
}

// The building is finished while the player is in the World scene. Coming Home is not enough: the
// guide is held back until both windows are closed, and is then not lost.
TEST_F(Driving, ABuildingsGuideWaitsUntilThePlayerSeesHisBase) {
    play(R"([{"id": 30, "operate_ids": [[1]]}])",
         R"([{"id": 1, "complete_type": 1, "complete_param": "GUIDE_ATTACK"}])",
         R"([{"id": 1, "gongneng": [[113, 30]]}])");
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World});
    push(BuildUpgrateNotify{{{.id = 113, .lv = 1}}, 3});
    wait(1);
    open("BagMod");
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    wait(1);
    EXPECT_THAT(saved(), IsEmpty());
    for (const char* window : {"BagMod", "OffLineMod"}) close(window);
    wait(1);
    EXPECT_THAT(saved(), ElementsAre("30 1 1"));
}

TEST_F(Driving, AFightThatCannotBeShownLetsThePlayerGo) {
    play("[]", "[]");
    // Keeps the request unanswered, so that the block can be seen before the test sends a reply of
    // its own.
    silent("FightReq");
    const GuideFight fight{
        .pos = GameDef::NEW_SELF_POS, .battleId = 11021, .chapterId = 1100, .data = {{1, 11010001, 1}}};
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice});
    dispatchEvent(GuideFight::EVENT, fight);
    EXPECT_TRUE(isBlocked());
    push(ErrCodeNotify{.code = 10001});
    EXPECT_FALSE(isBlocked());
    // The error has already ended the wait, so a result that comes afterwards must not open the
    // fight.
    push(FightResV2{.result = 1});  // of some other fight
    wait(1);
    EXPECT_FALSE(isOpen("FightMod"));

    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    dispatchEvent(GuideFight::EVENT, fight);
    EXPECT_TRUE(isBlocked());
    push(FightResV2{.result = 1});  // at home there is nothing to see of it
    EXPECT_FALSE(isBlocked());
    EXPECT_FALSE(isOpen("FightMod"));
}

TEST_F(Driving, TheEndOfAFightIsHeardWhileTheResourceBarGlows) {
    play("[]", "[]");
    std::vector<bool> glows;
    int fought = 0;
    ear().addEvent(EventName::RESOURCE_PLAY_FILTER,
                   [&](const ResourceGlowData& glow) { glows.push_back(!glow.isRemove); });
    ear().addEvent(EventName::GUIDE_ENEMY_COMPLETE, [&] { ++fought; });

    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice});
    dispatchEvent(EventName::GUIDE_RESOURCE_BAR_BRIGHT);
    dispatchEvent(GuideFight::EVENT, {.pos = 4006, .battleId = 11023, .chapterId = 1100, .data = {{1, 11010001, 20}}});
    // The troop stands on the map from the order until FightMod opens, and must be gone by then.
    EXPECT_NE(the<WorldManager>().getTaskTroop(SCRIPTED_TROOP), nullptr);
    ASSERT_TRUE(waitUntil([] { return isOpen("FightMod"); }, 15));
    EXPECT_EQ(the<WorldManager>().getTaskTroop(SCRIPTED_TROOP), nullptr);
    close("FightMod");
    EXPECT_EQ(fought, 1);
    open("GuideTalkMod");
    // Lit once and put out once: the fight in between neither repeated the glow nor kept its own
    // end from being heard.
    EXPECT_THAT(glows, ElementsAre(true, false));
}

}  // namespace
}  // namespace ovri
