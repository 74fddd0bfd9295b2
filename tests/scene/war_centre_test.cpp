/*
 * Checks where the buttons of the war entries lead, when they are refused and how a banner answers
 * to touch and time. WarCentre replaces the module table by ROWS, whose screens are all WarScreen:
 * on loading they send name and tab as WAR_SCREEN_OPENED, and the fixture keeps the latest in
 * opened. entryOf comes before the taps, as it opens the centre anew, clears opened and puts up a
 * fresh entry. WarHours keeps the usual table and moves the clock instead.
 */
#include "engine/format.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/WarCenterCell.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/SceneTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Event<String> WAR_SCREEN_OPENED{"WAR_SCREEN_OPENED"};
constexpr auto MASK = "image/chapter/chapter_cell_selected_bg.png";

/// Stands for a screen that an entry leads to, and tells its name and tab.
class WarScreen : public Modulable {
    void doLoad(const LoadData& data) override {
        const auto* tab = data.as<TabData>();
        // With TabData the text is name, blank and index, as in "TeamBattleMod 4"; without it the
        // name stands alone.
        dispatchEvent(WAR_SCREEN_OPENED, join(getModuleName(), tab ? join(" ", tab->index) : ""));
    }
};

Ref<Modulable> warScreen() {
    return make<WarScreen>();
}

constexpr ModuleRow ROWS[] = {{"WarCenterMod", warScreen},  {"WarCenterRewardMod", warScreen},
                              {"TeamBattleMod", warScreen}, {"TeamSignUpMod", warScreen},
                              {"TeamCityMod", warScreen},   {"WorldBossRankMod", warScreen},
                              {"RankMod", warScreen},       {"ArenaMod", warScreen}};

class WarCentre : public SceneTest {
protected:
    void SetUp() override {
        start();
        login("anna");
        wait(1);
        the<ModuleManager>().setRows(ROWS);
        hear(WAR_SCREEN_OPENED, [this](const String& screen) { opened = screen; });
        push(PlayerAttrNotify{.attrList = {{107, 5}}});  // in a legion
    }

    void buildHalls(UInt16 level) {
        push(BuildUpgrateNotify{{{.id = 109, .type = 13, .lv = level}, {.id = 111, .type = 14, .lv = level}}});
    }

    // The returned node is held by _entry, so the reference is good until the next call or
    // TearDown.
    Node& entryOf(War war) {
        for (const ModuleRow& screen : ROWS) close(screen.moduleName);
        open("WarCenterMod");
        wait(0.5);
        // WarCenterMod is itself a WarScreen and has just reported its own name, which would pass
        // for the button's result.
        opened.clear();
        if (_entry) _entry->remove();
        _entry = make<WarCenterCell>();
        layer(LAYER::FRAME_LAYER).add(_entry);
        _entry->setPosition(MIDDLE);
        _entry->show(war);
        return *_entry;
    }

    void TearDown() override {
        _entry.reset();
        SceneTest::TearDown();
    }

    String opened;

private:
    Ref<WarCenterCell> _entry;
};

TEST_F(WarCentre, EachButtonLeadsToItsScreenIfItsHallStands) {
    const struct {
        War war;
        const char *button, *screen;
        // needsHall marks the buttons refused at level 0, closes those that shut the centre when
        // they are let through. Button btn3 of the pirates does just that and opens nothing.
        bool needsHall = false, closes = false;
    } cases[] = {{War::Legion, "btn1", "TeamBattleMod 4", true},
                 {War::Legion, "btn2", "WarCenterRewardMod 1"},
                 {War::Legion, "btn3", "TeamSignUpMod", true},
                 {War::City, "btn1", "TeamCityMod 3", true, true},
                 {War::City, "btn2", "WarCenterRewardMod 2"},
                 {War::City, "btn3", "TeamCityMod 1", true, true},
                 {War::Boss, "btn1", "WorldBossRankMod 2"},
                 {War::Boss, "btn2", "WarCenterRewardMod 5"},
                 {War::Pirates, "btn2", "WarCenterRewardMod 3"},
                 {War::Pirates, "btn3", "", false, true},
                 {War::Arena, "btn1", "RankMod 5"},
                 {War::Arena, "btn2", "WarCenterRewardMod 4"},
                 {War::Arena, "btn3", "ArenaMod", true}};
    the<RoleManager>().updateProperty(Attribute::LEGION_ID, 7);
    for (const UInt16 level : {1, 0}) {
        buildHalls(level);
        for (const auto& [war, button, screen, needsHall, closes] : cases) {
            SCOPED_TRACE(join(screen, " at level ", level));
            entryOf(war);
            tap(button);
            wait(0.5);
            // For btn1 of the city, level 1 opens "TeamCityMod 3" and shuts the centre; at level 0
            // opened stays empty, the centre stays and the message appears.
            const bool refused = needsHall && level == 0;
            EXPECT_EQ(opened, refused ? "" : screen);
            EXPECT_EQ(isOpen("WarCenterMod"), refused || !closes);
            if (refused) {
                EXPECT_THAT(texts(), Contains(getLang("task_1036")));
            }
        }
    }

    // The halls stand again, so the refusal below comes from the missing legion alone.
    buildHalls(1);
    the<RoleManager>().updateProperty(Attribute::LEGION_ID, 0);
    entryOf(War::Legion);
    tap("btn3");
    wait(0.5);
    EXPECT_EQ(opened, "");
    EXPECT_THAT(texts(), Contains(getLang("teamBattle_1085")));
}

TEST_F(WarCentre, TheCitiesAreRefusedWithoutALegionAndTheCentreStays) {
    buildHalls(1);
    push(PlayerAttrNotify{.attrList = {{107, 0}}});
    entryOf(War::City);
    tap("btn3");
    wait(0.5);
    EXPECT_EQ(opened, "");
    // With a legion and a hall this button shuts the centre, so a refusal must also hold that
    // back.
    EXPECT_TRUE(isOpen("WarCenterMod"));
}

TEST_F(WarCentre, ABannerLightsUpUnderTheFingerAndOnlyATapEnters) {
    buildHalls(1);
    Node& entry = entryOf(War::Arena);
    press(MIDDLE);
    EXPECT_THAT(picturesOf(entry), Contains(MASK));
    // 16 units end the press for good: the light goes out, and coming back before the lift does
    // not enter.
    move(MIDDLE + Point{16, 0});
    EXPECT_THAT(picturesOf(entry), Not(Contains(MASK)));
    move(MIDDLE);
    release(MIDDLE);
    wait(0.5);
    EXPECT_EQ(opened, "");

    tap(MIDDLE);
    wait(0.5);
    EXPECT_EQ(opened, "ArenaMod");
    EXPECT_THAT(picturesOf(entry), Not(Contains(MASK)));
}

using WarHours = GameTest;

TEST_F(WarHours, ABannerTellsWhenItsWarBeginsAndEnds) {
    // One minute before ten: the first look falls short of the hour, and the 60 seconds below
    // cross it.
    clock({2026, 5, 1, 9, 59, 0});
    login("anna");
    open("WarCenterMod");
    wait(1);
    EXPECT_TRUE(sees("后开始"));
    // Counts the labels that read "in progress"; the text looked for above is the end of "starts
    // in".
    const auto running = [this] { return std::ranges::count(texts(), "正在进行"); };
    EXPECT_EQ(running(), 0);
    wait(60);
    EXPECT_EQ(running(), 1) << "the pirates have come";
    // The words go into the JSON unquoted, as booleans. Ending activity 1006 takes away its own
    // label and leaves the one that came at ten.
    for (const auto& [runs, number] : {std::pair("true", 2), std::pair("false", 1)}) {
        cue("activity", join(R"({"id": 1006, "runs": )", runs, "}"));
        settle();
        EXPECT_EQ(running(), number);
    }
}

}  // namespace
}  // namespace ovri
