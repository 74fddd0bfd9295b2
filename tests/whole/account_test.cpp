/*
 * Compares what the windows tell a new account in a fresh client with what they tell it after
 * another account has used the same client. A difference means that something of the first account
 * was kept.
 */
#include <regex>
#include <set>

#include "ovri/module/common/BaseWindow.h"
#include "tests/whole/WholeTest.h"

namespace ovri {
namespace {

using namespace testing;

class Accounts : public WholeTest {
protected:
    void logIn(const String& name) {
        account = name;
        cue("pastTutorial");
        login(name);
        wait(5);
    }

    /// What each window says when it opens, numbers aside: they count the seconds.
    std::map<String, std::set<String>> allWindows() {
        static const std::regex NUMBER("[0-9]+");
        std::map<String, std::set<String>> told;
        for (const ModuleRow& screen : ModuleCfg()) {
            const String name(screen.moduleName);
            // Opened one after the other and closed again, so that the texts of one do not count
            // for the next.
            if (screen.onLayer != LAYER::FRAME_LAYER || name == "CityDetailMod") continue;  // it ranks all accounts
            open(name);
            wait(1);
            if (getModule<BaseWindow>(name)) {
                // Any run of digits becomes a 9, so 12:05 and 3:40 both read 9:9.
                for (const String& text : texts()) told[name].insert(std::regex_replace(text, NUMBER, "9"));
            }
            close(name);
        }
        return told;
    }
};

TEST_F(Accounts, ASecondOneSeesWhatItWouldSeeAlone) {
    start();
    logIn("new:bert");
    const auto alone = allWindows();
    // Guards the comparison below, which would prove little if hardly a window had opened.
    ASSERT_GT(alone.size(), 40);
    shutDown();

    start();
    logIn("anna");
    // Opened for their effect alone: they load the first account's data into the client.
    allWindows();
    the<SDKManager>().switchAccount();
    wait(3);
    logIn("new:bert");
    for (const auto& [name, told] : allWindows()) EXPECT_EQ(told, alone.at(name)) << name;
}

}  // namespace
}  // namespace ovri
