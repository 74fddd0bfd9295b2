#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/ProsperityData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Build.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Prosperity : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    void setRole(const String& json) {
        cue("role", json);
        settle();
    }

    void show(const char* screen, const LoadData& data = {}) {
        open(screen, data);
        wait(1);
    }
};

TEST_F(Prosperity, RecoveryIsPricedBandByBandAndRuinsOnlyUpToTheirLine) {
    const std::tuple<Int64, Int64, RecoveryCost> cases[] = {
        {0, 1000, {4'000'000, 18, true, 200}},    {199, 1000, {20'000, 1, true, 200}},
        {200, 1000, {3'200'000, 8, false, 1000}}, {100, 500, {1'600'000, 5, false, 500}},
        {999, 1000, {4000, 1, false, 1000}},      {2469, 12345, {39'504'000, 100, false, 12345}},
        {1200, 1000, {0, 0, false, 1200}},        {0, 0, {}}};
    for (const auto& [value, most, cost] : cases) EXPECT_EQ(recoveryCost(value, most), cost) << value << "/" << most;
}

TEST_F(Prosperity, AFailedRecoveryIsNotToldAsASuccess) {
    show("ProsperityMod");
    push(ProsperRecoverRsp{.result = 0});
    wait(0.2);
    EXPECT_TRUE(sees("操作失败"));
    EXPECT_FALSE(sees("繁荣度已恢复"));
}

TEST_F(Prosperity, TheCommandersWindowLeavesTheWordToTheListAboveIt) {
    show("ProsperityMod");
    show("CommanderMod");  // hears last, so its tip would be the one that stays
    push(ProsperRecoverRsp{.result = 1});
    wait(0.2);
    EXPECT_TRUE(sees("繁荣度已恢复"));

    close("ProsperityMod");
    push(ProsperRecoverRsp{.result = 1});
    wait(0.2);
    EXPECT_TRUE(sees("操作成功"));
}

TEST_F(Prosperity, ComesBackWithTimeSlowlyInRuinsAndNoFurtherThanTheMaximum) {
    for (const auto& [before, after] : {std::pair{0, 3}, {500, 510}, {995, 1000}}) {
        setRole(join(R"({"fanRongMax":1000,"fanRong":)", before, "}"));
        background(600);
        EXPECT_TRUE(waitUntil([&] { return the<RoleManager>().record().fanRong == after; })) << before;
    }
}

TEST_F(Prosperity, ABaseThatHasLostNothingOffersNoRecovery) {
    setRole(R"({"fanRong":0,"fanRongMax":0})");
    show("ProsperityMod");
    tap(placeOf("recover"));
    wait(1);
    EXPECT_TRUE(sees("0/0"));
    EXPECT_FALSE(sees("金币恢复"));
}

TEST_F(Prosperity, TheListMovesToTheLevelInProgressAndLaterOnesStayShut) {
    setRole(R"({"fanRongLv":19})");
    show("ProsperityMod");
    const Point row = placeOf("level20");
    tap(placeOf("level21"));
    wait(1);
    EXPECT_FALSE(isOpen("ProsperityDetailMod"));

    setRole(R"({"fanRongLv":10})");
    EXPECT_NEAR(placeOf("level11").y, row.y, 1);
    tap("level11");
    wait(1);
    EXPECT_TRUE(sees("繁荣度达到1160/2800"));
}

TEST_F(Prosperity, ALevelThatIsActiveOrOutOfReachCannotBeActivated) {
    for (const auto& [level, label] : {std::pair{0, "已激活"}, {6, "已激活"}, {8, "激活"}}) {
        show("ProsperityDetailMod", ProsperityData{level});
        tap("activate");
        wait(1);
        EXPECT_TRUE(sees(label)) << level;
        tap(placeOf("sure"));
        settle();
        EXPECT_THAT(server().sent<ProsperActivateReq>(), IsEmpty()) << level;
        close("ProsperityDetailMod");
        wait(1);
    }
    show("ProsperityDetailMod", ProsperityData{99});
    EXPECT_FALSE(isOpen("ProsperityDetailMod"));
}

}  // namespace
}  // namespace ovri
