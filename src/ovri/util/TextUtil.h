#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

// Counting, measuring and cutting by whole characters: an emoji or an accented letter is never torn apart.

namespace ovri {

/// Characters, line breaks not counted.
int getStringNum(std::string_view text);
/// The shortest beginning that holds that many characters; at least one is taken.
String getStringByNum(std::string_view text, int count);

/// An estimate: every ASCII character counts as wide as "a", every other as "号", unless these widths are given.
double getStringWidth(std::string_view text, double fontSize = 22, std::optional<double> eWidth = {},
                      std::optional<double> cWidth = {});
/// The shortest beginning that is at least that wide by the same estimate.
String getStringByWidth(std::string_view text, double fontSize, double width);

/// The runs between any of the `separators`; never an empty one.
std::vector<String> getStringSplit(std::string_view text, std::string_view separators);

struct CutText {
    String text;
    bool wasLonger = false;

    bool operator==(const CutText&) const = default;
};

/// The first `length` characters, at least one.
CutText cutText(std::string_view text, int length);

/// The longest beginning of a name that weighs at most `limit`: 1.5 for an ASCII character, 3 for any other.
CutText cutName(std::string_view name, double limit);

}  // namespace ovri
