#include "engine/load.h"
#include "tests/support/EngineTest.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using testing::ElementsAre;

constexpr Point MIDDLE{320, 480};
constexpr auto PLUS = "#common/btn_add.png", MINUS = "#common/btn_minus.png";

class Buttons : public EngineTest {
protected:
    Buttons() { textures().addSheet("ui/ui_0"); }

    /// 140 by 56, in the middle of the screen.
    Ref<UIPushButton> key(Node& parent = layer(1)) {
        auto button = put<UIPushButton>(parent, {.text = "确定", .x = MIDDLE.x, .y = MIDDLE.y});
        listenTo(*button);
        return button;
    }

    void listenTo(UIButton& button) {
        button.onButtonPressed([this] { _heard += "pressed "; });
        button.onButtonRelease([this](ButtonEvent& event) { _heard += event.touchInTarget ? "released " : "left "; });
        button.onButtonClicked([this] { _heard += "clicked"; });
    }

    String heard() { return std::exchange(_heard, {}); }

    String _heard;
};

TEST_F(Buttons, AFingerMayWanderFiftyUnitsOff) {
    const std::pair<std::vector<double>, const char*> cases[] = {
        {{0}, "pressed released clicked"},
        {{118}, "pressed released clicked"},
        {{121}, "pressed left "},
        {{121, 0}, "pressed left pressed released clicked"},
    };
    const auto button = key();
    for (const auto& [way, expected] : cases) {
        press(MIDDLE);
        EXPECT_DOUBLE_EQ(button->scaleX(), 0.98);
        for (const double x : way) move(MIDDLE + Point{x, 0});
        release(MIDDLE + Point{way.back(), 0});
        EXPECT_EQ(heard(), expected);
        EXPECT_EQ(button->scaleX(), 1);
    }
    tap(MIDDLE + Point{80, 0});
    EXPECT_EQ(heard(), "") << "the margin is not for beginning a touch";
}

TEST_F(Buttons, NothingClicksAfterThePressWasSpoilt) {
    const std::pair<const char*, std::function<void(UIPushButton&)>> spoilers[] = {
        {"disabled", [](auto& button) { button.setButtonEnabled(false); }},
        {"greyed", [](auto& button) { setGray(button, true); }},
        {"hidden", [](auto& button) { button.setVisible(false); }},
        {"detached", [](auto& button) { button.detach(); }},
        {"cancelled",
         [this](auto&) {
             send(TouchInput{Phase::Cancelled, MIDDLE});
         }},
        {"disabled at its release",
         [](auto& button) { button.onButtonRelease([&button] { button.setButtonEnabled(false); }); }},
    };
    for (const auto& [what, spoil] : spoilers) {
        const auto button = key();
        wait(0.3);  // or the finger would still mean the last one
        press(MIDDLE);
        EXPECT_EQ(heard(), "pressed ") << what;
        spoil(*button);
        release(MIDDLE);
        EXPECT_THAT(heard(), testing::Not(testing::HasSubstr("clicked"))) << what;
        EXPECT_EQ(button->scaleX(), 1) << what;
        button->remove();
    }
}

TEST_F(Buttons, InAListATapActsOnceAndADragNotAtAll) {
    const auto view = put<Node>(layer(1), {.width = 640, .height = 960});
    view->setScrolls(true);
    view->onTouch([](const Touch& touch) {
        if ((touch.at - touch.start).length() > 10) touch.markScrolled();
        return true;
    });
    const auto row = put<Node>(view, {.width = 640, .height = 600});
    onTap(row, [this] { _heard += "row"; });
    key(*row);

    tap(MIDDLE);
    EXPECT_EQ(heard(), "pressed released clicked");
    drag(MIDDLE, MIDDLE + Point{0, 25});
    EXPECT_EQ(heard(), "pressed left ");
    tap({100, 100});
    EXPECT_EQ(heard(), "row");
}

TEST_F(Buttons, ASecondFingerDoesNotClickAgain) {
    key();
    press(MIDDLE);
    press(MIDDLE, 1);
    release(MIDDLE, 1);
    release(MIDDLE);
    EXPECT_EQ(heard(), "pressed released clicked");
}

TEST_F(Buttons, AllListenersHearTheClickThatRemovesTheButton) {
    const auto button = put<UIPushButton>(
        layer(1), {.x = MIDDLE.x, .y = MIDDLE.y, .click = [](ButtonEvent& event) { event.target.remove(); }});
    button->removeListener(button->onButtonClicked([this] { _heard += "removed "; }));
    button->onButtonClicked([this](ButtonEvent& event) {
        _heard += "tutorial";
        event.stopped = true;
    });
    button->onButtonClicked([this] { _heard += " too late"; });
    tap(MIDDLE);
    EXPECT_EQ(heard(), "tutorial");
    EXPECT_FALSE(button->hasListener(ButtonEvent::Kind::Clicked));
}

TEST_F(Buttons, SizeAndLabelFollowTheOptions) {
    struct Case {
        UIPushButton::Options options;
        Rect box;
        double labelSize;
    };
    const Case cases[] = {
        {{.text = "a"}, {-70, -28, 140, 56}, 22},
        {{.text = "a", .size = BUTTON_SIZE_4}, {-140, -28, 280, 56}, 24},
        {{.text = "a", .width = 95, .height = 40, .anchor = BOTTOM_LEFT}, {0, 0, 95, 40}, 22},
        {{.text = "a", .skin = PLUS, .labelSize = 16}, {-20, -20, 40, 40}, 16},
        {{.text = "a", .skin = PLUS, .width = 80, .height = 60, .anchor = TOP_RIGHT}, {-80, -60, 80, 60}, 22},
    };
    for (const auto& [options, box, labelSize] : cases) {
        const auto button = put<UIPushButton>(layer(1), options);
        EXPECT_THAT(button->worldBox(), isNear(box));
        EXPECT_THAT(button->getButtonLabel()->position(), isNear(box.centre()));
        EXPECT_EQ(button->getButtonLabel()->fontSize(), labelSize);
    }
}

TEST_F(Buttons, APressedPictureTakesThePlaceOfShrinking) {
    const auto button = put<UIPushButton>(layer(1), {.skin = PLUS, .pressedSkin = MINUS, .x = MIDDLE.x, .y = MIDDLE.y});
    press(MIDDLE);
    EXPECT_EQ(button->getSprite()->file(), "common/btn_minus.png");
    EXPECT_EQ(button->scaleX(), 1);
    release(MIDDLE);

    button->setButtonImageAll(MINUS);
    button->getSprite()->setScale(-1, 1);
    wait(0.3);  // or the finger would not mean the new picture
    press(MIDDLE);
    EXPECT_DOUBLE_EQ(button->scaleX(), 0.95);
    EXPECT_EQ(button->getSprite()->scaleX(), -1) << "the same picture lives on through a press";
}

TEST_F(Buttons, GreyDisablesUnlessToldOtherwise) {
    const auto button = key();
    button->setGray(true);
    tap(MIDDLE);
    EXPECT_EQ(heard(), "");
    button->setGray(true, true);
    wait(0.6);
    tap(MIDDLE);
    EXPECT_EQ(heard(), "pressed released clicked");
    EXPECT_TRUE(button->getSprite()->gray());
}

TEST_F(Buttons, AMissingPictureLeavesTheTextToTap) {
    listenTo(*put<UIPushButton>(layer(1), {.text = "确定", .skin = "#no/such.png", .x = MIDDLE.x, .y = MIDDLE.y}));
    tap(MIDDLE);
    EXPECT_EQ(heard(), "pressed released clicked");
}

TEST_F(Buttons, ACheckBoxSoundsTogglesAndThenClicks) {
    const auto box = put<UICheckBoxButton>(
        layer(1), {.text = "今日不再提示", .x = MIDDLE.x, .y = MIDDLE.y, .changed = [this](bool on) {
                       _heard += on ? "on " : "off ";
                   }});
    listenTo(*box);
    box->addEvent(WIDGET_SOUND, [this](Int64 id) { _heard += join(id, " "); });

    tap(*box->getButtonLabel());
    EXPECT_EQ(heard(), "pressed released 3001 on clicked");
    EXPECT_EQ(box->getSprite()->file(), "common/tongyong_gouxuan.png");
    box->setButtonSelected(true);
    box->setButtonEnabled(false);
    tap(MIDDLE);
    EXPECT_EQ(heard(), "");
    box->setButtonSelected(false);
    EXPECT_EQ(heard(), "off ");
    EXPECT_EQ(box->state(), ButtonState::Disabled);
}

TEST_F(Buttons, AGroupKeepsExactlyOneSelectedAndReportsOnlyChanges) {
    std::vector<int> chosen;
    const auto tabs = put<UICheckBoxButtonGroup>(
        layer(1), {.name = "tab", .labels = {"一", "二", "三"}, .selected = 1, .changed = [&](int index) {
                       chosen.push_back(index);
                   }});
    tap(*tabs->find("tab2"));
    tap(*tabs->find("tab2"));
    tabs->setSelectedIndex(4);
    tabs->setSelectedIndex(3);
    tap(*tabs->find("tab3"));
    EXPECT_THAT(chosen, ElementsAre(2, 3));
    for (int index = 1; index <= 3; ++index) {
        const UICheckBoxButton& box = *tabs->getButtonAtIndex(index);
        EXPECT_EQ(box.isButtonSelected(), index == 3);
        EXPECT_EQ(box.getButtonLabel(ButtonState::On)->visible(), index == 3);
    }
}

TEST_F(Buttons, AGroupRunsInItsDirection) {
    const std::tuple<Flow, Rect, Size> cases[] = {
        {Flow::LeftToRight, {5, 0, 100, 50}, {220, 50}},
        {Flow::RightToLeft, {115, 0, 100, 50}, {220, 50}},
        {Flow::TopToBottom, {0, 65, 100, 50}, {100, 120}},
    };
    for (const auto& [flow, first, size] : cases) {
        const auto group = put<UICheckBoxButtonGroup>(
            layer(1), {.labels = {"一", "二"}, .flow = flow, .spacing = 10, .buttonSize = Size{100, 50}});
        EXPECT_THAT(group->getButtonAtIndex(1)->worldBox(), isNear(first));
        EXPECT_EQ(group->size(), size);
    }
}

TEST_F(Buttons, ACloneLooksTheSameAndHasNoListeners) {
    const auto button = key();
    button->setButtonSize({200, 70});
    button->setIcon(PLUS, Point{-120, 0});
    const auto copy = button->clone();
    layer(2).add(copy);
    EXPECT_EQ(copy->worldBox(), button->worldBox());
    EXPECT_EQ(copy->getButtonLabel()->text(), "确定");
    tap(MIDDLE);
    EXPECT_EQ(heard(), "");

    const auto box = put<UICheckBoxButton>(layer(1), {.text = "自动", .selected = true});
    box->setButtonEnabled(false);
    EXPECT_EQ(box->clone()->state(), ButtonState::OnDisabled);
    EXPECT_EQ(box->clone()->worldBox(), box->worldBox());
}

TEST_F(Buttons, OnlyAFarReleaseIsATouchMoveAndTheMarginCanBeSwitchedOff) {
    const auto button =
        put<UIPushButton>(layer(1), {.text = "确定", .touchInSprite = true, .x = MIDDLE.x, .y = MIDDLE.y});
    listenTo(*button);
    button->onButtonTouchMove(30, [this] { _heard += "moved "; });
    const std::pair<double, const char*> cases[] = {
        {30, "pressed released clicked"}, {31, "pressed released moved clicked"}, {71, "pressed left moved "}};
    for (const auto& [way, expected] : cases) {
        drag(MIDDLE, MIDDLE + Point{way, 0});
        EXPECT_EQ(heard(), expected);
    }
}

TEST_F(Buttons, LabelsFollowTheirOwnBox) {
    const auto group = put<UICheckBoxButtonGroup>(layer(1), {.labels = {"队列"}});
    const auto& small = group->addButton("很长的名字", {.size = 16, .offset = Point{0, 5}});
    EXPECT_EQ(small.getButtonLabel()->fontSize(), 16);
    EXPECT_EQ(small.getButtonLabel()->y(), group->getButtonAtIndex(1)->getButtonLabel()->y() + 5);

    const auto lever = put<UICheckBoxButton>(layer(1), {.text = "", .labelAnchor = CENTER, .x = 300, .y = 300});
    lever->onButtonStateChanged([&] { updateCheckBoxButtonLabel(*lever); });
    for (const auto& [word, x] : {std::pair{"开", 20}, {"关", -20}}) {
        tap({300, 300});
        EXPECT_EQ(lever->getButtonLabel(ButtonState::Normal)->text(), word);
        EXPECT_EQ(lever->getButtonLabel(ButtonState::Normal)->x(), x);
        wait(0.3);
    }
}

}  // namespace
}  // namespace ovri
