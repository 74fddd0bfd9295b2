/*
 * Checks the banner for a change of power, the screen of ranks, the prestige table and the hints
 * for ways that are still closed. The tests act through touches, pushed role data and direct
 * calls, and read the result from the texts, pictures and colours on the layers. Time matters
 * throughout, as banners roll, fade and go while a test waits.
 */
#include "ovri/data/Layer.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/PowerUpManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using namespace testing;

class Power : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static Node& windows() { return layer(LAYER::FRAME_LAYER); }
    // The screen is closed first so that it opens anew with the pushed role; settle() comes
    // between the push and the opening so that the data has arrived.
    void openRanks(std::string_view role) {
        close("GradeMod");
        cue("role", String(role));
        settle();
        open("GradeMod");
        wait(0.5);
    }
    void swipe(double way) { drag({320, 620}, {320 + way, 620}, 0.2); }
};

TEST_F(Power, TheBannerRollsUpToTheNewValueAndLetsTouchesThrough) {
    open("PowerUpEffectMod", PowerChange{1000, 1200});
    for (int figure = 1000; figure <= 1200; figure += 10) {
        // Each of the 21 figures has to show up in turn, so a banner that jumps to the end fails.
        ASSERT_TRUE(waitUntil([&] { return std::ranges::count(texts(), join(figure)) > 0; }, 0.2)) << figure;
    }
    EXPECT_THAT(picturesOf(layer(LAYER::PLOT_LAYER)), Contains(HasSubstr("power_add_2")));

    const auto beneath = put<Node>(windows(), {.width = display::width(), .height = display::height()});
    // The callback takes a plain pointer: an owning one, kept in the node's own callback, would
    // keep the node alive.
    onTap(beneath, [node = beneath.get()] { ++node->tag; });
    tap(Point{display::cx(), display::cy() - 280});
    EXPECT_EQ(beneath->tag, 1);
}

TEST_F(Power, ANewChangeOutlivesTheFadingBanner) {
    open("PowerUpEffectMod", PowerChange{1000, 1200});
    wait(1.4);
    open("PowerUpEffectMod", PowerChange{1200, 1000}, IfOpen::Reload);
    wait(0.2);
    EXPECT_THAT(picturesNamed(layer(LAYER::PLOT_LAYER), "image/common/line4"), IsEmpty());
    // By now 1.2 seconds have passed since the reload. If the first banner's fading still closed
    // the window, the texts of the second would be gone.
    wait(1);
    EXPECT_THAT(texts(), IsSupersetOf({"-200", "1000"}));
    wait(1.5);
    EXPECT_FALSE(isOpen("PowerUpEffectMod"));
}

TEST_F(Power, RanksAreLeafedByLongSwipesAndEndAtBothSides) {
    openRanks(R"({"junXian":0})");
    EXPECT_TRUE(sees("列兵"));
    EXPECT_FALSE(windows().find("left")->visible());
    // 40 to the left is too short to turn the page, and 60 to the right finds no rank before the
    // first.
    swipe(-40);
    swipe(60);
    EXPECT_TRUE(sees("列兵"));
    swipe(-60);
    EXPECT_TRUE(sees(row<JunXianCfg>(2)->name));

    openRanks(R"({"junXian":20})");
    swipe(-60);
    EXPECT_FALSE(windows().find("right")->visible());
    swipe(60);
    EXPECT_TRUE(sees(row<JunXianCfg>(19)->name));
}

TEST_F(Power, ARequirementIsRedUntilItIsMet) {
    // One point short of the requirement and exactly at it, so the limit itself counts as met.
    for (const auto& [merit, colour] : {std::pair{2'499'999, COLOR_6}, {2'500'000, COLOR_1}}) {
        openRanks(join(R"({"junXian":12,"junGong":)", merit, "}"));
        std::optional<Colour> shown;
        windows().forTree([&](Node& node) {
            if (node.name() == "needs") shown = colourOf(node, "2.5");
        });
        EXPECT_EQ(shown, colour) << merit;
    }
}

TEST_F(Power, PrestigeLevelsOutsideTheTableNeedNothing) {
    for (const auto& [level, needed] : {std::pair{0, 0}, {1, 50}, {2, 100}, {80, 7900}, {81, 0}}) {
        EXPECT_EQ(the<CommanderManager>().getShengWangLvLCfg(level), needed) << level;
    }
}

class Recruit : public GameTest {};

TEST_F(Recruit, AWayWithoutItsBuildingSaysSo) {
    login("new:anna");
    const auto& ways = the<PowerUpManager>();
    for (const int way : {PowerWay::RESEARCH, PowerWay::LEGION_RESEARCH}) {
        // Lets the message of the round before vanish; otherwise the second way would pass on the
        // first one's text.
        wait(4);
        ASSERT_FALSE(sees(getLang("task_1036")));
        ways.goFromList(way);
        EXPECT_TRUE(waitUntil([this] { return sees(getLang("task_1036")); }, 1)) << way;
    }
    EXPECT_FALSE(isOpen("ResearchMod"));
}

}  // namespace
}  // namespace ovri
