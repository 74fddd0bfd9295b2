#include "ovri/manager/BuildManager.h"
#include "ovri/module/armyModule/view/ListCell.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/common/view/OwnNeed.h"
#include "ovri/module/common/view/RewardRow.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/selectBuildModule/BuildInfoCell.h"
#include "tests/tooltips/TooltipTest.h"

namespace ovri {
namespace {

using namespace testing;
using Cells = TooltipTest;

TEST_F(Cells, AnItemShowsItsCountOrItsLevelInTheColourOfItsQuality) {
    const struct {
        ShownItem item;
        std::vector<String> texts;
        Colour colour;
    } cases[] = {
        {{IRON_PACK, 1}, {"小"}, COLOR_2},
        {{IRON_PACK, 12000}, {"小*12K"}, COLOR_2},
        {{IRON_PACK, -3}, {"-3"}, COLOR_2},
        {{HIT_POINTS_PART, 7, 3, 12}, {"Lv.12", "三"}, WHITE},
        {{HIT_POINTS_PART, 7, 25, 1}, {"Lv.1", "25"}, WHITE},
        {{SKILL_BOOK, 1}, {"1"}, COLOR_3},
        {{SKILL_BOOK, 0}, {"-0"}, COLOR_3},
    };
    const auto cell = put<ItemCell>(ground(), {.showLeftTop = true});
    for (const auto& [item, texts, colour] : cases) {
        cell->setItemDatas(item.itemId, item.amount, item.diy, item.level);
        EXPECT_EQ(textsOf(cell), texts);
        EXPECT_EQ(colourOf(cell, texts[0]), colour) << texts[0];
    }
}

TEST_F(Cells, AReusedItemCellKeepsNothingOfItsLastItem) {
    constexpr Int64 SHINING = 24000044;
    const auto cell = put<ItemCell>(ground(), {.item = {SHINING, 2}, .x = MIDDLE.x, .y = MIDDLE.y});
    wait(2);
    EXPECT_THAT(picturesOf(cell), Contains(StartsWith("itemEffect_5_")));

    cell->setItemDatas(TANK, 3);
    EXPECT_THAT(picturesOf(cell), ElementsAre("common/itemBg_2.png", "icon/wuqi/11010001.png", "common/itemNumBg.png"));

    cell->clear();
    EXPECT_THAT(picturesOf(cell), ElementsAre("common/itemBg_1.png"));
    tap(MIDDLE);
    cell->setItemDatas(NO_ROW);
    tap(MIDDLE);
    EXPECT_EQ(alerts().getAlert("ItemCompoment"), nullptr);
}

TEST_F(Cells, ATapOpensTheTooltipOfTheItemsKindUnlessTheOwnerTakesIt) {
    const auto cell = put<ItemCell>(ground(), {.size = 60, .x = MIDDLE.x, .y = MIDDLE.y});
    const std::pair<Int64, const char*> kinds[] = {
        {SKILL_BOOK, "数量：25"}, {21600001, "数量：25"}, {HIT_POINTS_PART, "(二) Lv.5"}, {TANK, "现有：0"}};
    for (const auto& [itemId, text] : kinds) {
        cell->setItemDatas(itemId, 25, 2, 5);
        wait(0.6);  // nobody taps what he has not seen
        tap(MIDDLE);
        EXPECT_TRUE(sees(text)) << itemId;
        wait(0.6);
        tap(MIDDLE);
        EXPECT_EQ(alerts().getAlert("ItemCompoment"), nullptr) << itemId;
        wait(0.6);
    }

    cell->onIconClickCallBack([this](const ShownItem& item) { heard.push_back(join(item.itemId, " ", item.amount)); });
    cell->setItemDatas(NO_ROW, 4);
    wait(0.6);
    drag(MIDDLE, MIDDLE + Point{14, 0}, 0.1);
    drag(MIDDLE, MIDDLE + Point{0, 16}, 0.1);
    tap(MIDDLE + Point{32, 0});
    EXPECT_THAT(heard, ElementsAre("4242 4"));
}

TEST_F(Cells, RewardsSpreadOverTheirRowWithoutThoseThatHaveNoRow) {
    const auto rewards = put<RewardRow>(ground(), {.rewards = IdAmounts(8, {IRON, 1}), .y = 500, .width = 600});
    EXPECT_FALSE(rewards->children()[0]->box().intersects(rewards->children()[1]->box()));

    rewards->show({{IRON, 2000}, {NO_ROW, 1}, {SKILL_BOOK, 5}});
    EXPECT_THAT(textsOf(rewards), ElementsAre("2K", "5"));
    EXPECT_EQ(rewards->children()[1]->box(), (Rect{360, -40, 80, 80}));
}

TEST_F(Cells, OwnNeedCountsResourcesFromTheRole) {
    role().setRoleData({.tie = 2350});
    const auto cell = put<OwnNeed>(ground());
    EXPECT_TRUE(cell->show(IRON, 2350));
    EXPECT_FALSE(cell->show(IRON, 2400));
    EXPECT_EQ(colourOf(cell, "2.35K/2.4K"), COLOR_6);
}

TEST_F(Cells, AFunctionIconGlowsWhileItCountsSomething) {
    const auto icon = put<MainIconCell>(ground(), {.iconUrl = "#common/btn_add.png", .effect = true});
    icon->setStackValue(120).updateTime(3700);
    EXPECT_THAT(textsOf(icon), ElementsAre("99+", "01时01分"));

    std::vector<bool> flashes;
    for (int frame = 0; frame < 120; ++frame, step()) {
        const bool lit = icon->find("glow")->children().back()->visible();
        if (flashes.empty() || flashes.back() != lit) flashes.push_back(lit);
    }
    EXPECT_GE(flashes.size(), 3u) << "it flashes, rests and flashes again";

    icon->playActiveEffect();
    step();
    EXPECT_THAT(picturesOf(icon), AllOf(Contains(StartsWith("active_round")), Not(Contains(StartsWith("reward")))));
    icon->setStackValue(0).updateTime(0);
    EXPECT_THAT(picturesOf(icon), ElementsAre("common/btn_add.png"));
    EXPECT_THAT(textsOf(icon), IsEmpty());
}

TEST_F(Cells, AFunctionIconWithoutAScreenSaysSo) {
    const auto icon = put<MainIconCell>(
        ground(), {.btnName = "icon", .iconUrl = "#common/btn_add.png", .modId = 4242, .x = 99, .y = 99});
    tap("icon");
    EXPECT_TRUE(floats("功能暂未开放"));

    icon->onIconClickCallBack([this] { heard.emplace_back("tapped"); });
    tap("icon");
    EXPECT_THAT(heard, SizeIs(1));
}

class HeavyRow final : public ListCell<String> {
public:
    explicit HeavyRow(const RowCreation& when) { create(when); }

private:
    void initUI() override { _label = put<Label>(*this); }
    void toUpdate(const String& text) override { _label->setText(text); }

    Ref<Label> _label;
};

TEST_F(Cells, HeavyRowsAreBuiltOneAfterTheOtherWithTheirLatestData) {
    const auto list = put<Node>(ground());
    for (int index = 1; index <= 3; ++index) {
        const auto row = make<HeavyRow>(RowCreation{.index = index, .delayCreate = true});
        row->updateData("old");
        row->updateData(join(index));
        list->add(row);
    }
    std::vector<std::size_t> built;
    for (int frame = 0; frame < 5; ++frame) {
        step();
        built.push_back(textsOf(list).size());
    }
    EXPECT_THAT(built, ElementsAre(1, 1, 2, 2, 3));
    EXPECT_THAT(textsOf(list), ElementsAre("1", "2", "3"));
}

TEST_F(Cells, ASkillCellFollowsTheSkillThatItShows) {
    const auto cell = put<SkillCell>(ground(), {.x = MIDDLE.x, .y = MIDDLE.y});
    cell->setItemDatas(RESCUE, 1).setItemDatas(RESCUE, 2);
    EXPECT_THAT(textsOf(cell), ElementsAre("主动", "Lv.2"));
    cell->setItemDatas(HIT_CHIP, 3).updateLevel(4);
    EXPECT_THAT(textsOf(cell), ElementsAre("Lv.4"));

    tap(MIDDLE);
    EXPECT_TRUE(sees("命中 Lv. 4"));
    tap(CORNER);
    cell->onClickSkillCallBack([this](Int64 id) { heard.push_back(join(id)); });
    tap(MIDDLE);
    EXPECT_THAT(heard, ElementsAre("62000001"));
    EXPECT_EQ(alerts().getAlert("SkillCell"), nullptr);
}

TEST_F(Cells, AYoungBaseIsOfferedNoThirdMineOfAType) {
    constexpr Int16 IRON_MINE = 7;
    const auto withCentreAt = [](UInt16 level) {
        the<BuildManager>().setBuildDatas({{{101, 1, level}, {203, IRON_MINE, 1}, {204, IRON_MINE, 1}, {205, 15, 0}}});
    };
    role().setRoleData({.jianZaoDL = 1});
    put<BuildInfoCell>(ground(), {.x = MIDDLE.x, .y = MIDDLE.y})->updateData(IRON_MINE, 205);

    withCentreAt(3);
    tap("build");
    settle();
    EXPECT_TRUE(floats("请先跟随任务"));
    EXPECT_THAT(server().sent(), Not(Contains(StartsWith("BuildUpgrate"))));

    withCentreAt(4);
    tap("build");
    settle();
    EXPECT_THAT(server().sent(), Contains(AllOf(StartsWith("BuildUpgrate"), HasSubstr("205"))));

    tap("info");
    EXPECT_THAT(textsOf(*alerts().getAlert("BuildInfoCell:onInfoClick")), Contains("铁矿场"));
}

}  // namespace
}  // namespace ovri
