/*
 * Lays out the shared pieces of the interface on a bare layer and measures them: texts, popups,
 * fillers for empty space, grids, prices and rank tables. Expected boxes are worked out from the
 * sizes given to each piece, with y growing upwards. Where a piece reacts to a change, the test
 * lets a frame pass or the game settle before it measures again.
 */
#include "ovri/module/common/layout/kit.h"

#include <numeric>

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/Vista.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class Kit : public GameTest {
protected:
    void SetUp() override { login("anna"); }
    static Node& scene() { return layer(LAYER::ALERT_LAYER); }
};

TEST_F(Kit, ATextNeverLeavesItsRoom) {
    const String words = "基地不会被侦察和攻击，主动出击后失效，持续七十二小时。";
    for (const bool wrap : {false, true}) {
        // The sentence is tried once and four times over in the same room of 200 by 50, with and
        // without wrapping. What is drawn must match the given box in each of the four cases.
        for (const String& text : {words, words + words + words + words}) {
            const auto shown = put<Text>(scene(), {.text = text, .wrap = wrap, .width = 200, .height = 50});
            EXPECT_THAT(shown->worldBox(), isNear(shown->box())) << wrap;
        }
    }
}

TEST_F(Kit, APopupGrowsAndShrinksWithItsColumn) {
    const auto box = put<Popup>(scene(), {.title = "详情", .x = 320, .y = 480});
    const auto section = put<Section>(box->column(), {.title = "概况", .width = 500});
    const auto key = put<UIPushButton>(box->column(), blueKey("sure", "确定", {}));
    const double before = box->height();

    const auto block = put<Node>(section, {.width = 10, .height = 100});
    // The popup follows its column only when a frame passes, so the height is read after the step.
    step();
    EXPECT_EQ(box->height(), before + 100);
    // The key comes last in the column and keeps its distance from the lower edge, however tall
    // the section above it grows.
    EXPECT_EQ(key->worldBox().y, box->box().y + Popup::PADDING);
    EXPECT_GT(box->find("close")->worldBox().y, section->worldBox().top());

    // A hidden child takes no room, so the popup gives back exactly the 100 that it gained.
    block->setVisible(false);
    step();
    EXPECT_EQ(box->height(), before);
}

TEST_F(Kit, APlaceFillsWhatAPageLeaves) {
    const auto page = put<Node>(scene(), {.width = 640, .height = 1000});
    for (const double list : {400, 950, 250}) {  // of one list, as it changes
        Vista::putUnder(*page, list, "works");
        // The lists leave 600, 50 and 750 of the 1000. The 50 is too little to fill, so the old
        // filler must go; in the other cases there is one child, which shows that repeated calls
        // replace the filler and do not pile it up.
        EXPECT_EQ(page->children().size(), list < 900);
    }
    EXPECT_EQ(page->children()[0]->box(), (Rect{0, 0, 640, 750}));
    const auto content = put<Node>(page, {.y = 700, .width = 640, .height = 300});
    Vista::putAbove(*content, "works");
    EXPECT_EQ(page->children().back()->box(), (Rect{0, content->box().top(), 640, 1000 - content->box().top()}));
    // The content began at 700 and has been moved down to the foot of the page, which leaves the
    // room above it to the filler.
    EXPECT_LT(content->y(), 10);
}

TEST_F(Kit, AGridFillsWhatTheFooterLeavesAndReusesItsCells) {
    const auto body = Body::putIn(scene(), {0, 0, 640, 400});
    body->footer({.notes = {"共3封"}});
    const auto grid = put<GridOf<Text, int>>(body, {.columns = 3, .empty = "没有"});
    // The lambdas below hold count and made by reference, so a new count takes effect at the next
    // reload.
    int count = 1000, made = 0;
    grid->source = [&] {
        std::vector<int> numbers(count);
        std::iota(numbers.begin(), numbers.end(), 1);
        return numbers;
    };
    grid->makeCell = [&] { return ++made, placed<Text>({.width = 80, .height = 80}); };
    grid->fill = [](Text& cell, int number) { cell.setText(join("格", number)); };
    grid->reload();
    EXPECT_EQ(grid->getViewRectInWorldSpace(), (Rect{0, Footer::HEIGHT, 640, 400 - Footer::HEIGHT}));
    // A thousand entries need only 12 cells, four rows of three, because cells are made for what
    // can be seen.
    EXPECT_EQ(made, 12);

    count = 4;
    grid->reload();
    // Cells left over from the longer list must not show their old numbers.
    EXPECT_THAT(textsOf(grid), ElementsAre("格1", "格2", "格3", "格4"));
    count = 0;
    grid->reload();
    EXPECT_THAT(textsOf(grid), ElementsAre("没有"));
}

TEST_F(Kit, APriceIsRedForAsLongAsThePlayerIsShort) {
    const auto price = put<Price>(scene(), {.amount = 50});
    // The price is already on screen when the gold changes and must recolour itself. Exactly 50 is
    // enough for a price of 50.
    for (const auto& [gold, style] : {std::pair{49, Text::BAD}, {50, Text::GOLD}}) {
        cue("role", join(R"({"jinBi":)", gold, "}"));
        settle();
        EXPECT_EQ(colourOf(price, "50"), style.colour) << gold;
    }
}

TEST_F(Kit, ARankTableShowsMedalsNamesAsWrittenAndAsksForMoreAtItsEnd) {
    int ends = 0, tapped = -1;
    const auto table = put<RankTable>(scene(), {.columns = {{"排名"}, {"名字"}},
                                                .ownLine = true,
                                                .width = 640,
                                                .height = 400,
                                                .tapped = [&](int index) { tapped = index; },
                                                .reachedEnd = [&] { ++ends; }});
    table->show({{3, {"a#ff0000b"}}, {4, {"林海"}}});
    table->showOwn({0, {"我"}});
    step();
    // Rank 3 appears as a picture and rank 4 as a number, while rank 0 in the player's own line
    // reads as unranked. The colour code inside a name stays plain text.
    EXPECT_THAT(picturesOf(table), Contains("image/rank/rank3.png").Times(1));
    EXPECT_THAT(texts(), IsSupersetOf({"a#ff0000b", "4", "未上榜"}));
    // Two rows do not fill the table, so its end is in view from the start and is reported once.
    EXPECT_EQ(ends, 1);
    // The height comes to 256, which falls on the second row, index 1. tapped starts at -1, so a
    // missed tap shows as well.
    tap({320, 400 - 44 - 100});
    EXPECT_EQ(tapped, 1);
}

}  // namespace
}  // namespace ovri
