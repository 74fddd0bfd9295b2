/*
 * Checks which pictures an avatar and a legion emblem are put together from, and in which order
 * they lie in the tree. Both views are filled once and then shown again with other data, so that a
 * piece left over from the earlier content would be noticed.
 */
#include "ovri/data/Layer.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/LegionEmblem.h"
#include "tests/support/RoleTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;
using Avatar = RoleTest;

TEST_F(Avatar, ShowsWhatIsWornAndNothingOfThePlayerBefore) {
    role().setRoleData({.touXiang = 1002, .guaJian = 2001, .maoZi = 3003, .yanJing = 4005, .touBianKuang = 5004});
    auto view = put<AvatarView>(layer(LAYER::MAIN_LAYER), {.pieces = ownAvatar()});
    // The numbers in the file names are not those of the ids: head 1002, for one, is head_4.
    EXPECT_THAT(picturesOf(*view), ElementsAre(EndsWith("head_4.png"), EndsWith("frame_1.png"), EndsWith("cap_4.png"),
                                               EndsWith("guajian_11.png"), EndsWith("glass_3.png")));

    view->show({.head = 999, .cap = 999});
    EXPECT_THAT(picturesOf(*view), ElementsAre(EndsWith("head_3.png")));
    view->show({});
    EXPECT_THAT(picturesOf(*view), ElementsAre(EndsWith("head_wenhao.png")));
    EXPECT_THAT(getHeadUrl(999), EndsWith("head_1.png"));
}

TEST_F(Avatar, AnEmblemFallsBackToThatOfANewLegionAndGlowsOnlyInFirstPlace) {
    auto emblem = put<LegionEmblem>(layer(LAYER::MAIN_LAYER), {.emblem = {24001008, 24002003, 1}});
    wait(0.2);
    EXPECT_THAT(picturesOf(*emblem), ElementsAre(EndsWith("2003.png"), EndsWith("3002.png"), EndsWith("1008.png"),
                                                 StartsWith("teamLogoEffect_")));

    // Icon 5 is unknown and the base is not given, so the default parts appear; second place has
    // no glow.
    emblem->show({.icon = 5, .honourPlace = 2});
    EXPECT_THAT(picturesOf(*emblem), ElementsAre(EndsWith("2001.png"), EndsWith("3001.png"), EndsWith("1001.png")));
}

}  // namespace
}  // namespace ovri
