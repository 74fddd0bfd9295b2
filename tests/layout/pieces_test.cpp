/*
 * Tests small pieces that screens share: the amount picker, claim button, reward box, reward cell
 * and prize deal, along with the paged list and the rank bands behind some lists. Visual pieces
 * are put on the frame layer, worked by taps, messages or waiting, and judged by their pictures,
 * texts and callbacks. The paged list needs only the clock, and the rank bands need no game at
 * all.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/PagedList.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/PrizeDeal.h"
#include "ovri/module/common/RankBands.h"
#include "ovri/module/common/RewardBox.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 BOOK = 24000001;

class Pieces : public RoleTest {
protected:
    static Node& scene() { return layer(LAYER::FRAME_LAYER); }
};

TEST_F(Pieces, APickerReportsOnlyThePlayersChangesWithinItsRange) {
    std::vector<Int64> heard;
    const auto picker = put<AmountPicker>(
        scene(), {.max = 3, .x = 320, .y = 300, .changed = [&](Int64 count) { heard.push_back(count); }});
    // The count starts at 1, the lowest, so minus does nothing; then come 2 and 3, and the last
    // plus stops at the maximum of 3. Taps that change nothing are not reported.
    for (const char* button : {"minus", "plus", "plus", "plus"}) tap(button);
    picker->setRange(1, 0, 5);
    EXPECT_EQ(picker->count(), 1);
    picker->choose(1);
    // setRange and choose both arrive at 1, yet together they give a single report.
    EXPECT_THAT(heard, ElementsAre(2, 3, 1));
}

TEST_F(Pieces, AClaimButtonTakesOneTapAndComesBackAfterARefusal) {
    silent("BuildAddQueueReq");
    int claims = 0;
    const auto button = put<ClaimButton>(scene(), {.waits = true, .x = 320, .y = 300, .click = [&] {
                                                       // Counted before the request is made, so a second
                                                       // tap would show here even if requestOnce held it
                                                       // back. It is the button itself that must refuse it.
                                                       ++claims;
                                                       requestOnce<BuildAddQueueRsp>(BuildAddQueueReq{});
                                                   }});
    const auto tapTwice = [&] {
        wait(0.6);  // until the player has seen what the key is now
        tap({320, 300});
        tap({320, 300});
        // Hands back the count and sets it to 0, so each call tells only of its own two taps.
        return std::exchange(claims, 0);
    };
    EXPECT_EQ(tapTwice(), 0);
    button->setStatus(ClaimStatus::READY);
    EXPECT_EQ(tapTwice(), 1);
    push(ErrCodeNotify{.code = 10005});
    EXPECT_EQ(tapTwice(), 1);
    // With no reply at all, the button becomes ready again once the patience has run out.
    wait(PATIENCE + 1);
    EXPECT_EQ(tapTwice(), 1) << "nobody has answered";
    button->setStatus(3);
    EXPECT_EQ(tapTwice(), 0);
    EXPECT_TRUE(sees("已领取"));
}

TEST_F(Pieces, AClaimedBoxStopsRattling) {
    const auto box = put<RewardBox>(scene(), {.pulses = true});
    box->setStatus(ClaimStatus::READY);
    wait(0.15);
    EXPECT_THAT(picturesOf(box), ElementsAre("box_close_2.png"));
    box->setStatus(ClaimStatus::CLAIMED);
    // Long enough for a rattle that was still running to put a closed picture back.
    wait(0.5);
    EXPECT_THAT(picturesOf(box), ElementsAre("box_open_1.png"));
}

TEST_F(Pieces, ARewardKeepsItsCaptionUntilAKnownItemComes) {
    const auto cell = put<RewardsCell>(scene(), {.showNum = false});
    // Item 7 is unknown, so the cell leaves the caption alone. A known item then replaces both the
    // caption and the black with its own title and colour.
    cell->updateCell(BOOK, 5).setAmountLebel("双倍金币").updateCell(7, 1);
    EXPECT_THAT(textsOf(cell), ElementsAre("双倍金币"));
    cell->setAmountColor(BLACK).updateCell(BOOK, 5);
    EXPECT_EQ(colourOf(cell, itemTitle(BOOK)), itemColour(BOOK));
}

TEST_F(Pieces, ANewDealEndsTheOldOne) {
    int done = 0;
    const auto table = put<PrizeDeal>(scene(), {.done = [&] { ++done; }});
    table->deal(IdAmounts(10, {BOOK, 1}));
    wait(0.25);
    // After a quarter of a second only 3 of the 10 prizes are out, so the next deal cuts into a
    // running one.
    EXPECT_THAT(table->children(), SizeIs(3));
    table->deal(IdAmounts(5, {BOOK, 1}));
    wait(2);
    // Five, not eight: the prizes of the old deal are taken away. Its done is never called, so the
    // count below is 1.
    ASSERT_THAT(table->children(), SizeIs(5));
    EXPECT_EQ(table->children().back()->position(), (Point{0, -125}));
    EXPECT_EQ(done, 1);
}

TEST_F(Pieces, PagesComeInOrderOneAtATimeAndWithoutDoubles) {
    PagedList<int> list(2, 4);
    const std::identity key;
    EXPECT_EQ(list.askNext(), 1);
    // Page 1 is still on its way. Only when the patience is over may the same page be asked for
    // again.
    EXPECT_EQ(list.askNext(), std::nullopt);
    wait(PagedList<int>::PATIENCE + 0.1);
    EXPECT_EQ(list.askNext(), 1);
    list.take(1, {1, 2}, key);
    // Page 2 has not come yet, and taking page 3 now would leave a gap.
    EXPECT_FALSE(list.take(3, {5, 6}, key));
    EXPECT_EQ(list.askNext(), 2);
    list.take(2, {2, 3}, key);
    list.take(3, {4, 5}, key);
    // The second 2 is dropped as a double, and 5 is cut off because the list holds at most 4.
    // Being full, it asks for nothing more.
    EXPECT_THAT(list.entries(), ElementsAre(1, 2, 3, 4));
    EXPECT_EQ(list.askNext(), std::nullopt);
    // Page 1 starts the list afresh instead of adding to it, and with a single entry it is also
    // the last page.
    list.take(1, {9}, key);
    EXPECT_THAT(list.entries(), ElementsAre(9));
    EXPECT_FALSE(list.hasMore());
}

TEST(RankBand, HoldsBothItsEnds) {
    // A band of one rank is labelled with that rank, a wider one with both ends. Ranks 0 and 6 lie
    // just outside and find no band.
    const RankBands bands{{1, 1}, {4, 5}};
    for (const auto& [rank, label] : {std::pair{0, ""}, {1, "第1名："}, {4, "第4-5名："}, {5, "第4-5名："}, {6, ""}}) {
        EXPECT_EQ(bandOf(bands, rank) ? bandOf(bands, rank)->label() : "", label);
    }
}

}  // namespace
}  // namespace ovri
