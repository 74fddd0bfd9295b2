#pragma once

#include "engine/picture.h"
#include "ovri/world/view/MarchCourse.h"

namespace ovri {

/// What a march means to the player. It gives its line the colour.
enum class LineType { Own = 1, Hostile, Allied, Foreign };

/// The dashed line from a fleet to its target. The dashes slide along with the fleet and are cut off at the target.
/// Only those near the view exist, and without any the line is not in the scene.
class WildLine : public Node {
public:
    static constexpr double LINE_W = 200;  // of a dash

    explicit WildLine(const WorldMarch& march);

    LineType getType() const { return _type; }
    /// The distance travelled, as of the last move.
    double getCurX() const { return _travelled; }

    /// Catches up with the clock, and has the dashes that begin in the area. False once the line is used up.
    bool move(const Rect& area);
    /// Fades away; the callback then removes it.
    void disapear(Callback callBack);
    void dispose() override;

private:
    void showDashes(int first, int count);

    MarchCourse _course;
    LineType _type;
    double _travelled;
    Ref<Node> _root;  // at the fleet, turned so that its x runs to the target
    std::vector<Ref<Picture>> _dashes;
};

}  // namespace ovri
