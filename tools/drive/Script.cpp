/*
 * Turns one line of a script into calls on the Driver, and their outcome into text. runCommand
 * cuts the line into Words, carryOut looks up the first word in COMMANDS, and the entry either
 * acts on the remaining words or tells lines for the answer. Trouble travels as an exception,
 * mostly a DriveError, up to runCommand, which makes an "error" line of it. Commands that need a
 * started game or a connected client check this first through screens() and connected().
 */
#include "tools/drive/Script.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdio>

#include "ovri/module/ModuleManager.h"
#include "ovri/util/findBy.h"
#include "standin/GameServer.h"
#include "tools/drive/FakePhone.h"
#include "tools/drive/Words.h"
#include "tools/drive/checks.h"
#include "tools/drive/follow.h"

namespace ovri {
namespace {

using Lines = std::vector<String>;

Date parseDate(const String& text) {
    Date date;
    const int read = std::sscanf(text.c_str(), "%4d-%2d-%2d %2d:%2d:%2d", &date.year, &date.month, &date.day,
                                 &date.hour, &date.minute, &date.second);
    // sscanf counts the fields it has filled, so a date without a time gives 3 and is refused.
    if (read != 6) throw DriveError("expected YYYY-MM-DD HH:MM:SS");
    // The calendar would take the 32nd for the 1st of the next month.
    const auto fields = [](const Date& d) { return std::array{d.year, d.month, d.day, d.hour, d.minute, d.second}; };
    // Going to seconds and back normalises the date, so a field that was out of range comes back
    // changed.
    if (fields(Date::at(date.toSeconds())) != fields(date)) throw DriveError("there is no such moment: " + text);
    return date;
}

/// "0a 00 ff", with or without the blanks.
String parseHex(String text) {
    std::erase(text, ' ');
    String bytes;
    for (std::size_t i = 0; i < text.size(); i += 2) {
        UInt8 byte = 0;
        const char* pair = text.data() + i;
        // The test for a lone last digit comes first, because from_chars would otherwise read past
        // the text. from_chars stops at the first character that is no hexadecimal digit: for "0g"
        // it ends after one character instead of two, which is refused.
        if (i + 1 == text.size() || std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) {
            throw DriveError("expected pairs of hexadecimal digits");
        }
        bytes += static_cast<char>(byte);
    }
    return bytes;
}

/// "X Y", "building 101", "NAME" or "NAME #2". Like a player, it waits a little for what is on its way.
void tap(Driver& driver, String target) {
    // Two words are a point only if both are numbers, as in "300 200". Any other pair that does
    // not begin with "building" goes on as a name or text that contains a blank.
    if (const auto words = split(target, " ", Empty::Drop); words.size() == 2) {
        const auto x = parseNumber(words[0]), y = parseNumber(words[1]);
        if (x && y) return driver.tap({*x, *y});
        if (words[0] == "building") return driver.tapBuilding(words[1]);
    }
    if (target.empty()) throw DriveError("expected a place or a name");
    // "OK #2" has its mark at 2, so the target becomes "OK" and nth 2. If no integer follows the
    // last " #", the target stays whole and nth is 1.
    const std::size_t mark = target.rfind(" #");
    const auto number = mark == String::npos ? std::nullopt : parseInteger(target.substr(mark + 2));
    if (number) target.resize(mark);
    const int nth = static_cast<int>(number.value_or(1));

    driver.game();
    std::vector<Point> before;
    driver.waitUntil(
        [&] {
            const auto places = reachableControls(target);
            // The exchange hands back the places of the check before, so a control under an action
            // counts as standing once two checks in a row find the same places. On the first
            // check, before is empty, and a control that is found passes only if nothing animates
            // it. Without this, the tap could go where a sliding window has just been.
            const bool stands = std::exchange(before, places) == places || !isAnimated(target);
            return std::ssize(places) >= nth && stands;
        },
        SCRIPT_PATIENCE);
    // This runs whether or not the wait was fulfilled, so a control that never came is left to the
    // driver's own tap to deal with.
    driver.tap(target, nth);
}

void key(Driver& driver, const String& name) {
    if (name != "back") throw DriveError("the only key is back");
    driver.back();
}

/// "android 20005" or "ios 20005".
void usePhone(Driver& driver, Words& words) {
    const String system = words.word();
    if (system != "android" && system != "ios") throw DriveError("a phone is android or ios");
    driver.usePhone(system == "ios" ? Platform::IPhone : Platform::Android, words.word());
}

/// "logoutCallback success".
void reportFromPhone(Driver& driver, Words& words) {
    // The braces fix the order: first the word that names the callback, then all that remains as
    // its result.
    if (!driver.phone().report({words.word(), words.rest()})) throw DriveError("the phone knows no such callback");
    driver.step();
}

/// What the server sends to nobody is lost, and the script would wait for it in vain.
GameServer& connected(Driver& driver) {
    if (driver.server().clientCount() == 0) throw DriveError("the client is not connected");
    return driver.server();
}

ModuleManager& screens(Driver& driver) {
    if (!driver.game().started()) throw DriveError("only after the start");
    return the<ModuleManager>();
}

// screens() comes first, so before the start the error speaks of the start and not of an unknown
// screen.
String knownScreen(Driver& driver, String name) {
    if (!screens(driver).getModuleCfg(name)) throw DriveError("there is no screen " + name);
    return name;
}

/// A screen may read its data as several kinds: a field is misspelt when it fits none of them.
void openScreen(Driver& driver, Words& words) {
    const String name = knownScreen(driver, words.word());
    // Shared with the callback, which may be kept longer than this function runs. While the
    // optional is empty, nobody has read the data; an empty list means that a reading found
    // nothing wrong.
    const auto misfits = std::make_shared<std::optional<std::vector<JsonFault>>>();
    open(name, LoadData::fromJson(words.rest(), [misfits](std::vector<JsonFault> faults) {
             if (*misfits) {
                 // Only faults at a column that the earlier readings also complained of remain. If
                 // the first reading faults columns 2 and 9 and the second 9 and 14, column 9 is
                 // left. An earlier fault with an empty path matches every column, so then the
                 // later faults are all kept.
                 std::erase_if(faults, [&](const JsonFault& fault) {
                     return !findBy(**misfits, &JsonFault::column, fault.column) &&
                            !findBy(**misfits, &JsonFault::path, "");
                 });
             }
             *misfits = std::move(faults);
         }));
    driver.step();
    // Looked at only after the step, so that readings made during it count as well. A screen with
    // remaining faults is closed again before the error, and only the first fault is told.
    if (!*misfits || (*misfits)->empty()) return;
    close(name);
    throw DriveError(join(name, " cannot use ", (*misfits)->front().path, ": ", (*misfits)->front().problem));
}

// Answers are split at line breaks, so a break within a text is written as a backslash and an n to
// keep the text on one line.
String oneLine(std::string_view text) {
    String line;
    for (const char letter : text) line += letter == '\n' ? "\\n" : String(1, letter);
    return line;
}

Lines texts(Driver& driver) {
    driver.game();
    Lines lines;
    for (const SeenText& seen : visibleTexts())
        lines.push_back(join(seen.at.x, " ", seen.at.y, " ", oneLine(seen.text)));
    return lines;
}

// Each entry sets one of the two functions. One that tells gets no words, so whatever follows its
// name on the line is ignored.
struct Command {
    std::string_view name;
    void (*act)(Driver&, Words&) = nullptr;
    Lines (*tell)(Driver&) = nullptr;
};

// Where a command takes several words, braces or statements fix the order in which they are read.
// clang-format off
constexpr Command COMMANDS[] = {
    {"size",       [](Driver& d, Words& w) { d.size({w.number(), w.number()}); }},
    {"clock",      [](Driver& d, Words& w) { d.clock(parseDate(w.rest())); }},
    {"store",      [](Driver& d, Words& w) { const String name = w.word(); d.store(name, w.rest()); }},
    {"set",        [](Driver& d, Words& w) { const String name = w.word(); d.set(name, w.rest()); }},
    {"record",     [](Driver& d, Words& w) { d.record(w.rest()); }},
    {"phone",      usePhone},
    {"start",      [](Driver& d, Words&) { d.start(); }},
    {"login",      [](Driver& d, Words& w) { d.login(w.rest()); }},
    {"relogin",    [](Driver& d, Words&) { d.relogin(); }},
    {"preload",    [](Driver& d, Words&) { d.preload(); }},

    {"wait",       [](Driver& d, Words& w) { d.wait(w.seconds()); }},
    {"background", [](Driver& d, Words& w) { d.background(w.seconds()); }},
    {"tap",        [](Driver& d, Words& w) { tap(d, w.rest()); }},
    {"follow",     [](Driver& d, Words& w) { w.empty() ? follow(d) : follow(d, w.point()); }},
    {"drag",       [](Driver& d, Words& w) { const Point from = w.point(), to = w.point(); d.drag(from, to, w.seconds()); }},
    {"rest",       [](Driver& d, Words& w) { d.rest(w.point()); }},
    {"lift",       [](Driver& d, Words&) { d.lift(); }},
    {"type",       [](Driver& d, Words& w) { d.type(w.rest()); }},
    {"key",        [](Driver& d, Words& w) { key(d, w.rest()); }},

    {"open",       openScreen},
    {"close",      [](Driver& d, Words& w) { close(knownScreen(d, w.word())); d.step(); }},

    {"push",       [](Driver& d, Words& w) { const String name = w.word(); connected(d).push(name, w.rest()); d.settle(); }},
    {"raw",        [](Driver& d, Words& w) { connected(d).raw(parseHex(w.rest())); d.settle(); }},
    {"answer",     [](Driver& d, Words& w) { const String req = w.word(), rsp = w.word(); d.answer(req, rsp, w.rest()); }},
    {"silent",     [](Driver& d, Words& w) { d.silent(w.word()); }},
    {"late",       [](Driver& d, Words& w) { d.late(w.seconds()); }},
    {"account",    [](Driver& d, Words& w) { d.account = w.rest(); }},
    {"cue",        [](Driver& d, Words& w) { const String name = w.word(); d.cue(name, w.rest()); }},
    {"cut",        [](Driver& d, Words&) { d.server().cut(); d.settle(); }},
    {"sent",       nullptr, [](Driver& d) { d.settle(); return d.server().sent(); }},
    {"bytes",      nullptr, [](Driver& d) { d.settle(); return d.server().bytes(); }},
    {"http",       nullptr, [](Driver& d) { d.settle(); return d.http(); }},

    {"callback",   reportFromPhone},
    {"calls",      nullptr, [](Driver& d) { return d.phone().takeCalls(); }},

    {"screens",    nullptr, [](Driver& d) { screens(d); return screensAndAlerts(); }},
    {"texts",      nullptr, texts},
    {"sounds",     nullptr, [](Driver& d) { return d.sounds(); }},
    {"log",        nullptr, [](Driver& d) { return d.takeLog(); }},
    {"expect",     expect},
    {"look",       look},
    {"glance",     [](Driver&, Words& w) { w.word(); }},
    {"shot",       [](Driver& d, Words& w) { d.shot(w.rest()); }},
    {"exit",       [](Driver& d, Words&) { d.shutDown(); }},
};
// clang-format on

Lines carryOut(Driver& driver, Words words) {
    const String name = words.word();
    const auto* command = findBy(COMMANDS, &Command::name, name);
    // Empty and comment lines are not known here; Tour::play skips them before it calls
    // runCommand, and an empty line would fail in word() already.
    if (!command) throw DriveError("unknown command " + name);
    if (command->tell) return command->tell(driver);
    command->act(driver, words);
    return {};
}

}  // namespace

// Lines told before a failure stay in the answer, and the verdict is always the last line, which
// Tour::play relies on. Errors of the client are taken after the command, so one that did its work
// can still fail; only the first of them is reported.
String runCommand(Driver& driver, std::string_view line) {
    String answer;
    try {
        for (const String& told : carryOut(driver, Words(line))) answer += told + "\n";
        if (const auto errors = driver.takeErrors(); !errors.empty()) throw DriveError(errors.front());
        return answer + "ok\n";
    } catch (const std::exception& error) {
        return answer + "error " + oneLine(error.what()) + "\n";
    }
}

}  // namespace ovri
