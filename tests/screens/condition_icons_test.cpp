#include <set>

#include "ovri/data/Layer.h"
#include "ovri/module/mainModule/view/ConditionIcons.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;

class IconsByCondition : public GameTest {
protected:
    ConditionIcons& putIcons(const ConditionIcons::Layout& layout) {
        start();
        preload();
        std::vector<ConditionIcons::Slot> slots;
        for (const String name : {"war", "boss", "alarm"}) {
            slots.push_back({.shown = [=, this] { return _going.contains(name); },
                             .icon = {.btnName = name,
                                      .iconUrl = "#main/icon_mail.png",
                                      .click = [=, this] { _heard.push_back("tap " + name); }},
                             .made = [=, this](MainIconCell&) { _heard.push_back("+" + name); },
                             .removed = [=, this] { _heard.push_back("-" + name); }});
        }
        return *put<ConditionIcons>(layer(LAYER::MAIN_LAYER), {.slots = slots, .layout = layout, .x = 100, .y = 300});
    }

    std::set<String> _going;
    std::vector<String> _heard;
};

TEST_F(IconsByCondition, ComeAndGoInTheOrderOfTheirSlotsWithoutGaps) {
    auto& icons = putIcons({.step = {85, 0}, .perRow = 2, .rowStep = {0, 92}});
    _going = {"alarm"};
    icons.refresh();
    EXPECT_EQ(placeOf("alarm"), Point(100, 300));

    _going = {"alarm", "boss", "war"};
    icons.refresh();
    EXPECT_EQ(placeOf("boss"), Point(185, 300));
    EXPECT_EQ(placeOf("alarm"), Point(100, 392));

    _going.erase("war");
    icons.refresh();
    EXPECT_FALSE(icons.icon("war"));
    tap(Point(185, 300));
    EXPECT_THAT(_heard, ElementsAre("+alarm", "+war", "+boss", "-war", "tap alarm"));
}

TEST_F(IconsByCondition, OneThatFliesInKeepsItsSlotAndIsNotPulledThere) {
    auto& icons = putIcons({.step = {0, 76}});
    _going = {"war"};
    icons.refresh();
    icons.icon("war")->setPosition({200, 200});
    icons.icon("war")->run(moveTo(1, {0, 0}));

    _going.insert("boss");
    icons.refresh();
    EXPECT_EQ(placeOf("war"), Point(300, 500));
    EXPECT_EQ(placeOf("boss"), Point(100, 376));
}

}  // namespace
}  // namespace ovri
