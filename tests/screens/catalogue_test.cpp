#include <set>

#include "engine/app.h"
#include "ovri/module/ModuleManager.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using testing::Each;
using testing::IsEmpty;
using testing::Not;

auto lacksNothing() {
    return Each(Not(testing::ContainsRegex("(missing|damaged) [a-z]+: ")));
}

std::vector<String> builtScreens() {
    std::vector<String> names;
    for (const ModuleRow& row : ModuleCfg()) {
        if (row.create) names.emplace_back(row.moduleName);
    }
    return names;
}

class EveryScreen : public GameTest, public testing::WithParamInterface<String> {
protected:
    void watch(double seconds) {
        engine().draw();
        wait(seconds);
        engine().draw();
    }
};

// A screen that needs data may close at once, so staying open is not asked for.
TEST_P(EveryScreen, OpensWithoutDataDrawsAndCloses) {
    standIn().worlds.of("anna").role.junTuanId = 1;  // or the legion's screens would refuse
    login("anna");
    const String& name = GetParam();
    for (int opening = 0; opening < 2; ++opening) {
        open(name, {}, IfOpen::Reload);
        EXPECT_THAT(takeLog(), AllOf(testing::Contains(testing::HasSubstr("open module: " + name)), lacksNothing()));
        watch(1.5);
        close(name);
        EXPECT_FALSE(isOpen(name));
        watch(0.2);
    }
    EXPECT_THAT(takeLog(), lacksNothing());
}

INSTANTIATE_TEST_SUITE_P(, EveryScreen, testing::ValuesIn(builtScreens()), [](const auto& info) { return info.param; });

TEST(ScreenTable, HasOneRowForEveryNameThatItOrAnIdMentions) {
    std::set<std::string_view> names{"", "Cheat"};  // an empty place in a list; an id that is meant to open nothing
    for (const ModuleRow& row : ModuleCfg()) EXPECT_TRUE(names.insert(row.moduleName).second) << row.moduleName;

    std::vector<std::string_view> mentioned(ModuleIdCfg().begin(), ModuleIdCfg().end());
    for (const ModuleRow& row : ModuleCfg()) {
        std::ranges::copy(row.closeWhenOpen, std::back_inserter(mentioned));
        std::ranges::copy(row.openWhenClose, std::back_inserter(mentioned));
    }
    std::erase_if(mentioned, [&](std::string_view name) { return names.contains(name); });
    EXPECT_THAT(mentioned, IsEmpty());
}

}  // namespace
}  // namespace ovri
