#include "ovri/net/Proto/Equip.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/chatText.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/equipModule/EquipStrengthData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Chat.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 GREEN_ARMOUR = 21110001, BLUE_ARMOUR = 21110002, PURPLE_ARMOUR = 21110003, RED_ARMOUR = 21110005;
constexpr UInt32 SCRAP = 21600001, MEMORY = 21600005, PAPER = 21600006;

class Parts : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static EquipManager& parts() { return the<EquipManager>(); }
    /// These and no others.
    void hold(std::vector<ItemData> stacks) {
        BagChangeNotify emptying;
        for (const auto& [pos, stack] : the<BagManager>().getEquipBagData())
            emptying.equipBagList.push_back({stack.itemId, pos, 0});
        push(emptying);
        push(BagChangeNotify{.equipBagList = std::move(stacks)});
    }
    bool told(std::string_view tip) {
        return waitUntil([&] { return sees(tip); }, 1);
    }
    void change(const ItemData& stack) { push(BagChangeNotify{.equipBagList = {stack}}); }
    void work(int tab, const ItemData& part, const ItemData& aid = {SCRAP, 1001, 1}) {
        hold({part, aid});
        open("EquipStrengthMod", EquipStrengthData{tab, part});
        wait(1);
    }
};

TEST_F(Parts, ValuesAreRoundedAsPrintfDoesBeforeTheyBecomePower) {
    for (const auto& [id, text, power] : {std::tuple{RED_ARMOUR, "生命 +0.58%  ", "174"},
                                          {BLUE_ARMOUR, "生命 +0.32%  ", "96"},
                                          {PURPLE_ARMOUR, "生命 +0.38%  ", "114"},
                                          {21130002, "防护 +19  ", "95"}}) {
        EXPECT_EQ(parts().getEquipPropertyStr(id, 0, 1), text);
        EXPECT_EQ(shortest(parts().getPower(id, 1, 0)), power);
    }
}

TEST_F(Parts, WhatOtherPlayersMakeUpHasNoValueOrThatOfTheLastLevel) {
    EXPECT_EQ(parts().getPower(RED_ARMOUR, 60000, 200), parts().getPower(RED_ARMOUR, 80, 8));
    EXPECT_EQ(parts().getPower(SCRAP, 5, 1), 0);
    the<AlertManager>().showEquipTipsAlert("test", {.itemId = SCRAP});
    wait(1);
    EXPECT_FALSE(sees("零件"));
}

TEST_F(Parts, TheBestOfASlotGoesByQualityThenWorkThenPosition) {
    const ItemData worn{BLUE_ARMOUR, 101, 1, 21};
    for (const auto& [stored, better] : {std::pair{ItemData{GREEN_ARMOUR, 1001, 1, 80, 0, 8}, false},
                                         {{BLUE_ARMOUR, 1001, 1, 1, 0, 1}, false},
                                         {{BLUE_ARMOUR, 1001, 1, 2, 0, 1}, true},
                                         {{PURPLE_ARMOUR, 1001, 1, 1}, true}}) {
        hold({worn, stored, {21210001, 1002, 1, 1}});
        EXPECT_EQ(parts().getDetailBetterEquips(1, 1)->pos, better ? 1001 : 101);
        EXPECT_THAT(parts().getBetterEquips(), ElementsAre(Pair(1, better), Pair(2, 1)));
    }
}

TEST_F(Parts, ABatchYieldsTheAwardAndTheRefundOfWhatIsNotWorn) {
    hold({{GREEN_ARMOUR, 101, 1, 9}, {GREEN_ARMOUR, 1001, 1, 2, 0, 1}, {BLUE_ARMOUR, 1002, 1, 1}});
    EXPECT_EQ(parts().yieldOf({PartOperation::Decompose, DaoJbiaoCfg::PARTS, 0, {2}}),
              (IdAmounts{{21600004, 50}, {GameDef::ITEM_GEM, 6000}, {21600002, 5}, {21600003, 10}, {SCRAP, 2600}}));
}

TEST_F(Parts, SuccessIsJudgedByThePartAndOneThatHasGoneClosesTheWindow) {
    work(EquipStrengthData::MODIFY, {PURPLE_ARMOUR, 101, 1, 5});
    push(EquipDiyRsp{.pos = 101, .result = 1});
    push(EquipAdvanceRsp{.pos = 101, .result = 1});
    push(EquipDiyRsp{.pos = 7, .result = 1});
    EXPECT_FALSE(told("成功"));
    EXPECT_TRUE(sees("精工装甲 Lv.5"));
    change({PURPLE_ARMOUR, 101, 1, 2, 0, 1});
    push(EquipDiyRsp{.pos = 101});
    EXPECT_TRUE(told("改造成功"));
    change({PURPLE_ARMOUR, 101, 0});
    push(EquipDiyRsp{.pos = 101});
    wait(1);
    EXPECT_FALSE(sees("配件升级"));
}

TEST_F(Parts, ALateReplyForAnotherPartIsNoSuccessAndLeavesTheShownOneInPlace) {
    work(EquipStrengthData::ADVANCE, {PURPLE_ARMOUR, 101, 1, 5}, {RED_ARMOUR, 1001, 1, 1});
    push(EquipAdvanceRsp{.pos = 1001});
    EXPECT_FALSE(told("成功"));
    EXPECT_TRUE(sees("精工装甲 Lv.5"));
}

TEST_F(Parts, StrengtheningShowsItsGainsAndTheVipsShareCountsTowardsAFullChance) {
    cue("role", R"({"vip":5})");
    work(EquipStrengthData::STRENGTHEN, {RED_ARMOUR, 101, 1, 6, 0, 1}, {MEMORY, 1001, 9});
    EXPECT_THAT(texts(), IsSupersetOf({"生命 +15.21%  ", "0.58%", "战力：4563  ", "174"}));
    EXPECT_TRUE(sees("89% +13.35%"));
    tap("plus");
    EXPECT_TRUE(told("成功率已达100%"));
    EXPECT_TRUE(sees("89%"));

    cue("role", R"({"baoShi":0})");
    change({RED_ARMOUR, 101, 1, 80});
    push(EquipStrengthRsp{.pos = 101, .result = 1});
    EXPECT_TRUE(sees("已强化到最高等级"));
    change({RED_ARMOUR, 101, 1, 79});
    push(EquipStrengthRsp{.pos = 101, .result = 1});
    tap("equip_strength");
    EXPECT_TRUE(told("强化材料不足"));
    EXPECT_THAT(server().sent<EquipStrengthReq>(), IsEmpty());

    cue("role", R"({"baoShi":9000000000})");  // bought meanwhile
    wait(0.5);
    tap("equip_strength");
    wait(0.5);
    EXPECT_THAT(server().sent<EquipStrengthReq>(), SizeIs(1));
}

TEST_F(Parts, CuttingThePowerToAWholeNumberLosesNoPoint) {
    work(EquipStrengthData::STRENGTHEN, {BLUE_ARMOUR, 101, 1, 1, 0, 7});
    EXPECT_TRUE(sees("战力：13323"));
}

TEST_F(Parts, AWornPartCanBeSharedButNotDecomposed) {
    hold({{BLUE_ARMOUR, 101, 1, 7, 0, 2}});
    open("EquipMod");
    wait(1);
    tap("slot1");
    wait(1);
    tap(placeOf("decompose"));
    wait(1);
    EXPECT_FALSE(sees("分解预览"));
    tap("share");
    tap("世界频道");
    wait(0.5);
    const auto said = standIn().chat.sent<ChatReq>();
    ASSERT_THAT(said, ElementsAre(Field(&ChatReq::channel, 2)));
    EXPECT_EQ(said[0].contentInfo.msg, "<i>21110002#1#2#7</i>");
    EXPECT_TRUE(sees("配件详情"));
}

TEST_F(Parts, InChatAPartIsNamedWithTheLevelsThatItsTagHas) {
    for (const auto& [tag, name] : {std::pair{"<i>21110002#1#2#7</i>", "改良装甲(二) Lv.7x1"},
                                    {"<i>21110002#1#-3</i>", "改良装甲 Lv.0x1"},
                                    {"<i>21500001#4#2#7</i>", "改良装甲碎片[坦克]x4"}}) {
        EXPECT_EQ(std::get<RichTextRun>(generateWordMsgToTable(tag).at(0)).text, name);
    }
}

TEST_F(Parts, TheStoreGrowsOnlyOnSuccessAndUpToItsLimit) {
    open("EquipStorageMod");
    wait(1);
    push(BagAddEquipCapRsp{.result = 0, .equipCap = 200});
    EXPECT_TRUE(sees("/100"));
    push(BagAddEquipCapRsp{.result = 1, .equipCap = 200});
    EXPECT_TRUE(sees("/200"));
    tap("expand");
    EXPECT_TRUE(told("仓库容量已达上限"));
}

TEST_F(Parts, TheChosenMemoryItemsFallToThoseThatAreLeft) {
    work(EquipStrengthData::STRENGTHEN, {PURPLE_ARMOUR, 101, 1, 1}, {MEMORY, 1001, 3});
    tap("plus");
    tap("plus");
    change({MEMORY, 1001, 1});
    push(EquipStrengthRsp{.pos = 101});
    EXPECT_TRUE(told("强化失败"));
    EXPECT_TRUE(sees("95%"));
}

TEST_F(Parts, ProtectionNeedsPapersAndTheActivitySparesTheLevelsToo) {
    const auto gain = [this](const String& power) { return Matches(Contains(power))(texts()); };
    push(ActStateNotify{{.id = GameDef::YYHD_PARTS_EVOLVE_ID, .status = 0}});
    work(EquipStrengthData::MODIFY, {GREEN_ARMOUR, 101, 1, 3}, {PAPER, 1001, 5});
    EXPECT_TRUE(gain("1350"));
    tap("protect");
    EXPECT_TRUE(gain("1500"));
    change({PAPER, 1001, 4});
    push(EquipDiyRsp{.pos = 101});
    EXPECT_TRUE(gain("1350"));
    tap("protect");
    EXPECT_TRUE(told("道具不足"));
    tap("equip_diy");
    EXPECT_TRUE(told("改造材料不足"));

    push(ActStateNotify{{.id = GameDef::YYHD_PARTS_EVOLVE_ID, .status = 1}});
    push(EquipDiyRsp{.pos = 101});
    EXPECT_TRUE(gain("1500"));
}

}  // namespace
}  // namespace ovri
