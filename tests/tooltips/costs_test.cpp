#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/Requirement.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/TabData.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "tests/tooltips/TooltipTest.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using namespace testing;

/// Writes what it was opened with.
class Destination : public UIModule {
    void doLoad(const LoadData& data) override {
        String text;
        if (auto* tab = data.as<TabData>()) text = join("tab ", tab->index);
        if (auto* building = data.as<BuildModData>(); building && text.empty())
            text = join("building ", building->buildId);
        if (auto* helper = data.as<HelperData>(); helper && text.empty()) text = join("entry ", helper->funType);
        put<Label>(layer(LAYER::FRAME_LAYER), {.text = text, .x = 99, .y = 99});
    }
};

Ref<Modulable> destination() {
    return make<Destination>();
}

constexpr ModuleRow ROWS[] = {{"BuildMod", destination}, {"HelperMod", destination}, {"CommanderMod", destination}};

class Costs : public TooltipTest {
protected:
    void SetUp() override {
        TooltipTest::SetUp();
        role().setRoleData({.dengJi = 9, .tie = 2350});
        the<BuildManager>().setBuildDatas({{{101, 1, 5}}});
        the<ArmoryManager>().setWeaponDatas({{{TANK, 1234}}});
        the<ModuleManager>().setRows(ROWS);
    }

    static Ref<CostRows> panel(bool scrolls = false) {
        return put<CostRows>(ground(), {.canScroll = scrolls, .x = 20, .y = 900, .width = 600});
    }

    static std::vector<String> rowsOf(const Ref<CostRows>& costs) {
        const auto all = textsOf(costs);
        return {all.begin() + 3, all.end()};
    }

    const Cost everything{.lv_zhihui = 6,
                          .weapon_cost = {{TANK, 1000}},
                          .skill_cost = {{HIT_CHIP, 2}},
                          .item_cost = {{SKILL_BOOK, 0}, {NO_ROW, 1}},
                          .iron = 2400};
};

TEST_F(Costs, EachRequirementTellsNeedAndStockAndWhetherItIsMet) {
    const auto costs = panel();
    const NotEnough lacking = costs->setData(&everything);
    EXPECT_THAT(rowsOf(costs), ElementsAre("指挥中心", "Lv.6", "Lv.5", "M3轻型坦克", "1K", "1234", "命中", "Lv.2",
                                           "Lv.0", "技能书", "0", "0", "1", "0", "铁矿", "2.4K", "2.35K"));
    EXPECT_EQ(colourOf(costs, "铁矿"), COLOR_6);
    EXPECT_EQ(colourOf(costs, "1234"), COLOR_2);
    EXPECT_THAT(picturesOf(costs), Contains("common/btn_add.png").Times(2));
    EXPECT_THAT(picturesOf(costs), Contains("icon/skills/62000001.png"));
    EXPECT_THAT(lacking, AllOf(SizeIs(4), Contains(Pair("iron", Shortfall{Requirement::Type::Named, 50}))));
}

TEST_F(Costs, ARefillLeavesOnlyTheNewRows) {
    const auto costs = panel();
    costs->setData(&everything);
    const Cost less{.lv_zhihuiguan = 2, .lv_zhihui = 5, .iron = 100};
    EXPECT_THAT(costs->setData(&less), IsEmpty());
    costs->setNum(3);
    EXPECT_THAT(rowsOf(costs),
                ElementsAre("指挥官等级", "Lv.2", "Lv.9", "指挥中心", "Lv.5", "Lv.5", "铁矿", "300", "2.35K"));
    EXPECT_THAT(picturesOf(costs), Contains(StartsWith("icon/")).Times(1));
    EXPECT_EQ(costs->getHeight(), 251);

    EXPECT_THAT(costs->setData(nullptr), IsEmpty());
    EXPECT_FALSE(costs->visible());
}

TEST_F(Costs, AScrolledPanelKeepsItsPlaceUntilItsRowsChange) {
    const auto costs = panel(true);
    costs->setData(&everything);
    drag({300, 640}, {300, 840}, 0.5);
    wait(2);
    const Point scrolled = placeOf("铁矿");
    costs->setData(&everything);
    EXPECT_EQ(placeOf("铁矿"), scrolled);

    const Cost less{.lv_zhihui = 5};  // a row without an icon
    costs->setData(&less);
    EXPECT_EQ(placeOf("指挥中心").y, 900 - 80);
    drag({300, 815}, {300, 740}, 0.5);
    wait(2);
    EXPECT_NEAR(placeOf("指挥中心").y, 900 - 80, 1e-6) << "it comes to rest where it began";
    EXPECT_EQ(costs->getHeight(), 285);
}

TEST_F(Costs, TheAddButtonLeadsToWhatIsMissing) {
    alerts().showBuildInfoTipsAlert("tip", 2, 5);
    tap("getMore");
    EXPECT_TRUE(sees("building 101"));
    EXPECT_EQ(alerts().getAlert("tip"), nullptr) << "it would cover the window";

    role().setRoleData({.dengJi = 9});
    alerts().showBuildInfoTipsAlert("tip", 1, 4);
    tap("名称");
    ASSERT_NE(alerts().getAlert("tip"), nullptr) << "the panel keeps touches from the backdrop";
    tap("getMore");
    EXPECT_TRUE(sees("entry "));
    EXPECT_EQ(alerts().getAlert("tip"), nullptr);
}

TEST_F(Costs, AFunctionIconOpensItsScreenByNumber) {
    put<MainIconCell>(
        ground(),
        {.iconUrl = "#common/btn_add.png", .modId = moduleIdOf("CommanderMod"), .x = MIDDLE.x, .y = MIDDLE.y});
    tap(MIDDLE);
    EXPECT_TRUE(isOpen("CommanderMod"));
}

TEST_F(Costs, AScreenTargetNamesAScreenAndPerhapsATab) {
    const std::pair<const char*, std::optional<ScreenTarget>> cases[] = {{"8", ScreenTarget{8}},
                                                                         {"8|2|62000005", ScreenTarget{8, 2}},
                                                                         {"8|x", ScreenTarget{8}},
                                                                         {"", {}},
                                                                         {"x|2", {}},
                                                                         {"4242|1", {}},
                                                                         {"4294967304", {}}};
    for (const auto& [text, target] : cases) EXPECT_EQ(ScreenTarget::parse(text), target) << text;

    ScreenTarget{moduleIdOf("CommanderMod"), 2}.open();
    EXPECT_TRUE(sees("tab 2"));
}

}  // namespace
}  // namespace ovri
