#pragma once

#include "engine/node.h"
#include "ovri/data/FightTables.h"
#include "ovri/module/fightModule/FightConfig.h"

namespace ovri {

/// A small window on the sea, in which a strike is seen to set out. Its position is its lower left corner.
/// The scene begins at once; at its end the panel removes itself and calls `done`.
class StrikePanel : public Node {
public:
    struct Options {
        hangmujinengCfg skill;
        FightSide side = FightSide::Own;
        PLACE
        Callback done;
    };

protected:
    explicit StrikePanel(const Options& options);

    Node& scene() const { return *_scene; }
    /// Puts a ship into the scene, and calls `arrived` when it has come to rest.
    void sailIn(const String& picture, Point from, Point to, Callback arrived);
    void finish();

private:
    Ref<Node> _scene;
    Callback _done;
};

}  // namespace ovri
