#pragma once  // No screen uses this; the gallery shows it.

#include "engine/picture.h"

namespace ovri {

/// The mark of an enemy's stage on a map: it pulses while the stage is open, and is crossed out once it is passed.
class EnemyCell : public Node {
public:
    using Node::Node;

    struct Enemy {
        Int64 playerId = 0;
        Int64 zhangjie_id = 0;  // chapter
        Int64 zhanyi_id = 0;    // stage
    };

    void setData(const Enemy& enemy);
    const Enemy& getData() const { return _data; }
    /// Asks again how the stage stands. True once it is passed.
    bool refresh();

private:
    Enemy _data;
    Ref<Picture> _icon, _passIcon, _circle;
};

}  // namespace ovri
