#include "ovri/module/common/ModelView.h"
#include "ovri/world/obj/BaseBuilding.h"
#include "standin/GameServer.h"
#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 PLAIN_MODEL = 101, SMOKING_MODEL = 103, FLYING_MODEL = 601;

/// A building that writes down what it is asked to do.
class Witness : public BaseBuilding {
public:
    Witness(String& diary, String name) : _diary(diary), _name(std::move(name)) {}

    using BaseBuilding::_avatar;
    using BaseBuilding::_delayOpen;
    using BaseBuilding::_nameContainer;
    NameShowing names;

private:
    void toOpen() override { _diary += _name; }
    void setNameVisible(NameShowing showing) override { names = showing; }

    String& _diary;
    String _name;
};

class Objects : public SceneTest {
protected:
    void SetUp() override {
        goHome();
        scene().removeAllObjs();
    }

    /// `offset` counts from the middle of the screen.
    Witness& stand(const String& id, Point offset = {}) {
        const auto building = make<Witness>(diary, id);
        building->setPosition(focus() + offset);
        building->setAvatar(PLAIN_MODEL);
        scene().storeObj(id, building);
        scene().renderObjs();
        return *building;
    }

    SceneObject& add(ObjectId id, Point at, ObjectLayer layer = ObjectLayer::Objects) {
        return scene().addObj({God::DECORATE_BUILDING, id, at, layer});
    }

    String diary;
};

TEST_F(Objects, OnlyThoseNearTheViewAreInTheTreeTheLowerInFront) {
    const Rect view = scene().getViewRect();
    const auto& low = add(1, {view.right() + 200, 900});
    const auto& high = add(2, {1300, 1200}, ObjectLayer::Decorations);
    const auto& far = add(3, {view.right() + 300, 1000});
    EXPECT_FALSE(low.inScene());
    scene().renderObjs();
    EXPECT_TRUE(low.inScene() && high.inScene() && low.z() > high.z());
    EXPECT_FALSE(far.inScene());

    scene().focusToPt({2200, 1100});
    EXPECT_TRUE(far.inScene());
    EXPECT_FALSE(high.inScene() || high.isDisposed());
}

TEST_F(Objects, ADragCullsTenTimesASecondAndAtItsEnd) {
    auto& first = add(1, {});
    auto& second = add(2, {});
    press({600, 480});
    move({580, 480});
    first.setPosition(focus());
    move({560, 480});
    move({540, 480});
    EXPECT_FALSE(first.inScene());
    move({520, 480});
    EXPECT_TRUE(first.inScene());

    second.setPosition(focus());
    background(1);
    EXPECT_TRUE(second.inScene());
}

TEST_F(Objects, AnIdNamesOneLivingObjectInEachRegistry) {
    const auto older = refTo(add(101, focus()));
    const auto& decoration = add(101, focus(), ObjectLayer::Decorations);
    auto& newer = add("101", focus());
    EXPECT_TRUE(older->isDisposed());
    EXPECT_EQ(scene().getObj(101), &newer);

    newer.dispose();
    scene().renderObjs();
    EXPECT_FALSE(newer.inScene());
    EXPECT_EQ(scene().getObj(101), nullptr);
    scene().removeObj(101);
    EXPECT_TRUE(decoration.inScene());
    goToSea();
    EXPECT_TRUE(decoration.isDisposed());
}

TEST_F(Objects, OfTwoUnderATapTheFrontOneFlashesAndOpensOnce) {
    stand("behind", {0, 10});
    stand("front");
    const Colour bright = engine().colourAt(MIDDLE);
    tap(MIDDLE);
    EXPECT_EQ(diary, "");
    step();
    EXPECT_EQ(diary, "front");
    EXPECT_NEAR(engine().colourAt(MIDDLE).r, bright.r * 0.4, 2);

    scene().getObj<BaseBuilding>("front")->showTouchEffect();
    wait(0.1);
    EXPECT_EQ(diary, "front");
    EXPECT_EQ(engine().colourAt(MIDDLE), bright);
}

TEST_F(Objects, OneOpensAlsoWhileTheGroundGlides) {
    stand("a");
    drag(MIDDLE + Point{0, 300}, MIDDLE + Point{-20, 300}, 0);
    wait(0.2);
    tap(scene().getObj("a")->toWorld({}));
    wait(0.2);
    EXPECT_EQ(diary, "a");
}

TEST_F(Objects, OneThatOpensLateDoesSoWhenItsColourReturns) {
    stand("a")._delayOpen = true;
    tap(MIDDLE);
    wait(0.1);
    EXPECT_EQ(diary, "");
    step();
    EXPECT_EQ(diary, "a");
}

TEST_F(Objects, ADragOrAPinchFromABuildingDoesNotOpenIt) {
    stand("a");
    press(MIDDLE);
    move(MIDDLE + Point{11, 0});
    EXPECT_THAT(focus(), IsAt(1289, 1100));
    move(MIDDLE);
    wait(0.3);
    release(MIDDLE);

    for (const Point other : {Point{600, 900}, MIDDLE + Point{20, 0}}) {
        for (const double rest : {0.0, 0.6}) {
            press(MIDDLE);
            wait(rest);
            press(other, 1);
            move(other - Point{0, 20}, 1);
            release(other - Point{0, 20}, 1);
            release(MIDDLE);
            wait(0.3);
            EXPECT_EQ(diary, "");
        }
    }

    press(MIDDLE);
    engine().inject(TouchInput{Phase::Cancelled, MIDDLE});
    wait(0.3);
    EXPECT_EQ(diary, "a");
}

TEST_F(Objects, OneThatGoesWhileItIsTouchedOrFlashesDoesNotOpen) {
    const Callback deaths[] = {[] { scene().removeObj("a"); }, [this] { goToSea(); }};
    for (const Callback& die : deaths) {
        for (int moment = 0; moment < 3; ++moment) {
            dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
            scene().removeAllObjs();
            stand("a")._delayOpen = true;
            press(MIDDLE);
            if (moment == 0) die();
            release(MIDDLE);
            if (moment == 1) die();
            step();
            if (moment == 2) die();
            wait(0.3);
            EXPECT_EQ(diary, "") << moment;
        }
    }
    stand("b");
    tap(MIDDLE);
    step();
    EXPECT_EQ(diary, "b");
}

TEST_F(Objects, ANewModelBringsItsOwnEffectsAndIsNoTap) {
    Witness& building = stand("a");
    press(MIDDLE);
    building.setAvatar(SMOKING_MODEL);
    wait(0.3);
    EXPECT_EQ(diary, "");
    building.setAvatar(SMOKING_MODEL + 1);
    building.setAvatar(SMOKING_MODEL);
    const Ref<Picture> avatar = building._avatar;
    ASSERT_THAT(avatar->children(), SizeIs(1));
    EXPECT_TRUE(avatar->children()[0]->hasActions());

    building.setAvatar(SMOKING_MODEL);
    EXPECT_EQ(building._avatar, avatar);
    building.setAvatar(7);
    EXPECT_FALSE(avatar->inScene());
    EXPECT_THAT(takeLog(), Contains(HasSubstr("no avatarCfg when id = 7")));
}

TEST_F(Objects, ThePlateOfOneWhoLeftHisLegionLosesTheWholeBadge) {
    Witness& building = stand("a");
    building.updateName({.name = "海鹰"});
    const Rect bare = building._nameContainer->worldBox();
    building.updateName({.name = "海鹰", .level = 12, .legion = Emblem{.honourPlace = 1}});
    EXPECT_TRUE(sees("12"));
    EXPECT_GT(building._nameContainer->worldBox().top(), bare.top() + 30);

    building.updateName({.name = "海鹰"});
    EXPECT_FALSE(sees("12"));
    EXPECT_EQ(building._nameContainer->worldBox(), bare);
}

TEST_F(Objects, NamesShowDuringADragOrByTheOption) {
    const Witness& building = stand("a");
    press({20, 20});
    move({60, 20});
    EXPECT_TRUE(building.names.visible && building.names.alwaysShow);
    server().push("SystemOptionRsp", R"({"key":4,"value":0})");
    settle();
    release({60, 20});
    EXPECT_FALSE(building.names.visible || building.names.alwaysShow);
}

TEST_F(Objects, NewWeaponsAreCountedOverTheirSpotForASecond) {
    scene().focusToPt({1100, 909});
    dispatchEvent(EventName::SHOW_WEAPON_COUNT, {.weaponId = 5, .count = 7});
    dispatchEvent(EventName::SHOW_WEAPON_COUNT, {.weaponId = 11010001, .count = 25});
    wait(0.5);
    EXPECT_TRUE(sees("+25"));
    EXPECT_FALSE(sees("+7"));
    wait(0.6);
    EXPECT_FALSE(sees("+25"));
}

TEST_F(Objects, AModelViewIsStillAndFitsItsBoxWithoutGrowing) {
    const auto view = put<ModelView>(layer(LAYER::FRAME_LAYER), {.x = 320, .y = 480, .width = 120, .height = 95});
    for (const Int64 model : {PLAIN_MODEL, SMOKING_MODEL, FLYING_MODEL}) {
        view->show(model);
        ASSERT_THAT(view->children(), SizeIs(1));
        const Rect shown = view->children()[0]->worldBox();
        EXPECT_THAT(shown.centre(), IsAt(320, 480));
        EXPECT_NEAR(std::max(shown.width / 120, shown.height / 95), 1, 1e-9) << model;
        view->forTree([](Node& node) { EXPECT_FALSE(node.hasActions()); });
    }
    view->setSize({900, 900});
    view->show(PLAIN_MODEL);
    EXPECT_EQ(view->children()[0]->scaleX(), 1);
    view->show(7);
    EXPECT_THAT(view->children(), IsEmpty());
}

}  // namespace
}  // namespace ovri
