/*
 * Checks the tree of nodes: where a node's transform puts its points, which box it fills on the
 * screen, how children are ordered, what happens on entering, leaving and removal, and when a
 * frame has to be painted again. Witness nodes write their life and their painting into a diary
 * shared through the fixture. A test reads the diary with diary(), which also empties it, so an
 * expected text covers what happened since the last reading.
 */
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

/// Writes down what happens to it.
class Witness : public Node {
public:
    // Keeps a reference to the diary, which must therefore outlive the node; the fixture owns it.
    Witness(String name, String& diary) : Node({.name = std::move(name)}), _diary(diary) {}
    Callback exiting;

protected:
    void onEnter() override { _diary += "+" + name(); }
    void paint(Painter&, const Paint& how) override {
        _diary += name() + "=" + std::to_string(std::lround(how.opacity)) + "/" + std::to_string(how.colour.r) + " ";
    }
    void onCleanup() override { _diary += "!" + name(); }
    void onExit() override {
        _diary += "-" + name();
        // Runs after the exit is noted, so the diary stays complete even if the handler throws.
        if (exiting) exiting();
    }

private:
    String& _diary;
};

class Nodes : public EngineTest {
protected:
    Ref<Witness> witness(Borrowed<Node> parent, const char* name) {
        auto node = make<Witness>(name, _diary);
        parent->add(node);
        return node;
    }

    String diary() { return std::exchange(_diary, {}); }

    static String order(const Node& parent) {
        String names;
        for (const Ref<Node>& child : parent.children()) names += child->name();
        return names;
    }

    String _diary;
};

TEST_F(Nodes, TheBoxIsSkewedScaledAndTurnedAboutTheAnchor) {
    // Worked from the centre (100, 200), where the upper right corner is (20, 10) away. Clockwise
    // by 90 degrees turns this into (10, -20), hence (110, 180). Scale comes before rotation
    // whatever the order of the setters: (40, 10) becomes (10, -40). With the anchor ignored, the
    // lower left corner sits at the position, but scaling still goes about the centre (120, 210),
    // which gives (160, 230).
    const struct {
        const char* what;
        std::function<void(Node&)> change;
        Point upperRight;
    } cases[] = {
        {"plain", [](Node&) {}, {120, 210}},
        {"resized",
         [](Node& node) {
             node.setSize({60, 60});
         },
         {130, 230}},
        {"mirrored", [](Node& node) { node.setScale(-2, 3); }, {60, 230}},
        {"clockwise", [](Node& node) { node.setRotation(90); }, {110, 180}},
        {"skewed", [](Node& node) { node.setSkew(45, -45); }, {130, 190}},
        {"scaled, then turned", [](Node& node) { node.setRotation(90), node.setScale(2, 1); }, {110, 160}},
        {"corner as position", [](Node& node) { node.setIgnoreAnchor(true), node.setScale(2); }, {160, 230}},
    };
    for (const auto& [what, change, upperRight] : cases) {
        const auto node = put<Node>(scene(), {.x = 100, .y = 200, .width = 40, .height = 20, .anchor = CENTER});
        change(*node);
        const Point corner{node->width(), node->height()};
        EXPECT_THAT(node->toWorld(corner), isNear(upperRight)) << what;
        EXPECT_THAT(node->toLocal(upperRight), isNear(corner)) << what;
        // Measured from the anchor instead of the corner; the anchor is the centre, so half the
        // size remains.
        EXPECT_THAT(node->toAnchored(upperRight), isNear(corner / 2)) << what;
    }
}

TEST_F(Nodes, ChildrenCountFromTheCornerOrTheTopOfTheParent) {
    const auto box = put<Node>(layer(1), {.x = 300, .fromTop = 60, .width = 200, .height = 100, .anchor = CENTER});
    const auto child = put<Node>(box, {.x = 10, .fromTop = 30});
    // The lower left corner of the box lies 60 + 50 = 110 below the top of the layer, and the
    // child 100 - 30 = 70 above that corner. With a layer 960 high this gives 850 + 70 = 920.
    EXPECT_EQ(child->toWorld({}), (Point{210, 920}));

    const auto other = put<Node>(layer(2), {.x = 10, .y = 20});
    other->setScale(2);
    child->moveKeepingPlace(*other);
    // The place on the screen is kept, so the new position undoes the new parent's offset and
    // scale: (210 - 10) / 2 and (920 - 20) / 2.
    EXPECT_EQ(child->position(), (Point{100, 450}));
    EXPECT_TRUE(box->children().empty());
}

TEST_F(Nodes, TheWorldBoxHoldsWhatIsVisibleAndNotClippedAway) {
    const auto group = put<Node>(scene(), {.x = 100, .y = 100});
    EXPECT_EQ(group->worldBox(), (Rect{100, 100, 0, 0}));
    put<Node>(group, {.x = 10, .y = 10, .width = 20, .height = 20});
    put<Node>(put<Node>(group, {.x = 900}), {.x = -850, .y = 10, .width = 50, .height = 100});
    put<Node>(group, {.x = -500, .width = 5, .height = 5})->setVisible(false);
    // Spans 110 to 200 across and 110 to 210 upwards. The nodes without size, at 100 and 1000, do
    // not widen the box, nor does the hidden one.
    EXPECT_EQ(group->worldBox(), (Rect{110, 110, 90, 100}));
    group->setClip(Rect{0, 0, 60, 40});
    EXPECT_EQ(group->worldBox(), (Rect{110, 110, 50, 30}));
    group->setClip(Rect{0, 0, 40, 40});
    // The clip cuts the children one by one, before their boxes are joined. The second child
    // starts at 150, beyond the clip's edge at 140, and drops out; cutting the joined box instead
    // would leave 30 by 30.
    EXPECT_EQ(group->worldBox(), (Rect{110, 110, 20, 20}));
}

TEST_F(Nodes, EqualZKeepsTheOrderOfAddingAndANewZCountsAsAdding) {
    put<Node>(scene(), {.name = "a", .z = 1e8});
    put<Node>(scene(), {.name = "b"});
    put<Node>(scene(), {.name = "c", .z = -0.5});
    put<Node>(scene(), {.name = "d"});
    EXPECT_EQ(order(scene()), "cbda");
    // b has this z already, so it keeps its place before d. For c the value is new, so it goes
    // behind the others of equal z.
    scene().find("b")->setZ(0);
    scene().find("c")->setZ(0);
    EXPECT_EQ(order(scene()), "bdca");
}

TEST_F(Nodes, DetachPausesAndRemoveEndsTheWholeSubtree) {
    const auto parent = witness(scene(), "p");
    const auto child = witness(parent, "c");
    int updates = 0, ticks = 0;
    child->run(sequence({moveBy(1, {30, 0}), call([] { FAIL(); })}));
    child->onUpdate([&](double) { ++updates; });
    child->every("tick", 0, [&] { ++ticks; });
    step(3);
    parent->detach();
    step(10);
    scene().add(parent);
    step();
    EXPECT_EQ(diary(), "+p+c-p-c+p+c");
    // The action moves 1 a frame but spends its first frame starting, so four frames in the scene
    // make 3. The ten frames outside add nothing.
    EXPECT_THAT(child->position(), isNear(Point{3, 0}));
    EXPECT_EQ(updates, 4);

    parent->remove();
    scene().add(parent);
    step(40);
    // Removal cleans up after the exits, parents first. Action and update handler are gone for
    // good, even when the nodes are added again.
    EXPECT_EQ(diary(), "-p-c!p!c+p+c");
    EXPECT_THAT(child->position(), isNear(Point{3, 0}));
    EXPECT_EQ(updates, 4);
    // Timers run on outside the scene and after removal: 3 + 10 + 1 + 40 frames. They end with
    // dispose(), which reaches the child through its parent.
    EXPECT_EQ(ticks, 54);

    parent->dispose();
    step();
    EXPECT_EQ(ticks, 54);
}

TEST_F(Nodes, MovingWithinTheSceneIsSilentAndNeverDoublesAnAction) {
    const auto node = witness(layer(1), "n");
    node->run(moveBy(1, {30, 0}));
    step(2);
    layer(2).add(node);
    EXPECT_EQ(diary(), "+n");
    node->detach();
    layer(1).add(node);
    step();
    // Three frames, the first of them without movement. An action started twice by the new entry
    // would have gone further.
    EXPECT_THAT(node->position(), isNear(Point{2, 0}));
}

TEST_F(Nodes, AnExitHandlerMayChangeTheTreeOrFail) {
    const auto parent = witness(scene(), "p");
    const auto first = witness(parent, "a"), rescued = witness(parent, "b"), last = witness(parent, "c");
    first->exiting = [&] {
        // Takes a sibling out of the list that is just being cleared. It moves within the scene,
        // so it notes neither exit nor cleanup, and the error must not keep c from leaving.
        scene().add(rescued);
        throw Error("broken");
    };
    diary();
    parent->removeChildren();
    EXPECT_EQ(diary(), "-a!a-c!c");
    EXPECT_TRUE(rescued->inScene());
    EXPECT_THAT(takeErrors(), testing::ElementsAre("broken"));
    EXPECT_THROW(parent->add(parent), Error);
}

TEST_F(Nodes, PaintFromBackToFrontAndPassOnTheirLookOnlyIfAsked) {
    const auto parent = witness(scene(), "p");
    witness(witness(parent, "child"), "grandchild");
    witness(parent, "shadow")->setZ(-1);
    witness(parent, "hidden")->setVisible(false);
    parent->find("child")->setOpacity(100);
    parent->setOpacity(51);
    parent->setColour(BLACK);
    diary();
    engine().draw();
    // A negative z puts the shadow behind its own parent, not just behind its siblings.
    EXPECT_EQ(diary(), "shadow=255/255 p=51/0 child=100/255 grandchild=255/255 ");
    parent->setCascade(true);
    engine().draw();
    // With cascade the child gets 100 * 51 / 255 = 20 and the parent's black. The child does not
    // cascade itself, so the grandchild keeps its full look.
    EXPECT_EQ(diary(), "shadow=51/0 p=51/0 child=20/0 grandchild=255/255 ");
}

TEST_F(Nodes, OnlyAChangeThatShowsIsDrawn) {
    const auto parent = put<Node>(scene());
    const auto child = put<Node>(parent);
    // The steps build on each other, so their order matters: the move while hidden, for instance,
    // needs the step before it.
    const struct {
        const char* what;
        Callback change;
        bool drawn;
    } steps[] = {
        {"moved", [&] { child->setX(1); }, true},
        {"moved to where it is", [&] { child->setX(1); }, false},
        {"hidden", [&] { parent->setVisible(false); }, true},
        {"moved while hidden", [&] { child->setX(2); }, false},
        {"shown", [&] { parent->setVisible(true); }, true},
        {"waiting", [&] { child->run(ovri::wait(1)); }, false},
        {"detached", [&] { child->detach(); }, true},
        {"moved outside the scene", [&] { child->setX(3); }, false},
        {"added", [&] { parent->add(child); }, true},
        {"cleared", [&] { parent->removeChildren(); }, true},
    };
    // Uses up the changes made by building the tree, so that the first step is judged alone.
    engine().draw();
    for (const auto& [what, change, drawn] : steps) {
        change();
        step();
        EXPECT_EQ(engine().draw(), drawn) << what;
    }
}

TEST_F(Nodes, LayersStandInTheOrderOfTheirIds) {
    layer(12).setName("b");
    layer(3).setName("a");
    // Layer 12 was asked for first, and as text "12" would come before "3": the order goes by
    // number.
    EXPECT_EQ(order(scene()), "ab");
}

}  // namespace
}  // namespace ovri
