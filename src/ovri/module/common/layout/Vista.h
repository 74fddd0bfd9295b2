#pragma once

#include "engine/node.h"

namespace ovri {

/// The place to which a window belongs, for the room that its content leaves on a tall phone: a picture of
/// "image/place", as much of it as the box shows. Its anchor is the lower left corner.
class Vista : public Node {
public:
    static constexpr double LEAST = 120, HIGHEST = 460;

    struct Options {
        String place;
        PLACE
    };

    explicit Vista(const Options& options);

    /// Moves content that is shorter than its page down, and fills the room above it; a short phone has none.
    ///
    ///     const auto page = put<Column>(body(), {.x = 320, .fromTop = 4});
    ///     ...
    ///     Vista::putAbove(*page, "academy");
    static void putAbove(Node& content, const String& place);
};

}  // namespace ovri
