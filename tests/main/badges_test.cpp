/*
 * Checks the numbers on the main screen's icons by pushing server messages and reading the badge
 * afterwards. SetUp empties mails and reports, so those counts start from zero. Within a test the
 * steps build on one another: a number depends on what was pushed before it, so a line cannot be
 * moved or dropped alone.
 */
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Friends.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

class Badges : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        wait(1);
        push(MailInfoRsp{});
        push(ReportBriefRsp{});
    }

    /// What the icon's badge shows after that message.
    String after(const auto& message, std::string_view icon) {
        push(message);
        // The icon has to exist, as its pointer is dereferenced. One without a text gives the
        // empty string, which is how the tests express a count of zero.
        const auto texts = textsOf(*the<MainIconsManager>().getIconObj(icon));
        return texts.empty() ? "" : texts.front();
    }
};

TEST_F(Badges, MailsCountUntilReadOrDeleted) {
    const auto mail = [this](const auto& message) { return after(message, "MailIcon"); };
    MailInfoNotify five;
    for (Int64 id = 1; id <= 5; ++id) five.mailList.push_back({.id = id, .type = 2});
    EXPECT_EQ(mail(five), "5");
    // A message that names no mail applies to its whole type: there is no mail of type 1, so 5
    // stays. One that names an id applies to that mail, although the next two carry type 1 and the
    // mails have type 2.
    EXPECT_EQ(mail(ReadMailRsp{.type = 1}), "5");
    EXPECT_EQ(mail(ReadMailRsp{1, {{.id = 1}}}), "4");
    EXPECT_EQ(mail(DelMailRsp{2, 1}), "3");
    EXPECT_EQ(mail(MailDelNotify{{3, 77}}), "2");
    EXPECT_EQ(mail(DelMailRsp{0, 3}), "2");
    EXPECT_EQ(mail(DelMailRsp{0, 2}), "");
    push(five);
    EXPECT_EQ(mail(ReadMailRsp{.type = 2}), "");
    push(five);
    EXPECT_EQ(mail(GetAllAttachmentRsp{}), "");
}

TEST_F(Badges, ReportsCountUntilReadOrDeleted) {
    const auto mail = [this](const auto& message) { return after(message, "MailIcon"); };
    const ReportBriefNotify five{{{.id = 11}, {.id = 12}, {.id = 13}, {.id = 14, .collected = 1}, {.id = 15}}};
    EXPECT_EQ(mail(five), "5");
    EXPECT_EQ(mail(ReportFightInfoRsp{{.id = 11}}), "4");
    EXPECT_EQ(mail(ReportScoutInfoRsp{{.id = 12}}), "3");
    EXPECT_EQ(mail(ReportDeleteRsp{13}), "2");
    // No report has the number 1, yet one of the two left, 14 and 15, goes; 0 clears the rest.
    EXPECT_EQ(mail(ReportDeleteRsp{1}), "1");
    EXPECT_EQ(mail(ReportDeleteRsp{0}), "");
    push(five);
    EXPECT_EQ(mail(ReportReadAllRsp{}), "");
}

TEST_F(Badges, ASlotCountsWhileItsBestPartLiesInStore) {
    constexpr UInt32 GREEN = 21110001, BLUE = 21110002;
    World& world = standIn().worlds.of("anna");
    world.parts.clear();
    world.tellChanges();
    settle();
    const auto parts = [this](ItemData part) { return after(BagChangeNotify{.equipBagList = {part}}, "EquipIcon"); };
    // Position 1001 lies in store, 101 is worn. Once an equal part is worn, the stored one no
    // longer counts; then diy 1 outranks level 19, and a plain BLUE outranks both.
    EXPECT_EQ(parts({.itemId = GREEN, .pos = 1001, .count = 1, .level = 19}), "1");
    EXPECT_EQ(parts({.itemId = GREEN, .pos = 101, .count = 1, .level = 19}), "");
    EXPECT_EQ(parts({.itemId = GREEN, .pos = 1002, .count = 1, .diy = 1}), "1");
    EXPECT_EQ(parts({.itemId = BLUE, .pos = 101, .count = 1}), "");
}

TEST_F(Badges, BlessingsCountUntilTakenOrTheDayEnds) {
    push(FriendsWishNotify{{.id = 7}});
    EXPECT_EQ(after(FriendsWishNotify{{.id = 8}}, "SocialIcon"), "2");
    EXPECT_EQ(after(FriendsGetWishRsp{{7}}, "SocialIcon"), "1");
    EXPECT_EQ(after(FriendsZeroRefreshNotify{}, "SocialIcon"), "");
}

TEST_F(Badges, ApplicationsCountUntilDecidedAndNothingAfterLeaving) {
    const auto legion = [this](const auto& message) { return after(message, "TeamIcon"); };
    cue("role", R"({"junTuanId": 5, "junTuanPos": 1})");
    settle();
    // Empties other sources of this badge. One count remains beside the applications, so three of
    // them make 4. Further down, 0 in place of an applicant decides all that are left.
    push(CorpsCopyCounterRsp{});
    push(CorpsCopyRewardNotify{});
    push(ModuleRewardsDelNotify{{97}});
    push(CorpsWelfareInfoRsp{});
    const CorpsApplyListRsp three{.applyList = {{.roleId = 1}, {.roleId = 2}, {.roleId = 3}}};
    EXPECT_EQ(legion(three), "4");
    EXPECT_EQ(legion(CorpsProcessApplyRsp{2, 1}), "3");
    EXPECT_EQ(legion(CorpsProcessApplyRsp{0, 2}), "1");
    push(three);
    push(CorpsCopyRewardNotify{{1}});
    EXPECT_EQ(legion(CorpsKickoutNotify{}), "");
    EXPECT_EQ(legion(ModuleRewardsAddNotify{{97}}), "") << "nobody outside a legion can take it";
}

}  // namespace
}  // namespace ovri
