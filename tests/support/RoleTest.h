#pragma once

#include "ovri/manager/RoleManager.h"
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

    /// From now on each of these events is noted in `heard`, by its name.
    void listenTo(std::initializer_list<EventKey> keys) {
        for (const EventKey& key : keys) ear().addEvent({key}, [this, name = key.name] { heard.emplace_back(name); });
    }

    std::vector<String> heard;
};

}  // namespace ovri
