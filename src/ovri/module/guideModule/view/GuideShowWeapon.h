#pragma once

#include "engine/node.h"
#include "ovri/module/common/TouchBlock.h"

namespace ovri {

/// The units that the tutorial has rewarded the player with: three of a kind in a row, which come marching over his
/// base. GUIDE_SHOW_WEAPON_COMPLETE tells that they have come; whoever made the node takes it away.
class GuideShowWeapon : public Node {
public:
    /// Keeps all touches away until they have come.
    void start();

private:
    TouchBlock _block;
};

}  // namespace ovri
