#include "ovri/manager/StoreManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

struct Key {
    const char* screen;
    const char* name;
};

// Each needs what its screen has just asked for.
constexpr Key KEYS[] = {{"TeamMod", "quit"}, {"TeamDonateMod", "levelUp"}, {"ArenaMod", "buyTimes"}};

using LateData = GameTest;

TEST_F(LateData, AKeyThatNeedsItSaysSo) {
    login("林海");
    cue("legion", R"({"post":1})");
    late(60);
    for (const auto [screen, name] : KEYS) {
        open(screen);
        wait(1);
        tap(name);
        EXPECT_TRUE(waitUntil([this] { return sees("数据还没有送达"); }, 1)) << name;
        close(screen);
        wait(2);  // until the word has gone
    }
}

TEST_F(LateData, ASignShowsThatAnOrderIsUnderWay) {
    login("林海");
    wait(2);  // which asks for much
    late(1.5);
    the<StoreManager>().reqBuyItems(23000025, 1);
    std::vector<bool> seen;
    for (int look = 0; look < 3; ++look) {
        wait(0.6);
        seen.push_back(!visibleControls("slow").empty());
    }
    EXPECT_THAT(seen, testing::ElementsAre(false, true, false));
}

}  // namespace
}  // namespace ovri
