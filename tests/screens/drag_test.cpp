#include "ovri/module/armyModule/view/UIDrag.h"
#include "tests/support/EngineTest.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Point FIRST{100, 500}, SECOND{300, 500}, EMPTY{500, 500}, NOWHERE{300, 800};

struct Figure : Node, DragObject {
    explicit Figure(bool inList = false) : Node({.width = 40, .height = 40}), inList(inList) { setAnchor(CENTER); }
    bool isInScrollView() const override { return inList; }
    bool inList;
};

/// Three boxes in a row; the first two hold a figure.
class Dragging : public EngineTest {
protected:
    void open(const UIDrag::Options& options) {
        scene().removeChildren();
        calls.clear();
        layer = put<UIDrag>(scene(), options);
        layer->setZ(9);
        one = make<Figure>();
        two = make<Figure>();
        addBox(scene(), FIRST, one);
        addBox(scene(), SECOND, two);
        addBox(scene(), EMPTY, nullptr);
        layer->setOnDragMoveBeforeEvent([](UIDragItem&, Point) { return true; });
        layer->setOnDragToSelfEvent([this](UIDragItem&, Point) { calls += "self "; });
        layer->setOnDragDownAfterEvent([this](UIDragItem&, UIDragItem&, Point) { calls += "dropped"; });
        layer->setOnDragDownBeforeEvent([this](UIDragItem&, UIDragItem* target, Point) {
            calls += target ? "check " : "nowhere";
            return allowed;
        });
    }

    Ref<UIDragItem> addBox(Node& parent, Point at, Ref<Node> object) {
        const auto box = put<Node>(parent, {.x = at.x, .y = at.y, .width = 100, .height = 100, .anchor = CENTER});
        return layer->addDragItem(box, {.object = std::move(object)});
    }
    static std::optional<Point> placeOf(const Ref<Node>& figure) {
        return figure->inScene() ? std::optional(figure->worldBox().centre()) : std::nullopt;
    }

    Ref<UIDrag> layer;
    Ref<Node> one, two;
    bool allowed = true;
    String calls;
};

TEST_F(Dragging, AReleaseMovesSwapsOrTakesOff) {
    const struct {
        Point to;
        bool exchange, allowed;
        std::optional<Point> one, two;
        const char* calls;
    } cases[] = {
        {EMPTY, false, true, EMPTY, SECOND, "check dropped"}, {SECOND, true, true, SECOND, FIRST, "check dropped"},
        {SECOND, false, true, {}, SECOND, "check "},          {EMPTY, true, false, {}, SECOND, "check "},
        {NOWHERE, true, true, {}, SECOND, "nowhere"},         {FIRST, true, true, {}, SECOND, "self nowhere"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        open({.isExchangeModel = each.exchange});
        allowed = each.allowed;
        drag(FIRST, each.to + Point{30, 30});
        EXPECT_EQ(placeOf(one), each.one);
        EXPECT_EQ(placeOf(two), each.two);
        EXPECT_EQ(calls, each.calls);
    }
}

TEST_F(Dragging, ACancelledDragPutsTheObjectBack) {
    open({});
    press(FIRST + Point{20, 10});
    move(EMPTY);
    EXPECT_EQ(placeOf(one), EMPTY - Point(20, 10));
    send(TouchInput{Phase::Cancelled, EMPTY});
    EXPECT_EQ(placeOf(one), FIRST);
    EXPECT_EQ(calls, "");
}

TEST_F(Dragging, NothingIsPickedThroughAHinderOrAgainstTheOwner) {
    open({});
    layer->addHinder(put<Node>(scene(), {.width = 200, .height = 900}));
    drag(FIRST, EMPTY);
    layer->setOnDragUpBeforeEvent([](UIDragItem&, Point) { return false; });
    drag(SECOND, EMPTY);
    EXPECT_EQ(calls, "");
}

TEST_F(Dragging, ACloneLeavesItsScrollViewWhichScrollsOnlyUntilThen) {
    open({.isISOModel = true});
    auto bar = put<UIScrollView>(scene(), {.direction = Direction::Horizontal, .y = 50, .width = 640, .height = 100});
    auto content = placed<Node>({.width = 2000, .height = 100});
    bar->addScrollNode(content);
    addBox(*content, {300, 50}, nullptr)->setDragObjFun([this] { return one = make<Figure>(true); });
    layer->setOnDragMoveBeforeEvent([](UIDragItem&, Point at) { return at.y > 150; });

    press({300, 100});
    move({280, 100});
    move({200, 400});
    EXPECT_EQ(content->x(), -20);
    EXPECT_EQ(one->parent(), &scene());
    EXPECT_EQ(placeOf(one), Point(200, 400));
    send(TouchInput{Phase::Cancelled, EMPTY});
    EXPECT_FALSE(one->inScene());
}

}  // namespace
}  // namespace ovri
