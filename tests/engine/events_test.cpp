/*
 * Checks the order and reach of event dispatch between owners that add, remove and dispose of
 * listeners, also while a dispatch is running. Listeners append letters to one shared string, and
 * ping() fires an event and returns what was heard, so an expected text such as "cmabd" is the
 * calling order. Other cases cover ids, message opcodes, JSON data and a second bus.
 */
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct Reward {
    Int32 id = 0;
    String name;
    FIELDS(id, name)
};

struct Pong {
    static constexpr UInt16 opcode = 1000;
    int value = 0;
};

constexpr Event<> PING{"PING"};
constexpr Event<Int32> STAGE{"STAGE"};
constexpr Event<Reward> REWARD{"REWARD"};

class Events : public EngineTest {
protected:
    Callback note(char letter) {
        return [this, letter] { _heard += letter; };
    }

    String ping() {
        dispatchEvent(PING);
        // Empties the record as it returns it, so successive pings don't add up.
        return std::exchange(_heard, {});
    }

    String _heard;
    // Declared after _heard, so the owners are destroyed before the string their callbacks write
    // to.
    Owner a, b, c, d;
};

TEST_F(Events, HigherPrioritiesHearFirstAndEqualOnesInOrder) {
    struct Manager : Owner {
        int eventLevel() const override { return EventLevel::HIGH_LEVEL; }
    } manager;
    // Added first but heard last: a listener added directly, without a priority, ranks below the
    // default level of an owner.
    events().addEventListener(PING, d, [this](const EventData&) { _heard += 'd'; });
    a.addEvent(PING, note('a'));
    manager.addEvent(PING, note('m'));
    b.addEvent(PING, note('b'));
    c.addEvent(PING, note('c'), 2'000'000'000);
    EXPECT_EQ(ping(), "cmabd");
}

TEST_F(Events, AnOwnerListensOnceUntilItStops) {
    a.addEvent(PING, note('1'));
    // The second add is refused with a log line, and neither its callback nor its priority 9
    // replaces the first.
    a.addEvent(PING, note('2'), 9);
    EXPECT_EQ(ping(), "1");
    EXPECT_THAT(takeLog(), ElementsAre(HasSubstr("PING")));

    a.removeEvent(STAGE);
    EXPECT_TRUE(events().hasEventListener(PING, a));
    a.removeEvent(PING);
    EXPECT_FALSE(events().hasEventListener(PING, a));
    EXPECT_EQ(ping(), "");
    a.addEvent(PING, note('3'));
    EXPECT_EQ(ping(), "3");
}

TEST_F(Events, ADispatchSkipsWhatHasGoneAndMissesWhatIsNew) {
    // The letter sits in a string too long for usual in-place storage and is read after the
    // listener has removed itself, so the running callback must be kept alive until it returns.
    a.addEvent(PING, [this, letter = String(40, 'a')] {
        a.removeEvent(PING);
        b.removeEvent(PING);
        c.removeEvent(PING);
        // Adding c again doesn't restore its place in the running dispatch; the new callback is
        // heard from the next one, after d with its priority 9.
        c.addEvent(PING, note('c'));
        d.addEvent(PING, note('d'), 9);
        _heard += letter.front();
    });
    b.addEvent(PING, note('b'));
    c.addEvent(PING, note('C'));
    EXPECT_EQ(ping(), "a");
    EXPECT_EQ(ping(), "dc");
}

TEST_F(Events, AnInnerDispatchSeesTheChangesAndEndsFirst) {
    a.addEvent(PING, [this] {
        a.removeEvent(PING);
        c.addEvent(PING, [this] {
            _heard += 'c';
            d.dispose();
        });
        // The inner dispatch hears b and then the new c, which disposes of d. Back in the outer
        // one, b is still due, c is too new and d is gone, giving "bc|b".
        dispatchEvent(PING);
        _heard += '|';
    });
    b.addEvent(PING, note('b'));
    d.addEvent(PING, note('d'), EventLevel::MIN_LEVEL);
    EXPECT_EQ(ping(), "bc|b");
}

TEST_F(Events, AnErrorEndsTheDispatchAndReachesTheCaller) {
    a.addEvent(PING, [this] {
        a.removeEvent(PING);
        throw Error("broken");
    });
    b.addEvent(PING, note('b'));
    EXPECT_THROW(dispatchEvent(PING), Error);
    // A single "b" shows both that the failed dispatch never reached b and that the bus still
    // works afterwards.
    EXPECT_EQ(ping(), "b");
}

TEST_F(Events, NamesIdsAndOpcodesAreToldApart) {
    std::vector<int> got;
    a.addEvent(STAGE.of(7), [&](Int32 value) { got.push_back(value); });
    // Raises the value after noting it; b then notes 51, so both listeners share the sender's
    // object instead of getting copies.
    a.addEvent<Pong>([&](Pong& pong) { got.push_back(pong.value++); });
    b.addEvent<Pong>([&](Pong& pong) { got.push_back(pong.value); });

    dispatchEvent(STAGE, 1);
    dispatchEvent(STAGE.of(8), 2);
    dispatchEvent(Event<>("1000"));
    EXPECT_THAT(got, IsEmpty());

    Pong pong{50};
    dispatchEvent(STAGE.of(7), 3);
    // An id counts as part of the name, so "STAGE7" reaches the listener for STAGE.of(7). The name
    // "1000", however, doesn't reach the listeners for opcode 1000.
    dispatchEvent(Event<Int32>("STAGE7"), 4);
    events().dispatchMessage(Pong::opcode, &pong);
    EXPECT_THAT(got, ElementsAre(3, 4, 50, 51));
}

TEST_F(Events, DataMayComeAsJson) {
    a.addEvent(REWARD, [this](const Reward& reward) { _heard += reward.name + std::to_string(reward.id); });
    events().dispatchEvent({"REWARD"}, {.json = R"({"id": 5, "name": "oil"})"});
    events().dispatchEvent({"REWARD"}, {.json = "{broken"});
    EXPECT_EQ(_heard, "oil5");
}

TEST_F(Events, AnOwnerMayOutliveABusOfItsOwn) {
    {
        EventManager bus;
        // The owner must forget this bus when it is destroyed, yet keep its listeners on the
        // shared one; the later dispose() would otherwise reach into a dead bus.
        bus.addEventListener(PING, a, [](const EventData&) { FAIL(); });
        a.addEvent({PING, STAGE}, note('a'));
    }
    dispatchEvent(STAGE, 1);
    EXPECT_EQ(ping(), "aa");
    a.dispose();
    EXPECT_EQ(ping(), "");
}

}  // namespace
}  // namespace ovri
