#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int32 RESCUE = 61000001;
constexpr UInt32 RESCUE_BUFF = 1102;  // of the veteran's level

class ActiveSkills : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        dispatchEvent(EventName::OPEN_SKILL);
        tap("skill61000001");
        wait(1);
    }

    std::size_t usesAfterATap() {
        tap(placeOf("use"));
        settle();
        return server().sent<PlayerSkillUseReq>().size();
    }
};

TEST_F(ActiveSkills, ASkillWaitsForItsCooldownAndForItsBuffToBeSpent) {
    silent("PlayerSkillUseReq");
    push(PlayerSkillUseRsp{.id = RESCUE, .time = static_cast<UInt32>(serverTime()) + 5});
    EXPECT_EQ(usesAfterATap(), 0u);

    push(PlayerBuffAddNotify{{.id = RESCUE_BUFF, .count = 1}});
    wait(7);
    EXPECT_EQ(usesAfterATap(), 0u);
    wait(0.2);
    EXPECT_TRUE(sees("无需再次使用"));

    push(PlayerBuffRemoveNotify{RESCUE_BUFF});
    EXPECT_FALSE(sees("技能效果生效中"));
    EXPECT_EQ(usesAfterATap(), 1u);
}

TEST_F(ActiveSkills, ATouchBesideTheBoxesClosesBoth) {
    tap(Point{20, 400});
    wait(1);
    EXPECT_FALSE(isOpen("SkillUseMod"));
    EXPECT_FALSE(sees("主动技能"));
}

TEST_F(ActiveSkills, TheBackKeyClosesTheirList) {
    close("SkillUseMod");
    wait(0.5);
    back();
    wait(0.5);
    EXPECT_FALSE(sees("主动技能"));
}

}  // namespace
}  // namespace ovri
