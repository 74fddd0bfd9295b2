#include <set>

#include "engine/format.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tools/drive/follow.h"

namespace ovri {
namespace {

/// The connection goes at every step of the tutorial, and the player does nothing but what he is asked to.
TEST_F(GameTest, ALostConnectionAtAnyStepKeepsNoNewPlayerFromTheEnd) {
    login("new:anna");
    ASSERT_TRUE(waitUntil([] { return !reachableControls("join").empty(); }));
    tap("join");
    const auto position = [] {
        const auto& guides = the<GuideManager>();
        return std::pair(guides.getCurGuideId(), guides.getCurIndex());
    };
    std::set<std::pair<int, int>> cutAt;
    for (int steps = 0; position().first != GuideManager::NO_GUIDE; ++steps) {
        ASSERT_LT(steps, 400) << position().first;
        if (cutAt.insert(position()).second) {
            SCOPED_TRACE(testing::Message() << position().first << " " << position().second);
            wait(1);
            server().cut();
            ASSERT_TRUE(waitUntil([] { return isOpen("LoginLoadingMod"); }, 30));
            ASSERT_TRUE(waitUntil([] { return isOpen("World") && !isOpen("LoginLoadingMod"); }, 30));
        }
        SCOPED_TRACE(testing::Message() << position().first << " " << position().second);
        ASSERT_NO_THROW(follow(*this)) << testing::PrintToString(screensAndAlerts());
    }
    EXPECT_GE(cutAt.size(), 50);
}

TEST_F(GameTest, ALostFightIsNoReasonForPraiseAndComesAgain) {
    account = "new:anna";
    cue("guide", "6");
    login("new:anna");
    answer("FightReq", "FightResV2",
           join(R"({"result": 0, "fightUnit": [{"location": 7, "id": 11030002, "hp": 9, "amount": 9}], "atkId": )",
                *the<RoleManager>().getRoleId(), "}"));
    const auto guide = [] { return std::pair(the<GuideManager>().getCurGuideId(), the<GuideManager>().getCurIndex()); };
    while (!isOpen("FightMod")) ASSERT_NO_THROW(follow(*this));
    ASSERT_EQ(guide(), std::pair(6, 7));
    ASSERT_NO_THROW(follow(*this));
    EXPECT_FALSE(isOpen("FightMod"));
    EXPECT_EQ(guide(), std::pair(6, 1));
    for (int times = 0; times < 10 && !isOpen("FightMod"); ++times) ASSERT_NO_THROW(follow(*this));
    EXPECT_TRUE(isOpen("FightMod"));
}

}  // namespace
}  // namespace ovri
