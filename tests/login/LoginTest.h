/*
 * Gives the login tests their steps: starting the game, typing an account, pressing login and
 * waiting for a text, a request or the city. The waits run the game until a condition holds or the
 * time is up, and return whether it held, so a test has to check the result. Reading requests
 * empties the server's record, which the helpers share with the test.
 */
#pragma once

#include "engine/storage.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/platform/SDKManager.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {

class LoginTest : public GameTest {
protected:
    void enterAccount(const String& name) {
        tap("account");
        type(name);
    }

    void pressLogin() {
        // Keeps a game that is already running, with all that a test has set up in it.
        if (!game().started()) start();
        enterAccount("anna");
        tap("login");
    }

    bool shows(std::string_view control) { return !visibleControls(control).empty(); }
    bool comesToSee(std::string_view text, double atMost = 20) {
        return waitUntil([&] { return sees(text); }, atMost);
    }
    bool reachesCity() {
        return waitUntil([] { return isOpen("World") && !isOpen("LoginLoadingMod"); }, 20);
    }

    /// Of the requests since the last time.
    std::vector<String> requestNames() {
        std::vector<String> names = server().sent();
        // A line is the request's name, a blank and its content; without the blank, resize would
        // throw.
        for (String& line : names) line.resize(line.find(' '));
        return names;
    }

    // Uses up the requests it reads, also those before the wanted one, so a later requestNames()
    // does not list them.
    bool serverGets(std::string_view request) {
        return waitUntil([&] { return std::ranges::count(requestNames(), request) > 0; }, 20);
    }
};

/// Names the cases of a table by their `name`.
inline constexpr auto CASE_NAME = [](const auto& info) { return String(info.param.name); };

}  // namespace ovri
