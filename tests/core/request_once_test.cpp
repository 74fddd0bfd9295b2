/*
 * Checks requestOnce, which sends a request and returns true, or returns false while the same
 * request still waits or the connection is lost. The fixture silences the server's own answer to
 * purchases, so each test pushes replies when it wants them. Replies carry no purchase id: they
 * are matched to waiting requests in the order of sending, and the fixture notes which purchase
 * each one was matched to. Error notices, a lost connection and a long silence also end the
 * waiting.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Research.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

/// Purchases, whose answers are left to the test.
class Requests : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        silent("MallBuyItemReq");
        ear().addEvent<MallBuyItemRsp>([this] {
            const auto* bought = answeredRequest<MallBuyItemReq>();
            // 0 stands for a reply that no waiting purchase matches.
            _answered.push_back(bought ? bought->id : 0);
        });
    }

    static bool buy(UInt32 good) { return requestOnce<MallBuyItemRsp>(MallBuyItemReq{.id = good, .count = 1}); }

    /// The goods whose purchase the last replies have answered, 0 for none.
    std::vector<Int64> answered() { return std::exchange(_answered, {}); }

private:
    std::vector<Int64> _answered;
};

TEST_F(Requests, TheSameWaitsForItsAnswerAndAnyOtherGoesOutAtOnce) {
    EXPECT_TRUE(buy(1));
    EXPECT_FALSE(buy(1));
    EXPECT_TRUE(buy(2));
    push(PlayerAttrNotify{});
    push(ErrCodeNotify{.code = 10301});  // about a chat
    EXPECT_FALSE(buy(1));
    // Goes to the oldest waiting purchase, so 1 is free again while 2 still waits.
    push(MallBuyItemRsp{});
    EXPECT_TRUE(buy(1));
    EXPECT_FALSE(buy(2));
    // This code does end a purchase, unlike the one about a chat. It hits 2, which by now was sent
    // before the second 1.
    push(ErrCodeNotify{.code = 10005});
    EXPECT_TRUE(buy(2));
    for (int reply = 0; reply < 2; ++reply) push(MallBuyItemRsp{});
    EXPECT_THAT(answered(), ElementsAre(1, 1, 2));
}

TEST_F(Requests, NewsOfSomethingElseDoesntSwallowTheAnswer) {
    EXPECT_TRUE(buy(1));
    // This notice must not use up the waiting purchase. The first reply then still belongs to 1,
    // and the second finds nothing waiting.
    push(ErrCodeNotify{.code = 12206});  // some activity has ended
    push(MallBuyItemRsp{});
    push(MallBuyItemRsp{});
    EXPECT_THAT(answered(), ElementsAre(1, 0));
}

TEST_F(Requests, AnImpatientPlayerIsTold) {
    EXPECT_TRUE(buy(1));
    EXPECT_FALSE(buy(1));
    EXPECT_TRUE(waitUntil([this] { return sees("还在处理"); }, 1));
}

TEST_F(Requests, AKeyThatADrummingFingerHasHitStillOrders) {
    constexpr Point AT{320, 480};
    const auto claim =
        put<ClaimButton>(layer(LAYER::ALERT_LAYER), {.waits = true, .x = AT.x, .y = AT.y, .click = [] { buy(1); }});
    claim->setStatus(ClaimStatus::READY);
    const auto cover = put<UIPushButton>(layer(LAYER::ALERT_LAYER), {.text = "first", .x = AT.x, .y = AT.y});
    cover->onButtonClicked([&cover = *cover] { cover.setVisible(false); });
    server().sent();
    // The first tap hides the cover, and the others fall on the claim button beneath, 0.2 seconds
    // apart. Taps that follow so closely must not order; one after a quiet second does.
    for (int taps = 0; taps < 8; ++taps) {
        tap(AT);
        wait(0.2);
    }
    EXPECT_THAT(server().sent<MallBuyItemReq>(), IsEmpty()) << "nobody has read what he hits";
    wait(1);
    tap(AT);
    settle();
    EXPECT_THAT(server().sent<MallBuyItemReq>(), SizeIs(1));
}

TEST_F(Requests, OneSubjectIsOneWishHoweverItIsPaid) {
    const auto recover = [](Int16 payment) {
        // With ONE_AT_A_TIME the contents don't matter: payment 2 is refused while payment 1
        // waits, though the two requests differ.
        return requestOnce<ProsperRecoverRsp>(ProsperRecoverReq{payment}, ONE_AT_A_TIME);
    };
    silent("ProsperRecoverReq");
    EXPECT_TRUE(recover(1));
    EXPECT_FALSE(recover(2));
    EXPECT_TRUE(mustWaitFor<ProsperRecoverReq>());
    EXPECT_FALSE(mustWaitFor<MallBuyItemReq>());
    // With several types, one that waits is enough. The extra parentheses keep the macro from
    // splitting at the comma.
    EXPECT_TRUE((mustWaitFor<MallBuyItemReq, ProsperRecoverReq>()));
    push(ProsperRecoverRsp{});
    EXPECT_TRUE(recover(2));
}

TEST_F(Requests, ALostConnectionEndsAll) {
    EXPECT_TRUE(buy(1));
    server().cut();
    settle();
    EXPECT_FALSE(mustWaitFor<MallBuyItemReq>());
    EXPECT_FALSE(buy(2)) << "a lost connection would swallow it";
    // The condition itself places the order: it is tried again and again until the first success,
    // which means that the request went out.
    EXPECT_TRUE(waitUntil([] { return buy(1); }, 20)) << "after the reconnect";
}

TEST_F(Requests, AfterALongSilenceThePlayerMayOrderAgainAndTheAnswerIsTheNewOnes) {
    EXPECT_TRUE(buy(1));
    wait(PATIENCE - 1);
    EXPECT_FALSE(buy(1));
    // Together with the wait above this makes PATIENCE + 1.5 seconds, enough for the notice to
    // appear. The logout test waits just as long to show that it stays away there.
    wait(2.5);
    EXPECT_TRUE(sees("服务器没有回应"));
    EXPECT_TRUE(buy(2));
    EXPECT_TRUE(buy(1));
    // The purchase given up for lost moves behind the newer ones, so the replies go to 2, then to
    // the new 1, and only then to the old 1.
    for (int reply = 0; reply < 3; ++reply) push(MallBuyItemRsp{});
    EXPECT_THAT(answered(), ElementsAre(2, 1, 1)) << "the last is the late one";
}

TEST_F(Requests, WhoeverHasLeftTheGameHearsOfNoSilence) {
    EXPECT_TRUE(buy(1));
    the<LoginManager>().logout();
    wait(PATIENCE + 1.5);
    EXPECT_FALSE(sees("服务器没有回应"));
}

}  // namespace
}  // namespace ovri
