#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"
#include "ovri/module/controls.h"
#include "ovri/module/language.h"
#include "tests/support/RoleTest.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using namespace testing;

struct Yard {
    int index = 1;
    Int64 building = 0;
    FIELDS(index, building)
};

/// Shows its title and how often it has been drawn.
class CountingPage : public TabPage {
public:
    CountingPage(Borrowed<Node> container, String title) : TabPage(container), _title(std::move(title)) {}
    void refresh() override { _label->setText(join(_title, " ", ++_drawn)); }

private:
    String _title;
    int _drawn = 0;
    Ref<Label> _label = put<Label>(_root, {.x = 320, .y = 600});
};

class Factory : public TabWindow {
    void initUI() override {
        setTitle("军械制造");
        addTab("队列", [this] { return makePage<CountingPage>("queue"); });
        addTab("图纸", [this] { return makePage<CountingPage>("plans"); });
    }
    void registerAll() override { refreshOn<BuildUpgrateRes, BuildCancelUpgrateRsp>(); }
    void doLoad(const LoadData& data) override {
        if (const auto* yard = data.as<Yard>()) return openTab(yard->index, yard->building);
        openTab(data);
    }
};

/// Its first page has nothing to show, and says so only when it is loaded.
class Forwarder : public TabWindow {
public:
    std::vector<int> chosen;

private:
    struct EmptyPage : CountingPage {
        EmptyPage(Borrowed<Node> container, Forwarder& window) : CountingPage(container, "first"), window(window) {}
        void doLoad(const LoadData&) override { window.openTab(2); }
        Forwarder& window;
    };

    void initUI() override {
        addTab("一", [this] { return makePage<EmptyPage>(*this); });
        addTab("二", [this] { return makePage<CountingPage>("second"); });
    }
    void onSelectedTabFun(int index) override { chosen.push_back(index); }
};

class Notice : public PopupModule {
    void doLoad(const LoadData& data) override {
        const int outside = data.as<int>() ? *data.as<int>() : 0;
        auto& box = popup({.title = "战报", .width = 500, .height = 300, .outside = Outside(outside)});
        put<Label>(box, {.text = "胜利", .x = 250, .y = 120});
    }
};

template <class Screen>
Ref<Modulable> create() {
    return make<Screen>();
}

constexpr ModuleRow ROWS[] = {
    {"DiyMod", create<Factory>, LAYER::FRAME_LAYER, KEPT},  {"Notice", create<Notice>, LAYER::ALERT_LAYER, KEPT},
    {"EquipMod", create<Factory>, LAYER::FRAME_LAYER},      {"TeamWelfareMod", create<Factory>, LAYER::FRAME_LAYER},
    {"CreateTeamMod", create<Factory>, LAYER::FRAME_LAYER}, {"Forwarder", create<Forwarder>, LAYER::FRAME_LAYER},
};

class Windows : public RoleTest {
protected:
    void SetUp() override {
        RoleTest::SetUp();
        the<ModuleManager>().disposeAllModules();
        the<ModuleManager>().setRows(ROWS);
    }

    void own(PlayerData record, const std::vector<BuildData>& buildings) {
        role().setRoleData(std::move(record));
        the<BuildManager>().setBuildDatas(buildings);
    }
};

TEST_F(Windows, OnlyThePageInViewIsDrawnAndOneForAnotherSubjectIsMadeAnew) {
    open("DiyMod", Yard{.index = 9, .building = 1});
    push(BuildCancelUpgrateRsp{});
    tap("队列");
    EXPECT_THAT(texts(), ElementsAre("军械制造", "队列", "图纸", "queue 2"));
    tap("tab2");
    push(BuildCancelUpgrateRsp{});
    EXPECT_THAT(texts(), ElementsAre("军械制造", "队列", "图纸", "plans 2"));
    tap("tab1");
    EXPECT_TRUE(sees("queue 3"));

    tap("close");
    EXPECT_FALSE(isOpen("DiyMod"));
    open("DiyMod", Yard{.index = 1, .building = 1});
    EXPECT_THAT(texts(), ElementsAre("军械制造", "队列", "图纸", "queue 4"));
    open("DiyMod", Yard{.index = 2, .building = 2}, IfOpen::Reload);
    EXPECT_THAT(texts(), ElementsAre("军械制造", "队列", "图纸", "plans 1"));
}

TEST_F(Windows, ABadgeFollowsTheCountsForItsOwnWindow) {
    open("DiyMod");
    for (const TabUnread& unread : {TabUnread{"DiyMod", 2, 120}, {"MailMod", 1, 5}, {"DiyMod", 3, 7}}) {
        dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, unread);
    }
    EXPECT_THAT(texts(), ElementsAre("军械制造", "120", "队列", "图纸", "queue 1"));
    EXPECT_EQ(placeOf("120"), (Point{320, 1136 - 91}));
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"DiyMod", 2, -1});
    EXPECT_THAT(texts(), SizeIs(4));
}

TEST_F(Windows, ATouchBesideOrOnAPopupClosesItAsItsKindSays) {
    const std::tuple<Outside, bool, bool> cases[] = {
        {Outside::Blocks, true, true}, {Outside::Closes, true, false}, {Outside::AnyTouchCloses, false, false}};
    open("DiyMod");
    for (const auto& [outside, afterInside, afterOutside] : cases) {
        open("Notice", static_cast<int>(outside), IfOpen::Reload);
        EXPECT_THAT(texts(), Contains("胜利").Times(1));
        tap("胜利");
        EXPECT_EQ(isOpen("Notice"), afterInside);
        open("Notice", static_cast<int>(outside));
        tap(placeOf("图纸"));
        EXPECT_EQ(isOpen("Notice"), afterOutside);
        close("Notice");
        EXPECT_TRUE(sees("queue"));
    }
}

TEST_F(Windows, APopupClosesByItsButtonOrWithItsWindow) {
    open("DiyMod");
    int closed = 0;
    const Popup::Options options{.title = "详情", .width = 400, .height = 300, .closed = [&] { ++closed; }};
    showPopup("DiyMod", options);
    tap("close");
    EXPECT_EQ(closed, 1);
    EXPECT_TRUE(isOpen("DiyMod"));

    showPopup("DiyMod", options, LAYER::PLOT_LAYER);
    close("DiyMod");
    showPopup("DiyMod", options);
    EXPECT_THAT(texts(), IsEmpty());
}

TEST_F(Windows, WhatLiesBehindAPopupsContentIsStillBeforeItsPlate) {
    open("DiyMod");
    const auto box = showPopup("DiyMod", {.title = "详情", .width = 400, .height = 300});
    int clicks = 0;
    put<UIPushButton>(box, {.text = "后排", .x = 200, .y = 100, .z = -1, .click = [&] { ++clicks; }});
    tap("后排");
    EXPECT_EQ(clicks, 1);
}

TEST_F(Windows, APopupLiesAboveItsScreenAndNothingInAClosedOneGoesOn) {
    open("Notice");
    int done = 0;
    Node& box = *getModule<Notice>("Notice")->getRoot().children().back();
    put<Countdown>(box, {.left = TimeLeft::fromNow(1), .done = [&] { ++done; }});
    const auto above = showPopup("Notice", {.width = 400, .height = 300, .outside = Outside::Closes});
    wait(0.3);  // nobody taps what he has not seen
    tap({20, 20});
    EXPECT_TRUE(above->isDisposed());

    close("Notice");
    wait(2);
    EXPECT_EQ(done, 0);
}

TEST_F(Windows, APageThatChoosesAnotherTabWhileItLoadsGivesWay) {
    open("Forwarder");
    EXPECT_THAT(texts(), ElementsAre("一", "二", "second 1"));
    EXPECT_THAT(getModule<Forwarder>("Forwarder")->chosen, ElementsAre(2));
}

TEST_F(Windows, ACountdownShowsEverySecondAndIsRightAfterAPause) {
    int done = 0;
    std::vector<Int64> ticks;
    const auto clock = put<Countdown>(layer(LAYER::FRAME_LAYER), {.left = TimeLeft::fromNow(105),
                                                                  .total = 200,
                                                                  .first = -1,
                                                                  .x = 320,
                                                                  .y = 500,
                                                                  .width = 190,
                                                                  .done = [&] { ++done; },
                                                                  .tick = [&](Int64 left) { ticks.push_back(left); }});
    EXPECT_TRUE(sees("01分44秒"));
    wait(3);
    EXPECT_THAT(ticks, ElementsAre(103, 102, 101));
    background(60);
    EXPECT_TRUE(sees("00分41秒"));
    background(60);
    wait(2);
    EXPECT_TRUE(sees("00分00秒"));
    EXPECT_EQ(done, 1);
}

TEST_F(Windows, ACountdownThatIsRestartedOnAnExpiredTimeReportsOnceASecond) {
    int done = 0;
    Ref<Countdown> clock;
    clock = put<Countdown>(layer(LAYER::FRAME_LAYER), {.left = TimeLeft::fromNow(1), .done = [&] {
                                                           ++done;
                                                           clock->start({}, 0);
                                                       }});
    wait(3.5);
    EXPECT_EQ(done, 3);
    clock->start(TimeLeft::fromNow(5), 5);
    wait(4);
    EXPECT_EQ(done, 3);
}

TEST_F(Windows, AGateTellsWhatIsMissing) {
    const JianZhuCfg equip = *row<JianZhuCfg>(110), legion = *row<JianZhuCfg>(109);
    const BuildData hut{.id = 101, .type = 1, .lv = 1}, palace{.id = 101, .type = 1, .lv = 80};
    const struct {
        const char* screen;
        std::vector<BuildData> buildings;
        String tip;
    } cases[] = {
        {"EquipMod", {hut}, getLang("equip_open_tip", equip.lv_1)},
        {"EquipMod", {palace}, getLang("armory_selfLv", equip.lv_2)},
        {"EquipMod", {palace, {.id = 110}}, getLang("commanderList_1044", equip.name)},
        {"TeamWelfareMod", {hut}, getLang("common_10044", legion.lv_1)},
        {"TeamWelfareMod", {palace}, getLang("armory_openServer", legion.day)},
        {"TeamWelfareMod", {palace, {.id = 109, .lv = 1}}, getLang("team_1161")},
    };
    for (const auto& [screen, buildings, tip] : cases) {
        own({.dengJi = 80}, buildings);
        open(screen);
        wait(0.5);
        EXPECT_THAT(texts(), ElementsAre(tip)) << screen;
    }
}

TEST_F(Windows, ALegionButtonLeadsAMemberToItsTabAndOthersToJoining) {
    const std::vector<BuildData> buildings{{.id = 109, .lv = 1}};
    own({}, buildings);
    EXPECT_FALSE(the<ModuleOpenCheckManager>().checkTeamMod(70, 2));
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("CreateTeamMod"));
    close("CreateTeamMod");

    own({.junTuanId = 7}, buildings);
    EXPECT_TRUE(the<ModuleOpenCheckManager>().checkTeamMod(70, 2));
    EXPECT_EQ(getModule<Factory>("TeamWelfareMod")->selectedIndex(), 2);
}

TEST_F(Windows, TheTutorialFindsAControlByScreenAndName) {
    EXPECT_FALSE(findControl("DiyMod", "close"));
    open("DiyMod");
    ASSERT_TRUE(isOpen("DiyMod"));

    Node& root = getModule<UIModule>("DiyMod")->getRoot();
    put<Node>(root, {.name = "use", .y = 900, .width = 40, .height = 20})->setVisible(false);
    for (double y : {300, 500}) put<Node>(root, {.name = "use", .y = y, .width = 40, .height = 20});
    EXPECT_EQ(controlCentre("DiyMod", "use"), Point(20, 510));
    EXPECT_EQ(controlCentre("DiyMod", "getUseBtn", 2), Point(20, 310));
    EXPECT_FALSE(controlCentre("DiyMod", "use", 4));
    EXPECT_FALSE(controlCentre(9999, "use"));
    EXPECT_EQ(findControl("DiyMod", "getTabBtn", 2), findControl("DiyMod", "getTabBtn2"));

    wait(0.3);  // until the player can have seen it
    tap(controlCentre("DiyMod", "tab", 2).value());
    EXPECT_TRUE(sees("plans"));
    tap(controlCentre(moduleIdOf("DiyMod"), "getCloseBtn").value());
    EXPECT_FALSE(isOpen("DiyMod"));
    EXPECT_FALSE(findControl("DiyMod", "close"));  // though the closed screen is kept
}

}  // namespace
}  // namespace ovri
