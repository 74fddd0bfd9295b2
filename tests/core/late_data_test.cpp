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

}  // namespace
}  // namespace ovri
