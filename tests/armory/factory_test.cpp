#include "ovri/core/request.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/ProductionLine.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 LIGHT_TANK = 11010001, NEXT_TANK = 11010002;
const ProductionLine TANKS{Work::Production, 102, 1}, TANK_REFIT{Work::Refit, 104, 1};

class Factories : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static ProduceNotify news(UInt32 index, UInt16 status, UInt32 seconds = 600) {
        return {{102, LIGHT_TANK, 5, status, seconds, seconds, index}};
    }

    void openFactory(const FactoryData& data) {
        open("ArmoryMod", data, IfOpen::Reload);
        wait(1);
    }

    std::vector<String> sent(std::string_view name) {
        wait(1);
        auto lines = server().sent();
        std::erase_if(lines, [name](const String& line) { return !line.starts_with(name); });
        return lines;
    }
};

TEST_F(Factories, EachOpeningShowsItsOwnFactoryAndCategory) {
    const std::tuple<FactoryData, String, String> cases[] = {
        {{.id = 102, .page = 1}, "坦克工厂Lv.", "M3轻型坦克"},
        {{.id = 103, .page = 1}, "特种兵营Lv.", "步枪兵"},
        {{.index = 2, .page = 2}, "坦克工厂Lv.", "冲锋枪手"},
        {{.id = 101, .index = 2, .page = 2}, "特种兵营Lv.", "冲锋枪手"},
        {{.id = 7, .index = 9, .page = 99}, "坦克工厂Lv.", "IS-2"}};
    for (const auto& [data, title, unit] : cases) {
        openFactory(data);
        EXPECT_TRUE(sees(title) && sees(unit)) << title << unit;
    }
    cue("building", R"({"id":103,"lv":21})");
    openFactory({.index = 2});
    EXPECT_TRUE(sees("特种兵营Lv.21")) << "the higher of the two";
}

TEST_F(Factories, TheCountIsWhatTheStockPaysForAndNoneCannotBeOrdered) {
    cue("role", R"({"tie":719})");
    openFactory({.id = 102, .page = 1});
    EXPECT_TRUE(sees("数量：3"));
    cue("role", R"({"tie":179})");
    openFactory({.id = 102, .page = 1});
    EXPECT_TRUE(sees("179/180"));
    tap(placeOf("produce"));
    EXPECT_THAT(sent("ProduceReq"), IsEmpty());

    cue("role", R"({"tie":900000})");
    push(WeaponInfoNotify{{{LIGHT_TANK, 7}}});
    EXPECT_EQ(TANK_REFIT.mostAtOnce(*TANK_REFIT.recipeAt(1)), 7);
}

TEST_F(Factories, TheChosenCountOutlastsNewsAndTheKeyFollowsTheStock) {
    cue("role", R"({"tie":719})");
    openFactory({.id = 102, .page = 1});
    tap("minus");
    push(WeaponInfoNotify{{{LIGHT_TANK, 7}}});
    EXPECT_TRUE(sees("数量：2"));
    cue("role", R"({"tie":179})");
    cue("role", R"({"tie":900000})");
    wait(1);
    EXPECT_TRUE(sees("数量：2"));
    silent("ProduceReq");
    tap("produce");
    tap("produce");
    EXPECT_THAT(sent("ProduceReq"), ElementsAre(HasSubstr(R"("value":2)"))) << "a double tap orders once";
}

TEST_F(Factories, NewsOfAnotherFactoryLeavesTheUnitInView) {
    push(news(1, ProductionQueue::IN_PRODUCTION));
    openFactory({.id = 102, .page = 1});
    push(ProduceNotify{{103, 12010001, 5, ProductionQueue::IN_PRODUCTION, 60, 60, 2}});
    wait(1);
    EXPECT_TRUE(sees("M3轻型坦克") && sees("数量："));
}

TEST_F(Factories, AFullQueueSendsNothing) {
    for (int index = 1; index <= productionQueueSize(); ++index) push(news(index, ProductionQueue::WAITING));
    openFactory({.id = 102, .page = 1});
    tap("produce");
    EXPECT_THAT(sent("ProduceReq"), IsEmpty());
    EXPECT_TRUE(waitUntil([this] { return sees("队列已满"); }, 1));
}

TEST_F(Factories, TheRefitWindowComesBackWithItsPageAndHintsOnlyAfterAJump) {
    for (int opening = 0; opening < 2; ++opening) {
        open("RepackMod", FactoryData{.index = 2});
        wait(1);
        EXPECT_TRUE(sees("冲锋枪手"));
        EXPECT_FALSE(sees("Lv:15"));
        tap("close");
        wait(1);
    }
    open("RepackMod", FactoryData{.index = 2, .page = 4});
    wait(1);
    EXPECT_TRUE(sees("冲锋枪手") && sees("Lv:15"));
    cue("building", R"({"id":103,"lv":15})");
    settle();
    EXPECT_FALSE(sees("Lv:15")) << "it is reached";
}

TEST_F(Factories, TheGarageCountsWhatArrivesWhileItIsOpen) {
    open("MyArmyListMod");
    wait(1);
    push(WeaponInfoNotify{{{LIGHT_TANK, 777}}});
    wait(1);
    EXPECT_TRUE(sees("777"));
}

/// The queue of a factory, and that of the refit.
class Queues : public Factories, public WithParamInterface<Work> {
protected:
    void SetUp() override {
        Factories::SetUp();
        open(isRefit() ? "RepackMod" : "ArmoryMod");
        wait(1);
    }

    bool isRefit() const { return GetParam() == Work::Refit; }

    void tell(const ProduceNotify& change) {
        ProduceUnit entry = change.updateUnit;
        entry.buildId = isRefit() ? TANK_REFIT.buildId : TANKS.buildId;
        isRefit() ? push(ReformNotify{entry}) : push(ProduceNotify{entry});
    }
};

INSTANTIATE_TEST_SUITE_P(Both, Queues, Values(Work::Production, Work::Refit));

TEST_P(Queues, AQuestionStaysWithItsEntryWhenTheRowIsRefilled) {
    const String cancel = isRefit() ? "DereformReq" : "DeproduceReq";
    silent(cancel);
    tell(news(41, ProductionQueue::IN_PRODUCTION));
    tell(news(42, ProductionQueue::WAITING));
    tap("cancel", 2);
    tell(news(41, 2));
    tell({{.weaponId = 7, .index = 43}});
    tap("确定");
    EXPECT_THAT(sent(cancel), ElementsAre(HasSubstr("42")));

    tap("cancel");
    tell(news(42, 2));
    tap("确定");
    EXPECT_THAT(sent(cancel), IsEmpty()) << "it is ready";
}

TEST_P(Queues, ThePriceFollowsTheClockAndIsOfOneSecondLess) {
    tell(news(1, ProductionQueue::IN_PRODUCTION, 121));
    tap("speed");
    EXPECT_TRUE(sees("花费2金币"));
    tap("取消");
    background(70);
    wait(1);
    tap("speed");
    EXPECT_TRUE(sees("花费1金币"));
}

TEST_F(Factories, OrdersRunOneAfterTheOtherAndACancelledRefitGivesItsUnitsBack) {
    const auto& armory = the<ArmoryManager>();
    const Int64 before = armory.owned(LIGHT_TANK);
    TANKS.order(LIGHT_TANK, 2);
    ASSERT_TRUE(waitUntil([&] { return !TANKS.queue().empty(); }));
    TANKS.order(LIGHT_TANK, 3);
    ASSERT_TRUE(waitUntil([&] { return armory.owned(LIGHT_TANK) == before + 2; }, 12));
    ASSERT_THAT(TANKS.queue(), SizeIs(1));
    ASSERT_TRUE(waitUntil([&] { return TANKS.queue().empty(); }, 17));

    open("RepackMod");
    TANK_REFIT.order(NEXT_TANK, 10);
    wait(1);
    EXPECT_EQ(armory.owned(LIGHT_TANK), before - 5);
    tap("cancel");
    tap("确定");
    wait(1);
    EXPECT_EQ(armory.owned(LIGHT_TANK), before + 5);
}

TEST_F(Factories, TapsDuringASlideTurnNoPage) {
    openFactory({.id = 102, .page = 1});
    tap("right");
    tap("unit5");
    wait(1);
    EXPECT_TRUE(sees("三号坦克"));
    drag({520, 660}, {100, 660}, 0.3);
    wait(1);
    EXPECT_TRUE(sees("克伦威尔坦克"));
}

TEST_F(Factories, RepairBringsInjuredUnitsBackForTheirPrice) {
    const auto& armory = the<ArmoryManager>();
    const Int64 before = armory.owned(LIGHT_TANK), gold = the<RoleManager>().getJinBi();
    cue("injured", R"([{"id":11010001,"amount":60},{"id":12010001,"amount":2}])");
    request(FixInjuredReq{LIGHT_TANK, 2});
    wait(1);
    EXPECT_EQ(armory.owned(LIGHT_TANK), before + 60);
    EXPECT_EQ(the<RoleManager>().getJinBi(), gold - 2);
    EXPECT_EQ(armory.getInjureWeaponDataSize(), 1u);
}

}  // namespace
}  // namespace ovri
