#include <numeric>

#include "tests/support/EngineTest.h"
#include "widgets/ListOf.h"
#include "widgets/UIPushButton.h"
#include "widgets/fillCells.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using namespace testing;
using Kind = ScrollEvent::Kind;

constexpr double TOP = 850;  // of every window here, which is 750 high

struct Cell : Node, ListContent {
    Cell() : Node({.width = 600, .height = 75}) {}
    void updateCell() override { ++updates; }
    void unload() override { unloaded = !isDisposed(); }

    int updates = 0;
    bool unloaded = false;
};

class ReusingList : public EngineTest {
protected:
    void open(int rows, Direction direction = Direction::Vertical) {
        count = rows;
        list = put<ListOf<Cell, int>>(scene(), {.direction = direction, .viewRect = Rect{20, 100, 600, 750}});
        list->source = [this] {
            std::vector<int> entries(count);
            std::iota(entries.begin(), entries.end(), 1);
            return entries;
        };
        list->makeCell = [this] { return cells.emplace_back(newCell()); };
        list->fill = [this](Cell& cell, int entry) {
            ++fills;
            cell.tag = entry;
            if (sizeOf) cell.setSize(sizeOf(entry));
        };
        list->reload();
        step();
    }

    Ref<Cell> newCell() {
        auto cell = make<Cell>();
        const auto click = [this, &cell = *cell] { clicked.push_back(cell.tag); };
        put<UIPushButton>(cell, {.text = "买", .x = 500, .y = 37, .click = click});
        onTap(cell, [this, &cell = *cell] { clicked.push_back(-cell.tag); });
        return cell;
    }

    void scroll(double dy) {
        list->scrollBy({0, dy});
        step();
    }
    std::pair<Int64, Int64> loaded() const {
        return {list->getItems().front()->getContent()->tag, list->getItems().back()->getContent()->tag};
    }
    Rect boxOf(Int64 entry) const {
        for (const auto& item : list->getItems()) {
            if (item->getContent()->tag == entry) return item->getContent()->worldBox();
        }
        return {};
    }

    int count = 0, fills = 0;
    std::function<Size(int)> sizeOf;
    Ref<ListOf<Cell, int>> list;
    std::vector<Ref<Cell>> cells;
    std::vector<Int64> clicked;  // the entry for its button, negative for the row itself
};

TEST_F(ReusingList, HoldsOnlyTheRowsInSight) {
    open(10'000);
    EXPECT_THAT(loaded(), Pair(1, 11));
    EXPECT_EQ(fills, 11);
    scroll(100);
    EXPECT_THAT(loaded(), Pair(2, 12));
    scroll(75 * 5000 - 100);
    EXPECT_THAT(boxOf(5001), isNear(Rect{20, TOP - 75, 600, 75}));
    EXPECT_LE(cells.size(), 13u);

    list->setViewRect(list->getViewRect()).reload();
    EXPECT_THAT(loaded(), Pair(1, 21));
}

TEST_F(ReusingList, TellsTheMakerOfACellItsIndexAndWhetherAReloadAsks) {
    open(0);
    std::vector<std::pair<int, bool>> asked;
    list->makeCell = [&](int index, bool isReload) {
        asked.emplace_back(index, isReload);
        return newCell();
    };
    count = 50;
    list->reload();
    scroll(74);
    scroll(2);
    EXPECT_THAT(asked.front(), Pair(1, true));
    EXPECT_THAT(asked.back(), Pair(12, false));
}

TEST_F(ReusingList, RowsOfAnyLengthFollowEachOtherInBothDirections) {
    sizeOf = [](int entry) { return Size{600, 72.0 + entry % 5 * 70}; };
    open(200);
    for (const double dy : {3000, -1234, -1766}) {
        scroll(dy);
        for (auto entry = loaded().first; entry < loaded().second; ++entry) {
            EXPECT_NEAR(boxOf(entry).y, boxOf(entry + 1).top(), 1e-6);
        }
        EXPECT_GE(boxOf(loaded().first).top(), TOP);
        EXPECT_LE(boxOf(loaded().second).y, 100);
    }
    EXPECT_EQ(boxOf(1).top(), TOP);
}

TEST_F(ReusingList, ReloadKeepsThePlaceAsFarAsTheListReaches) {
    open(10'000);
    scroll(75 * 5000 + 30);
    fills = 0;
    list->reload(Keep::Place);
    EXPECT_EQ(boxOf(5001).top(), TOP + 30);
    EXPECT_LE(fills, 12);

    count = 40;
    list->reload(Keep::Place);
    EXPECT_NEAR(boxOf(40).y, 100, 1e-6);
    EXPECT_NEAR(boxOf(31).top(), TOP, 1e-6);

    sizeOf = [](int entry) { return Size{600, entry == 3 ? 400.0 : 72.0}; };
    count = 3;
    list->reload(Keep::Place);
    EXPECT_NEAR(boxOf(1).top(), TOP, 1e-6);

    for (const int rows : {0, 5}) {
        count = rows;
        EXPECT_EQ(list->reload(Keep::Place).getItemCount(), rows);
    }
    EXPECT_NEAR(boxOf(1).top(), TOP, 1e-6);
}

TEST_F(ReusingList, AFlingRunsItsWholeWayThroughRowsNotYetLoadedAndThroughAReload) {
    open(100);
    drag({300, 200}, {300, 600}, 2.0 / 30);
    step(2);
    list->reload(Keep::Place);
    wait(1);
    EXPECT_NEAR(list->getScrollNode()->y() - TOP, 400 + 6 * 200, 1e-6);
}

TEST_F(ReusingList, AListThatShrinksUnderTheFingerSettlesAtItsTrueEdge) {
    sizeOf = [](int entry) { return Size{600, entry == 3 ? 500.0 : 75.0}; };
    open(100);
    scroll(200);
    press({300, 300});
    move({300, 320});
    count = 3;
    list->reload(Keep::Place);
    release({300, 320});
    wait(1);
    EXPECT_NEAR(boxOf(1).top(), TOP, 1e-6);
}

TEST_F(ReusingList, NoMixOfDragsTapsAndReloadsLeavesTheWindowHalfEmpty) {
    const auto any = [](int low, int high) { return loop().random(low, high); };
    loop().seed(1);
    sizeOf = [](int entry) { return Size{600, 75.0 + entry * 37 % 7 * (entry % 3 ? 10 : 90)}; };
    open(50);
    for (int round = 0; round < 300; ++round) {
        const Point at{200, 1.0 * any(110, 840)};
        if (any(0, 2)) drag(at, {200, 1.0 * any(-200, 1100)}, any(1, 5) / 30.0);
        step(any(0, 15));
        count = any(1, any(0, 1) ? 6 : 60);
        list->reload(Keep::Place);
        if (any(0, 1)) tap(at);
        wait(2);
        const double top = boxOf(loaded().first).top(), bottom = boxOf(loaded().second).y;
        const bool allShown = loaded().first == 1 && loaded().second == count && std::abs(top - TOP) < 1e-3;
        ASSERT_TRUE(allShown || (top > TOP - 1e-3 && bottom < 100 + 1e-3)) << "in round " << round;
    }
}

/// The first entry goes while a finger is on its way to the third row, or already on it.
TEST_F(ReusingList, ARowThatHasJustTakenThePlaceOfAnotherIsNotTapped) {
    open(5);
    const Point third = boxOf(3).centre();
    std::vector<int> entries{2, 3, 4, 5};
    list->source = [&entries] { return entries; };
    list->reload(Keep::Place);
    tap(third);
    EXPECT_THAT(clicked, IsEmpty());
    wait(0.3);
    tap(third);
    EXPECT_THAT(std::exchange(clicked, {}), ElementsAre(-4));

    press(third);
    list->reload(Keep::Place);
    release(third);
    EXPECT_THAT(std::exchange(clicked, {}), ElementsAre(-4)) << "nothing has moved";
    press(third);
    step();
    entries = {3, 4, 5};
    list->reload(Keep::Place);
    wait(0.4);
    release(third);
    EXPECT_THAT(clicked, IsEmpty());

    const auto filter = put<UIPushButton>(scene(), {.text = "筛选", .x = 300, .y = 50, .click = [&] {
                                                        entries = {1, 2, 3, 4, 5};
                                                        list->reload();
                                                    }});
    tap({300, 50});
    tap(third);
    EXPECT_THAT(clicked, ElementsAre(-3)) << "the player's own finger has brought it";
}

TEST_F(ReusingList, NothingClicksWhileScrollingButAnyRowInTheGlideAfterIt) {
    open(100);
    drag({520, 510}, {520, 540});
    drag({200, 300}, {200, 500});
    EXPECT_THAT(clicked, IsEmpty());

    step(2);
    const Int64 entry = loaded().first + 3;
    tap({520, boxOf(entry).centre().y});
    tap({200, boxOf(entry).centre().y});
    EXPECT_THAT(clicked, ElementsAre(entry, -entry));
}

TEST_F(ReusingList, EventsNameTheEntryOfAClickAndThePositionOfARowThatComesOrGoes) {
    open(100);
    scroll(760);
    std::vector<std::pair<Kind, int>> heard;
    list->onTouchItem([&](const ListEvent& event) { heard.emplace_back(event.kind, event.itemPos); });
    tap({200, TOP - 180});
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre(Pair(Kind::Clicked, 13)));
    scroll(-10);
    EXPECT_THAT(heard, ElementsAre(Pair(Kind::ItemAppear, 1)));
}

TEST_F(ReusingList, RunsSideways) {
    sizeOf = [](int) { return Size{100, 750}; };
    open(30, Direction::Horizontal);
    for (int i = 0; i < 4; ++i) drag({550, 400}, {50, 400});
    wait(1);
    EXPECT_NEAR(list->getItems().back()->toWorld({100, 0}).x, 620, 1e-6);
    EXPECT_EQ(loaded().second, 30);
}

TEST_F(ReusingList, AnEntryThatFailsCostsOnlyItsRow) {
    sizeOf = [](int entry) { return entry == 2 ? throw Error("bad entry") : Size{600, 75}; };
    open(5);
    EXPECT_THAT(takeErrors(), ElementsAre("bad entry"));
    EXPECT_THAT(loaded(), Pair(1, 5));
    EXPECT_FALSE(cells[1]->visible());
}

TEST_F(ReusingList, CellsAreDisposedWhenTheyGoForGood) {
    open(100);
    count = 2;
    list->reload().updateItemsInfo();
    EXPECT_EQ(cells[1]->updates, 1);
    EXPECT_EQ(cells[2]->updates, 0);
    EXPECT_THROW(list->removeItemInPos(1), Error);
    EXPECT_THAT(cells, Each(Pointee(Property(&Cell::isDisposed, false))));

    cleanListView(list);
    EXPECT_TRUE(cells[0]->unloaded);
    EXPECT_THAT(cells, Each(Pointee(Property(&Cell::isDisposed, true))));

    count = 100;
    list->reload();
    scroll(100);
    list->dispose();
    EXPECT_THAT(cells, Each(Pointee(Property(&Cell::isDisposed, true))));
}

TEST_F(ReusingList, ADelegateThatHasNoRowYetIsAskedAgain) {
    auto plain = put<UIListView>(scene(), {.width = 600, .height = 100});
    int ready = 2;
    std::vector<int> unloaded;
    plain->setDelegate({.count = [] { return 9; },
                        .cell =
                            [&](int index, bool) {
                                return index > ready ? nullptr : plain->newItem({}, {600, 40});
                            },
                        .unloadCell = [&](int index) { unloaded.push_back(index); }});
    EXPECT_EQ(plain->reload().getItemCount(), 2);
    EXPECT_THAT(takeLog(), Contains("ERROR! UIListView load nil item"));
    ready = 9;
    plain->scrollBy({0, 90});
    step();
    EXPECT_THAT(unloaded, ElementsAre(1, 2));
    EXPECT_EQ(plain->dequeueItem()->index(), 1);
}

class KeepingList : public EngineTest {
protected:
    void addRows(int rows, double height = 200) {
        for (int i = 0; i < rows; ++i) list->addItem(list->newItem(cells.emplace_back(make<Cell>()), {300, height}));
    }
    double topOf(int position) const {
        return list->getItem(position)->toWorld({0, list->getItem(position)->height()}).y;
    }

    Ref<UIListView> list = put<UIListView>(scene(), {.viewRect = Rect{0, 100, 640, 750}});
    std::vector<Ref<Cell>> cells;
};

TEST_F(KeepingList, LaysOutFromTheTopAndCanKeepItsPlace) {
    addRows(5);
    list->reload();
    EXPECT_THAT(list->getItem(1)->worldBox(), isNear(Rect{0, TOP - 200, 640, 200}));
    EXPECT_EQ(list->getActualRect()->height, 1000);
    list->scrollTo({0, 0});
    EXPECT_EQ(topOf(5), 300);
    addRows(1);
    list->reload(Keep::Place);
    EXPECT_EQ(topOf(5), 300);

    ListEvent click;
    list->onTouchItem([&](const ListEvent& event) { click = event.kind == Kind::Clicked ? event : click; });
    tap({50, 330});
    EXPECT_EQ(click.itemPos, 4);
    EXPECT_THAT(click.point, isNear(Point{50, 30}));
}

TEST_F(KeepingList, ARemovedRowIsDisposedAndItsGapClosesFromAbove) {
    for (const Shift shift : {Shift::AtOnce, Shift::Animated}) {
        list->removeAllItems();
        cells.clear();
        addRows(6);
        list->reload().scrollTo({0, 0});
        list->removeItemInPos(0).removeItemInPos(7).removeItemInPos(3, shift);
        wait(1);
        EXPECT_TRUE(cells[2]->isDisposed());
        EXPECT_NEAR(topOf(5), 300, 1e-6);
        EXPECT_NEAR(topOf(2), 900, 1e-6);

        list->removeItem(*list->getItem(1), shift).removeItemInPos(1, shift);
        wait(1);
        EXPECT_NEAR(topOf(1), TOP, 1e-6);
    }
}

TEST_F(KeepingList, ARowThatGrowsPushesDownThoseBelow) {
    addRows(5);
    list->reload().getItem(2)->setItemSize({640, 300});
    wait(1);
    EXPECT_NEAR(topOf(1), TOP, 1e-6);
    EXPECT_NEAR(topOf(3), TOP - 500, 1e-6);
    EXPECT_THAT(cells[1]->position(), isNear(Point{320, 150}));
}

TEST_F(KeepingList, PlacesCellsByAlignmentOrMargins) {
    addRows(1);
    const std::tuple<Alignment, Margins, Point> cases[] = {{Alignment::Left, {}, {0, 62.5}},
                                                           {Alignment::Right, {}, {40, 62.5}},
                                                           {Alignment::Top, {}, {20, 62.5}},
                                                           {Alignment::Right, {.left = 10}, {10, 0}},
                                                           {Alignment::Left, {.right = 5, .top = 5}, {35, 120}}};
    for (const auto& [alignment, margins, corner] : cases) {
        list->setAlignment(alignment);
        list->getItem(1)->setMargin(margins);
        list->reload();
        EXPECT_THAT(cells[0]->box().origin(), isNear(corner));
    }
}

TEST_F(KeepingList, FillCellsReusesCellsAndSilencesTheSurplus) {
    std::vector<int> ticks;
    const auto show = [&](std::vector<int> entries) {
        fillCells(
            cells, entries, [](int) { return make<Cell>(); },
            [&](Cell& cell, int entry) { cell.rearm("tick", 1, [&ticks, entry] { ticks.push_back(entry); }); });
    };
    show({1, 2, 3});
    show({});
    show({4});
    wait(2);
    EXPECT_THAT(ticks, ElementsAre(4));
    ASSERT_EQ(cells.size(), 3u);
    EXPECT_TRUE(cells[0]->visible());
    EXPECT_FALSE(cells[1]->visible());
}

TEST_F(ReusingList, ComesToRestWhereARowOfUnevenLengthJustTouchesTheWindow) {
    for (const double length : {75.1, 750.0 / 7, 1137.78 / 9}) {
        sizeOf = [this, length](int) {
            return Size{600, fills > 5000 ? 75 : length};  // a list that spins is stopped
        };
        fills = 0;
        open(200);
        for (int row = 0; row < 100 && fills <= 5000; ++row) {
            list->scrollTo({20, TOP + row * length});
            step();
        }
        EXPECT_LT(fills, 300) << length;
        list->dispose();
    }
}

TEST_F(ReusingList, ASecondFingerClicksNothingThatTheFirstBringsUnderIt) {
    open(100);
    press({100, 500});
    press(boxOf(3).origin() + Point{500, 37}, 1);
    move({100, 620});
    release(boxOf(3).origin() + Point{500, 37}, 1);
    release({100, 620});
    EXPECT_THAT(clicked, IsEmpty());
}

TEST_F(ReusingList, ACloneKeepsTheLoadedRows) {
    open(100);
    const auto copy = list->clone([](const Node&) { return make<Cell>(); });
    scene().add(copy);
    ASSERT_EQ(copy->getItemCount(), 11);
    EXPECT_EQ(copy->getItem(3)->getContent()->worldBox(), boxOf(3));
}

}  // namespace
}  // namespace ovri
