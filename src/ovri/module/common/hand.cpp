#include "ovri/module/common/hand.h"

#include "engine/animation.h"

namespace ovri {

Ref<Node> putHand(Borrowed<Node> parent, Point at) {
    const auto hand = put<Node>(parent, {.name = "hand", .x = at.x, .y = at.y, .anchor = CENTER, .z = 1});
    hand->setSize({2, 2});  // its middle is the place to press
    put<Armature>(hand, {.file = "armature/dianji.ExportJson", .x = 1, .y = 1})->play("dianji", Play::Loop);
    return hand;
}

}  // namespace ovri
