#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Research.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

/// What an agent has brought home, in the laboratory.
class Offer : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        open("ResearchMod", TabData{2});
        push(ResearchReceiveRsp{.id = 1, .rewardId = 1003});
        ASSERT_TRUE(sees("特殊事件"));
    }
};

TEST_F(Offer, EndsWithItsLogin) {
    the<LoginManager>().backToLogin();
    wait(1);
    EXPECT_FALSE(sees("特殊事件"));
}

TEST_F(Offer, AFailedExchangeIsGivenUpOnlyByItsOwnKey) {
    tap("accept");
    push(ResearchRewardRsp{.result = 0, .id = 1});
    wait(0.5);
    server().sent();
    back();
    wait(0.5);
    EXPECT_THAT(server().sent<ResearchRewardReq>(), IsEmpty());
    tap("放 弃");
    settle();
    EXPECT_THAT(server().sent<ResearchRewardReq>(), ElementsAre(Field(&ResearchRewardReq::type, 4)));
}

}  // namespace
}  // namespace ovri
