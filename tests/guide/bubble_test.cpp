/*
 * Checks that a guide bubble types its text, holds it, reports once and removes itself.
 */
#include "ovri/data/Layer.h"
#include "ovri/event/EventName.h"
#include "ovri/module/guideModule/view/GuideBubble.h"
#include "tests/support/RoleTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using Bubble = RoleTest;

TEST_F(Bubble, TypesWholeCharactersWaitsAndLeaves) {
    int said = 0;
    ear().addEvent(EventName::GUIDE_BUBBLE_COMPLETE, [&] { ++said; });
    const auto bubble = make<GuideBubble>();
    layer(LAYER::MAIN_LAYER).add(bubble);
    // The letters take 2, 3 and 1 bytes in UTF-8, so typing by bytes would show broken text.
    bubble->setData({.des = "é海7"}, 0.5);
    for (const char* shown : {"é", "é海", "é海7"}) {
        wait(0.03);
        EXPECT_THAT(textsOf(bubble), testing::Contains(shown));
    }
    EXPECT_TRUE(bubble->inScene());
    wait(0.6);
    EXPECT_EQ(said, 1);
    EXPECT_FALSE(bubble->inScene());
}

}  // namespace
}  // namespace ovri
