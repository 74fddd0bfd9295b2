/*
 * Checks the main screen's task bar, the announcement of finished tasks and the icons that count
 * or light up for rewards. SetUp installs small config tables before login, so that ids and limits
 * are known, and lets the server answer the task requests with nothing in them. From then on
 * tell() and push() supply the changes of state, and the tests compare what is drawn, which window
 * opens and how many claims reached the server.
 */
#include "engine/format.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/controls.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using testing::Contains;
using testing::ElementsAre;

enum : Int32 { COUNTED = 1, CLAIMED_IN_WINDOW, ANNOUNCED, ANNOUNCED_TOO, DAILY };

String taskRow(Int32 id, int type, int goal, int open, int popup) {
    // The target value is 300 in each row, so with the 150 from tell() a counting task reads
    // (150/300).
    return join(R"({"id": )", id, R"(, "paixu": )", id, R"(, "task_type": )", type, R"(, "target_type": )", goal,
                R"(, "open": )", open, R"(, "zidong_1": )", popup,
                R"(, "name": "练兵", "dec": "", "icon": "", "target": 0, "target_value": 300, "award": [],
                "award_huoyue": 10, "zhujue_lv": 0, "go_type": 1, "model": "47", "guangxiao": 0, "zidong_2": [],
                "subtask_id": []})");
}

class MainTasks : public GameTest {
protected:
    void SetUp() override {
        install("res/config/RenWuCfg.json",
                join("[", taskRow(COUNTED, 1, 1, 1, 0), ",", taskRow(CLAIMED_IN_WINDOW, 1, 201, 0, 0), ",",
                     taskRow(ANNOUNCED, 1, 1, 1, 1), ",", taskRow(ANNOUNCED_TOO, 1, 1, 1, 1), ",",
                     taskRow(DAILY, 4, 9, 1, 0), "]"));
        install("res/config/RWhuoyueCfg.json", R"([{"id": 10, "award": []}, {"id": 20, "award": []}])");
        install("res/config/meirijungongCfg.json", R"([{"id": 300, "jiangli": []}, {"id": 600, "jiangli": []}])");
        answer("TaskInfoReq", "TaskInfoRsp", "{}");
        answer("TaskActiveInfoReq", "TaskActiveInfoRsp", "{}");
        login("anna");
        wait(3);
        for (const char* name : {"TaskMod", "TaskCompleteMod"}) {
            std::ranges::find(_rows, name, &ModuleRow::moduleName)->create = []() -> Ref<Modulable> {
                return make<UIModule>();
            };
        }
        the<ModuleManager>().setRows(_rows);
        // Claims are counted but not answered, so a claim stays pending until the test itself
        // pushes a refusal or a success.
        server().on<TaskCompleteReq>([this](const TaskCompleteReq&, Session&) { ++claims; });
    }

    static Node& control(const char* name) { return *findControl("MainIconsMod", name); }
    void tell(Int32 id, Int16 state) { push(TaskInfoNotify{{{.id = id, .curVal = 150, .state = state}}}); }

    int claims = 0;

private:
    std::vector<ModuleRow> _rows{ModuleCfg().begin(), ModuleCfg().end()};
};

TEST_F(MainTasks, TheBarLeadsToARunningTaskAndClaimsAFinishedOneOnce) {
    EXPECT_FALSE(control("taskBar").shown());
    tell(COUNTED, TASK_RUNNING);
    EXPECT_TRUE(sees("(150/300)"));
    tap("taskBar");
    EXPECT_TRUE(waitUntil([] { return isOpen("StoreMod"); }));
    wait(2);
    close("StoreMod");
    wait(1);

    tell(COUNTED, TASK_CLAIMABLE);
    // The second tap falls while the first claim is still unanswered, and must send nothing.
    for (int i = 0; i < 2; ++i) {
        tap("taskBar");
        wait(1);
    }
    EXPECT_EQ(claims, 1);
    push(ErrCodeNotify{.code = 10002});
    tap("taskBar");
    wait(1);
    EXPECT_EQ(claims, 2) << "who is refused may try again";
    push(TaskCompleteRsp{COUNTED});
    EXPECT_FALSE(control("taskBar").shown());

    // This row has open 0 and target_type 201: the bar shows (1/1) instead of 150 of 300, and a
    // tap opens the task window rather than claiming, so claims stays at 2.
    tell(CLAIMED_IN_WINDOW, TASK_CLAIMABLE);
    EXPECT_TRUE(sees("(1/1)"));
    tap("taskBar");
    EXPECT_TRUE(waitUntil([] { return isOpen("TaskMod"); }));
    EXPECT_EQ(claims, 2);
}

TEST_F(MainTasks, TheBarHidesByOptionAndOnTheMapFromLevel15) {
    push(SystemOptionRsp{5, 0});
    tell(COUNTED, TASK_RUNNING);
    EXPECT_FALSE(control("taskBar").shown());
    push(SystemOptionRsp{5, 1000});
    for (const int level : {14, 15}) {
        EXPECT_TRUE(control("taskBar").shown());
        cue("role", join(R"({"dengJi": )", level, "}"));
        wait(6);
        // The bar is checked at home first, then on the map; the second tap on the icon goes back,
        // so that level 15 starts from the same place as level 14.
        tap("WorldIcon");
        EXPECT_EQ(control("taskBar").shown(), level == 14);
        wait(1);
        tap("WorldIcon");
    }
}

TEST_F(MainTasks, AFinishedTaskIsAnnouncedOnceAndNotOverTheTutorial) {
    the<GuideManager>().setGuideId(600, 1, 1);
    // The news is used up while the guide runs: the same state told again afterwards announces
    // nothing. The other task then proves that announcements work again.
    tell(ANNOUNCED_TOO, TASK_CLAIMABLE);
    the<GuideManager>().setGuideId(GuideManager::NO_GUIDE, 1, 1);
    tell(ANNOUNCED_TOO, TASK_CLAIMABLE);
    EXPECT_FALSE(isOpen("TaskCompleteMod"));
    tell(ANNOUNCED, TASK_CLAIMABLE);
    EXPECT_TRUE(isOpen("TaskCompleteMod"));
}

TEST_F(MainTasks, AFinishedTaskIsAnnouncedAfterTheNewBuildingThatCameWithIt) {
    open("NewBuildingMod", TabData{GameDef::BUILDING_ARENA});
    tell(ANNOUNCED, TASK_CLAIMABLE);
    EXPECT_FALSE(isOpen("TaskCompleteMod"));
    close("NewBuildingMod");
    wait(0.1);
    EXPECT_TRUE(isOpen("TaskCompleteMod"));
}

TEST_F(MainTasks, TheBadgeCountsFinishedTasksAndReachedActivenessRewards) {
    tell(COUNTED, TASK_CLAIMABLE);
    // The pair 9, 300 matches DAILY's target_type and target_value. Its award_huoyue of 10 reaches
    // row 10 of RWhuoyueCfg but not row 20, so one reward joins the one finished task and makes 2.
    push(TaskActiveInfoNotify{{{9, 300}}});
    EXPECT_THAT(textsOf(*the<MainIconsManager>().getIconObj("TaskIcon")), ElementsAre("2"));
}

TEST_F(MainTasks, TheArmyIconsLightUpWhenSomethingCanBeClaimed) {
    const auto isLit = [](const char* name) {
        return std::ranges::count(picturesOf(control(name)), "image/common/quick_bg2.png") > 0;
    };
    EXPECT_FALSE(control("ArmyTask").shown());
    tap("WorldIcon");
    wait(3);
    push(MilitaryTaskNotify{.taskInfo = {.id = COUNTED, .state = TASK_OFFERED}, .militaryTaskCompletedCount = 2});
    EXPECT_THAT(textsOf(control("ArmyTask")), ElementsAre("1"));
    EXPECT_THAT(texts(), Contains("2f5"));
    EXPECT_FALSE(isLit("ArmyTask"));
    push(MilitaryTaskCompleteDirectRsp{});
    EXPECT_TRUE(isLit("ArmyTask"));

    // The rewards stand at 300 and 600. The icon lights when merit reaches the next one after the
    // last claimed: with 300 claimed, 450 is short of 600, and with 600 claimed no row is left for
    // 900.
    const struct {
        Int32 claimed, merit;
        bool lit;
    } CASES[] = {{0, 299, false}, {0, 300, true}, {300, 450, false}, {300, 600, true}, {600, 900, false}};
    for (const auto& [claimed, merit, lit] : CASES) {
        push(TaskInfoRsp{.jungongReward = claimed});
        cue("role", join(R"({"junGongNow": )", merit, "}"));
        settle();
        EXPECT_EQ(isLit("MilitaryExploit"), lit) << merit;
        EXPECT_THAT(texts(), Contains(join(merit, "f600")));
    }
}

}  // namespace
}  // namespace ovri
