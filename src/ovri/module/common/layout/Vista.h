#pragma once

#include "engine/node.h"

namespace ovri {

class Body;
class UIListView;

/// The place to which a window belongs, for the room that its content leaves on a tall phone: a picture of
/// "image/place", as much of it as the box shows. Its anchor is the lower left corner.
class Vista : public Node {
public:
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
    /// Takes from the top of a body what content of that height will leave of it.
    static void putOver(Body& body, double content, const String& place);
    /// Fills the foot of a page under content of that height, in the place of what an earlier call has put there.
    static void putUnder(Node& page, double content, const String& place);
    /// The same under a list that fills its page, after a reload. An empty one keeps the page for its note.
    static void putUnder(const UIListView& list, const String& place);
};

}  // namespace ovri
