#include <iostream>

#include "tools/drive/Script.h"

/// Reads commands from standard input, one a line. Empty lines and those that begin with "#" get no answer.
int main() {
    ovri::Driver driver;
    for (std::string text; std::getline(std::cin, text);) {
        const auto line = ovri::trimmed(text);
        if (line.empty() || line.starts_with('#')) continue;
        std::cout << ovri::runCommand(driver, line) << std::flush;
        if (line == "exit") break;
    }
}
