#include <fstream>
#include <iostream>
#include <map>
#include <span>

#include "ovri/module/ModuleCfg.h"
#include "tools/drive/Script.h"
#include "tools/drive/Tour.h"

namespace ovri {
namespace {

constexpr std::string_view USAGE = R"(usage: drive                    reads commands from standard input, one a line
       drive --tour FILE        plays a tour and tells its faults
             [--height H]       on a screen of 640 by H
             [--pictures DIR]   with a picture of each look
             [--seen NOTES]     and notes the screens that it looked at
       drive --unseen NOTES...  names the screens that none of these notes has
)";

/// Empty lines and those that begin with "#" get no answer.
int readCommands() {
    Driver driver;
    for (String text; std::getline(std::cin, text);) {
        const auto line = trimmed(text);
        if (line.empty() || line.starts_with('#')) continue;
        std::cout << runCommand(driver, line) << std::flush;
        if (line == "exit") break;
    }
    return 0;
}

int playTour(std::span<char*> arguments) {
    std::map<String, String> options{{"--tour", ""}, {"--height", "1136"}, {"--pictures", ""}, {"--seen", ""}};
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        if (!options.contains(arguments[i]) || i + 1 == arguments.size()) throw DriveError(String(USAGE));
        options[arguments[i]] = arguments[i + 1];
    }
    Tour tour(options["--tour"]);
    Driver driver;
    driver.size({640, parseNumber(options["--height"]).value_or(0)});

    int count = 0;
    const auto faults = tour.play(driver, [&, folder = options["--pictures"]](const String& name) {
        if (!folder.empty()) driver.shot(*format("%s/%02d-%s.png", {folder, ++count, name}));
    });
    for (const String& fault : faults) std::cout << fault << '\n';
    if (const String& file = options["--seen"]; !file.empty()) {
        std::ofstream notes(file);
        for (const String& screen : tour.seenScreens()) notes << screen << '\n';
    }
    return faults.empty() ? 0 : 1;
}

int listUnseen(std::span<char*> files) {
    std::set<String> unseen;
    for (const ModuleRow& row : ModuleCfg()) {
        if (row.create) unseen.emplace(row.moduleName);
    }
    for (const char* file : files) {
        std::ifstream notes(file);
        for (String screen; notes >> screen;) unseen.erase(screen);
    }
    for (const String& screen : unseen) std::cout << "No tour looks at " << screen << '\n';
    return unseen.empty() ? 0 : 1;
}

}  // namespace
}  // namespace ovri

int main(int count, char** words) try {
    const auto arguments = std::span(words, count).subspan(1);
    if (arguments.empty()) return ovri::readCommands();
    return arguments[0] == std::string_view("--unseen") ? ovri::listUnseen(arguments.subspan(1))
                                                        : ovri::playTour(arguments);
} catch (const ovri::DriveError& error) {
    std::cerr << error.what() << '\n';
    return 2;
}
