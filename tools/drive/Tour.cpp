#include "tools/drive/Tour.h"

#include <fstream>
#include <regex>

#include "ovri/module/ModuleManager.h"
#include "tools/drive/Script.h"
#include "tools/drive/Survey.h"
#include "tools/drive/Words.h"

namespace ovri {
namespace {

bool isComplaint(const String& logLine) {
    static const std::regex COMPLAINT(
        "^(missing |damaged |Missing sound|too few arguments|unknown sign|second listener|The stand-in server cannot)");
    return std::regex_search(logLine, COMPLAINT);
}

}  // namespace

Tour::Tour(const String& file) : _file(file) {
    std::ifstream in(file);
    if (!in) throw DriveError("cannot read " + file);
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
        const bool failed = answer.back() != "ok";
        if (failed) fault(answer.back());

        Words words(line);
        const String command = words.word();
        if ((command == "look" || command == "glance") && driver.game().started()) {
            noteScreens();
            if (viewer) viewer(words.word());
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
