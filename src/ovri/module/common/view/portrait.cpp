/*
 * Puts a plate over the full square and then the avatar, 8 smaller than the side, which leaves a
 * rim of 4 all round.
 */
#include "ovri/module/common/view/portrait.h"

#include "ovri/module/common/Decor.h"

namespace ovri {

Ref<Node> putPortrait(Node& parent, const AvatarPieces& pieces, double side) {
    constexpr double RIM = 4;
    const auto square = put<Node>(parent, {.width = side, .height = side});
    putPlate(square, square->size(), "#common/input_bg.png");
    put<AvatarView>(square, {.pieces = pieces, .side = side - 2 * RIM, .x = side / 2, .y = side / 2});
    return square;
}

}  // namespace ovri
