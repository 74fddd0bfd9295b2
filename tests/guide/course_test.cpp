#include <set>

#include "ovri/manager/GuideManager.h"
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

}  // namespace
}  // namespace ovri
