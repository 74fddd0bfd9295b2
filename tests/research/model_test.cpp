#include "ovri/data/Layer.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/DiyManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 ARCHITECTURE = 63000002, TANK_LIFE = 63000007, BOOK = 24000001;

class Research : public RoleTest {
protected:
    static ResearchManager& research() { return the<ResearchManager>(); }
    static ResearchListInfo tech(UInt32 id, UInt16 level, UInt16 status = RESEARCH_IDLE) {
        return {.id = id, .type = RESEARCH_TECH, .lv = level, .status = status};
    }
    static void buildInstitute(UInt32 level) {
        the<BuildManager>().setBuildDatas(std::vector<BuildData>{{.id = 105, .type = 4, .lv = level}});
    }
    void holdBooks(UInt32 count) { push(BagChangeNotify{.baseBagList = {{BOOK, 1, count}}}); }
};

TEST_F(Research, ListsTheQueueThenWhatCanBeRaised) {
    PlayerData record;
    record.shengWangLv = 1;
    record.baoShi = record.tong = record.you = 1600;
    role().setRoleData(record);
    buildInstitute(4);
    push(ResearchListNotify{{tech(63000009, 0, RESEARCH_WAITING), tech(63000015, 0, RESEARCH_RUNNING)}});
    std::vector<UInt32> order;
    for (const auto& each : research().getTechList()) order.push_back(each.info.id % 100);
    EXPECT_THAT(order, ElementsAre(15, 9, 2, 7, 6, 8, 13, 12, 11, 10, 16, 3, 4, 5, 1, 14));
}

TEST_F(Research, OnlyTheLastScientistShortensItAndOnlyUpToHisLevel) {
    buildInstitute(1);
    EXPECT_EQ(research().getNeedTime(80, 1), 77);
    push(ActiveScientistRsp{2});
    push(ActiveScientistRsp{1});
    EXPECT_EQ(research().getNeedTime(80, 20), 49);
    EXPECT_EQ(research().getNeedTime(80, 21), 77);
}

TEST_F(Research, IsToldAsCompleteUnlessItWasCancelledOrTheNextOneRuns) {
    push(ResearchListNotify{{tech(ARCHITECTURE, 3, RESEARCH_RUNNING)}});
    push(ResearchListNotify{{tech(ARCHITECTURE, 3), tech(TANK_LIFE, 0, RESEARCH_RUNNING)}});
    EXPECT_FALSE(layer(LAYER::ALERT_LAYER).find("tipsNode"));
    push(ResearchListNotify{{tech(ARCHITECTURE, 3, RESEARCH_RUNNING), tech(TANK_LIFE, 1)}});
    EXPECT_FALSE(layer(LAYER::ALERT_LAYER).find("tipsNode")) << "the next one is in view";
    push(ResearchListNotify{{tech(ARCHITECTURE, 4)}});
    EXPECT_TRUE(layer(LAYER::ALERT_LAYER).find("tipsNode"));
}

TEST_F(Research, OneThatIsOverdueCostsNothingToSpeedUp) {
    const auto longAgo = static_cast<UInt32>(std::max(serverTime() - 500, 0.0));
    EXPECT_EQ(research().speedUpPrice({.totalTime = 0, .beginTime = longAgo}), 0);
}

TEST_F(Research, AScientistFollowsTheBooksOwnedNow) {
    using enum ResearchManager::ScientistState;
    const auto& first = *row<KeXueJiaCfg>(1);
    holdBooks(12);
    push(ResearchListNotify{{tech(63000001, 10), tech(63000002, 10), tech(63000003, 10), tech(63000004, 9)}});
    EXPECT_EQ(research().getActiveState(first), TechnologiesShort);
    push(ResearchListNotify{{tech(63000004, 10)}});
    EXPECT_EQ(research().getActiveState(first), BooksShort);
    EXPECT_EQ(research().missingBooksPrice(first), 27);
    holdBooks(20);
    EXPECT_EQ(research().getActiveState(first), Ready);
}

TEST_F(Research, CountsTheAgentWhoWaitsForThePlayer) {
    const auto countWith = [&](UInt16 status) {
        push(ResearchListNotify{{{.id = 1, .type = RESEARCH_AGENT, .status = status}}});
        return research().getAgentCount();
    };
    EXPECT_EQ(countWith(RESEARCH_RUNNING), 0);
    EXPECT_EQ(countWith(RESEARCH_AGENT_BACK), 1);
    EXPECT_EQ(countWith(RESEARCH_IDLE), 0);
    push(TimeTriggerNotify{0});
    EXPECT_EQ(research().getAgentCount(), 1);
}

TEST_F(Research, ThePlantKeepsItsOrdersByTheirIndex) {
    push(DiyProductionInfoRsp{{{.index = 1}, {.index = 2}}});
    push(DiyProductionNotify{{.index = 3}, DIY_ADDED});
    push(DiyProductionNotify{{.index = 9}, DIY_UPDATED});
    push(DiyProductionNotify{{.count = 5, .index = 2}, DIY_UPDATED});
    push(DiyProductionNotify{{.index = 1}, 77});
    EXPECT_THAT(the<DiyManager>().getDiyGoodsList(),
                ElementsAre(Field(&DiyProduction::count, 5), Field(&DiyProduction::index, 3)));
    EXPECT_EQ(the<DiyManager>().getFreeList(), 0);
}

}  // namespace
}  // namespace ovri
