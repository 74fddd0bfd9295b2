/*
 * Lays out six circles once and afterwards changes only their sign and colour.
 */
#include "ovri/module/common/view/AttackDiagram.h"

#include <algorithm>

namespace ovri {
namespace {

constexpr int ACROSS = 3;
constexpr double PITCH = 38;
constexpr Colour HIT = rgb(0xff7048), SPARED = rgb(0x687e8e);

}  // namespace

AttackDiagram::AttackDiagram(const Options&) {
    // Place 0 lies at (-38, -19) and place 4 at (0, 19), so the first three form the lower row.
    for (int place = 0; Ref<Text> & slot : _slots) {
        slot = put<Text>(*this, {.size = 38,
                                 .align = Align::Centre,
                                 .x = PITCH * (place % ACROSS - 1),
                                 .y = PITCH * (place < ACROSS ? -0.5 : 0.5)});
        ++place;
    }
}

void AttackDiagram::show(std::span<const Int32> slotsHit) {
    for (int number = 1; const Ref<Text>& slot : _slots) {
        // Repeated numbers light a slot once; those outside 1 to 6 match none.
        const bool isHit = std::ranges::count(slotsHit, number++) > 0;
        slot->setText(isHit ? "●" : "○", isHit ? HIT : SPARED);
    }
}

}  // namespace ovri
