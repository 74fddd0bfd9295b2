#include "engine/log.h"
#include "ovri/module/BasePage.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/UIModule.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using enum LAYER;

/// A screen tells the test where it stands by this event, and the test may answer with any mischief.
constexpr Event<String> STAGE{"STAGE"};
constexpr Event<> PING{"PING"};

struct Order {
    int count = 0;
    std::optional<LoadData::Place> startPos;
    FIELDS(count, startPos)
};

class Probe : public UIModule {
public:
    int count = -1;
    int pings = 0;
    bool running = false;  // stands for whatever doLoad() starts and doUnLoad() ends

    void dispose() override {
        tell("dispose");
        UIModule::dispose();
    }

private:
    void registerAll() override {
        addEvent(PING, [this] { ++pings; });
    }
    void doLoad(const LoadData& data) override {
        running = true;
        count = data.as<Order>() ? data.as<Order>()->count : -1;
        addUIShowEffect(_root, {.click = [this] { close(); }});
        tell("load");
    }
    void doUnLoad(const LoadData&, Unload) override {
        EXPECT_TRUE(running);
        tell("unload");
        running = false;
    }
    void tell(const char* stage) { dispatchEvent(STAGE, join(stage, " ", getModuleName())); }
};

Ref<Modulable> probe() {
    return make<Probe>();
}

constexpr ModuleRow ROWS[] = {
    {"BagMod", probe, FRAME_LAYER},
    {"Kept", probe, FRAME_LAYER, 1, CloseSound::Silent, 1003, OpenEffect::FromLeft},
    {"Low", probe, MAIN_LAYER, 0, CloseSound::Silent, 0, OpenEffect::None, {"High"}},
    {"High", probe, ALERT_LAYER, 0, CloseSound::Silent, 0, OpenEffect::None, {}, {"Low"}},
    {"Unmakeable", []() -> Ref<Modulable> { throw Error("no row"); }},
};

class Screens : public GameTest {
protected:
    void SetUp() override {
        skipLogin();
        the<ModuleManager>().disposeAllModules();
        the<ModuleManager>().setRows(ROWS);
        sounds();
        ear().addEvent(STAGE, [this](const String& stage) {
            stages.push_back(stage);
            doMischief(stage);
        });
    }
    void doMischief(const String& stage) {
        if (auto planned = mischief.extract(stage)) planned.mapped()();
    }

    std::vector<String> stages;
    std::map<String, Callback> mischief;
};

TEST_F(Screens, AScreenOpensByNameOrIdWithItsDataAndItsBackdropClosesIt) {
    for (const auto& [event, name] : {std::pair{Modulable::LOAD, "Load"},
                                      {Modulable::LOADED, "Loaded"},
                                      {Modulable::UNLOAD, "Unload"},
                                      {Modulable::UNLOADED, "Unloaded"}}) {
        ear().addEvent(event, [this, name = name] { stages.push_back(join(name, isOpen("BagMod") ? "!" : "")); });
    }
    open(9, LoadData::fromJson(R"({"count": 4})"));
    open("BagMod", Order{5});
    EXPECT_EQ(getModule<Probe>("BagMod")->count, 4);
    tap({630, 1130});
    close("BagMod");
    open(126);
    open("Nobody");
    EXPECT_THAT(stages,
                ElementsAre("Load", "load BagMod", "Loaded!", "Unload", "unload BagMod", "dispose BagMod", "Unloaded"));
    EXPECT_THAT(sounds(), ElementsAre("audio/dianjiyinxiao4.mp3"));
}

TEST_F(Screens, WhatOpensFromAPlaceDarkensMoreSlowly) {
    const std::pair<LoadData, bool> cases[] = {{Order{.startPos = LoadData::Place{10, 20}}, true},
                                               {Order{}, false},
                                               {LoadData::fromJson(R"({"startPos": {"x": 1, "y": 2}})"), true},
                                               {LoadData::fromJson("4"), false}};
    for (const auto& [data, slow] : cases) {
        open("Kept", data, IfOpen::Reload);
        const Node& backdrop = *getModule<Probe>("Kept")->getRoot().find("layerColorBg");
        wait(0.1);
        EXPECT_EQ(backdrop.opacity() < 180, slow);
        wait(0.2);
        EXPECT_EQ(backdrop.opacity(), 180);
    }
}

TEST_F(Screens, AForcedReloadKeepsTheObjectAndTakesTheNewData) {
    open("BagMod", Order{1});
    const auto* first = getModule<Probe>("BagMod");
    open("BagMod", true, IfOpen::Reload);
    EXPECT_EQ(getModule<Probe>("BagMod"), first);
    EXPECT_EQ(first->count, -1);
    EXPECT_THAT(stages, ElementsAre("load BagMod", "unload BagMod", "load BagMod"));
    EXPECT_EQ(first->getRoot().children().size(), 1u);
}

TEST_F(Screens, AWindowThatAnotherOneCoversComesToTheFront) {
    open("BagMod", Order{1});
    open("Kept");
    open("BagMod", Order{2});
    EXPECT_EQ(getModule<Probe>("BagMod")->count, 2);
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("Kept", "BagMod"));
}

TEST_F(Screens, AClosedScreenIsDeafAndLivesForItsAliveTime) {
    open("Kept");
    auto* kept = getModule<Probe>("Kept");
    wait(0.1);
    EXPECT_LT(kept->getRoot().x(), 0);
    close("Kept");
    dispatchEvent(PING);
    wait(0.9);
    open("Kept");
    dispatchEvent(PING);
    wait(2);
    ASSERT_EQ(getModule<Probe>("Kept"), kept);
    EXPECT_EQ(kept->pings, 1);
    EXPECT_NEAR(kept->getRoot().x(), 0, 1e-9);

    close("Kept");
    wait(0.95);
    EXPECT_NE(getModule<Probe>("Kept"), nullptr);
    wait(0.1);
    EXPECT_EQ(getModule<Probe>("Kept"), nullptr);
}

TEST_F(Screens, RowsThatNameEachOtherComeToAnEnd) {
    open("High");
    open("BagMod");
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("BagMod", "High"));
    close("High");
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("Low", "BagMod"));
}

TEST_F(Screens, WhateverAScreenDoesAtAnyStageItsStateMatchesWhatIsShown) {
    auto& screens = the<ModuleManager>();
    for (const auto& event : {Modulable::LOAD, Modulable::LOADED, Modulable::UNLOAD, Modulable::UNLOADED}) {
        ear().addEvent(event, [this, event](const String& name) { doMischief(join(EventKey(event).name, " ", name)); });
    }
    for (const String name : {"BagMod", "Kept"}) {
        const Callback deeds[] = {
            [&] { close(name); },
            [&] { open(name); },
            [&] { open(name, {}, IfOpen::Reload); },
            [&] { close(name), open(name); },
            [&] { screens.disposeAllModules(); },
            [&] { screens.disposeAllModules(), open(name); },
            [&] { dispatchEvent(Modulable::UNLOADED, name); },
        };
        for (const char* stage : {"Modulable_Load ", "load ", "Modulable_Loaded ", "Modulable_Unload ", "unload ",
                                  "Modulable_Unloaded ", "dispose "}) {
            for (const Callback& deed : deeds) {
                SCOPED_TRACE(join(stage, name, " deed ", &deed - deeds));
                const auto check = [&] {
                    step();
                    EXPECT_NE(screens.getModuleState(name), ModuleManager::MODULE_OPENNING);
                    EXPECT_EQ(layer(FRAME_LAYER).children().size(), isOpen(name) ? 1u : 0u);
                    const auto* screen = getModule<Probe>(name);
                    EXPECT_EQ(screen && screen->running, isOpen(name));
                };
                mischief[stage + name] = deed;
                open(name), check();
                open(name, {}, IfOpen::Reload), check();
                close(name), wait(1.1), check();
                open(name), check();
                EXPECT_TRUE(isOpen(name));
                screens.disposeAllModules();
                screens.disposeAllModules();
            }
        }
    }
}

TEST_F(Screens, AScreenThatFailsDoesNotCoverTheGame) {
    mischief["load Kept"] = [] { throw Error("no row"); };
    open("Kept");
    EXPECT_THAT(layer(FRAME_LAYER).children(), IsEmpty());

    mischief["unload Kept"] = [] { throw Error("no row"); };
    open("Kept");
    EXPECT_TRUE(isOpen("Kept"));
    close("Kept");
    EXPECT_THAT(layer(FRAME_LAYER).children(), IsEmpty());

    open("Unmakeable");
    EXPECT_EQ(the<ModuleManager>().getModuleState("Unmakeable"), std::nullopt);
    EXPECT_THAT(takeErrors(), SizeIs(3));
}

TEST_F(Screens, AHiddenPageListensAndAnUnloadedOneDoesNot) {
    struct Page : BasePage {
        using BasePage::BasePage;
        void registerAll() override {
            addEvent(PING, [this] { ++pings; });
        }
        int pings = 0;
    };
    const auto page = make<Page>(layer(FRAME_LAYER), BasePage::Options{.autoAdd = false});
    EXPECT_FALSE(page->isPageShow());
    page->load();
    EXPECT_TRUE(page->getRoot().shown());
    page->hidePage();
    dispatchEvent(PING);
    page->unload();
    dispatchEvent(PING);
    EXPECT_EQ(page->pings, 1);
}

TEST_F(Screens, APageThatIsDroppedTakesItsRootAlong) {
    make<BasePage>(layer(FRAME_LAYER));
    step();
    EXPECT_THAT(layer(FRAME_LAYER).children(), IsEmpty());
}

TEST_F(Screens, ANodeMayMakeAPageInItsConstructor) {
    struct Panel : Node {
        Ref<BasePage> page = make<BasePage>(*this);
    };
    const auto panel = make<Panel>();
    EXPECT_EQ(panel->page->getRoot().parent(), panel.get());
}

}  // namespace
}  // namespace ovri
