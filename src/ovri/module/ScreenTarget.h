#pragma once

#include <optional>
#include <string_view>
#include <utility>

#include "ovri/module/screens.h"

namespace ovri {

/// A screen and one of its tabs, as tables and chat links name them: "8|2", or "8" alone.
struct ScreenTarget {
    using Field = std::pair<std::string_view, std::optional<Int64>>;

    int id = 0;
    std::optional<int> index;

    /// Nothing unless the text begins with the id of a screen. What follows the tab is the reader's own business.
    static std::optional<ScreenTarget> parse(std::string_view text);
    /// With the tab as `index`, and with those of the further fields that have a value.
    void open(std::initializer_list<Field> more = {}, IfOpen ifOpen = IfOpen::Keep) const;

    bool operator==(const ScreenTarget&) const = default;
};

/// The number at that place, from 0, of pieces joined by "|". Empty pieces don't count.
std::optional<int> numberAt(std::string_view pieces, std::size_t place);

}  // namespace ovri
