#include "tests/support/EngineTest.h"
#include "widgets/UINewPageView.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Rect WINDOW{100, 200, 400, 300};
constexpr Point MIDDLE = WINDOW.centre();

class Paging : public EngineTest {
protected:
    void open(UINewPageView::Options options, int page = 1) {
        if (view) view->remove();
        built.clear();
        heard.clear();
        options.viewRect = WINDOW;
        view = put<UINewPageView>(scene(), options);
        view->setdelegate([this](int number) {
            built.push_back(number);
            return view->addItem(view->newItem(), number).createPage(number);
        });
        view->onTouch([this](const PageEvent& event) {
            event.kind == PageEvent::Kind::PageChange ? heard.push_back(event.pageIdx) : clicks.push_back(event);
        });
        view->reload(page);
    }

    void expectAtRestOn(int page) {
        wait(0.4);
        EXPECT_THAT(heard, ElementsAre(page));
        for (const auto& child : view->children()) EXPECT_EQ(child->visible(), child->tag == 1500 + page);
        EXPECT_EQ(view->getPage(page)->position(), WINDOW.origin());
    }

    Ref<UINewPageView> view;
    std::vector<int> built, heard;
    std::vector<PageEvent> clicks;
};

TEST_F(Paging, AButtonOnAPageTurnsItThoughTheFingerShakes) {
    open({.totalPagesNum = 3});
    put<UIPushButton>(*view->getPage(1),
                      {.text = "下一页", .x = 200, .y = 150, .click = [&] { view->gotoPage(2, Turn::Smooth); }});
    press(MIDDLE);
    move(MIDDLE + Point{1, 0});
    release(MIDDLE + Point{1, 0});
    expectAtRestOn(2);
}

TEST_F(Paging, AThumbThatSlipsStillClicks) {
    open({.totalPagesNum = 2});
    int clicked = 0;
    put<UIPushButton>(*view->getPage(1), {.text = "任务", .x = 200, .y = 150, .click = [&] { ++clicked; }});
    drag(MIDDLE, MIDDLE + Point{0, 25});
    drag(MIDDLE, MIDDLE + Point{14, 0});
    EXPECT_EQ(clicked, 2);
    drag(MIDDLE, MIDDLE + Point{25, 0});
    EXPECT_EQ(clicked, 2);
}

TEST_F(Paging, ASwipeTurnsWhenItIsFarOrFastAndThereIsAPage) {
    const struct {
        int pages;
        bool circular;
        int from;
        double dx, seconds;
        int to;
    } cases[] = {{3, false, 1, -101, 1, 2},  {3, false, 1, -99, 1, 1},    {3, false, 2, 36, 0.1, 1},
                 {3, false, 1, 190, 0.1, 1}, {3, false, 3, -190, 0.1, 3}, {3, true, 1, 150, 1, 3},
                 {2, true, 1, 150, 1, 2},    {2, true, 2, -150, 1, 1},    {1, true, 1, 150, 1, 1}};
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        open({.totalPagesNum = each.pages, .circular = each.circular}, each.from);
        drag(MIDDLE, MIDDLE + Point{each.dx, 0}, each.seconds);
        if (each.to != each.from) {
            EXPECT_NEAR(view->getPage(each.to)->x() - view->getPage(each.from)->x(), each.dx > 0 ? -400 : 400, 1e-6);
        }
        expectAtRestOn(each.to);
    }
}

TEST_F(Paging, FlickingBackOnTheFirstPageFindsNoPageBeforeIt) {
    open({.totalPagesNum = 3});
    press(MIDDLE);
    move(MIDDLE + Point{150, 0});
    move(MIDDLE + Point{120, 0});
    release(MIDDLE + Point{120, 0});
    expectAtRestOn(1);
}

TEST_F(Paging, ASmoothTurnTakesTheShorterWayRoundUnlessTold) {
    open({.totalPagesNum = 5, .circular = true});
    view->gotoPage(1, Turn::Smooth).gotoPage(6).gotoPage(5, Turn::Smooth);
    EXPECT_THAT(built, ElementsAre(1, 5));
    expectAtRestOn(5);

    open({.totalPagesNum = 5, .circular = true});
    view->gotoPage(5, Turn::Rightwards);
    EXPECT_THAT(built, ElementsAre(1, 2, 3, 4, 5));
    step(3);
    view->gotoPage(2, Turn::Smooth);
    expectAtRestOn(2);
}

TEST_F(Paging, ATapDuringATurnPutsTheOldPageBack) {
    open({.totalPagesNum = 3});
    view->gotoPage(2, Turn::Smooth);
    step(4);
    tap(MIDDLE);
    expectAtRestOn(1);
}

TEST_F(Paging, SwipesInARowTurnAPageEach) {
    open({.totalPagesNum = 5});
    for (int swipe = 0; swipe < 3; ++swipe) {
        drag(MIDDLE, MIDDLE + Point{-150, 0}, 0.1);
        step(2);
    }
    expectAtRestOn(4);
    heard.clear();
    drag(MIDDLE, MIDDLE + Point{-150, 0}, 0.1);
    drag(MIDDLE, MIDDLE + Point{150, 0}, 0.1);
    expectAtRestOn(4);
}

TEST_F(Paging, ACancelledSwipePutsThePageBack) {
    open({.totalPagesNum = 3});
    press(MIDDLE);
    move(MIDDLE + Point{150, 0});
    send(TouchInput{Phase::Cancelled, MIDDLE});
    expectAtRestOn(1);
}

TEST_F(Paging, BuildsTheRestInTheBackgroundWhileItIsThere) {
    open({.totalPagesNum = 7});
    view->gotoPage(6);
    wait(2);
    EXPECT_THAT(built, ElementsAre(1, 6, 2, 3, 4, 5, 7));

    open({.totalPagesNum = 7});
    wait(0.5);
    view->remove();
    wait(2);
    EXPECT_THAT(built, ElementsAre(1, 2));
}

TEST_F(Paging, AClickNamesItsCell) {
    open({.totalPagesNum = 2, .column = 2, .row = 2, .columnSpace = 20, .padding = {.left = 20, .right = 20}}, 2);
    tap(MIDDLE);  // between the columns
    tap({400, 250});
    view->gotoPage(1);
    tap({150, 450});
    ASSERT_EQ(clicks.size(), 2u);
    EXPECT_THAT(clicks[0], FieldsAre(_, 2, 8, nullptr));
    EXPECT_EQ(clicks[1].itemIdx, 1);
    EXPECT_THAT(clicks[1].item->worldBox(), isNear(Rect{120, 350, 170, 150}));
}

TEST_F(Paging, WithoutADelegateThePagesAreMadeOfTheAddedItems) {
    open({.totalPagesNum = 2, .column = 2}, 1);
    view->setdelegate({});
    const auto third = view->newItem();
    view->addItem(third, 3).gotoPage(2);
    EXPECT_TRUE(third->shown());
}

}  // namespace
}  // namespace ovri
