/*
 * Sends item icons flying, lists items and lists the ways to a goal, with an unknown id mixed in
 * each time. The icons are followed through time until their layer is empty; the lists are checked
 * by the texts they show.
 */
#include "engine/load.h"
#include "ovri/data/Layer.h"
#include "ovri/module/common/ItemIcons.h"
#include "ovri/module/common/Pathways.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

constexpr Int64 SKILL_BOOK = 24000001, UNKNOWN = 7;

class ItemIcons : public GameTest {
protected:
    void SetUp() override {
        skipLogin();
        textures().addSheet("ui/ui_0");
    }

    static Node& front() { return layer(LAYER::PLOT_LAYER); }
};

TEST_F(ItemIcons, FlyOneAfterTheOtherAndNoneStaysBehind) {
    const auto sky = put<Node>(front());
    showEffectTo({{SKILL_BOOK, 12}, {UNKNOWN, 3}}, {.layer = sky.get()});
    showEffectTo({{SKILL_BOOK, 1}}, {.layer = sky.get()});
    // Counts of 12, 3 and 1 give six icons, not sixteen. They are added at once but shown in turn,
    // so after 0.25 seconds three are visible.
    EXPECT_EQ(sky->children().size(), 6);
    wait(0.25);
    EXPECT_EQ(std::ranges::count_if(sky->children(), &Node::visible), 3);
    wait(2);
    EXPECT_THAT(sky->children(), testing::IsEmpty());
}

TEST_F(ItemIcons, StandInAListWithCountAndMark) {
    const ListedItem items[] = {{SKILL_BOOK, 1200, true}, {UNKNOWN, 5}, {SKILL_BOOK, 37}};
    const auto list =
        createListView(items, {.direction = Direction::Horizontal, .y = 700, .width = 400, .height = 90}, 10);
    front().add(list);
    // The unknown item gets neither an entry nor a gap: the 37 stands about one 90 wide cell after
    // the 1.2K.
    EXPECT_EQ(list->getItemCount(), 2);
    EXPECT_TRUE(sees("绑"));
    EXPECT_NEAR(placeOf("37").x - placeOf("1.2K").x, 90, 12);
}

TEST_F(ItemIcons, WaysToAGoalAreNumberedAndTellTheirLink) {
    std::vector<Int64> chosen;
    const Int64 links[] = {10, UNKNOWN, 10};
    const auto list = put<UIListView>(front(), {.y = 400, .width = 400, .height = 200});
    setPathwayToListView(*list, links, [&](Int64 id) { chosen.push_back(id); });
    // The unknown link uses up no number, so the third one becomes the second way.
    EXPECT_TRUE(sees("2.力图大业"));
    tap("申请加入");
    EXPECT_THAT(chosen, testing::ElementsAre(10));
}

}  // namespace
}  // namespace ovri
