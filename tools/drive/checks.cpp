#include "tools/drive/checks.h"

#include "ovri/module/ModuleManager.h"
#include "standin/StandIn.h"
#include "tools/drive/layoutFaults.h"

namespace ovri {
namespace {

constexpr double TIME_TO_SLIDE_IN = 0.5, TIME_TO_SLIDE_OUT = 0.5;

String listed(const std::vector<String>& lines) {
    String all;
    for (const String& line : lines) all += all.empty() ? line : " | " + line;
    return all;
}

void expectSent(Driver& driver, Words& words, bool wanted) {
    const String name = words.word(), json = words.rest();
    const auto arrived = [&] {
        return driver.server().takeSent(name, json) || driver.standIn().chat.takeSent(name, json);
    };
    if (!wanted) {
        driver.settle();
        if (arrived()) throw DriveError(name + " was sent");
        return;
    }
    if (driver.waitUntil(arrived, SCRIPT_PATIENCE)) return driver.settle();  // for the answer
    auto others = driver.server().sent();
    std::erase_if(others, [&](const String& line) { return !line.starts_with(name + " "); });
    throw DriveError(others.empty() ? name + " was not sent" : "sent were only " + listed(others));
}

}  // namespace

void expect(Driver& driver, Words& words) {
    if (!driver.game().started()) throw DriveError("only after the start");
    String kind = words.word();
    const bool wanted = kind != "no" && kind != "not";
    if (!wanted) kind = words.word();
    if (kind == "sent") return expectSent(driver, words, wanted);

    const String subject = words.rest();
    if (subject.empty()) throw DriveError("something is missing");
    if (kind == "text") {
        if (driver.waitUntil([&] { return driver.sees(subject) == wanted; }, SCRIPT_PATIENCE)) return;
        throw DriveError("the screen shows " + listed(driver.texts()));
    }
    if (kind != "screen") throw DriveError("expected screen, text or sent");
    if (!subject.starts_with("alert ") && !the<ModuleManager>().getModuleCfg(subject)) {
        throw DriveError("there is no screen " + subject);
    }
    const auto isThere = [&] { return std::ranges::count(screensAndAlerts(), subject) > 0; };
    if (driver.waitUntil([&] { return isThere() == wanted; }, SCRIPT_PATIENCE)) return;
    throw DriveError("open are " + listed(screensAndAlerts()));
}

void look(Driver& driver, Words& words) {
    if (!driver.game().started()) throw DriveError("only after the start");
    words.word();
    const String rest = words.rest();
    constexpr std::string_view ALLOW = "allow ";
    if (!rest.empty() && !rest.starts_with(ALLOW)) throw DriveError("expected a name, then only allow TEXT|TEXT");
    const auto allowed = split(rest.substr(std::min(rest.size(), ALLOW.size())), "|", Empty::Drop);

    driver.wait(TIME_TO_SLIDE_IN);
    driver.waitUntil([] { return !isOpen("OpenEffectMod"); }, SCRIPT_PATIENCE);
    std::vector<String> faults;
    const auto isStill = [&] {
        faults = layoutFaults();
        std::erase_if(faults, [&](const String& fault) {
            return std::ranges::any_of(allowed, [&](const String& text) { return fault.find(text) != String::npos; });
        });
        return std::ranges::none_of(faults, [](const String& fault) { return fault.starts_with("cut: "); });
    };
    driver.waitUntil(isStill, TIME_TO_SLIDE_OUT);  // a tip that leaves is cut for a moment
    if (!faults.empty()) throw DriveError(listed(faults));
}

}  // namespace ovri
