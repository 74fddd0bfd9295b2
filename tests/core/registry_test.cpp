/*
 * Checks how an OvriManager creates, finds, resets and reloads services, mostly with a small
 * import table of its own. Each Keeper adds up coins from PAID events and counts ticks of a
 * one-second timer, so its state tells whether it heard an event, kept its timer or was reset.
 * LOADING_NOW entries exist after installAll(), while LOADING_DELAY entries come through load() or
 * as soon as someone requires them. The content update test works on the game's own registry
 * instead.
 */
#include <set>

#include "ovri/data/PreloadTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ResManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Event<int> PAID{"PAID"};

struct Purse {
    int coins = 0;
    int ticks = 0;
};

// ID only serves to make otherwise equal classes distinct, so that each has its own TYPE_TAG. Base
// decides what a relogin does: a BaseManager is reset, a plain Service is left alone.
template <int ID, class Base>
struct Keeper : WithState<Purse, Base> {
    using WithState<Purse, Base>::_state;
    void registerAll() override {
        this->addEvent(PAID, [this](int coins) { _state.coins += coins; });
    }
    void setUp() override {
        this->every("tick", 1, [this] { ++_state.ticks; });
    }
};

using Bank = Keeper<1, BaseManager>;
using Archive = Keeper<2, Service>;
using Depot = Keeper<3, BaseManager>;
using Harbour = Keeper<4, BaseManager>;

template <class T>
constexpr Import import(std::string_view name, LoadState state) {
    // The factory captures nothing, which lets it be stored in a constexpr table.
    return {name, state, &TYPE_TAG<T>, []() -> std::unique_ptr<Service> { return std::make_unique<T>(); }};
}

constexpr Import IMPORTS[] = {import <Bank>("Bank", LOADING_NOW), import <Depot>("Depot", LOADING_DELAY),
                              import <Archive>("Archive", LOADING_NOW), import <Harbour>("Harbour", LOADING_DELAY)};

using Registry = GameTest;

TEST_F(Registry, DeferredServicesComeOneAFrameAndOnlyOnce) {
    skipLogin();
    OvriManager services(IMPORTS);
    services.installAll();
    EXPECT_NE(services.find("Archive"), nullptr);
    EXPECT_EQ(services.find("Depot"), nullptr);

    // Creates a deferred service ahead of its turn. load() still counts it, hence the total of 2,
    // but must keep this object instead of making a second one.
    const Service* early = &services.require(&TYPE_TAG<Harbour>);
    String reports;
    const auto note = [&](int current, int total) { reports += join(current, "/", total, " "); };
    services.preLoad();
    services.load(note);
    step();
    EXPECT_EQ(reports, "1/2 ");
    EXPECT_NE(services.find("Depot"), nullptr);
    wait(1);
    EXPECT_EQ(services.find("Harbour"), early);
    // With nothing left to load, the report of 1/1 comes at once, without waiting for a frame.
    services.load(note);
    EXPECT_EQ(reports, "1/2 2/2 1/1 ");
}

TEST_F(Registry, AReloginSetsManagersUpAnewInPlaceAndSparesOtherServices) {
    skipLogin();
    OvriManager services(IMPORTS);
    services.installAll();
    auto& bank = static_cast<Bank&>(services.require("Bank"));
    auto& archive = static_cast<Archive&>(services.require("Archive"));
    auto& skipped = static_cast<Depot&>(services.require("Depot"));
    const String guid = bank.getGuid();
    // A callback bound to the manager before the relogin must do nothing afterwards, or 999 coins
    // would show up in the fresh state.
    auto lateAnswer = bank.bind([&] { bank._state.coins = 999; });
    dispatchEvent(PAID, 5);
    // 0.8 seconds before the relogin and 0.5 after it make one tick for a timer that runs through.
    // The bank's timer starts anew and gets only 0.5, so it has no tick.
    wait(0.8);

    services.reinitAll("Depot");
    lateAnswer();
    dispatchEvent(PAID, 2);
    wait(0.5);
    EXPECT_EQ(services.find("Bank"), &bank);
    EXPECT_EQ(bank.getGuid(), guid);
    // The bank lost the first 5 coins and heard only the later 2. The archive, a plain service,
    // and the skipped depot have both payments, 7.
    EXPECT_THAT(bank._state, FieldsAre(2, 0));
    EXPECT_THAT(archive._state, FieldsAre(7, 1));
    EXPECT_THAT(skipped._state, FieldsAre(7, 1));
}

TEST_F(Registry, AManagerThatAnotherNeedsToStartIsReadyAlsoAtARelogin) {
    struct Customer : BaseManager {
        Callback onSetUp;
        void setUp() override {
            if (onSetUp) onSetUp();
        }
    };
    // Customer stands before Bank on purpose: at the relogin its setUp runs first and requires a
    // manager whose own turn has not come yet.
    constexpr Import ORDER[] = {import <Customer>("Customer", LOADING_NOW), import <Bank>("Bank", LOADING_NOW)};
    skipLogin();
    OvriManager services(ORDER);
    services.installAll();
    bool bankWasOpen = false;
    // Set only after installAll(), so the check runs at the relogin and not at the first start.
    static_cast<Customer&>(services.require("Customer")).onSetUp = [&] {
        bankWasOpen = services.require("Bank").hasTimer("tick");
    };
    services.reinitAll();
    EXPECT_TRUE(bankWasOpen);
}

TEST(Manifest, NamesNoServiceTwice) {
    std::set<std::string_view> names;
    // insert() gives false for a name already seen. Services are looked up by name, so a repeated
    // one would be ambiguous.
    for (const Import& service : manifest()) EXPECT_TRUE(names.insert(service.name).second) << service.name;
}

TEST_F(Registry, AManagerHearsBeforeOthers) {
    skipLogin();
    OvriManager services(IMPORTS);
    Owner screen;
    int shown = -1;
    // The screen listens before the bank even exists, yet must read the new total of 5, so
    // managers are served first whatever the order of registration.
    screen.addEvent(PAID, [&] { shown = static_cast<Bank&>(services.require("Bank"))._state.coins; });
    services.installAll();
    dispatchEvent(PAID, 5);
    EXPECT_EQ(shown, 5);
}

TEST_F(Registry, AContentUpdateReadsEverythingAgainAndKeepsListenersButNoTimers) {
    skipLogin();
    const auto* audio = &the<AudioManager>();
    // Needs more than one row at the start, or the single row after the update would not prove
    // that the table was read again.
    ASSERT_GT(rows<ResPreLoadCfg>().size(), 1u);
    // A value changed by hand, which has to be gone once the settings are read anew.
    config().PHP_NET_ENV = 7;
    Owner survivor;
    int heard = 0, ticks = 0;
    survivor.addEvent(PAID, [&] { ++heard; });
    survivor.every("tick", 0, [&] { ++ticks; });
    install("res/config/ResPreLoadCfg.json", R"([{"path": "new.png", "type": 3}])");

    registry().reloadClass();
    dispatchEvent(PAID, 1);
    wait(1);
    EXPECT_EQ(rows<ResPreLoadCfg>().size(), 1u);
    EXPECT_EQ(config().PHP_NET_ENV, 0);
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(ticks, 0);
    EXPECT_EQ(installed<AudioManager>(), audio);
}

}  // namespace
}  // namespace ovri
