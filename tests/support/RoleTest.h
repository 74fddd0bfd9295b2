#pragma once

#include "ovri/manager/RoleManager.h"
#include "standin/GameServer.h"
#include "start/Client.h"
#include "tests/support/GameTest.h"

namespace ovri {

/// A connected client with all managers and no screens, for tests that give the role its record themselves.
class RoleTest : public GameTest {
protected:
    void SetUp() override {
        start();
        preload();
    }

    static RoleManager& role() { return the<RoleManager>(); }

    template <class M>
    void push(const M& message) {
        server().push(message);
        settle();
    }

    /// From now on each of these events is noted in `heard`, by its name.
    void listenTo(std::initializer_list<EventKey> keys) {
        for (const EventKey& key : keys) ear().addEvent({key}, [this, name = key.name] { heard.emplace_back(name); });
    }

    Owner& ear() { return _ear ? *_ear : _ear.emplace(); }

    void TearDown() override {
        _ear.reset();
        GameTest::TearDown();
    }

    std::vector<String> heard;

private:
    std::optional<Owner> _ear;
};

}  // namespace ovri
