#pragma once

#include <optional>
#include <string_view>

namespace ovri {

/// A screen and one of its tabs, as tables and chat links name them: "8|2", or "8" alone.
struct ScreenTarget {
    int id = 0;
    std::optional<int> index;

    /// Nothing unless the text begins with the id of a screen. What follows the tab is the reader's own business.
    static std::optional<ScreenTarget> parse(std::string_view text);
    void open() const;

    bool operator==(const ScreenTarget&) const = default;
};

}  // namespace ovri
