/*
 * Signs a player in and gives the tests of the map's windows their common steps: setting the role,
 * opening a screen afresh and reading the requests that it sent.
 */
#pragma once

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"
#include "widgets/display.h"

namespace ovri {

/// A commander of level 20 in the legion 7, whose base stands at (100, 100).
class MapWindowTest : public GameTest {
protected:
    static constexpr Int64 LEGION = 7;
    // One coordinate times 1000 plus the other; the JSON in SetUp repeats it.
    static constexpr int HOME = 100100;

    void SetUp() override {
        login("anna");
        setRole(R"({"junTuanId":7,"zuoBiao":100100})");
    }

    void setRole(const String& json) {
        cue("role", json);
        settle();
    }

    void show(const char* screen, const LoadData& data = {}) {
        open(screen, data, IfOpen::Reload);
        wait(0.5);
    }

    static Node& rootOf(const char* screen) {
        return static_cast<UIModule*>(the<ModuleManager>().getModule(screen))->getRoot();
    }
    static Int64 me() { return the<RoleManager>().getRoleId().value(); }

    /// Those since the last call.
    template <class Request>
    std::vector<Request> sent() {
        // Gives requests under way time to arrive. Call it and drop the result to start from none.
        wait(0.3);
        return server().sent<Request>();
    }
};

}  // namespace ovri
