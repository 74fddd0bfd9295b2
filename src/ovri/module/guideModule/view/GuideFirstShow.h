#pragma once

#include "engine/node.h"

namespace ovri {

/// The sea before the first fight: the island that the player is to take lies under attack, and his own fleet comes to
/// its help. The camera follows it there.
class GuideFirstShow : public Owner {
public:
    GuideFirstShow();

    /// Calls back once, when the fleets on their way have been seen. The rest plays on.
    void start(Callback callBack);
    /// Ends the siege of the island.
    void removeAtkers();
    void dispose() override;

private:
    void createSelfIsland();
    void removeAtkLines(const Callback& done);

    Ref<Node> _root;
    Ref<Node> _besiegers;
    Ref<Node> _controlCenter;
};

}  // namespace ovri
