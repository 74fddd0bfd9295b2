#pragma once

#include "tools/drive/Driver.h"

namespace ovri {

/// The rest of a command's line, taken word by word. What is missing or does not fit is a DriveError.
class Words {
public:
    explicit Words(std::string_view line) : _rest(trimmed(line)) {}

    bool empty() const { return _rest.empty(); }

    String word() {
        if (_rest.empty()) throw DriveError("something is missing");
        const std::size_t end = std::min(_rest.find(' '), _rest.size());
        return String(std::exchange(_rest, trimmed(_rest.substr(end))).substr(0, end));
    }

    double number() {
        const String text = word();
        const auto value = parseNumber(text);
        if (!value || std::abs(*value) > 1e7) throw DriveError(text + " is no number that fits here");
        return *value;
    }

    double seconds() {
        const double value = number();
        if (value < 0) throw DriveError("time does not run backwards");
        return value;
    }

    Point point() { return {number(), number()}; }
    String rest() { return String(std::exchange(_rest, {})); }

private:
    std::string_view _rest;
};

}  // namespace ovri
