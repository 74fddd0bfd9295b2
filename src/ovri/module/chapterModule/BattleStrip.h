#pragma once

#include "engine/node.h"

namespace ovri {

/// The wide map under the stages of a chapter. It follows the finger sideways, and brings a stage to the middle of the
/// screen. The node itself covers the screen and stays where it is; stages go on map().
class BattleStrip : public Node {
public:
    static constexpr double WIDTH = 2109;

    struct Options {
        int picture = 0;      // "map/battle/1000_1.jpg" and those to the right of it
        bool scrolls = true;  // else it is one screen wide
        PLACE
    };

    /// What becomes of the map when the focus goes to another place.
    enum class Move { None, AtOnce, Glide };

    explicit BattleStrip(const Options& options);

    Node& map() const { return *_map; }
    /// Whether the map goes there: it never does for a place on the left half of its first screen.
    /// The end of a glide fires ZHANYI_MOVE_FINISH.
    bool focusOn(Point stage, Move move);
    /// Where on the screen the focus lies, once the map has gone there.
    Point screenFocusPos() const { return _screenFocusPos; }

private:
    void drag(double way);
    double withinMap(double offset) const;

    Ref<Node> _map;
    bool _scrolls;
    Point _screenFocusPos;
};

}  // namespace ovri
