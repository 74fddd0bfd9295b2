/*
 * Plays a script file through runCommand and gathers faults from two sources: the last line of
 * each answer and the complaints in the client's log. At each look it also notes which open
 * screens are in the foreground, for seenScreens(). A failed look after the start is recorded and
 * the tour goes on; another failure ends it.
 */
#include "tools/drive/Tour.h"

#include <filesystem>
#include <fstream>
#include <regex>

#include "ovri/module/ModuleManager.h"
#include "tools/drive/Script.h"
#include "tools/drive/Survey.h"

namespace ovri {
namespace {

bool isComplaint(const String& logLine) {
    static const std::regex COMPLAINT(
        "^(missing |damaged |Missing sound|too few arguments|unknown sign|second listener|The stand-in server cannot)");
    return std::regex_search(logLine, COMPLAINT);
}

bool isLook(const String& line) {
    return line.starts_with("look ") || line.starts_with("glance ");
}

}  // namespace

std::vector<String> Tour::filesIn(const String& folder) {
    std::vector<String> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) files.push_back(entry.path());
    // The directory iterator promises no order.
    std::ranges::sort(files);
    return files;
}

Tour::Tour(const String& file) : _file(file) {
    std::ifstream in(file);
    if (!in) throw DriveError("cannot read " + file);
    // Empty lines are kept, so that the numbers in the faults match the file.
    for (String line; std::getline(in, line);) _lines.emplace_back(trimmed(line));
}

std::vector<String> Tour::play(Driver& driver, const Viewer& viewer) {
    std::vector<String> faults;
    int number = 0;
    for (const String& line : _lines) {
        ++number;
        if (line.empty() || line.starts_with('#')) continue;
        const auto fault = [&](std::string_view why) {
            faults.push_back(join(_file, ":", number, ": ", line, ": ", why));
        };

        const auto answer = split(runCommand(driver, line), "\n", Empty::Drop);
        // The answer has at least its "ok" or "error" line, so back() is there to read.
        const bool failed = answer.back() != "ok";
        if (failed) fault(answer.back());

        if (isLook(line) && driver.game().started()) {
            noteScreens();
            // The line is trimmed and begins with "look " or "glance ", so a second word exists.
            if (viewer) viewer(split(line, " ", Empty::Drop)[1]);
        } else if (failed) {
            if (viewer) viewer("FAILED");
            break;
        }
        for (const String& logged : driver.takeLog()) {
            if (isComplaint(logged)) fault(logged);
        }
    }
    return faults;
}

int Tour::lookCount() const {
    return static_cast<int>(std::ranges::count_if(_lines, isLook));
}

// Takes the open screens, strikes those with a sighting in the background, then adds back those
// that also have one in the foreground, such as a screen that draws nodes on both sides of its own
// backdrop. The test with isOpen keeps out roots that are no screens.
void Tour::noteScreens() {
    const Survey survey;
    auto screens = the<ModuleManager>().openScreens();
    for (const Sighting& seen : survey.sightings()) {
        if (survey.isInBackground(seen)) std::erase(screens, seen.root->name());
    }
    _seen.insert(screens.begin(), screens.end());
    for (const Sighting& seen : survey.sightings()) {
        if (!survey.isInBackground(seen) && isOpen(seen.root->name())) _seen.insert(seen.root->name());
    }
}

}  // namespace ovri
