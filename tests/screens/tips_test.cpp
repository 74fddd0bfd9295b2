#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/manager/TipsWordManager.h"
#include "ovri/module/language.h"
#include "tests/screens/OverlayTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

constexpr Event<String> OPENED{"OPENED"};

/// Stands for the screens that tips and errors open, and tells what it was opened with.
class Witness : public Modulable {
    void doLoad(const LoadData& data) override {
        String told(getModuleName());
        if (const auto* number = data.as<int>()) told += join(" ", *number);
        if (const auto* help = data.as<HelperData>()) told += join(" ", help->funType);
        if (const auto* power = data.as<PowerChange>()) told += join(" ", power->oldPower, ">", power->newPower);
        dispatchEvent(OPENED, told);
    }
};

Ref<Modulable> witness() {
    return make<Witness>();
}

constexpr ModuleRow ROWS[] = {{"NoGoldMod", witness}, {"HelperMod", witness},        {"FightMod", witness},
                              {"ArmyMod", witness},   {"PowerUpEffectMod", witness}, {"RoleLevelChangeMod", witness}};

class Tips : public OverlayTest {
protected:
    void SetUp() override {
        OverlayTest::SetUp();
        the<ModuleManager>().disposeAllModules();
        the<ModuleManager>().setRows(ROWS);
        ear().addEvent(OPENED, [this](const String& told) { opened.push_back(told); });
    }
    std::vector<String> takeOpened() { return std::exchange(opened, {}); }

    std::vector<String> opened;
};

TEST_F(Tips, KeysAreLookedUpAndFormatted) {
    EXPECT_EQ(getLang("activity_1002", 3), "登陆第3天");
    EXPECT_EQ(getLang("activity_1002"), "登陆第%d天");
    EXPECT_EQ(getLang("剩余%s次", 2), "剩余2次");
    showKey("100%%");
    EXPECT_EQ(tip(), "100%");
    showKey("activity_1002");  // its argument is missing
    showWord("");
    EXPECT_EQ(tip(), "100%");
}

TEST_F(Tips, ANewLineReplacesTheOldAndLivesItsOwnTime) {
    showKeyWithBg("一", "image/tips/tips_bg2.png");
    wait(1);
    registry().reinitAll();
    showWord("二");
    wait(0.4);
    EXPECT_THAT(texts(), ElementsAre("二"));
    EXPECT_EQ(placeOf("二"), (Point{320, 1136 - 385}));
    EXPECT_TRUE(gameTakesTouches());
    wait(1.2);
    EXPECT_EQ(tip(), "二");
    wait(0.1);
    EXPECT_EQ(tip(), "");
}

TEST_F(Tips, NoticesStandBesideTheLineAndEachOtherForTheirOwnTime) {
    auto& tips = the<TipsWordManager>();
    tips.showWordFormat("剩余%d次", {3});
    tips.showWordFormat("%d/%d", {1});
    tips.showBottomWord("下");
    tips.showMiddleTips(make<Label>(Label::Options{.text = "中"}));
    wait(1);
    tips.showBottomWord("再下");
    wait(0.4);
    EXPECT_THAT(texts(), UnorderedElementsAre("剩余3次", "中", "下", "再下"));
    EXPECT_EQ(placeOf("中"), (Point{320, 568}));
    EXPECT_EQ(placeOf("下"), (Point{320, 568 - 120}));
    wait(0.7);
    EXPECT_THAT(texts(), UnorderedElementsAre("下", "再下"));
    wait(1);
    EXPECT_THAT(texts(), ElementsAre("再下"));
}

TEST_F(Tips, AnErrorCodeBecomesATipOrOpensTheWayOut) {
    struct Case {
        UInt32 code;
        String tip;
        std::vector<String> opened;
        bool leftToASweep = false;
    };
    const Case cases[] = {
        {10117, "道具不足"},
        {99999, getLang("common_lostErrorId") + "99999"},
        {10004, "", {"NoGoldMod 10004"}},
        {10115, "", {"NoGoldMod 10115"}, true},
        {10110, "", {"HelperMod 2003"}, true},
        {10111, "", {"HelperMod 2005"}, true},
        {10112, "", {"HelperMod 2004"}, true},
        {10113, "", {"HelperMod 2002"}, true},
        {10114, "", {"HelperMod 2006"}, true},
        {10116, "能量不足", {}, true},
    };
    for (const bool sweeping : {false, true}) {
        if (sweeping) the<SweepManager>().beginSweep();
        for (const Case& each : cases) {
            SCOPED_TRACE(each.code);
            const Case expected = sweeping && each.leftToASweep ? Case{} : each;
            refuse(each.code);
            EXPECT_EQ(tip(), expected.tip);
            EXPECT_EQ(takeOpened(), expected.opened);
            the<ModuleManager>().disposeAllModules();
            wait(2);
        }
    }
    doNotEnoughItem(ITEM_MIGRATE);
    EXPECT_EQ(tip(), "所需物品不足");
}

TEST_F(Tips, ALoginElsewhereAsksOnceAndTellsTheConnection) {
    std::vector<bool> reconnects;
    ear().addEvent(EventName::NET_RELOGIN_REPORT, [&](bool again) { reconnects.push_back(again); });
    for (const char* answer : {"确 定", "取 消"}) {
        refuse(10105);
        refuse(10105);
        back();
        tap(answer);
        EXPECT_FALSE(sees("玩家在其它设备登录"));
    }
    EXPECT_THAT(reconnects, ElementsAre(true, false));
}

class Gains : public Tips {
protected:
    void SetUp() override {
        Tips::SetUp();
        reachLevel(5);
        ear().addEvent(EventName::MAIN_GET_RESOURCE, [this](Int32 index) { arrivals.push_back(index); });
    }
    void reachLevel(int level) {
        the<RoleManager>().setRoleData({.dengJi = static_cast<decltype(PlayerData::dengJi)>(level)});
    }
    /// As if the push had just arrived.
    void gain(std::vector<ItemInfo> items) {
        PlayerGainTipsRsp push{std::move(items)};
        events().dispatchMessage(push.opcode, &push);
    }
    void changePower(Int64 from, Int64 to) { dispatchEvent(EventName::ROLE_POWER_CHANGE, {from, to}); }
    Node* flight() { return layer(LAYER::MAIN_LAYER).find("resourceFlight"); }
    void expectReleaseAfterAMoment() {
        takeOpened();
        wait(0.5);
        EXPECT_FALSE(sees("+7"));
        EXPECT_THAT(opened, IsEmpty());
        wait(0.2);
        EXPECT_TRUE(sees("+7"));
        EXPECT_TRUE(flight());
    }

    std::vector<Int32> arrivals;
};

TEST_F(Gains, ThatAddUpBeyondAllNumbersAreStillAGain) {
    gain({{GameDef::ITEM_GOLD, INT64_MAX}, {GameDef::ITEM_GOLD, 7}});
    wait(0.3);
    EXPECT_TRUE(sees(join("+", INT64_MAX)));
}

TEST_F(Gains, PushesOfOneMomentPlayAsOneBatch) {
    gain({{ITEM_GOLD, 5}, {ITEM_IRON, 100}});
    step();
    gain({{ITEM_IRON, 50}, {404, 1}});
    wait(0.1);
    std::set<std::pair<String, double>> icons;
    for (const auto& node : flight()->children()) {
        if (node->z() > 0) icons.emplace(static_cast<Picture&>(*node).file(), node->x());
    }
    EXPECT_THAT(icons, ElementsAre(Pair("common/gold.png", 355), Pair("main/resource_icon_2.png", 285)));
    EXPECT_THAT(texts(), ElementsAre("金币", "+5"));
    wait(0.6);
    EXPECT_THAT(texts(), ElementsAre("金币", "+5", "铁矿", "+150"));
    wait(2);
    EXPECT_THAT(arrivals, ElementsAre(2, 2, 2, 2));
    EXPECT_THAT(texts(), IsEmpty());
    EXPECT_FALSE(flight());
    const auto played = sounds();
    for (const int id : {3053, 3039, 3054, 3040, 3004}) EXPECT_THAT(played, Contains(row<GameAudioCfg>(id)->file(0)));
}

TEST_F(Gains, OneFlightStartsAtATimeButEveryGainGetsItsLine) {
    gain({{ITEM_GEM, 1}});
    wait(0.3);
    gain({{ITEM_IRON, 2}});
    wait(0.8);
    EXPECT_TRUE(sees("+2"));
    gain({{ITEM_GEM, 3}});  // while the last icon of the first flight is still in the air
    wait(2);
    EXPECT_EQ(arrivals, std::vector(8, 1));
}

TEST_F(Gains, AChipIsAnnouncedOnceForItsBatchAndNothingFlies) {
    const auto chip = static_cast<UInt32>(std::ranges::find(rows<DaoJbiaoCfg>(), 1, &DaoJbiaoCfg::specialType)->id);
    std::vector<Int64> announced;
    ear().addEvent(EventName::SKILL_XINPIAN_TIPS, [&](Int64 id) { announced.push_back(id); });
    server().push(PlayerGainTipsRsp{{{chip, 1}, {ITEM_MIGRATE, 9}, {chip, 2}}});
    wait(1);
    EXPECT_THAT(announced, ElementsAre(chip));
    EXPECT_TRUE(sees("+3"));
    EXPECT_FALSE(flight());
}

TEST_F(Gains, AFightHoldsAllUntilItsScreenAndTheArmyWindowHaveClosed) {
    for (const bool withArmyWindow : {false, true}) {
        the<FightManager>().setFighting(true);
        if (withArmyWindow) open("ArmyMod");
        open("FightMod");
        gain({{ITEM_GOLD, 7}});
        changePower(10, 20);
        changePower(20, 30);
        dispatchEvent(EventName::ROLE_LEVEL_CHANGE, 6);
        wait(3);
        EXPECT_EQ(the<TipsWordManager>().resetLevelUpFlag(), 6);
        EXPECT_EQ(the<TipsWordManager>().resetLevelUpFlag(), std::nullopt);
        close("FightMod");
        if (withArmyWindow) wait(1);
        close("ArmyMod");
        expectReleaseAfterAMoment();
        EXPECT_THAT(takeOpened(), ElementsAre("PowerUpEffectMod 20>30"));
        wait(2);
    }
}

TEST_F(Gains, TheEndOfOneFightGivesNothingOfTheNextAway) {
    open("FightMod");
    close("FightMod");
    the<FightManager>().setFighting(true);
    gain({{ITEM_GOLD, 7}});
    wait(1);
    EXPECT_FALSE(sees("+7"));
    EXPECT_TRUE(the<FightManager>().isFighting());
}

TEST_F(Gains, AFightThatTheServerRefusesHoldsNothingBack) {
    the<FightManager>().setFighting(true);
    gain({{ITEM_GOLD, 7}});
    wait(1);
    EXPECT_FALSE(sees("+7"));
    refuse(10006);
    expectReleaseAfterAMoment();
}

TEST_F(Gains, TheLastGainHoldReleasesAll) {
    std::optional<GainHold> first(std::in_place), second(std::in_place);
    gain({{ITEM_GOLD, 7}});
    dispatchEvent(EventName::ROLE_LEVEL_CHANGE, 6);
    first.reset();
    wait(1);
    second.reset();
    expectReleaseAfterAMoment();
    EXPECT_THAT(opened, ElementsAre("RoleLevelChangeMod 6"));
}

TEST_F(Gains, AGainOnItsWayTakesNoSecretAlong) {
    gain({{ITEM_GOLD, 5}});
    {
        const GainHold hold;
        gain({{ITEM_MIGRATE, 7}});
        wait(1);
        EXPECT_FALSE(sees("+7"));
    }
    wait(1.5);
    EXPECT_TRUE(sees("+7"));
}

TEST_F(Gains, LinesThatWaitTheirTurnLetTheNextDrawGoFirst) {
    gain({{ITEM_GOLD, 5}, {ITEM_MIGRATE, 7}});
    wait(0.3);
    {
        const GainHold hold;
        wait(2);
        EXPECT_FALSE(sees("+7"));
    }
    wait(1);
    EXPECT_TRUE(sees("+7"));
}

TEST_F(Gains, ARelogInDropsWhatFliesWaitsOrHolds) {
    gain({{ITEM_GEM, 1}, {ITEM_IRON, 2}});
    wait(0.2);
    std::optional<GainHold> stale(std::in_place);
    gain({{ITEM_GOLD, 3}});
    registry().reinitAll();
    EXPECT_FALSE(flight());
    gain({{ITEM_MIGRATE, 4}});
    wait(0.8);
    EXPECT_THAT(texts(), AllOf(Contains("+4"), Not(Contains("+2")), Not(Contains("+3"))));

    const GainHold fresh;
    stale.reset();
    EXPECT_TRUE(the<FightManager>().isFighting());
}

TEST_F(Gains, APowerChangeReplacesTheOneOnShowAndSparesBeginners) {
    changePower(1, 2);
    changePower(2, 3);
    reachLevel(1);
    changePower(3, 4);
    reachLevel(2);
    the<GuideManager>().setGuideId(1, 1, 0);
    changePower(4, 5);
    EXPECT_THAT(opened, ElementsAre("PowerUpEffectMod 1>2", "PowerUpEffectMod 2>3"));
}

TEST_F(Gains, ANumberFlipsToItsNewDigits) {
    for (const auto& [from, to, difference] : {std::tuple{98, 105, "+7"}, {1002, 997, "-5"}}) {
        the<TipsWordManager>().showPropUp("image/common/img_power.png", NumType::Power, from, to);
        wait(1);
        String digits;
        for (const Picture* digit : picturesNamed(layer(LAYER::ALERT_LAYER), "num2plist")) {
            if (digit->visible()) digits += digit->file().end()[-5];
        }
        EXPECT_EQ(digits, join(to));
        EXPECT_TRUE(sees(difference));
        wait(3);
        EXPECT_THAT(layer(LAYER::ALERT_LAYER).children(), IsEmpty());
    }
}

}  // namespace
}  // namespace ovri
