#include "ovri/data/GeneralTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/Requirement.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/alerts/IconTipsAlert.h"
#include "tests/tooltips/TooltipTest.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 LIGHT_CARRIER = 51000001;
constexpr UInt32 TORPEDO_BOMBER = 24400001, BETTER_TORPEDO_BOMBER = 24401001, PIERCING = 24400007;

class Tooltips : public TooltipTest {
protected:
    static Node& tip() { return *alerts().getAlert("tip"); }
    static Size plateSize() { return tip().children().back()->size(); }
    void closeBy(Point at) {
        wait(0.3);  // until the player can have seen it
        tap(at);
    }
};

TEST_F(Tooltips, AnItemTellsItsAmountOrWhetherItsChipPieceIsActive) {
    const struct {
        ItemTips tips;
        String second;
        Colour colour;
    } cases[] = {{{IRON_PACK, 25}, "数量：25", WHITE},
                 {{IRON_PACK, 0}, "1万", rgb(0x3aff3f)},
                 {{IRON_PACK, 0, true}, "未激活", COLOR_6},
                 {{IRON_PACK, 1, true}, "已激活", WHITE}};
    for (const auto& [tips, second, colour] : cases) {
        alerts().showItemTipsAlert("tip", tips);
        EXPECT_THAT(textsOf(tip()), AllOf(Contains("铁矿包[小]"), Contains(second), Contains("探宝、在线奖励")));
        EXPECT_THAT(textsOf(tip()), Not(Contains("数量：0")));
        EXPECT_EQ(colourOf(tip(), second), colour);
        alerts().clearAlertAll();
    }
}

TEST_F(Tooltips, APartTellsItsAttributeAndPowerAtItsGrade) {
    alerts().showEquipTipsAlert("tip", {.itemId = HIT_POINTS_PART});
    EXPECT_THAT(textsOf(tip()), IsSupersetOf({"生命 +0.25%  ", "战力：75"}));
    alerts().showEquipTipsAlert("other", {.itemId = 21130002, .diy = 1, .lv = 1});
    EXPECT_TRUE(sees("防护 +399  "));
    EXPECT_TRUE(sees("战力：1995"));
}

TEST_F(Tooltips, ABuildingShowsItsNextLevelAndNoCostsAtItsLast) {
    const auto rows = static_cast<double>(requirementsOf(*the<BuildManager>().getBuildCostCfg(7, 1)).size());
    alerts().showBuildInfoTipsAlert("tip", 7);
    EXPECT_EQ(plateSize(), (Size{600, 67 * rows + 230}));
    closeBy(CORNER);

    alerts().showBuildInfoTipsAlert("tip", 7, 999);
    EXPECT_EQ(plateSize(), (Size{600, 180}));
    EXPECT_THAT(textsOf(tip()), ElementsAre("铁矿场", "00分00秒", _));
}

TEST_F(Tooltips, NoBuildingsDescriptionRunsUnderItsCosts) {
    for (const auto& type : rows<JianZhuLeiXingCfg>()) {
        alerts().showBuildInfoTipsAlert("tip", type.type, 79);
        if (const Label* lastLine = labelOf(tip(), "繁荣度")) {
            EXPECT_GE(lastLine->worldBox().y, tip().children().back()->worldBox().top() - 135) << type.name;
        }
        EXPECT_EQ(labelOf(tip(), "#"), nullptr) << type.name;
        alerts().clearAlertAll();
    }
}

TEST_F(Tooltips, AGeneralIsShownAsARecruit) {
    alerts().showCommanderTipsAlert("tip", 2);
    EXPECT_THAT(textsOf(tip()), IsSupersetOf({"Lv.1", "生命：", " +1.1%", "抗暴：", " +0.7%", "坚守", "纵深防御"}));
    EXPECT_THAT(picturesOf(tip()), Contains(StartsWith("icon/skills/")).Times(3));
}

TEST_F(Tooltips, ASkillTellsItsEffectFromLevelOneOn) {
    alerts().showSkillTipsAlert("tip", RESCUE, 0);
    EXPECT_THAT(textsOf(tip()), UnorderedElementsAre("主动", "救援（主动） Lv. 0", "每级增加下次行军速度100%"));
    closeBy(MIDDLE);
    alerts().showSkillTipsAlert("tip", RESCUE, 6);
    EXPECT_TRUE(sees("行军增加速度600%"));

    const SkillCfg mixed{.dec_1 = "%s, %s", .xiaoguo = {{61, 150}, {1, 7}, {NO_ROW, 7}, {137, 5}}};
    EXPECT_EQ(effectText(mixed, 3), "4.5%, 15");
}

TEST_F(Tooltips, ACarrierLeadsToItsSkillAndEquipmentAndStaysOpenUnderThem) {
    alerts().showShipTipsAlert("tip", {LIGHT_CARRIER, 1, {TORPEDO_BOMBER, PIERCING}});
    EXPECT_THAT(textsOf(tip()), Contains("0.7%")) << "the bars have only begun to grow";
    wait(1);
    EXPECT_THAT(textsOf(tip()), IsSupersetOf({"7%", "0.4%", "2%", "1.14K", "1.4%", "（未开启）"}));
    EXPECT_THAT(picturesOf(tip()), Contains("common/img_lock.png").Times(7));

    tap(labelOf(tip(), "远洋补给")->worldBox().centre());
    EXPECT_TRUE(sees("远洋补给 Lv. 0"));
    tap(CORNER);
    tap("slot1");
    EXPECT_TRUE(sees("攻击提高5%"));
    tap(CORNER);
    tap("slot3");
    EXPECT_EQ(alerts().getAlert("ShipSkillItem:showTip"), nullptr);
    tap("slot4");
    EXPECT_TRUE(floats("更高级的航母"));

    ASSERT_NE(alerts().getAlert("tip"), nullptr);
    tap("close");
    EXPECT_EQ(alerts().getAlert("tip"), nullptr);
}

TEST_F(Tooltips, OnlyTheBestEquipmentOfAKindAddsToACarriersPower) {
    constexpr double BARE = 800 + 160 + 11440 + 56000 + 56000;
    const std::pair<std::vector<UInt32>, double> cases[] = {
        {{}, BARE},
        {{TORPEDO_BOMBER, PIERCING, NO_ROW}, BARE + 40},
        {{TORPEDO_BOMBER, BETTER_TORPEDO_BOMBER, TORPEDO_BOMBER}, BARE + 40}};
    for (const auto& [equipment, power] : cases) {
        EXPECT_NEAR(the<ShipManager>().getShipPower(LIGHT_CARRIER, 1, equipment), power, 0.001);
    }
}

TEST_F(Tooltips, TheEncyclopediaClosesOnlyByItsButton) {
    alerts().showWeaponDetialTipsAlert("tip", TANK);
    const WuQZLCfg& page = *row<WuQZLCfg>(TANK);
    EXPECT_THAT(picturesOf(tip()), Contains("common/star_on.png").Times(page.weili + page.fanghu + page.xuhang));
    wait(0.3);  // until he has seen it
    tap(CORNER);
    tap(MIDDLE);
    tap("close");
    EXPECT_EQ(alerts().getAlert("tip"), nullptr);
}

TEST_F(Tooltips, OneWithoutARowIsEmptyAndATapClosesIt) {
    const Callback openers[] = {
        [] { alerts().showItemTipsAlert("tip", {NO_ROW}); },    [] { alerts().showBuildInfoTipsAlert("tip", NO_ROW); },
        [] { alerts().showCommanderTipsAlert("tip", NO_ROW); }, [] { alerts().showSkillTipsAlert("tip", NO_ROW, 1); },
        [] { alerts().showShipSkillTipsAlert("tip", NO_ROW); }, [] { alerts().showWeaponTipsAlert("tip", {NO_ROW}); },
    };
    alerts().showShipTipsAlert("tip", {NO_ROW});
    EXPECT_EQ(alerts().getAlert("tip"), nullptr) << "a link in the chat may name any carrier";
    for (const Callback& show : openers) {
        show();
        ASSERT_NE(alerts().getAlert("tip"), nullptr);
        EXPECT_THAT(textsOf(tip()), IsEmpty());
        wait(0.3);
        tap(MIDDLE);
        ASSERT_EQ(alerts().getAlert("tip"), nullptr);
    }
}

TEST_F(Tooltips, EveryRowOfTheTablesHasItsPicturesAndTextsAndFitsItsPlate) {
    takeLog();
    const auto check = [](Int64 id) {
        const Node& plate = *tip().children().back();
        EXPECT_LE(plate.worldBox().width, plate.width() + 0.01) << id;
        EXPECT_LE(plate.worldBox().height, plate.height() + 0.01) << id;
        EXPECT_THAT(textsOf(tip()), Each(Not(ContainsRegex("[_%][a-z]|#[0-9a-fA-F]")))) << id;
        alerts().clearAlertAll();
    };
    const auto each = [&]<class Row>(Int64 Row::*key, const auto& show) {
        for (const Row& one : rows<Row>()) {
            show(one.*key);
            check(one.*key);
        }
        step();
    };
    each(&DaoJbiaoCfg::id, [](Int64 id) { alerts().showItemTipsAlert("tip", {id, 1}); });
    each(&SkillCfg::id, [](Int64 id) { alerts().showSkillTipsAlert("tip", id, 6); });
    each(&JunguanCfg::xuhao, [](Int64 id) { alerts().showCommanderTipsAlert("tip", id); });
    each(&HangMuSkillCfg::id, [](Int64 id) { alerts().showShipSkillTipsAlert("tip", id); });
    each(&HangMuCfg::id, [](Int64 id) { alerts().showShipTipsAlert("tip", {id, 20, {TORPEDO_BOMBER}}); });
    each(&WuQiCfg::id, [](Int64 id) { alerts().showWeaponTipsAlert("tip", {id}); });
    each(&WuQiCfg::id, [](Int64 id) { alerts().showWeaponDetialTipsAlert("tip", id); });
    EXPECT_THAT(takeLog(), IsEmpty());
}

}  // namespace
}  // namespace ovri
